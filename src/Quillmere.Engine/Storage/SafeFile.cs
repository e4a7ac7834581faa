using System.IO;

namespace Quillmere.Engine.Storage;

/// <summary>Writes files so that a crash leaves either the old content or the new one, never half of it.</summary>
public static class SafeFile
{
    /// <summary>Replaces a file, which need not exist yet, by another one written beside it.</summary>
    /// <exception cref="IOException">The disk is full, say; the file is as it was.</exception>
    public static void Write(string path, ReadOnlySpan<byte> data)
    {
        var written = path + ".new";
        File.WriteAllBytes(written, data);
        File.Move(written, path, overwrite: true);
    }
}
