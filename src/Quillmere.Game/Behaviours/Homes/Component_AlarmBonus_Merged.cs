using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>All three alarm clocks in one: they halve sleep.</summary>
public sealed class Component_AlarmBonus_Merged : Component
{
    /// <summary>Not at creation: only now it is known whether this is the thing or a picture of it.</summary>
    protected override void OnStart()
    {
        if (Get<DrawnObject>() is { IsIcon: false })
            HWAlarmClockManager.OnAlarmsMerge();
    }
}
