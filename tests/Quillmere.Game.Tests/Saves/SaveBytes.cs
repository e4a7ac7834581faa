/*
 * Turns records into hex strings and hex strings into readers, so that tests can compare and cut
 * files as text. Of captures what a record writes, Reader goes the other way, and Join spells
 * expected bytes by the type of each value: the int 1 gives 01000000, the string "A" gives 0141.
 */
using System.IO;
using System.Linq;
using System.Text;
using Quillmere.Saves;

namespace Quillmere.Tests.Saves;

/// <summary>Save records and the bytes of their files.</summary>
internal static class SaveBytes
{
    public static string Of(Action<HWBinaryWriter> write)
    {
        using var stream = new MemoryStream();
        // The writer is disposed before the bytes are taken, so that nothing is left in its
        // buffer.
        using (var writer = new HWBinaryWriter(new BinaryWriter(stream)))
            write(writer);
        return Convert.ToHexString(stream.ToArray());
    }

    public static HWBinaryReader Reader(string hex) => new(Convert.FromHexString(hex));

    /// <summary>What the values look like in a file, one after the other.</summary>
    public static string Join(params object[] values) => string.Concat(values.Select(static value => value switch
    {
        int number => Convert.ToHexString(BitConverter.GetBytes(number)),
        long number => Convert.ToHexString(BitConverter.GetBytes(number)),
        ulong number => Convert.ToHexString(BitConverter.GetBytes(number)),
        float number => Convert.ToHexString(BitConverter.GetBytes(number)),
        bool flag => flag ? "01" : "00",
        string text => $"{text.Length:X2}{Convert.ToHexString(Encoding.ASCII.GetBytes(text))}",
        _ => throw new ArgumentException($"{value} has no bytes here."),
    }));
}
