using System.IO;
using System.Linq;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Quillmere.Engine.Content;

namespace Quillmere.Flow;

/// <summary>For the content check: finds the terms that the game's own code shows, since no file names them.</summary>
internal static class CodeTerms
{
    private static readonly string[] _groups = ["Script/", "Dialogs/", "LoadText/", "Misc/"];

    public static void Check(ContentCheck check)
    {
        foreach (var term in Literals().Where(IsTerm).Where(t => !check.Content.Knows(ContentKind.Texts, t)))
            check.Add(ContentKind.Texts, "texts", $"The game shows the term \"{term}\", which is missing.");
    }

    /// <summary>A literal that ends in an underscore is only the beginning of a term.</summary>
    private static bool IsTerm(string text) =>
        Array.Exists(_groups, g => text.Length > g.Length && text.StartsWith(g, StringComparison.Ordinal)) && !text.EndsWith('_') && !text.Contains('{', StringComparison.Ordinal);

    private static List<string> Literals()
    {
        using var file = new PEReader(File.OpenRead(typeof(CodeTerms).Assembly.Location));
        var reader = file.GetMetadataReader();
        var literals = new List<string>();
        for (var handle = MetadataTokens.UserStringHandle(1); !handle.IsNil; handle = reader.GetNextHandle(handle))
            literals.Add(reader.GetUserString(handle));
        return literals;
    }
}
