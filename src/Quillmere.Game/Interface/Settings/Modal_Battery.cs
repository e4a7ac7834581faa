using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Lets the player trade a smooth picture for a longer life of the battery.</summary>
public sealed partial class Modal_Battery : Component
{
    [Pending]
    public static float GetPerformanceAsFloat() => 1;

    [Pending]
    public static void InitPerformanceWithFloat(float value) { }
}
