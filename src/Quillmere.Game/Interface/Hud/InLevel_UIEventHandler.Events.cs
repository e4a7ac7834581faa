using Quillmere.Engine;

namespace Quillmere.Interface;

// The button, bar and dialogs of a live event.
public sealed partial class InLevel_UIEventHandler
{
    [Pending]
    public void UpdateEventUIState(bool force) { }

    /// <summary>Looks once a second whether the event has begun or ended.</summary>
    [Pending]
    public IEnumerator<Wait> EventStatusChecker()
    {
        yield break;
    }

    [Pending]
    public IEnumerator<Wait> CheckEventPopups()
    {
        yield break;
    }

    [Pending]
    public void UpdateMissionProgress() { }

    /// <summary>Has to remember the background first, for an event brings its own.</summary>
    [Pending]
    private void StartEvents()
    {
        UpdateEventUIState(force: true);
        StartRoutine(EventStatusChecker());
    }

    /// <summary>For the screen of a win.</summary>
    [Pending]
    private static void HideEventButton() { }

    [Pending]
    public void UpdateTimedEventOfferButton(bool isHome, bool isEventLevel) { }

    [Pending]
    public void OpenGacha() { }

    [Pending]
    public void OpenEventTimedOffer() { }
}
