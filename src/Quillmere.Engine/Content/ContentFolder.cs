using System.Collections.Concurrent;
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Xml.Linq;
using Quillmere.Engine.Art;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Storage;

namespace Quillmere.Engine.Content;

/// <summary>
/// The index of everything in the content folder, by kind and name. A name is the file's name without its ending, wherever
/// below its kind's folder the file lies; names are only looked up, so none of them can lead out of the folder.
/// Shared by all stages that show it.
/// </summary>
public sealed class ContentFolder
{
    private const string Levels = "Levels/";
    private const string TemplateNames = "NameFileBundle";

    private readonly string? _root;
    private readonly Dictionary<(ContentKind, string), string> _added = [];
    private readonly ConcurrentDictionary<(Type, string), object?> _assets = new();
    private Dictionary<(ContentKind, string), string> _files = [];
    private TextTable? _texts;

    /// <param name="root">
    /// The folder that holds "templates", "pictures" and the other kinds; none starts empty, for <see cref="Add"/>.
    /// </param>
    public ContentFolder(string? root = null)
    {
        _root = root;
        Index();
        Templates = new TemplateLibrary(this);
        Pictures = new Pictures(name => Read(ContentKind.Pictures, name));
        Sounds = new SoundLibrary(this);
    }

    /// <summary>Where it lies; none for one that has no files.</summary>
    public string? Root => _root;

    /// <summary>Grows with every <see cref="Reload"/>: whoever keeps what it made from a file compares it.</summary>
    public int Version { get; private set; }

    /// <summary>
    /// Turns a text as people type it into the form that labels draw; gets the language's slot. Set it before the first text is shown.
    /// </summary>
    public Func<string, int, string>? ShapeText { get; set; }

    /// <summary>
    /// Makes templates for names that no file has: answers an element such as <c>&lt;object from="Plant"&gt;...&lt;/object&gt;</c>, or
    /// none. Asked once for each name.
    /// </summary>
    public Func<string, XElement?>? MakeTemplate { get; set; }

    public TextTable Texts => _texts ??= ReadTexts();

    public Pictures Pictures { get; }

    public SoundLibrary Sounds { get; }

    internal TemplateLibrary Templates { get; }

    /// <summary>Files that can't be found because another one has their name.</summary>
    internal List<ContentFault> Clashes { get; } = [];

    /// <summary>The content beside the program, or while developing that of the source tree above it.</summary>
    public static string? Locate()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "templates")))
                return Path.Combine(folder.FullName, "content");
        return null;
    }

    /// <summary>Puts something into the index that has no file; it goes before a file of the same name.</summary>
    public void Add(ContentKind kind, string name, string text)
    {
        _added[(kind, name)] = text;
        Reload();
    }

    public bool Has(ContentKind kind, string name) => _files.ContainsKey((kind, name)) || _added.ContainsKey((kind, name));

    /// <summary>Whether something goes by that name, be it a file of its own or a part of one, such as a term.</summary>
    public bool Knows(ContentKind kind, string name) => kind switch
    {
        ContentKind.Templates => Templates.Has(name),
        ContentKind.Texts => Texts.Has(name),
        ContentKind.Pictures => Pictures.Find(name) is not null,
        ContentKind.Sounds => Sounds.Has(name),
        _ => Has(kind, name),
    };

    public IEnumerable<string> Names(ContentKind kind) =>
        _files.Keys.Union(_added.Keys).Where(k => k.Item1 == kind).Select(k => k.Item2).Order(StringComparer.Ordinal);

    /// <summary>What the file of that name holds, or none when there is no such file. May be called from any thread.</summary>
    public string? Read(ContentKind kind, string name)
    {
        if (_added.TryGetValue((kind, name), out var text))
            return text;
        if (!_files.TryGetValue((kind, name), out var file))
            return null;

        try
        {
            return File.ReadAllText(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.ErrorOnce($"{FileOf(kind, name)} can't be read.", exception);
            return null;
        }
    }

    /// <summary>The path inside the content folder, to name a file in messages.</summary>
    public string FileOf(ContentKind kind, string name) =>
        _files.TryGetValue((kind, name), out var file) ? Inside(file) : $"{kind.ToString().ToLowerInvariant()}/{name}";

    /// <summary>
    /// The text resource of that name, or none: a sheet in its packaged form, "Levels/" and a map or tile set, a data file,
    /// or "NameFileBundle", the list of all template files.
    /// </summary>
    public string? Text(string name)
    {
        if (name.StartsWith(Levels, StringComparison.Ordinal))
            return Read(ContentKind.Levels, name[Levels.Length..]);
        if (name == TemplateNames)
            return Json.Write(Templates.Names.ToDictionary(n => n));
        if (Read(ContentKind.Sheets, name) is not { } csv)
            return Read(ContentKind.Data, name);

        try
        {
            return SheetPacker.Pack(csv);
        }
        catch (FormatException exception)
        {
            Reports.ErrorOnce($"{FileOf(ContentKind.Sheets, name)}: {exception.Message}");
            return null;
        }
    }

    /// <summary>
    /// The configuration asset of that name, or none. Every call gives the same object, and what it changes stays changed.
    /// </summary>
    public T? Asset<T>(string name) where T : class => (T?)_assets.GetOrAdd((typeof(T), name), static (key, folder) =>
    {
        try
        {
            return folder.Read(ContentKind.Settings, key.Item2) is { } text
                ? JsonSerializer.Deserialize(text, key.Item1, Json.Options)
                : null;
        }
        catch (JsonException exception)
        {
            Reports.ErrorOnce($"{folder.FileOf(ContentKind.Settings, key.Item2)} is no {key.Item1.Name}.", exception);
            return null;
        }
    }, this);

    /// <summary>The next call for an asset reads it anew: what one game has changed in it is nothing to the next.</summary>
    public void ForgetAssets() => _assets.Clear();

    /// <summary>Looks at the files again; objects that exist already keep what they have.</summary>
    public void Reload()
    {
        Index();
        _assets.Clear();
        _texts = null;
        Templates.Reload();
        Pictures.Reload();
        Version++;
    }

    private void Index()
    {
        var files = new Dictionary<(ContentKind, string), string>();
        Clashes.Clear();
        foreach (var kind in Enum.GetValues<ContentKind>())
        {
            var folder = Path.Combine(_root ?? "", kind.ToString().ToLowerInvariant());
            if (_root is null || !Directory.Exists(folder))
                continue;

            foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            {
                var name = Path.GetFileNameWithoutExtension(file);
                if (!Path.GetFileName(file).StartsWith('.') && !files.TryAdd((kind, name), file)) // editors hide files of their own there
                    Clashes.Add(new ContentFault(Inside(file), 0, $"{Inside(files[(kind, name)])} has the same name."));
            }
        }

        _files = files;
    }

    private string Inside(string file) => Path.GetRelativePath(_root!, file).Replace('\\', '/');

    private TextTable ReadTexts()
    {
        var table = new TextTable(ShapeText);
        foreach (var name in Names(ContentKind.Texts))
        {
            try
            {
                table.Add(Read(ContentKind.Texts, name) ?? "");
            }
            catch (FormatException exception)
            {
                Reports.ErrorOnce($"{FileOf(ContentKind.Texts, name)}: {exception.Message}");
            }
        }

        return table;
    }
}
