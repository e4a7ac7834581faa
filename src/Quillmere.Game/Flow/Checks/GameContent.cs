using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Testing;
using Quillmere.Features;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Flow;

/// <summary>The content folder as the game uses it, and the game's own rules for what lies in it.</summary>
public static class GameContent
{
    /// <summary>Each subsystem adds a rule for the sheets and templates that it reads.</summary>
    private static readonly Action<ContentCheck>[] _rules =
    [
        ObjectTemplates.Check, PopupRepository.Check, DefinitionCheck.Check, LevelCheck.Check, TipCheck.Check, CheckTerms, CodeNames.Check,
        FeatureCheck.Check, MusicManager.Check,
    ];

    /// <summary>None when the program was started without its content.</summary>
    public static ContentFolder? Open() => ContentFolder.Locate() is { } folder ? Prepare(new ContentFolder(folder)) : null;

    /// <summary>Teaches a content folder to set Persian and to make board objects from their sheets.</summary>
    public static ContentFolder Prepare(ContentFolder content)
    {
        content.ShapeText = LanguageSource.Shape;
        content.MakeTemplate = new ObjectTemplates().Make;
        return content;
    }

    /// <summary>What is wrong with the content.</summary>
    public static IReadOnlyList<ContentFault> Check(ContentFolder content)
    {
        using var stage = new TestStage(content: content);
        stage.Expect(""); // the check listens for itself
        ErrorSink.Reported += Reports.Error;
        try
        {
            return ContentCheck.Run(stage, _rules);
        }
        finally
        {
            ErrorSink.Reported -= Reports.Error;
        }
    }

    /// <summary>In every sheet the columns "Key - Name", "Key - Desc" and so on hold terms.</summary>
    private static void CheckTerms(ContentCheck check)
    {
        foreach (var sheet in check.Content.Names(ContentKind.Sheets))
        {
            var rows = Csv.Read(check.Content.Read(ContentKind.Sheets, sheet) ?? "");
            foreach (var (line, cells) in rows.Skip(1))
                for (var i = 0; i < Math.Min(cells.Length, rows[0].Cells.Length); i++)
                    if (cells[i] is not ("" or "CINEMATIC_ONLY") && rows[0].Cells[i].StartsWith("Key - ", StringComparison.Ordinal)
                        && !check.Content.Knows(ContentKind.Texts, cells[i]))
                        check.Add(ContentKind.Sheets, sheet, $"There is no term \"{cells[i]}\".", line);
        }
    }
}
