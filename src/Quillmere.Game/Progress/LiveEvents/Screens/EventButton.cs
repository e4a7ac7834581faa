/*
 * Keeps a button in step with the live event. EverySecond calls Refresh once a second, which hides
 * the button if no event is loaded or the player is already in its playable level, and otherwise
 * asks the subclass through IsWanted. Format lets each subclass choose how the time is written.
 * Both subclasses also refresh when the game resumes, rather than waiting for the next second.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using static Quillmere.Progress.HWEventDefinition;

namespace Quillmere.Progress;

/// <summary>Shows the button that leads to the live event, with the time until it begins or ends.</summary>
public abstract class EventSideButton : EverySecond
{
    public SceneObject Button = null!;
    public Label Label = null!;
    public SceneObject Rays = null!;
    public Image TimerBackground = null!;
    public Image EventIcon = null!;

    /// <summary>
    /// Hidden at first, because the first Refresh comes only after a second has passed.
    /// </summary>
    protected override void OnCreate() => Button.Active = false;

    protected abstract bool IsWanted(EventState state);

    protected abstract string Format(TimeSpan time);

    protected sealed override void Refresh()
    {
        if (HWEventManager.eventDefinition is not { } held || !HWEventManager.IsEventLoaded()
            || HWEventManager.IsPlayerInEventLevelAndEventIsPlayable(DrawnObject.CurrentLevel?.ID))
        {
            Button.Active = false;
            return;
        }

        var state = held.GetEventState();
        Button.Active = IsWanted(state);
        // A hidden button keeps its old icon and text, which are all set again before it is next
        // seen.
        if (!Button.Active)
            return;

        // An event without an icon texture leaves the present picture in place.
        EventIcon.Picture = held.iconTexture ?? EventIcon.Picture;
        Rays.Active = state == EventState.Live;
        TimerBackground.PictureName = state == EventState.Live ? "timer_BG_green" : "LiveEventToolTip";
        Label.Text = state switch
        {
            EventState.Countdown =>
                ScriptLocalization.Format("Script/Event_Camp_Side_Button_Before", Format(held.GetTimeUntilEventStarts())),
            EventState.Live => ScriptLocalization.Format("Script/Event_Camp_Side_Button_During", Format(held.GetTimeUntilEventEnds())),
            _ => "",
        };
        // After the end the text is empty, so its background goes too and only the icon is left.
        TimerBackground.SceneObject.Active = state != EventState.Finished;
    }
}

/// <summary>The button of the map and the camp. It goes when the event ends.</summary>
public sealed class EventButton : EventSideButton
{
    protected override void OnPause(bool paused)
    {
        if (!paused)
            Refresh();
    }

    /// <summary>
    /// Leaving the world or the camp hides the button at the next Refresh, even while the event is
    /// live.
    /// </summary>
    protected override bool IsWanted(EventState state) => state != EventState.Finished && (Game.InWorld || Game.InHomeCampArea);

    protected override string Format(TimeSpan time) => FormatTimeSpanWithUnits(time);
}

/// <summary>A button for any place, which stays after the end. It needs room for two units of time.</summary>
public sealed class HUD_EventButton : EventSideButton
{
    protected override void OnPause(bool paused)
    {
        // Refreshes one frame after the return, and only if the component is live by then to run
        // the routine.
        if (!paused && IsLive)
            StartRoutine(Wait.NextFrame.ThenCall(Refresh));
    }

    protected override bool IsWanted(EventState state) => true;

    protected override string Format(TimeSpan time) => FormatTimeSpan(time);
}
