using System.IO;
using System.Linq;
using System.Reflection;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Features;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Tests;

/// <summary>
/// A stage with the game's content, started afresh: every static manager is reset before and after, and the data folder is its own.
/// </summary>
public class GameStage : TestStage
{
    private static readonly Action[] _resets =
    [
        .. typeof(GuiManager).Assembly.GetTypes()
            .Where(t => !t.ContainsGenericParameters)
            .Select(t => t.GetMethod("Reset", BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.DeclaredOnly, []))
            .Where(m => m?.IsAssembly == true)
            .Select(m => m!.CreateDelegate<Action>()),
    ];

    private static readonly ContentFolder _content = GameContent.Open()!;

    private readonly Complaints _reported = new();
    private readonly string _dataFolder = Path.Combine(Path.GetTempPath(), $"quillmere-{Guid.NewGuid():N}");

    public GameStage(int seed = 1, ContentFolder? content = null)
        : base(seed, content ?? _content)
    {
        Content.ForgetAssets();
        ResetManagers(); // first, since an earlier game may still be saving to its own folder
        DataFolder.Path = _dataFolder;
        LanguageManager.Initialize();
        ErrorSink.Reported += Listen;
        _reported.Expect("Tried to load level version for empty file"); // of every level that is entered for the first time
        _reported.Expect("wasn't in the sheet: test"); // a SheetRow has only the columns that its test cares about
    }

    /// <summary>Every text that the game gave to its error sink. As with errors, one that nobody reads or expects fails the test.</summary>
    public List<string> Reported => _reported.Read();

    /// <summary>
    /// Lets season, portal, picnic and breakfast greet the player when the camp has grown, which stops the game under a popup.
    /// </summary>
    public bool HasFeatures { get; set => CampArrival.IsQuiet = !(field = value); }

    /// <summary>A content folder with nothing but these text resources.</summary>
    public static ContentFolder TextResources(params ReadOnlySpan<(string Name, string Text)> resources)
    {
        var content = new ContentFolder();
        foreach (var (name, text) in resources)
            content.Add(ContentKind.Data, name, text);
        return content;
    }

    public override void Expect(string words)
    {
        base.Expect(words);
        _reported.Expect(words);
    }

    public override List<string> Unnoticed() => [.. base.Unnoticed(), .. _reported.Unnoticed()];

    /// <summary>Ends the game and makes way for another run over the same files and preferences.</summary>
    public void Restart()
    {
        Quit();
        IsEnding = true;
        for (var i = Roots.Count - 1; i >= 0; i--)
            Roots[i].DestroyNow();
        IsEnding = WantsToEnd = false;
        ResetManagers();
        LanguageManager.Initialize();
    }

    protected override void Dispose(bool disposing)
    {
        HWSaveLoad.FinishWriting(); // while the stage's preferences are still in place
        base.Dispose(disposing);
        ErrorSink.Reported -= Listen;
        ResetManagers();
        if (Directory.Exists(_dataFolder))
            Directory.Delete(_dataFolder, recursive: true);
    }

    private void ResetManagers()
    {
        foreach (var reset in _resets)
            reset();
        SceneCurtain.IsInstant = true;
        CampArrival.IsQuiet = !HasFeatures;
        Device.Current = new TestDevice();
    }

    private void Listen(string text, Exception? exception) =>
        _reported.Add(exception is null || text.Length > 0 ? text : exception.Message);
}
