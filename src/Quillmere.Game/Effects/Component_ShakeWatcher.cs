using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>Tells how far its object was shaken in this frame.</summary>
public sealed class Component_ShakeWatcher : Component
{
    [Pending]
    public Vector2 ShakeAmountThisFrame => default;
}
