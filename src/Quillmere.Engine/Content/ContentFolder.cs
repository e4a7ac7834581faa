using System.Collections.Concurrent;
using System.IO;
using System.Linq;
using System.Text.Json;
using Quillmere.Engine.Art;
using Quillmere.Engine.Storage;

namespace Quillmere.Engine.Content;

/// <summary>
/// The index of everything in the content folder, by kind and name. A name is the file's name without its ending, wherever
/// below its kind's folder the file lies; names are only looked up, so none of them can lead out of the folder.
/// Shared by all stages that show it.
/// </summary>
public sealed class ContentFolder
{
    private readonly string? _root;
    private readonly ConcurrentDictionary<(Type, string), object?> _assets = new();
    private Dictionary<(ContentKind, string), string> _files = [];

    /// <param name="root">The folder that holds "templates", "pictures" and the other kinds; see <see cref="Locate"/>.</param>
    public ContentFolder(string root)
        : this()
    {
        _root = root;
        _files = Index(root);
    }

    private ContentFolder()
    {
        Templates = new TemplateLibrary(this);
        Pictures = new Pictures(name => Read(ContentKind.Pictures, name));
    }

    /// <summary>Grows with every <see cref="Reload"/>: whoever keeps what it made from a file compares it.</summary>
    public int Version { get; private set; }

    public static ContentFolder Empty { get; } = new();

    /// <summary>The content beside the program, or while developing that of the source tree above it.</summary>
    public static string? Locate()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "templates")))
                return Path.Combine(folder.FullName, "content");
        return null;
    }

    public Pictures Pictures { get; }

    internal TemplateLibrary Templates { get; }

    public bool Has(ContentKind kind, string name) => _files.ContainsKey((kind, name));

    /// <summary>Whether something goes by that name, be it a file of its own or part of one.</summary>
    public bool Knows(ContentKind kind, string name) => kind switch
    {
        ContentKind.Templates => Templates.Has(name),
        _ => Has(kind, name),
    };

    public IEnumerable<string> Names(ContentKind kind) =>
        _files.Keys.Where(k => k.Item1 == kind).Select(k => k.Item2).Order(StringComparer.Ordinal);

    /// <summary>What the file of that name holds, or none when there is no such file. May be called from any thread.</summary>
    public string? Read(ContentKind kind, string name)
    {
        if (!_files.TryGetValue((kind, name), out var file))
            return null;

        try
        {
            return File.ReadAllText(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.ErrorOnce($"The content file \"{FileOf(kind, name)}\" can't be read.", exception);
            return null;
        }
    }

    /// <summary>The path inside the content folder, to name a file in messages.</summary>
    public string? FileOf(ContentKind kind, string name) =>
        _files.TryGetValue((kind, name), out var file) ? Path.GetRelativePath(_root!, file).Replace('\\', '/') : null;

    /// <summary>The text resource of that name: a sheet in its packaged form, "Levels/" and a map, or a data file. None when it is missing.</summary>
    public string? Text(string name)
    {
        const string Levels = "Levels/";
        if (name.StartsWith(Levels, StringComparison.Ordinal))
            return Read(ContentKind.Levels, name[Levels.Length..]);
        return Read(ContentKind.Data, name);
    }

    /// <summary>The configuration asset of that name, or none. Every call gives the same object, and what it changes stays changed.</summary>
    public T? Asset<T>(string name) where T : class => (T?)_assets.GetOrAdd((typeof(T), name), static (key, folder) =>
    {
        var text = folder.Read(ContentKind.Settings, key.Item2);
        try
        {
            return text is null ? null : JsonSerializer.Deserialize(text, key.Item1, Json.Options);
        }
        catch (JsonException exception)
        {
            Reports.ErrorOnce($"\"{folder.FileOf(ContentKind.Settings, key.Item2)}\" is no {key.Item1.Name}.", exception);
            return null;
        }
    }, this);

    /// <summary>Looks at the files again; objects that exist already keep what they have.</summary>
    public void Reload()
    {
        if (_root is null)
            return;

        _files = Index(_root);
        _assets.Clear();
        Templates.Reload();
        Version++;
    }

    private static Dictionary<(ContentKind, string), string> Index(string root)
    {
        var files = new Dictionary<(ContentKind, string), string>();
        foreach (var kind in Enum.GetValues<ContentKind>())
        {
            var folder = Path.Combine(root, kind.ToString().ToLowerInvariant());
            if (!Directory.Exists(folder))
                continue;

            foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
                if (!files.TryAdd((kind, Path.GetFileNameWithoutExtension(file)), file))
                    Reports.Error($"Two content files have one name: \"{file}\" and \"{files[(kind, Path.GetFileNameWithoutExtension(file))]}\".");
        }

        return files;
    }
}
