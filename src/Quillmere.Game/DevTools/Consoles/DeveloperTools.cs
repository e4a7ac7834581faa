using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.DevTools;

/// <summary>Both consoles, over every scene of a development build. No other build makes them.</summary>
public sealed class DeveloperTools : Component
{
    public DeveloperConsole console = null!;

    public static void CreateIfAllowed()
    {
        if (Game.ShopConfigData?.CanDebuging == true && Stage.Current.Find<DeveloperTools>() is null)
            Stage.Current.Templates.Create("DeveloperTools");
    }

    protected override void OnCreate()
    {
        SceneObject.SurvivesScenes = true;
        console.Init(typeof(ConsoleCommands));
    }
}
