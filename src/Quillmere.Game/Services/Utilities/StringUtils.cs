/*
 * Checks text against sets of ASCII characters, and packs text into Base64 and back. The checks
 * answer false for empty text and for letters outside ASCII, such as "é". The two GZIP methods are
 * a pair and must keep the same layout: four bytes of length, then the gzip stream.
 */
using System.Buffers.Binary;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Text;

namespace Quillmere.Services.Utilities;

public static class StringUtils
{
    private const int LongestText = 32 << 20;
    private const int LengthSize = sizeof(int);

    public static bool IsAlpha(string input) => input.Length > 0 && input.All(char.IsAsciiLetter);

    public static bool IsAlphaNumeric(string input) => input.Length > 0 && input.All(char.IsAsciiLetterOrDigit);

    public static bool IsAlphaNumericWithUnderscore(string input) =>
        input.Length > 0 && input.All(c => c == '_' || char.IsAsciiLetterOrDigit(c));

    /// <summary>Base64 of the length of the text's UTF-8 bytes (little-endian, 32 bits) and those bytes as a gzip stream.</summary>
    public static string CompressGZIP(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Span<byte> length = stackalloc byte[LengthSize];
        BinaryPrimitives.WriteInt32LittleEndian(length, bytes.Length);

        using var packed = new MemoryStream();
        packed.Write(length);
        // Disposing the gzip stream writes its last block and trailer, so this must end before the
        // buffer is read; leaveOpen keeps the memory stream usable.
        using (var gzip = new GZipStream(packed, CompressionMode.Compress, leaveOpen: true))
            gzip.Write(bytes);
        // The buffer can be longer than what was written, hence the explicit length.
        return Convert.ToBase64String(packed.GetBuffer(), 0, (int)packed.Length);
    }

    /// <summary>Text that was cut short or holds something else is an error.</summary>
    public static string DecompressGZIP(string compressedText)
    {
        var packed = Convert.FromBase64String(compressedText);
        const int MostShrinking = 1032; // of any deflate stream
        var length = BinaryPrimitives.ReadInt32LittleEndian(packed);
        // Checked before the array is allocated: 30 packed bytes may claim at most 30 × 1032 =
        // 30,960. The long keeps the product from overflowing.
        if (length < 0 || length > Math.Min((long)packed.Length * MostShrinking, LongestText))
            throw new InvalidDataException($"{packed.Length} packed bytes claim to hold {length}.");

        var bytes = new byte[length];
        using var gzip = new GZipStream(new MemoryStream(packed, LengthSize, packed.Length - LengthSize), CompressionMode.Decompress);
        gzip.ReadExactly(bytes);
        return Encoding.UTF8.GetString(bytes);
    }
}
