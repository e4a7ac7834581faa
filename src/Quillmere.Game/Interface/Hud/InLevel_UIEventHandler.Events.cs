/*
 * Keeps the HUD in step with a live event. StartEvents remembers the normal background, forces a
 * first UpdateEventUIState and starts EventStatusChecker, which then looks every second for
 * progress, the event's end and a changed state. UpdateEventUIState swaps the normal displays for
 * those of the event and calls BeginEvent when one is playable. CheckHealedCellsTriggers unlocks
 * shop, gacha and offer by healed cells. CheckEventPopups is a separate loop, started for a home.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Market;
using Quillmere.Progress;
using Quillmere.Services;
using static Quillmere.Progress.HWEventDefinition;

namespace Quillmere.Interface;

// The buttons, bars and dialogs of a live event.
public sealed partial class InLevel_UIEventHandler
{
    public EventButton EventButton = null!;
    public Component_View_EventBar EventProgressBar = null!;
    public HUD_EventCountdown CountdownClock = null!;
    public SceneObject GachaButton = null!;
    public Component_View_ModalEventTimedOffer EventTimedOfferModal = null!;
    public Slider EventMissionProgressBar = null!;
    public Label EventMissionProgressLabel = null!;

    /// <summary>Stays hidden even where a HUD has one: the button that players see is that of <see cref="HUD_EventOfferButton"/>.</summary>
    public SceneObject? EventTimedOfferButton;

    /// <summary>Takes the bar's place in an event's level for as long as the event can't be played.</summary>
    public HUD_EventButton IdleEventButton = null!;

    /// <summary>
    /// The state last applied to the HUD, not the current one. The difference between the two tells
    /// UpdateEventUIState and EventStatusChecker that an event began or ended.
    /// </summary>
    private bool _isEvent;
    /// <summary>
    /// Null if the scene has no Mirror or that has no picture. ShowBackground then leaves the water
    /// as it is.
    /// </summary>
    private Picture? _originalBackgroundSprite;
    /// <summary>
    /// Kept so that an old countdown can be stopped before another writes to the same label.
    /// </summary>
    private Routine? _updateEventOfferTimerCoroutine;

    /// <summary>The water around the board, whose picture an event may replace.</summary>
    public Mirror? backgroundRenderer { get; private set; }

    private static bool IsInPlayableEvent => HWEventManager.IsPlayerInEventLevelAndEventIsPlayable(CurrentLevel?.ID);

    /// <summary>
    /// Zero without a board, so thresholds can be compared even then.
    /// </summary>
    private static int HealedCells => Board.Exists ? Board.Instance.GetHealedCellCount() : 0;

    /// <summary>
    /// The count must exceed the threshold: with 10, the shop opens at 11 healed cells. Without an
    /// event the comparison with null is false, and the shop stays locked.
    /// </summary>
    public static bool IsShopUnlocked() => HWEventManager.eventDefinition?.GetShopUnlockThreshold() < HealedCells;

    public static bool IsGachaUnlocked() =>
        HWGachaManager.gachaDefinition is not null && HWEventManager.eventDefinition?.GetGachaUnlockThreshold() < HealedCells;

    /// <summary>
    /// Counts only land healed since the start, and reaching the threshold is enough: with 40 cells
    /// healed at first and a threshold of 15, the offer is due at 55. The caller must make sure
    /// that an event is loaded.
    /// </summary>
    private bool IsOfferDue => !EventTimedOfferModal.OfferShown && Billing.HasStore && HUD_EventOfferButton.ShouldAppear()
        && CurrentLevel is { m_state: LevelStateID.Playing }
        && HealedCells >= Board.Instance.GetInitialHealedCellCount() + HWEventManager.eventDefinition!.GetOfferNotificationThreshold();

    public void UpdateEventUIState(bool force)
    {
        var (wasEvent, isEvent) = (_isEvent, IsInPlayableEvent);
        // Returns before _isEvent is touched, so a change noticed while there is no level data is
        // still seen as one at the next call.
        if (CurrentLevel?.Data is not { } level || (isEvent == wasEvent && !force))
            return;

        // The gacha button is only provisionally on here. BeginEvent narrows it to whether the
        // gacha is unlocked, through CheckHealedCellsTriggers.
        _isEvent = EventProgressBar.SceneObject.Active = GachaButton.Active = CountdownClock.SceneObject.Active = isEvent;
        Obj_ChalicesEnergy.Active = ScoreLabel.SceneObject.Active = !isEvent;
        if (isEvent != wasEvent || level.IsEventLevel) // otherwise it is the picnic's to hide
            Obj_PointsArea.Active = !isEvent && !level.IsEventLevel; // there the count of goals has its place
        // The star needs a goal object to stand for. In LevelWithoutGuide it also waits until the
        // stored flag is 1.
        ToWinGoalStar.Active = !isEvent && level.LevelCompletion_PrefabName is { Length: > 0 }
            && (level.LevelID != LevelWithoutGuide || Preferences.Current.GetInt("Level_Start_1flagstar") == 1);
        UpdateTimedEventOfferButton(level.IsAHomeArea, isEvent);
        if (isEvent)
            BeginEvent(HWEventManager.eventDefinition!);
        else
            ShowBackground(_originalBackgroundSprite);
    }

    /// <summary>Looks once a second whether the event has begun or ended.</summary>
    public IEnumerator<Wait> EventStatusChecker()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            // Skips this round only, and the loop goes on to its next wait.
            if (Game.IsChangingScenes || HWEventManager.eventDefinition is not { } held)
                continue;

            if (IsInPlayableEvent)
                CheckHealedCellsTriggers(isInitialSetup: false);
            else if (_isEvent && held.GetEventState() == EventState.Finished)
                PopupManager.Show(EventDialogs.OverNotice(held, Game.InAnEventArea ? LeaveEvent : null), PopupAdditionMode.STACK);
            // Must follow the check for the end above, which needs the old _isEvent. This call
            // then clears it, which keeps the notice from coming again a second later.
            UpdateEventUIState(force: false);
        }
    }

    public static IEnumerator<Wait> CheckEventPopups()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            // Attention is asked first, so no popup is taken while it couldn't be shown.
            if (Attention.IsFree && TakeEventPopup() is { } dialog)
                PopupManager.Show(dialog.SetExternalTapClose(false), PopupAdditionMode.ENQUEUE);
        }
    }

    /// <summary>Healed land opens the shop, and the chests of chance. These then show themselves once, and so does the offer.</summary>
    public void CheckHealedCellsTriggers(bool isInitialSetup)
    {
        // Read before the next line overwrites it, to tell a fresh unlock from an old one.
        var wasActive = GachaButton.Active;
        (UberShopButton.SceneObject.Active, GachaButton.Active) = (IsShopUnlocked(), IsGachaUnlocked());
        // Opens only when the button goes from hidden to shown during play. A gacha already
        // unlocked on entering stays closed, because the initial setup is excluded.
        if (GachaButton.Active && !wasActive && !isInitialSetup)
            Attention.WhenFree(OpenGacha);
        // Unlike the gacha, the offer isn't queued. If the player is busy, EventStatusChecker
        // simply tries again a second later.
        if (!isInitialSetup && IsOfferDue && Attention.IsFree)
            OpenEventTimedOffer();
    }

    public void EventButtonClicked() => EventDialogs.ShowState();

    public void ToggleEventInfoPanel()
    {
        if (CurrentLevel?.Data is not { } level || HWEventManager.eventDefinition is not { } held)
            return;

        // A dirty timer service leads to the offline notice, except in a level of the resource
        // collection type, which gets the overview regardless.
        var isReachable = !HWServices.GetTimerService().isDirty || level.IsEventLevel_Type1_ResourceCollection;
        PopupManager.Show(isReachable ? EventDialogs.Overview() : EventDialogs.OfflineNotice(held), PopupAdditionMode.STACK);
    }

    public void OpenGacha() => PopupManager.Show("ModalGachaShop", PopupAdditionMode.STACK);

    public void OpenEventTimedOffer()
    {
        // Event, offer and pack must all be there. If one is missing, nothing opens.
        if (HWEventManager.eventDefinition is { } held && HWTimedEventOfferManager.GetCurrentOffer() is { } offer
            && PremiumCurrencyPackDefinition.Definitionevent_offer is { } pack)
            EventTimedOfferModal.Show(held, offer, OfferTexts.Price(pack));
    }

    /// <param name="isHome">Makes no difference.</param>
    /// <param name="isEventLevel">Nor does this.</param>
    public void UpdateTimedEventOfferButton(bool isHome, bool isEventLevel)
    {
        _ = (isHome, isEventLevel);
        _updateEventOfferTimerCoroutine?.Stop();
        EventTimedOfferButton?.Active = false;
        // The button has just been hidden, so its label is found only with inactive objects
        // included.
        if (EventTimedOfferButton?.FindBelow<Label>(includeInactive: true) is { } label
            && HWEventManager.IsEventLoaded() && HWTimedEventOfferManager.HasOffer)
            _updateEventOfferTimerCoroutine = StartRoutine(CountDownOffer(label));
    }

    public void UpdateMissionProgress()
    {
        EventMissionProgressBar.SceneObject.Active = Game.InAnEventArea;
        if (Game.InAnEventArea)
            HUD_EventMissionProgressBar.ShowGoals(EventMissionProgressBar, EventMissionProgressLabel);
    }

    /// <summary>
    /// The first match wins: upsell, then doubled reward, then announcement. The later ones aren't
    /// even asked once an earlier one has answered, so they keep for another round.
    /// </summary>
    private static ModalDialogDefinition? TakeEventPopup() =>
        HWEventManager.ShouldShowUpSellPopup() is { } nearlyThere
            ? new EventRewardPopupDefinition(EventRewardPopupDefinition.Type.UPSELL, nearlyThere)
        : HWEventManager.ShouldShowEventDoublePopup() is { } rewarded
            ? new EventRewardPopupDefinition(EventRewardPopupDefinition.Type.DOUBLE_REWARD, rewarded)
        : EventDialogs.TakeAnnouncement();

    /// <summary>The notice also closes with the program, when what is left of the board must not be saved.</summary>
    private static void LeaveEvent()
    {
        if (!Game.IsChangingScenes && !Stage.Current.IsEnding)
            Game.Instance.OrNone()?.Request_LoadWorldMap();
    }

    /// <summary>
    /// Runs while the event is live and then ends by itself, leaving the last text on the label.
    /// </summary>
    private static IEnumerator<Wait> CountDownOffer(Label label)
    {
        while (HWEventManager.eventDefinition is { } held && held.GetEventState() == EventState.Live)
        {
            label.Text = FormatTimeSpanWithUnits(held.GetTimeUntilEventEnds());
            yield return Wait.Seconds(1);
        }
    }

    private void StartEvents()
    {
        backgroundRenderer = Stage.Find<Mirror>();
        // Must be taken before UpdateEventUIState, which may put the event's picture in its place.
        _originalBackgroundSprite = backgroundRenderer?.Picture;
        IdleEventButton.SceneObject.Active = Game.InAnEventArea;
        // Forced because _isEvent starts as false: outside an event nothing would count as
        // changed, and the HUD would never get its first setup.
        UpdateEventUIState(force: true);
        StartRoutine(EventStatusChecker());
    }

    private void BeginEvent(HWEventDefinition held)
    {
        Modal_LevelOptions.SetResetButtonEnabled(false);
        ShowBackground(EventPictures.Find(held.GetEventBackdropSpriteName()));
        // A forced update can come here again for the same event, so it is added to the list only
        // if it isn't there yet.
        if (!HWEventManager.HasEventBeenStarted(held))
            HWEventManager.AddLevelToStartedList(held);
        EventProgressBar.SetEventCurrencyIcon(held);
        HWEventManager.RefreshEventUI();
        // As initial setup, this sets the shop and gacha buttons without opening any dialog for
        // what was unlocked before.
        CheckHealedCellsTriggers(isInitialSetup: true);
        CountdownClock.RefreshText();
    }

    /// <summary>
    /// Null means that there is no picture to show, and the present one stays.
    /// </summary>
    private void ShowBackground(Picture? picture)
    {
        if (picture is not null)
            backgroundRenderer?.Picture = picture;
    }
}
