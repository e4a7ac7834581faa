using System.Buffers.Binary;
using System.IO;
using System.IO.Compression;
using System.Text;
using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>Packs a text for the way: its length in 4 bytes, then gzip, all in Base64. Any thread may use it.</summary>
public static class GzipClass
{
    /// <summary>Many times the largest save. Packed texts come from other players too, so their length is not believed.</summary>
    public const int MostBytes = 32 << 20;

    public static string Zip(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Span<byte> length = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(length, bytes.Length);

        using var packed = new MemoryStream();
        packed.Write(length);
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true))
            gzip.Write(bytes);
        return Convert.ToBase64String(packed.GetBuffer(), 0, (int)packed.Length);
    }

    /// <exception cref="InvalidDataException">It is no packed text, a damaged one, or too long.</exception>
    public static string UnZip(string compressedText, int mostBytes = MostBytes)
    {
        try
        {
            return Unpack(Convert.FromBase64String(compressedText), mostBytes);
        }
        catch (Exception exception) when (exception is FormatException or InvalidDataException or IOException)
        {
            Reports.Warning($"A packed text can't be read: {exception.Message}");
            throw new InvalidDataException("Can not Unzip", exception);
        }
    }

    private static string Unpack(byte[] packed, int mostBytes)
    {
        if (!BinaryPrimitives.TryReadInt32LittleEndian(packed, out var length) || length < 0 || length > mostBytes)
            throw new InvalidDataException("Its length makes no sense.");

        using var gzip = new GZipStream(new MemoryStream(packed, sizeof(int), packed.Length - sizeof(int)), CompressionMode.Decompress);
        using var text = new MemoryStream();
        var buffer = new byte[16 * 1024];

        // Reading on to the end has the checksum tested.
        while (text.Length <= length && gzip.Read(buffer) is > 0 and var count)
            text.Write(buffer, 0, count);
        return text.Length == length
            ? Encoding.UTF8.GetString(text.GetBuffer(), 0, length)
            : throw new InvalidDataException("It is not as long as it says.");
    }
}
