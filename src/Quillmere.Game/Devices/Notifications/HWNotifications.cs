using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>Announces what happens while the game is closed.</summary>
public sealed class HWNotifications
{
    [Pending]
    public void ScheduleNotifications() { }

    [Pending]
    public void ClearAllNotifications() { }
}
