/*
 * Runs a limited offer of one alarm clock on a drawn object and removes that object when the time
 * is up. The clock comes from Init, from InitFromSave or, failing both, from the pick in OnStart,
 * and each way ends in Bind. Each step works out the time left from the stored UTC start rather
 * than counting frames, so the offer also runs down while nothing steps.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>Offers an alarm clock for a while.</summary>
public sealed class Component_AlarmBonus : Component
{
    public DrawnObject drawnObject = null!;

    private Component_ProgressMeter? _meter;
    private Component_ProgressMeterRider? _rider;
    private float _secondsShown = -1;

    /// <summary>None when all clocks were taken.</summary>
    public HWAlarmClock? alarmClock { get; private set; }

    /// <summary>When the offer began: UTC, in ticks of 100 nanoseconds since the year 1.</summary>
    public long startingTime { get => field = StoredTime.Past(field, Clock.Current.UtcNow.Ticks); private set; }

    public bool isOnCell => drawnObject.m_metaCell is not null;

    protected override void OnStart()
    {
        const float OverItsHead = -0.15f;
        // Picks a clock only if none was bound before the start, and only for an object on a cell.
        if (isOnCell && alarmClock is null && HWAlarmClockManager.GetNextAlarmClock() is { } clock)
            Init(clock);
        // Without a clock the time left is 0, and the first step would destroy the object, so
        // stepping is switched off.
        Enabled = alarmClock is not null;
        if (!Enabled)
            return;

        _meter = drawnObject.AttachProgressBar(
            PrefabDB.kPrefabName_ProgressBar_AlarmBonus, searchForLabelToUpdate: false, OverItsHead, overrideRelativePosition: null);
        _rider = _meter.ProgressBar?.FindBelow<Component_ProgressMeterRider>(includeInactive: true);
        UpdateMeterProgress(GetTimeRemaining());
    }

    protected override void OnStep()
    {
        var seconds = GetTimeRemaining();
        // The meter is rewritten only after a change of more than a second: after showing 90, the
        // next write comes below 89. The absolute difference also catches a clock that was set
        // back.
        if (seconds <= 0)
            drawnObject.DestroyDrawnObject();
        else if (MathF.Abs(seconds - _secondsShown) > 1)
            UpdateMeterProgress(seconds);
    }

    public void Init(HWAlarmClock clock) => Bind(clock, Clock.Current.UtcNow.Ticks);

    public void InitFromSave(SaveData_DrawnObject data)
    {
        // An id that yields no clock leaves the offer unbound, and OnStart may then pick another.
        if (HWAlarmClockManager.GetAlarmClockWithId(data.m_alarmBonusId ?? "") is { } clock)
            Bind(clock, data.m_alarmBonusStartingTime);
    }

    /// <summary>In seconds.</summary>
    public float GetTimeRemaining() =>
        (float)Math.Max((alarmClock?.timeout ?? 0) - new TimeSpan(Clock.Current.UtcNow.Ticks - startingTime).TotalSeconds, 0);

    public void UpdateMeterProgress(float seconds)
    {
        _secondsShown = seconds;
        // The bar shows the share that is left: 30 seconds of a timeout of 120 give 0.25. The
        // right side is evaluated only if there is a slider.
        _meter?.ProgressBarSlider?.Value = seconds / alarmClock!.timeout;
        _rider?.OptionalLabel_1.Text = Timer.GetDisplayString(seconds, addLeadingZeros: false);
    }

    private void Bind(HWAlarmClock clock, long since) =>
        (alarmClock, startingTime, clock.attachedDrawnObjectGuid) = (clock, since, drawnObject.GUID_String);
}
