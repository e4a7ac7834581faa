using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>The loading screen.</summary>
public sealed partial class GameLoader : Component
{
    /// <summary>None outside of the loading scene.</summary>
    [Pending]
    public static GameLoader? Instance => null;

    public static bool UseAspect16x9 => Stage.Current.Screen.Aspect >= 1.6777778f;

    public static bool UseAspect4x3 => !UseAspect16x9;

    [Pending]
    public void SetLoadProgressTo(float loadProgress) { }

    [Pending]
    public void SetLoadingText(string text) { }

    /// <summary>From now on this text stays.</summary>
    [Pending]
    public void SetLoadingTextOverride(string text) { }
}
