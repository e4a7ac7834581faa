using System.IO;
using System.Linq;
using System.Threading;
using Quillmere.Engine.Storage;

namespace Quillmere.Tests.Saves;

/// <summary>The data folder as it was at one moment: all that is left of a game that is killed then.</summary>
internal sealed class DiskImage
{
    private readonly Dictionary<string, (byte[] Bytes, DateTime Written)> _files;

    private DiskImage(Dictionary<string, (byte[], DateTime)> files) => _files = files;

    public IEnumerable<string> Names => _files.Keys;

    public byte[] this[string name] => _files[name].Bytes;

    /// <summary>A save may be under way beside the frame, so the folder is copied until it has held still for one copy.</summary>
    public static DiskImage Take()
    {
        for (var triesLeft = 1000; ; triesLeft--)
        {
            try
            {
                var before = List();
                var files = before.ToDictionary(
                    static file => file.Name, static file => (File.ReadAllBytes(Path.Combine(DataFolder.Path, file.Name)), file.Written));
                if (List().SetEquals(before))
                    return new DiskImage(files);
            }
            catch (IOException) when (triesLeft > 0)
            {
                SpinWait.SpinUntil(static () => false, millisecondsTimeout: 1); // a file was renamed, or is being written
            }
        }

        static HashSet<(string Name, long Length, DateTime Written)> List() =>
            [.. Directory.CreateDirectory(DataFolder.Path).GetFiles().Select(static f => (f.Name, f.Length, f.LastWriteTimeUtc))];
    }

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
