using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Flow;

/// <summary>What the program does once it has a stage.</summary>
public static class Launch
{
    private const string FirstScene = nameof(SceneID.APP_LOADER);

    /// <summary>The level that opens after loading instead of the player's own; for developers.</summary>
    public static string? FirstLevel { get; set; }

    /// <param name="stage">The stage, with the game's content.</param>
    /// <param name="scene">Where to begin; none begins as players do.</param>
    /// <param name="language">"en" or "fa" for this run; none keeps the player's choice.</param>
    public static void Begin(Stage stage, string? scene, string? language)
    {
        Speak(language);
        stage.Scenes.Load(scene ?? FirstScene);
    }

    /// <summary>Shows a single template, whatever it is: a screen under the widgets' camera, a board object under the world's.</summary>
    public static void Show(Stage stage, string template, string? language)
    {
        Speak(language);
        var root = new SceneObject("Widgets").Add<UiRoot>();
        var shown = stage.Templates.Create(template);
        if (shown is null)
        {
            Reports.Error($"There is no template \"{template}\".");
            return;
        }

        if (shown.Has<Widget>())
        {
            shown.SetParent(root.SceneObject, keepPlace: false);
            return;
        }

        new SceneObject("Camera").Add<CameraView>(camera =>
        {
            camera.CullingMask = ~(1 << UiRoot.UiLayer);
            camera.Background = Colour.Parse("#a4d65a");
            camera.HalfHeight = 2;
        });
    }

    internal static void Reset() => FirstLevel = null;

    private static void Speak(string? language)
    {
        LanguageManager.Initialize();
        if (language is not null)
            LanguageSource.languageIndex = language == "en" ? Language.English : Language.Persian;
    }
}
