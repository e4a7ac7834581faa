using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Quillmere.Engine.Content;

// Whether each file can be read: settings, sheets, texts and level maps.
public sealed partial class ContentCheck
{
    private void Settings()
    {
        var habits = new JsonDocumentOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };
        foreach (var name in Content.Names(ContentKind.Settings))
        {
            try
            {
                JsonNode.Parse(Content.Read(ContentKind.Settings, name) ?? "", documentOptions: habits);
            }
            catch (JsonException exception)
            {
                Add(ContentKind.Settings, name, exception.Message, (int)(exception.LineNumber ?? -1) + 1);
            }
        }
    }

    private void Sheets()
    {
        foreach (var name in Content.Names(ContentKind.Sheets))
            Table(ContentKind.Sheets, name, text => SheetPacker.Pack(text));
    }

    private void Table(ContentKind kind, string name, Action<string> read)
    {
        try
        {
            read(Content.Read(kind, name) ?? "");
        }
        catch (FormatException exception)
        {
            var parts = LineInMessage().Match(exception.Message);
            Add(kind, name, parts.Groups[2].Value, int.Parse(parts.Groups[1].Value, CultureInfo.InvariantCulture));
        }
    }

    private void Texts()
    {
        var tableOfTerm = new Dictionary<string, string>();
        foreach (var name in Content.Names(ContentKind.Texts))
            Table(ContentKind.Texts, name, text => Texts(name, Csv.Read(text), tableOfTerm));
    }

    private void Texts(string name, List<CsvRow> rows, Dictionary<string, string> tableOfTerm)
    {
        var headers = rows.Count == 0 ? [] : rows[0].Cells;
        var (english, persian) = (Array.IndexOf(headers, "English"), Array.IndexOf(headers, "Persian"));
        if (english < 0 || persian < 0)
        {
            Add(ContentKind.Texts, name, "There must be a column \"English\" and a column \"Persian\".", line: 1);
            return;
        }

        foreach (var (line, cells) in rows.Skip(1).Where(r => r.Cells[0].Length > 0))
        {
            if (!tableOfTerm.TryAdd(cells[0], name))
            {
                var first = Content.FileOf(ContentKind.Texts, tableOfTerm[cells[0]]);
                Add(ContentKind.Texts, name, $"The term \"{cells[0]}\" stands in {first} already.", line);
            }

            var (inEnglish, inPersian) = (cells.ElementAtOrDefault(english) ?? "", cells.ElementAtOrDefault(persian) ?? "");
            if (inEnglish.Length == 0 || inPersian.Length == 0)
                Add(ContentKind.Texts, name, $"\"{cells[0]}\" has no {(inEnglish.Length == 0 ? "English" : "Persian")} text.", line);
            else if (!Placeholders(inEnglish).SetEquals(Placeholders(inPersian)))
                Add(ContentKind.Texts, name, $"\"{cells[0]}\" has other placeholders in Persian than in English.", line);
        }

        static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(m => m.Value)];
    }

    /// <summary>A map whose tiles are not written as elements reads as an empty one.</summary>
    private void Levels()
    {
        foreach (var name in Content.Names(ContentKind.Levels))
        {
            try
            {
                var map = XDocument.Parse(Content.Read(ContentKind.Levels, name) ?? "", LoadOptions.SetLineInfo);
                foreach (var tileSet in map.Descendants("tileset").Where(t => t.Attribute("source") is not null))
                {
                    var source = Path.GetFileNameWithoutExtension(tileSet.Attribute("source")!.Value);
                    if (!Content.Has(ContentKind.Levels, source))
                        Add(ContentKind.Levels, name, $"There is no tile set \"{source}\".", LineOf(tileSet));
                }

                foreach (var data in map.Descendants("data").Where(d => d.Attribute("encoding") is not null))
                    Add(ContentKind.Levels, name, "Set the map's tile layer format to XML in Tiled.", LineOf(data));
            }
            catch (XmlException exception)
            {
                Add(ContentKind.Levels, name, exception.Message, exception.LineNumber);
            }
        }

        static int LineOf(XElement element) => ((IXmlLineInfo)element).LineNumber;
    }

    [GeneratedRegex("^Line (\\d+): (.*)$", RegexOptions.Singleline)]
    private static partial Regex LineInMessage();

    [GeneratedRegex("\\{[^}]*\\}")]
    private static partial Regex Placeholder();
}
