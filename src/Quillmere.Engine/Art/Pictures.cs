using System.Linq;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Art;

/// <summary>
/// All pictures by name, painted on all cores when they are first shown, at the size that the screen needs. A name may
/// carry values for the drawing's placeholders and names of its looks: <c>dragon?mint&amp;tier2&amp;eye=#3fb2ff</c>.
/// </summary>
/// <param name="read">Gives the text of a drawing by its name, or none.</param>
public sealed partial class Pictures(Func<string, string?> read)
{
    /// <summary>Shown in place of a picture that is missing or broken.</summary>
    private const string Stopgap = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 128 128"><!-- missing picture | brush 0 -->
        <rect x="6" y="6" width="116" height="116" rx="18" fill="#ff4fa0" stroke="#5b0f3a" stroke-width="8"/>
        <path d="M38 38L90 90M90 38L38 90" stroke="#fff" stroke-width="16" stroke-linecap="round"/></svg>
        """;

    private static readonly PictureFile _stopgap = new(Stopgap);

    private readonly Dictionary<string, PictureFile?> _files = [];
    private readonly Dictionary<string, Picture> _byName = [];
    private readonly List<Picture> _all = [];

    /// <summary>The picture of that name, or none.</summary>
    public Picture? Find(string name) => _byName.GetValueOrDefault(name) ?? FindFirst(name);

    /// <summary>The picture of that name; a missing one is reported and stands out on the screen.</summary>
    public Picture Get([Names(ContentKind.Pictures)] string name)
    {
        if (Find(name) is { } found)
            return found;

        Reports.ErrorOnce($"There is no picture \"{name}\".");
        return Add(name, _stopgap);
    }

    /// <summary>Reads the drawings again and paints those that are shown.</summary>
    internal void Reload()
    {
        _files.Clear();
        foreach (var picture in _all.Except(_received))
            picture.Reload(FindFile(picture.Name.Split('?')[0]) ?? _stopgap);
        Atlas.Shared.TellChange();
    }

    /// <summary>By itself, because its closure would else be allocated for known pictures, too.</summary>
    private Picture? FindFirst(string name) =>
        FindFile(name.Split('?')[0]) is { } file && ValuesIn(name).All(pair => pair.Value.Length > 0 || file.Has(pair.Key))
            ? Add(name, file)
            : null;

    private Picture Add(string name, PictureFile file)
    {
        var picture = new Picture(name, file, _all.Count);
        _all.Add(picture);
        return _byName[name] = picture;
    }

    private PictureFile? FindFile(string name)
    {
        if (_files.TryGetValue(name, out var file))
            return file;

        if (read(name) is not { } svg)
            return _files[name] = null;

        try
        {
            return _files[name] = new PictureFile(svg);
        }
        catch (FormatException exception)
        {
            Reports.ErrorOnce($"The picture \"{name}\" can't be read.", exception);
            return _files[name] = _stopgap;
        }
    }

    internal static Dictionary<string, string> ValuesIn(string name)
    {
        var values = new Dictionary<string, string>();
        var start = name.IndexOf('?', StringComparison.Ordinal);
        if (start < 0)
            return values;

        foreach (var pair in name[(start + 1)..].Split('&'))
            values[pair.Split('=')[0]] = pair.Split('=', 2) is [_, var value] ? value : "";
        return values;
    }
}
