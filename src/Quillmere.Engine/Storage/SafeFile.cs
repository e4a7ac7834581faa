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
    public static void Write(string path, byte[] data, string? older = null)
    {
        var written = path + ".new";
        Patience.Change(() => WriteToDisk(written, data));
        if (older is not null && File.Exists(path))
            Patience.Change(() => File.Move(path, older, overwrite: true));
        Patience.Change(() => File.Move(written, path, overwrite: true));
    }

    /// <summary>
    /// Comes back only when the disk has it all. Other files may be empty or full of zeros if the power fails soon after.
    /// </summary>
    public static void WriteToDisk(string path, ReadOnlySpan<byte> data)
    {
        using var file = File.OpenHandle(path, FileMode.Create, FileAccess.Write);
        RandomAccess.Write(file, data, fileOffset: 0);
        RandomAccess.FlushToDisk(file);
    }
}
