using System.IO;
using System.Linq;
using Quillmere.Engine.Storage;

namespace Quillmere.Tests.Saves;

/// <summary>The data folder as it was at one moment: all that is left of a game that is killed then.</summary>
internal sealed class DiskImage
{
    private readonly Dictionary<string, (byte[] Bytes, DateTime Written)> _files;

    private DiskImage(Dictionary<string, (byte[], DateTime)> files) => _files = files;

    public IEnumerable<string> Names => _files.Keys;

    public byte[] this[string name] => _files[name].Bytes;

    public static DiskImage Take() => new(Directory.CreateDirectory(DataFolder.Path).GetFiles()
        .ToDictionary(static file => file.Name, static file => (File.ReadAllBytes(file.FullName), file.LastWriteTimeUtc)));

    public DiskImage With(string name, byte[] bytes) => new(new(_files) { [name] = (bytes, _files[name].Written) });

    /// <summary>A game that has not begun yet over these files. It has no preferences: a crash may take those too.</summary>
    public ScreenStage Open()
    {
        var stage = new ScreenStage(place: null);
        foreach (var (name, (bytes, written)) in _files)
        {
            var path = Path.Combine(Directory.CreateDirectory(DataFolder.Path).FullName, name);
            File.WriteAllBytes(path, bytes);
            File.SetLastWriteTimeUtc(path, written);
        }

        return stage;
    }
}
