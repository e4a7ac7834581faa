using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>The loading screen.</summary>
public sealed partial class GameLoader : Component
{
    public static bool UseAspect16x9 => Stage.Current.Screen.Aspect >= 1.6777778f;

    public static bool UseAspect4x3 => !UseAspect16x9;
}
