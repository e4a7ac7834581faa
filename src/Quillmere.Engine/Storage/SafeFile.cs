using System.IO;

namespace Quillmere.Engine.Storage;

/// <summary>Writes files so that a crash leaves either the old content or the new one, never half of it.</summary>
public static class SafeFile
{
    /// <summary>Replaces a file, which need not exist yet, by another one written beside it.</summary>
    /// <param name="path">The file.</param>
    /// <param name="data">All that it shall hold.</param>
    /// <param name="older">Gets the former file, if given; a crash at the wrong moment leaves only that one.</param>
    /// <exception cref="IOException">The disk is full, say; the former content is still there.</exception>
    public static void Write(string path, ReadOnlySpan<byte> data, string? older = null)
    {
        var written = path + ".new";
        File.WriteAllBytes(written, data);
        if (older is not null && File.Exists(path))
            File.Move(path, older, overwrite: true);
        File.Move(written, path, overwrite: true);
    }
}
