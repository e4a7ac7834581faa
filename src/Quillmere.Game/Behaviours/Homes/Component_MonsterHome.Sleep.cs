using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

// Sleep ends at a point in time, so it goes on while the game is closed.
public sealed partial class Component_MonsterHome
{
    // Jobs beyond the usual ones, shared among all dragons of the level.
    public const int k_NEW_PLAYER_BONUS_OVERALL_WORK_CAPACITY = 35;
    public const int k_NEW_PLAYER_BONUS_ENDS_AT_DRAGON_POWER = 10;
    public const int k_BONUS_WORK_CAPACITY_CAP_PER_DRAGON = 15;

    /// <summary>Whose sleep is being measured.</summary>
    public Monster? currentSleeper { get; private set; }

    /// <summary>None until somebody has slept here.</summary>
    public TimeStamp? sleepAppointmentFinishTime
    {
        get => field is null ? null : StoredTime.Within(field, LongestSleep(_house.Definition));
        private set;
    }

    /// <summary>Of one dragon.</summary>
    public float SleepSeconds => LongestSleep(_house.Definition) * (100 - HWAlarmClockManager.totalSleepReduction) / 100;

    private int SecondsLeft => Math.Max(sleepAppointmentFinishTime?.Appointment_SecondsUntil() ?? 0, 0);

    /// <summary>Seconds, without alarm clocks.</summary>
    public static float LongestSleep(MatchObjectDefinition home) => home.FloatRegister2 * 60;

    /// <summary>The game goes on after a pause, in which dragons have slept too.</summary>
    public static void Application_UnSuspended()
    {
        if (!Game.InCampOther)
            GetAllMonsterHomes()?.ForEach(static home => home.UnSuspended());
    }

    public static void AwakeAllDragons() => GetAllMonsterHomes()?.ForEach(static home => home.ForceWakeAllDragons());

    public static int GetNewPlayerBonusEnergyForSingleDragon()
    {
        var powerToGo = k_NEW_PLAYER_BONUS_ENDS_AT_DRAGON_POWER - DrawnObject.TotalDragonPower;
        if (Monster.NumMonsters == 0 || powerToGo <= 0)
            return 0;

        var share = powerToGo * k_NEW_PLAYER_BONUS_OVERALL_WORK_CAPACITY / (k_NEW_PLAYER_BONUS_ENDS_AT_DRAGON_POWER * Monster.NumMonsters);
        return Math.Min(share + 1, k_BONUS_WORK_CAPACITY_CAP_PER_DRAGON);
    }

    /// <summary>How long who comes now would have to wait.</summary>
    public float GetSleepSecondsLeftForAllOccupants() =>
        (currentSleeper is null ? 0 : SecondsLeft) + SleepSeconds * Math.Max(Sleepers.Count - 1, 0);

    public void UnSuspended() => CheckForAppointmentProgress();

    /// <summary>Wakes one for every whole sleep that has passed.</summary>
    public void CheckForAppointmentProgress()
    {
        if (sleepAppointmentFinishTime?.Appointment_GetElapsedCycles((int)SleepSeconds, makeTimerCurrent: true) is > 0 and var sleeps)
            Wake_N_Sleepers(sleeps, bonusWorkCapacity: 0);
    }

    /// <summary>Wakes the first in the row and returns them. The next one goes on with the sleep that has begun.</summary>
    public List<Monster> Wake_N_Sleepers(int count, int bonusWorkCapacity)
    {
        var woken = Sleepers.GetRange(0, Math.Clamp(count, 0, Sleepers.Count));
        foreach (var dragon in woken)
            Wake(dragon, bonusWorkCapacity);
        if (woken.Count > 0)
            currentSleeper = Sleepers is [var next, ..] ? next : null;
        return woken;
    }

    /// <summary>Returns how many they were.</summary>
    public int WakeAllSleepers()
    {
        var woken = Wake_N_Sleepers(Sleepers.Count, bonusWorkCapacity: 0);
        UpdateProgressMeterPresence();
        return woken.Count;
    }

    public void ForceWakeAllDragons()
    {
        Wake_N_Sleepers(Sleepers.Count, GetNewPlayerBonusEnergyForSingleDragon());
        while (Relaxers is [var relaxer, ..])
            Wake(relaxer, bonusWorkCapacity: 0);
    }

    public void ForceWakeUpDragon(Monster monster)
    {
        var wasItsTurn = monster == currentSleeper;
        Wake(monster, bonusWorkCapacity: 0);
        if (wasItsTurn)
        {
            TrySetNextSleeper();
            UpdateProgressMeterPresence();
        }

        var text = ScriptLocalization.Fill("Script/Rewarded_Woke_Up_N_Dragons", Digits.Of(1));
        FloatingText.CreateInfoText(text, InfoTextColorID.Blue, _house);
    }

    private void Wake(Monster dragon, int bonusWorkCapacity)
    {
        dragon.RefreshWorkCapacity(bonusWorkCapacity);
        ForceDragonOutOfHome(dragon, spreadOut: true, setToWander: false);
    }

    private void StepSleep()
    {
        if (_isPaidFor)
        {
            SpedUp_WakeAllDragons();
            return;
        }

        if (currentSleeper is null)
        {
            TrySetNextSleeper();
        }
        else if (sleepAppointmentFinishTime is { Done: true })
        {
            currentSleeper.RefreshWorkCapacity(GetNewPlayerBonusEnergyForSingleDragon());
            ForceDragonOutOfHome(currentSleeper, spreadOut: false, setToWander: Monster.IsBoardTooFullOfActiveMonsters());
        }

        StepEllipsis();
    }

    private void TrySetNextSleeper()
    {
        if (Sleepers.Count == 0)
            return;

        currentSleeper = Sleepers[0];
        var seconds = (int)(SleepSeconds - SleepSeconds * SeasonManager.Instance.GetSeasonSpeedBooster());
        (sleepAppointmentFinishTime ??= new TimeStamp()).ResetTo(seconds);
    }

    /// <summary>When the last dragon has gone in, the player is told why it is so quiet.</summary>
    private void ShowSleepGameTips()
    {
        const int Crowd = 5;
        const float SecondsToSilence = 5;
        if (Monster.ActiveMonsters.Count > 0)
            return;

        var isTold = EmberfoldAppConfig.MANUAL_WAKE_SLEEP_ENABLED
            ? Sleepers.Count >= Crowd && TomeTip.ShowGameTip(GameTipTypeID.Tip_WakeTest_AllAsleep)
            : Sleepers.Count > 1 && TomeTip.ShowGameTip(GameTipTypeID.Tip_AllAsleep)
                || Sleepers.Count >= Crowd && TomeTip.ShowGameTip(GameTipTypeID.Tip_ManySleep);
        if (isTold)
            return;

        if (InLevel_UIEventHandler.Exists)
        {
            InLevel_UIEventHandler.Instance.Headline_DragonsAsleep_Transitioner.Show();
            InLevel_UIEventHandler.Instance.Headline_DragonsAsleep_WorldMapArrowReminder.Show();
        }

        MusicManager.AudioPlayer?.FadeOut(SecondsToSilence, percentOfBaselineVolumeToFadeTo: 0, pauseAfterFade: true);
        DrawnObject.CurrentLevel?.Data.WindLootData?.AllCampMonstersAsleep();
    }
}
