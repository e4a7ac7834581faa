/*
 * Runs the clock of a challenge from Init until the level is won, lost or given more time. OnStep
 * counts down while levelState is Running, updates the timer on the HUD and moves the shop lesson
 * along. At zero the state becomes Finished and ShowTimeUp leads to the offer of more time, which
 * ends in OnExtraTimePurchased or OnExtraTimeCancelled. Time left and purchases belong to the run
 * and can be restored by SetSavedData, while the free boost belongs to the player and goes through
 * OnSave and OnLoad.
 */
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Saves;

namespace Quillmere.Levels;

/// <summary>The clock of a challenge: counts its time down, stops while the player reads or shops, and sells more of it.</summary>
public sealed class HWChallengeLevelController : Singleton<HWChallengeLevelController>
{
    private const float AsGoodAsNoTime = 0.2f;
    private const float ShareLeftForShopTutorial = 0.3f;
    private const int PriceOfFirstBoost = 50;
    /// <summary>
    /// Paid boosts cost 50, 100 and 200 gems, and 200 from then on.
    /// </summary>
    private const int MostDoublingsOfPrice = 2;

    /// <summary>
    /// The lesson goes from Disabled through the tip, the shop button and the open shop back to
    /// Disabled. This class never sets ShopIsOpen; it only waits for the shop to close after it.
    /// </summary>
    public TutorialState ShopTutorialState = TutorialState.Disabled;

    public enum TutorialState { ShowingGameTip, ShowShopButton, ShopIsOpen, Disabled }

    public enum LevelState { Intro, Running, Paused, Finished, Disabled }

    /// <summary>Each player gets more time once for nothing.</summary>
    public static bool hasReceivedFreeTimeBoost { get; set; }

    public LevelState levelState { get; private set; }

    /// <summary>
    /// The limit the run began with. Bought time is not added to it, so TimeLeftInSeconds can be
    /// the larger of the two.
    /// </summary>
    public float totalTimeInSeconds { get; private set; }

    /// <summary>-1 before a challenge has begun.</summary>
    public float TimeLeftInSeconds { get; private set; } = -1;

    /// <summary>Those of this run that were paid for.</summary>
    public int NumPurchasesMade { get; private set; }

    /// <summary>
    /// Negative when more was bought than used: a limit of 120 with 150 left gives -30. Whoever
    /// shows it has to allow for that.
    /// </summary>
    public float TotalTimeTaken => totalTimeInSeconds - TimeLeftInSeconds;

    public bool IsTimeUp => TimeLeftInSeconds < AsGoodAsNoTime;

    /// <summary>The player is being shown that the shop helps against the clock.</summary>
    public bool IsShowingShopTutorial => ShopTutorialState != TutorialState.Disabled;

    private static Level? Level => Game.Instance?.CurrentLevel;

    /// <summary>
    /// False as well when there is no level, since the pattern does not match null.
    /// </summary>
    private static bool NothingHoldsTheLevel => Level is { ActivePausers.Count: 0, m_state: LevelStateID.Playing };

    private static InLevel_UIEventHandler Hud => InLevel_UIEventHandler.Instance;

    /// <summary>A time that came from the level's save stays.</summary>
    public void Init(float totalSeconds)
    {
        totalTimeInSeconds = totalSeconds;
        // A saved 0 is kept too, and then the next running step ends the time at once.
        if (TimeLeftInSeconds < 0)
            TimeLeftInSeconds = totalSeconds;
        Hud.LevelTimer.SceneObject.Active = true;
        StartTimer();
    }

    public void SetSavedData(float timeLeft, int numPurchases) => (TimeLeftInSeconds, NumPurchasesMade) = (timeLeft, numPurchases);

    public void StartTimer() => levelState = LevelState.Running;

    public void AwardMoreTime(float seconds)
    {
        // Also brings a Finished clock back to Running, which SetPaused refuses to do.
        StartTimer();
        TimeLeftInSeconds += seconds;
    }

    public void SetPaused(bool paused)
    {
        // A dialog that closes and lifts its pause must not restart a clock that has run out or
        // belongs to no challenge.
        if (levelState is not (LevelState.Finished or LevelState.Disabled))
            levelState = paused ? LevelState.Paused : LevelState.Running;
    }

    /// <summary>The level is no challenge.</summary>
    public void SetAsDisabled() => levelState = LevelState.Disabled;

    /// <summary>The level has been won.</summary>
    public void Deactivate()
    {
        // The HUD may be gone before the level reports its end, so it is asked for first.
        if (InLevel_UIEventHandler.Exists)
            Hud.LevelTimer.SceneObject.Active = false;
        ShopTutorialState = TutorialState.Disabled;
        SetAsDisabled();
    }

    /// <summary>In gems.</summary>
    public int GetTimeBoostCost() => hasReceivedFreeTimeBoost ? PriceOfFirstBoost << Math.Min(NumPurchasesMade, MostDoublingsOfPrice) : 0;

    /// <summary>In seconds.</summary>
    public float GetTimeAwarded() => Level?.Data.ChallengeTimeLimitSecondsPurchase ?? 0;

    /// <summary>
    /// Checks the price, marks the boost as used, charges and then adds the time. A player who
    /// cannot pay leaves with nothing changed.
    /// </summary>
    public void OnExtraTimePurchased()
    {
        // Read before the counter and the flag change, for both decide the price.
        var cost = GetTimeBoostCost();
        if (cost > 0 && !Currencies.CanAfford(CurrencyID.Premium, cost))
        {
            Currencies.ShowNotEnoughPremiumCurrency(false, false);
            // Only a clock that has run out needs the offer again by itself. Otherwise the run
            // goes on, and the player can tap the timer.
            if (levelState == LevelState.Finished)
                StartRoutine(OfferTimeAgain());
            return;
        }

        // The free boost is not counted as a purchase, so the first paid one still costs 50.
        if (hasReceivedFreeTimeBoost)
        {
            NumPurchasesMade++;
        }
        else
        {
            hasReceivedFreeTimeBoost = true;
            HWSaveLoad.SaveSoon();
        }

        Currencies.Charge(CurrencyID.Premium, cost);
        AwardMoreTime(GetTimeAwarded());
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Challenge_TimeAdded);
        MusicManager.AudioPlayer.FadeIn();
        Level?.Data.TimesExitedWithoutEnd += 1;
    }

    /// <summary>Without time the run is lost.</summary>
    public void OnExtraTimeCancelled()
    {
        // Refusing an offer that was opened early, with time still on the clock, changes nothing.
        if (IsTimeUp && Level is { LevelComplete: false } level)
            level.SetState(LevelStateID.Resetting);
    }

    public static void OnSave(SaveData_PlayerData data) => data.HasReceivedFreeTimeBoost = hasReceivedFreeTimeBoost;

    public static void OnLoad(SaveData_PlayerData data) => hasReceivedFreeTimeBoost = data.HasReceivedFreeTimeBoost;

    internal static void Reset() => hasReceivedFreeTimeBoost = false;

    protected override void OnStep()
    {
        // Intro is the first state and so the one at the start: nothing moves until Init or
        // SetPaused is called. The check of the total also keeps the timer from dividing by zero.
        if (levelState is LevelState.Disabled or LevelState.Intro || totalTimeInSeconds <= 0 || Game.InCampOther)
            return;

        if (levelState == LevelState.Running)
            CountDown();
        else if (levelState == LevelState.Paused && ShopTutorialState == TutorialState.ShowingGameTip)
            TryPointAtShop();

        Hud.LevelTimer.SetTimerValue(TimeLeftInSeconds, totalTimeInSeconds, levelState == LevelState.Paused);
        if (ShopTutorialState == TutorialState.ShopIsOpen && !Hud.IsAnyShopShowing)
        {
            ShopTutorialState = TutorialState.Disabled;
            Component_View_ShopMenu.ClearGrid(); // of what it offered for the lesson
        }
    }

    private void CountDown()
    {
        TimeLeftInSeconds -= Stage.Clock.Delta;
        // With a limit of 120 this holds from 36 seconds down, on each running step, so a lesson
        // that cannot begin now is tried again on the next.
        if (TimeLeftInSeconds <= totalTimeInSeconds * ShareLeftForShopTutorial)
            TryStartShopTutorial();
        if (TimeLeftInSeconds >= 0)
            return;

        (TimeLeftInSeconds, levelState) = (0, LevelState.Finished);
        // The state is Finished by now, so CountDown is not reached again and the banner is
        // started once.
        StartRoutine(ShowTimeUp());
    }

    /// <summary>
    /// The board stands still as soon as the lesson has begun, so that begins when its tip can open at once. With tips switched off
    /// there is none.
    /// </summary>
    private void TryStartShopTutorial()
    {
        const GameTipTypeID Tip = GameTipTypeID.Tip_Challenge_Levels_Shop;
        // ShowGameTip stands last because it opens the tip; the checks before it have no such
        // effect. The state moves on only if the tip did open.
        if (!IsShowingShopTutorial && NothingHoldsTheLevel && Attention.IsFreeForTip
            && !TomeTip.TipsShownBefore.Contains(nameof(GameTipTypeID.Tip_Challenge_Levels_Shop))
            && TomeTip.ShowGameTip(Tip))
            ShopTutorialState = TutorialState.ShowingGameTip;
    }

    private void TryPointAtShop()
    {
        // Waits until the tip has been shown and the level is free of pauses, so that the next
        // dialog does not cover it.
        if (!TomeTip.EverShown(GameTipTypeID.Tip_Challenge_Levels_Shop) || !NothingHoldsTheLevel)
            return;

        ShopTutorialState = TutorialState.ShowShopButton;
        PopupManager.Show(new ModalDialogDefinition("ModalChallengeLevelsShopTutorial").SetExternalTapClose(false),
            PopupAdditionMode.STACK);
    }

    private static IEnumerator<Wait> ShowTimeUp()
    {
        Reports.Info("Showing time up banner");
        Hud.TimeUpBanner.Show();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Challenge_OutOfTime);
        MusicManager.AudioPlayer.FadeOut();
        yield return Wait.Seconds(1);
        // The player may have left during the second of waiting, and then neither banner nor offer
        // has a place.
        if (!Game.InAChallengeArea)
            yield break;

        // A level that was won or is being reset in the meantime gets no offer, and its banner
        // goes without a transition.
        if (Level!.m_state != LevelStateID.Playing)
        {
            Hud.TimeUpBanner.SceneObject.Active = false;
            yield break;
        }

        Hud.TimeUpBanner.Hide();
        Hud.ShowBuyTimePopup();
    }

    /// <summary>A player who could not pay must still decide, or the level would go on without a clock.</summary>
    private IEnumerator<Wait> OfferTimeAgain()
    {
        // Waits at least one frame before looking, then until dialogs and shops are closed, so the
        // offer does not open over them.
        do
            yield return Wait.NextFrame;
        while (PopupManager.ModalDialogs.Count > 0 || Game.IsModalShowingInLevel || Hud.IsAnyShopShowing);

        // Checked again, since time may have been added or the level left during the wait.
        if (levelState == LevelState.Finished && NothingHoldsTheLevel)
            Hud.ShowBuyTimePopup();
    }
}
