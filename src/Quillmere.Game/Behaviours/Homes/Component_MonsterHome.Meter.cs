/*
 * Keeps the progress bar over a home in step with its sleepers and handles paid waking and the
 * offer of a video. A bar exists only while a sleep is being measured, and its text is rewritten
 * when the whole seconds change. Paying takes several stages: a click fixes the price and asks,
 * confirming charges the gems and sets a flag, and StepSleep sees that flag at a later step and
 * wakes everyone. Sleepers, the current sleeper and the finish time are shared with the class's
 * sleep code.
 */
using System.Linq;
using Quillmere.Analytics.Vendors;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market.Advertising;

namespace Quillmere.Behaviours;

// The bar over a house in which somebody sleeps, and what the player can do there to cut the sleep short.
public sealed partial class Component_MonsterHome
{
    /// <summary>Jobs, shared among all dragons of the level.</summary>
    public const int k_BONUS_WORK_CAPACITY_WHEN_PAYING_TO_WAKE = 100;

    public static readonly IReadOnlyList<string> k_ellipses = ["", ".", "..", "..."];

    /// <summary>
    /// Only whole minutes of the current sleep count, since the seconds left are divided as
    /// integers. With three sleepers, sleeps of 600 seconds and 330 seconds left, the price is 0.5
    /// * 5 + 10 * 2 = 22.5, cut to 22.
    /// </summary>
    private const float GemsPerMinuteLeft = 0.5f;
    private const int SecondsWorthAVideo = 60;

    private readonly Timer _untilNextDot = new(1.4f);
    private int _dots;
    private Component_ProgressMeter? _meter;
    private Component_ProgressMeterRider? _rider;
    private int _secondsShown;
    /// <summary>
    /// Fixed at the click, so that the charge matches what the dialog showed even though the sleep
    /// runs on meanwhile.
    /// </summary>
    private int _agreedPrice = 1;
    /// <summary>
    /// Set when the player confirms and cleared once the sleepers are awake. In between it blocks a
    /// second charge.
    /// </summary>
    private bool _isPaidFor;

    public Label? ProgressBar_Header => _rider?.OptionalLabel_1;

    public Label? ProgressBar_Time => _rider?.OptionalLabel_2;

    /// <summary>
    /// Eight dragons get 100 / 8 = 12 jobs each. Three would get 33 but are held to 15, and more
    /// than a hundred still get 1. The test for zero also keeps the division from failing.
    /// </summary>
    public static int CalculateBonusWorkCapacityPerDragonForPurchaseWakeAll(int numSleepers) => numSleepers == 0 || Monster.NumMonsters == 0
        ? 0
        : Math.Clamp(k_BONUS_WORK_CAPACITY_WHEN_PAYING_TO_WAKE / Monster.NumMonsters, 1, k_BONUS_WORK_CAPACITY_CAP_PER_DRAGON);

    public static void UpdateMonsterHomeRewardedVideoOverlay()
    {
        // Without a game instance the comparison with null is false, so no video is offered.
        var hasVideosLeft = Game.Instance?.player.rvDragonSleepWatchCount < EmberfoldAppConfig.RV_DRAGON_SLEEP_DAILY_THRESHOLD;
        if (EmberfoldAppConfig.REWARDED_VIDEO_ENABLED && Monster.ActiveMonsters.Count == 0 && hasVideosLeft && HWAds.CanShowRewardedVideo())
            ShowRewardedVideoOverlay(GetRewardedVideoCandidateHome());
    }

    /// <summary>Where the best worker sleeps that won't be up in a minute anyway.</summary>
    public static Component_MonsterHome? GetRewardedVideoCandidateHome() => GetAllMonsterHomes()
        ?.Where(static home => home.Sleepers.Count > 0 && home.SecondsLeft > SecondsWorthAVideo)
        .MaxBy(static home => home.Sleepers.Max(static dragon => dragon.MonsterDef.WorkCapacity));

    public static void ShowRewardedVideoOverlay(Component_MonsterHome? home)
    {
        if (home is not null && !EmberfoldAppConfig.MANUAL_WAKE_SLEEP_ENABLED)
            home._rider.OrNone()?.Get<Component_SleepingBar>()?.ShowRewardedVideoButton(home);
    }

    /// <summary>The sleeper that is most worth waking.</summary>
    public Monster? GetBestMonster() => currentSleeper is not null && SecondsLeft <= SecondsWorthAVideo
        ? currentSleeper
        : Sleepers.MaxBy(static dragon => dragon.MonsterDef.WorkCapacity);

    /// <summary>For waking all: half a gem for each minute left of this sleep, a whole one for each of those that follow.</summary>
    public int GetSpeedUpCost() =>
        Sleepers.Count == 0 ? 0 : Math.Max((int)(GemsPerMinuteLeft * (SecondsLeft / 60) + SleepSeconds / 60 * (Sleepers.Count - 1)), 1);

    public void Event_SpeedUpClicked()
    {
        _agreedPrice = GetSpeedUpCost();
        // The price is 0 only if nobody sleeps here; otherwise it is at least 1.
        if (_agreedPrice == 0)
        {
            CrashReporter.RecordCustomException("Invalid sleep speed up cost",
                $"cost: {_agreedPrice}; currentSleeper not null: {currentSleeper is not null}; Sleeper Count: {Sleepers.Count}");
            return;
        }

        var question = ModalDialogDefinition.Presets.PurchaseConfirmation(
            ScriptLocalization.Get("Script/Dialog_WakeAll_Title"), ScriptLocalization.Get("Script/Dialog_WakeAll_Body"),
            CurrencyID.Premium, _agreedPrice, obscureScreen: true, _house.Definition, showSpinningRaysForFocalObject: false,
            Event_SpeedUpConfirmed, eventCancelled: null);
        PopupManager.Show(question, PopupAdditionMode.STACK);
    }

    public void Event_SpeedUpConfirmed()
    {
        if (Sleepers.Count == 0 || _isPaidFor)
            return; // the last one woke while the player made up their mind

        if (!Currencies.CanAfford(CurrencyID.Premium, _agreedPrice))
        {
            ErrorSink.Report(
                $"Somehow confirmed a speed up when the player can't afford it. Cost: {_agreedPrice} {CurrencyID.Premium}");
            return;
        }

        // Set before the charge. Nobody is woken here: StepSleep does that when it finds the flag.
        _isPaidFor = true;
        _meter.OrNone()?.ActivateSpeedUp();
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_SpeedUp, _house.DrawnObjectPosition);
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_WakeDragons, SceneObject);
        Currencies.Charge(CurrencyID.Premium, _agreedPrice, EnumEconSpendType.WAKE_UP, _house.Definition, (long)_house.GUID);
        Track.SpendGems(DrawnObject.CurrentLevel?.ID ?? "", _agreedPrice, "Sleep Speed Up");
        Track.SpendGems_SpeedUpSleep(_agreedPrice);
    }

    public void SpedUp_WakeAllDragons()
    {
        // Both bonuses together are capped again. With seven dragons and a dragon power of 7, that
        // is 14 + 2 = 16, cut to 15.
        var bonus = CalculateBonusWorkCapacityPerDragonForPurchaseWakeAll(Sleepers.Count) + GetNewPlayerBonusEnergyForSingleDragon();
        Wake_N_Sleepers(Sleepers.Count, Math.Min(bonus, k_BONUS_WORK_CAPACITY_CAP_PER_DRAGON));
        _isPaidFor = false;
        FloatingText.CreateInfoText(ScriptLocalization.Get("Script/Info_BonusEnergy"), InfoTextColorID.Green, _house);
    }

    private void StepEllipsis()
    {
        _untilNextDot.Update(Stage.Clock.Delta);
        if (_untilNextDot.Going)
            return;

        // Runs 0, 1, 2, 3 and back to 0. The new dots are seen when the meter next writes its
        // header.
        _dots = (_dots + 1) % k_ellipses.Count;
        _untilNextDot.Reset();
    }

    private void UpdateProgressMeterPresence()
    {
        var isWanted = currentSleeper is not null && Sleepers.Count > 0;
        // Nothing to do if a wanted bar is there or an unwanted one is gone, so this can be called
        // at any time without attaching a second bar.
        if (isWanted == _meter.IsAlive())
            return;

        if (!isWanted)
        {
            _house.DetachProgressBar();
            (_meter, _rider) = (null, null);
            return;
        }

        _meter = _house.AttachProgressBar(PrefabDB.kPrefabName_ProgressBar_InWorldSleep,
            searchForLabelToUpdate: false, verticalOffset: 0, overrideRelativePosition: null);
        _rider = _meter.ProgressBar?.FindBelow<Component_ProgressMeterRider>(includeInactive: true);
        _meter.TryInitSpeedUpButton(Event_SpeedUpClicked);
        // The seconds left are never below 0, so -1 makes the next update write the new bar at
        // once.
        _secondsShown = -1;
        UpdateMonsterHomeRewardedVideoOverlay();
    }

    /// <summary>Writes once a second.</summary>
    private void UpdateProgressMeter()
    {
        if (!_meter.IsAlive() || SecondsLeft == _secondsShown)
            return;

        _secondsShown = SecondsLeft;
        // The bar fills as the sleep passes: with 150 of 600 seconds left it stands at 0.75. A
        // sleep of no length counts as complete, which avoids dividing by zero.
        _meter.ProgressBarSlider?.Value = SleepSeconds > 0 ? (SleepSeconds - _secondsShown) / SleepSeconds : 1;
        ProgressBar_Time?.Text = Timer.GetDisplayString(_secondsShown, addLeadingZeros: false);
        var header = Digits.InReadingOrder(ScriptLocalization.Get("Script/Sleeping"), k_ellipses[_dots], between: "");
        // The number of sleepers is added only from two upwards.
        ProgressBar_Header?.Text = Sleepers.Count > 1 ? Digits.InReadingOrder($"({Digits.Of(Sleepers.Count)})", header) : header;
    }
}
