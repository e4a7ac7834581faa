/*
 * Brings a stage to states in which developer tools can be looked at: the console, the buttons on
 * the map and in the camp, the issue form and the level editor. The samples assert nothing.
 */
using Quillmere.DevTools;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Tests.Interface;

namespace Quillmere.Tests.DevTools;

internal static class DevToolSamples
{
    [Sample(Place.Level)]
    public static void Consoles(ScreenStage stage)
    {
        BecomeDeveloper();
        stage.Strike(Key.Backquote);
        Reports.Info("The console copies the log.");
        stage.Settle();
        // The word is typed but not entered, so the console stays open with an unfinished line
        // below the copied log.
        stage.Type("Spawn");
    }

    [Sample]
    public static void ButtonsOfTheMap(ScreenStage stage)
    {
        BecomeDeveloper();
        stage.Go(Place.Level);
        stage.Go(Place.Map);
    }

    [Sample]
    public static void ButtonsOfTheCamp(ScreenStage stage)
    {
        BecomeDeveloper();
        HudSamples.LateCamp(stage);
    }

    [Sample]
    public static void IssueForm(ScreenStage stage) => stage.Templates.Create("IssueForm", stage.Widgets.Root!.SceneObject);

    [Sample]
    public static void LevelEditor(ScreenStage stage)
    {
        stage.Restart();
        Launch.FirstLevel = "Level_Grasslands_2";
        Launch.Begin(stage, "LevelEditor", language: null);
    }

    private static void BecomeDeveloper()
    {
        // The flag has to come first, since CreateIfAllowed may refuse outside a development
        // build.
        Edition.IsDevelopment = true;
        DeveloperTools.CreateIfAllowed();
    }
}
