using Quillmere.Behaviours;
using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The dialog that sells an alarm clock.</summary>
public sealed partial class Modal_TimedBonus : Component
{
    [Pending]
    public void Show(HWAlarmClock alarmClock, float timeRemaining) { }

    [Pending]
    public static void Event_PurchaseSuccess(HWAlarmClock alarmClock) { }
}
