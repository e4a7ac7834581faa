using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Does what a tap on its object does.</summary>
public sealed partial class Component_OnTapBehavior : Component
{
    /// <summary>The operation that a sheet names for the taps of a kind of object; none for an unknown name.</summary>
    [Pending]
    public static Action<Component_OnTapBehavior>? FindCall(string name) => null;

    /// <summary>Does one tap, which has been taken from the object's taps already.</summary>
    [Pending]
    public void Tap() { }
}
