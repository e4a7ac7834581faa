/*
 * Splits and builds file names purely as strings, without touching the disk, so the paths need not
 * exist.
 */
using System.IO;

namespace Quillmere.Saves;

public static class HWFileUtilities
{
    /// <summary>Without folder and extension.</summary>
    public static string GetFilename(string fullpath) => Path.GetFileNameWithoutExtension(fullpath);

    /// <summary>
    /// Appends even after an existing extension: "a.txt" with "new" gives "a.txt.new".
    /// </summary>
    public static string AddExtension(string path, string extension) => $"{path}.{extension}";

    /// <summary>
    /// Pass the extension without its dot, which is added here; case is ignored.
    /// </summary>
    public static bool HasExtension(string fullPath, string extension) =>
        Path.GetExtension(fullPath).Equals($".{extension}", StringComparison.OrdinalIgnoreCase);

    /// <summary>Whether the name without extension ends so.</summary>
    public static bool HasSuffix(string fullPath, string suffix) => GetFilename(fullPath).EndsWith(suffix, StringComparison.Ordinal);
}
