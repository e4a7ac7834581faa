using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Offers an alarm clock for a while.</summary>
public sealed partial class Component_AlarmBonus : Component
{
    public HWAlarmClock? alarmClock { get; set; }

    /// <summary>In seconds.</summary>
    [Pending]
    public float GetTimeRemaining() => 0;
}
