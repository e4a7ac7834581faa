using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.DevTools;

/// <summary>Both consoles, over every scene of a development build, and buttons on its HUDs. No other build makes them.</summary>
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
        Stage.Scenes.Arrived += AddButtons;
    }

    protected override void OnDestroy() => Stage.Scenes.Arrived -= AddButtons;

    /// <summary>A dialog or film hides them with the rest of the HUD.</summary>
    private void AddButtons(string oldScene, string newScene)
    {
        if (Stage.Find<InLevel_UIEventHandler>() is { } level)
            AddButton("ConsoleButton", level.SceneObject, level.DevConsoleButtonClicked);
        if (Stage.Find<WorldMap_UIEventHandler>() is { } map)
        {
            AddButton("AllLevelsButton", map.SceneObject, map.UnlockAllLevelsButtonClicked);
            AddButton("TestPurchaseButton", map.SceneObject, map.TestPurchaseButtonClicked);
        }
    }

    private void AddButton([Names(ContentKind.Templates)] string template, SceneObject hud, Action tapped) =>
        Stage.Templates.Create(template, hud.Find("Shown"))!.Get<Button>()!.Tapped = tapped;
}
