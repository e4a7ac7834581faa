using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The menu of things to build.</summary>
public sealed partial class Component_View_BuildMenu : Component
{
    [Pending]
    public static void SceneChangeCleanup() { }

    [Pending]
    public static void RefreshBuildCountButtonAndPips() { }
}
