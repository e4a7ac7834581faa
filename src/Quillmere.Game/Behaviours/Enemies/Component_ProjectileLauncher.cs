using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Shoots at enemies.</summary>
public sealed partial class Component_ProjectileLauncher : Component
{
    [Pending]
    public void Init(DrawnObject owner) { }

    [Pending]
    public void StartShootingAt(DrawnObject target) { }

    [Pending]
    public void StopShootingAt(DrawnObject target) { }

    [Pending]
    public void StopShooting() { }
}
