/*
 * Shows or hides the button of the timed offer and keeps its icon and remaining time current.
 * Refresh asks ShouldAppear first and goes on to UpdateSprite and UpdateTime while the button is
 * active. ShouldAppear reads no state of the button, so other code can ask it without having one.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Progress;

/// <summary>Shows the button of the event's timed offer to those who take part, until it is bought.</summary>
public sealed class HUD_EventOfferButton : EverySecond
{
    public SceneObject Button = null!;
    public Image Icon = null!;
    public Label TimeLabel = null!;

    private string _currentSpriteName = "";

    protected override void OnEnable()
    {
        // Hidden first, so that a button left active by the scene does not show before Refresh has
        // run the checks.
        SetActiveState(false);
        base.OnEnable();
    }

    protected override void Refresh()
    {
        SetActiveState(ShouldAppear());
        if (!Button.Active)
            return;

        UpdateSprite();
        UpdateTime();
    }

    /// <summary>
    /// A live event is not enough: the player must be in the event's own level, or in the home camp
    /// after having started the event.
    /// </summary>
    public static bool ShouldAppear() =>
        !Game.NoPurchaseModeOn && HWTimedEventOfferManager.HasOffer && HWEventManager.IsEventLoaded()
        && HWEventManager.eventDefinition is { } held && held.GetEventState() == HWEventDefinition.EventState.Live
        && (DrawnObject.CurrentLevel?.ID == held.GetLevelId() || (Game.InHomeCampArea && HWEventManager.HasEventBeenStarted(held)))
        && HWEventManager.AreEventsUnlockedForPlayer()
        && !ShopSaveManager.DidPurchaseEventTimedOffer(HWTimedEventOfferManager.GetUniqueEventIdForTimedOffer(held));

    public void OnClick() => SceneObject.FindAbove<InLevel_UIEventHandler>()?.OpenEventTimedOffer();

    /// <summary>The buttons around it close ranks by themselves.</summary>
    public void SetActiveState(bool isActive) => Button.Active = isActive;

    public void UpdateSprite()
    {
        // The name is remembered even when the picture is not known, so a failed lookup is not
        // repeated at the next refresh. Without a name the old icon stays.
        if (HWEventManager.eventDefinition?.GetEventTimedOfferIconSpriteName() is { } name && name != _currentSpriteName)
            Icon.ShowIfKnown(_currentSpriteName = name);
    }

    public void UpdateTime() =>
        TimeLabel.Text = HWEventDefinition.FormatTimeSpanWithUnits(HWEventManager.eventDefinition?.GetTimeUntilEventEnds() ?? default);
}
