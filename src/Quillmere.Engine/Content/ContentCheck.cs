using System.Linq;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using System.Xml;
using Quillmere.Engine.Art;

namespace Quillmere.Engine.Content;

/// <summary>Reads everything in the content folder and names the mistakes. The game adds rules of its own.</summary>
public sealed partial class ContentCheck(Stage stage)
{
    private readonly List<ContentFault> _faults = [];
    private readonly List<ContentFault> _heard = [];

    public ContentFolder Content => stage.Content;

    /// <summary>In the order of the files. What can't be read is named alone, for it brings mistakes in all that needs it.</summary>
    public static IReadOnlyList<ContentFault> Run(Stage stage, IEnumerable<Action<ContentCheck>> rules)
    {
        var check = new ContentCheck(stage);
        check.Files();
        if (check._faults.Count == 0)
            check.Contents(rules);

        // What the game complains of in loading is mostly a mistake that has been named with its place.
        var faults = check._faults.Count > 0 ? check._faults : check._heard;
        return [.. faults.Distinct().OrderBy(f => f.File, StringComparer.Ordinal).ThenBy(f => f.Line)];
    }

    public void Add(ContentKind kind, string name, string mistake, int line = 0) =>
        _faults.Add(kind == ContentKind.Templates
            ? Content.Templates.Fault(name, mistake)
            : new ContentFault(Content.FileOf(kind, name), line, mistake));

    /// <summary>Checks a template; says so if there is none.</summary>
    /// <param name="name">Also one that the game makes itself.</param>
    /// <param name="wantedBy">Who names it, for the message.</param>
    public void Template(string name, string wantedBy) => Listen(wantedBy, () =>
    {
        if (Content.Templates.Find(name) is not { } template)
        {
            _faults.Add(new ContentFault(wantedBy, 0, $"There is no template \"{name}\"."));
            return;
        }

        _faults.AddRange(template.Faults.Select(f => f.Line > 0 ? f : f with { File = wantedBy })); // no line: the game has made it
        _ = template.Model;
    });

    /// <summary>Takes whatever is reported meanwhile for a mistake in a file.</summary>
    private void Listen(string file, Action action)
    {
        Reports.Written += Hear;
        try
        {
            action();
        }
        finally
        {
            Reports.Written -= Hear;
        }

        void Hear(ReportLevel level, string text, Exception? exception)
        {
            if (level == ReportLevel.Error)
                _heard.Add(new ContentFault(file, 0, exception is null ? text : $"{text} {exception.Message}"));
        }
    }

    private void Contents(IEnumerable<Action<ContentCheck>> rules)
    {
        Texts();
        Pictures();
        _faults.AddRange(Content.Sounds.FindFaults());
        foreach (var name in Content.Templates.Names)
            Template(name, $"templates/{name}");
        foreach (var rule in rules)
            Listen("content", () => rule(this));
    }

    private void Texts()
    {
        var tableOfTerm = new Dictionary<string, string>();
        foreach (var name in Content.Names(ContentKind.Texts))
        {
            var rows = Csv.Read(Content.Read(ContentKind.Texts, name) ?? "");
            var (english, persian) = (Array.IndexOf(rows[0].Cells, "English"), Array.IndexOf(rows[0].Cells, "Persian"));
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
        }

        static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(m => m.Value)];
    }

    private void Pictures()
    {
        Parallel.ForEach(Content.Names(ContentKind.Pictures), name =>
        {
            try
            {
                Painter.Paint(new PictureFile(Content.Read(ContentKind.Pictures, name) ?? ""), new Dictionary<string, string>(),
                    scale: 0.25f).Dispose();
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException or XmlException)
            {
                lock (_faults)
                    Add(ContentKind.Pictures, name, exception.Message);
            }
        });
    }

    [GeneratedRegex("\\{[^}]*\\}")]
    private static partial Regex Placeholder();
}
