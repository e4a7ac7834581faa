/*
 * Tries to read the content files and gathers in _faults what goes wrong; Run goes on to the
 * contents only if that list stays empty. Files hands ReadEach a reader for each of several kinds,
 * and ReadEach turns returned mistakes and the caught exceptions alike into faults with a line.
 * Name clashes and broken templates come as finished faults from the content folder.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Texts;

namespace Quillmere.Engine.Content;

// Whether each file can be read: settings, sheets, texts, maps, tile sets and templates.
public sealed partial class ContentCheck
{
    private void Files()
    {
        _faults.AddRange(Content.Clashes);
        ReadEach(ContentKind.Settings, ReadJson);
        // Data whose file doesn't end in .json is only opened, not parsed.
        ReadEach(ContentKind.Data,
            (name, text) => Content.FileOf(ContentKind.Data, name).EndsWith(".json", StringComparison.Ordinal) ? ReadJson(name, text) : []);
        ReadEach(ContentKind.Sheets, static (_, text) => TableCheck.ReadSheet(text));
        ReadEach(ContentKind.Texts, static (_, text) => TableCheck.ReadTexts(text));
        ReadEach(ContentKind.Levels, (_, text) => TiledCheck.Read(text, Content));
        _ = Content.Templates.Names; // reads them
        _faults.AddRange(Content.Templates.BrokenFiles);
    }

    /// <param name="kind">That of the files.</param>
    /// <param name="read">Takes a file's name and text; answers mistakes or throws.</param>
    private void ReadEach(ContentKind kind, Func<string, string, IEnumerable<(int Line, string Mistake)>> read)
    {
        foreach (var name in Content.Names(kind))
        {
            try
            {
                // Enumerated inside the try, since a reader that yields its mistakes one by one
                // may throw only here.
                foreach (var (line, mistake) in Content.Read(kind, name) is { } text ? read(name, text) : [(0, "It can't be opened.")])
                    Add(kind, name, mistake, line);
            }
            catch (JsonException exception)
            {
                // JSON counts lines from 0, so 4 becomes 5; no line becomes 0, which means the
                // whole file.
                Add(kind, name, exception.Message, (int)(exception.LineNumber ?? -1) + 1);
            }
            catch (XmlException exception)
            {
                Add(kind, name, exception.Message, exception.LineNumber);
            }
            catch (FormatException exception)
            {
                var parts = LineInMessage().Match(exception.Message);
                Add(kind, name, parts.Groups[2].Value, int.Parse(parts.Groups[1].Value, CultureInfo.InvariantCulture));
            }
        }
    }

    /// <summary>Without its text styles, every label would be a mistake.</summary>
    private static IEnumerable<(int Line, string Mistake)> ReadJson(string name, string text)
    {
        // Other settings are checked for their JSON syntax alone.
        var type = name == TextStyle.SettingsName ? typeof(Dictionary<string, TextStyle>) : typeof(JsonNode);
        JsonSerializer.Deserialize(text, type, Json.Options);
        return [];
    }

    /// <summary>
    /// Singleline lets the last group run across line breaks, so a longer message stays whole.
    /// </summary>
    [GeneratedRegex("^Line (\\d+): (.*)$", RegexOptions.Singleline)]
    private static partial Regex LineInMessage();
}
