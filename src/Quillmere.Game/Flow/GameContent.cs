using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Testing;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Flow;

/// <summary>The content folder as the game uses it, and the game's own rules for what lies in it.</summary>
public static class GameContent
{
    /// <summary>Each subsystem adds a rule for the sheets and templates that it reads.</summary>
    private static readonly Action<ContentCheck>[] _rules = [];

    /// <summary>None when the program was started without its content.</summary>
    public static ContentFolder? Open() => ContentFolder.Locate() is { } folder ? new ContentFolder(folder) { ShapeText = LanguageSource.Shape } : null;

    /// <summary>Every mistake in the content, with file and line.</summary>
    public static IReadOnlyList<ContentFault> Check(ContentFolder content)
    {
        using var stage = new TestStage(content: content);
        GuiManager.Reported += Reports.Error;
        try
        {
            return ContentCheck.Run(stage, _rules);
        }
        finally
        {
            GuiManager.Reported -= Reports.Error;
        }
    }
}
