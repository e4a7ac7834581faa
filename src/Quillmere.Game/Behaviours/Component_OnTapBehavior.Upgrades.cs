using Quillmere.Engine;

namespace Quillmere.Behaviours;

public sealed partial class Component_OnTapBehavior
{
    private static SceneObject? _tempDirectUpgrade;

    /// <summary>The upgrade button that is shown over an object.</summary>
    public static SceneObject? tempDirectUpgrade { get => _tempDirectUpgrade; set => _tempDirectUpgrade = value; }

    internal static void Reset() => _tempDirectUpgrade = null;
}
