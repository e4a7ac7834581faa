using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>The silhouette of the key that a keyhole waits for.</summary>
public sealed partial class Component_KeyObject : Component
{
    public DrawnObject drawnObject = null!;

    [Pending]
    public void MakeDead() { }

    [Pending]
    public void MakeAlive() { }

    /// <summary>The right key stands on the keyhole.</summary>
    [Pending]
    public void ValidUnlockPending() { }

    [Pending]
    public void ValidUnlockPending_Ended() { }
}
