using System.Linq;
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

    /// <summary>In the order of the files.</summary>
    public static IReadOnlyList<ContentFault> Run(Stage stage, IEnumerable<Action<ContentCheck>> rules)
    {
        var check = new ContentCheck(stage);
        check._faults.AddRange(check.Content.Clashes);
        check.Settings();
        check.Sheets();
        check.Texts();
        check.Levels();
        check.Pictures();
        check._faults.AddRange(check.Content.Sounds.FindFaults());
        foreach (var name in check.Content.Templates.Names)
            check.Template(name, $"templates/{name}");
        check._faults.AddRange(check.Content.Templates.BrokenFiles);
        foreach (var rule in rules)
            check.Listen("content", () => rule(check));

        var found = check._faults.Select(f => f.Text).ToHashSet();
        return
        [
            .. check._faults.Concat(check._heard.Where(f => !found.Contains(f.Text))).Distinct()
                .OrderBy(f => f.File, StringComparer.Ordinal).ThenBy(f => f.Line),
        ];
    }

    public void Add(ContentKind kind, string name, string mistake, int line = 0) =>
        _faults.Add(new ContentFault(Content.FileOf(kind, name), line, mistake));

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
}
