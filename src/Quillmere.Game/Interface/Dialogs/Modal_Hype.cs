using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Tells some players that something special is coming.</summary>
public sealed partial class Modal_Hype : Component
{
    [Pending]
    public void Show(List<string> segments) { }
}
