using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>Offers an alarm clock for a while.</summary>
public sealed partial class Component_AlarmBonus : Component
{
    public HWAlarmClock? alarmClock { get; set; }

    /// <summary>When the offer began: UTC, in ticks of 100 nanoseconds since the year 1.</summary>
    public long startingTime { get; set; }

    /// <summary>Finds its clock again.</summary>
    [Pending]
    public void InitFromSave(SaveData_DrawnObject data) { }

    /// <summary>In seconds.</summary>
    [Pending]
    public float GetTimeRemaining() => 0;
}
