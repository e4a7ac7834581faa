using System.IO;
using Quillmere.Engine.Content;

namespace Quillmere.Tests;

/// <summary>A content folder that holds a few text resources, as long as a test needs it.</summary>
internal sealed class TextResources : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("quillmere-").FullName;

    public TextResources(params (string Name, string Text)[] resources)
    {
        var folder = Directory.CreateDirectory(Path.Combine(_root, "data")).FullName;
        foreach (var (name, text) in resources)
            File.WriteAllText(Path.Combine(folder, name + ".txt"), text);
        Folder = new ContentFolder(_root);
    }

    public ContentFolder Folder { get; }

    public void Dispose() => Directory.Delete(_root, recursive: true);
}
