using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>The pictures of friends at a place on the world map.</summary>
public sealed partial class Component_View_FriendNode : Component
{
    /// <summary>Taps reach it as a widget, not through the map.</summary>
    public bool enableViewInput;

    [Pending]
    public void OnNodeTapped() { }
}
