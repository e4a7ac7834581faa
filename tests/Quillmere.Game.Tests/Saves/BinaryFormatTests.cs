/*
 * Pins the bytes that HWBinaryWriter puts out and that HWBinaryReader takes back, so that a change
 * of layout can't go unnoticed. Written runs a callback on a writer over memory and returns the
 * bytes, which the tests compare with fixed hex or hand to a reader. No marks of type lie between
 * the values, so reads must come in the order of the writes. Damaged lengths, types that aren't
 * known and nulls must end in exceptions.
 */
using System.IO;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Saves;

namespace Quillmere.Tests.Saves;

public class BinaryFormatTests
{
    [Test]
    public void EveryValueHasItsBytes()
    {
        var bytes = Written(w =>
        {
            w.Write(-2);
            w.Write(0x0102030405060708L);
            w.Write(ulong.MaxValue);
            w.Write(1.5f);
            w.Write(true);
            w.Write("");
            w.Write("é!");
            w.Write(new Vector3(1, 0, -2));
            w.Write(["a", "bc"]);
        });

        // Numbers have their lowest byte first: -2 is FE FF FF FF. A text follows its length in
        // UTF-8 bytes, not characters, so "é!" begins with 03. The list has four bytes of header,
        // here zero, then its count of 2, then its items.
        Assert.That(Convert.ToHexString(bytes), Is.EqualTo(
            "FEFFFFFF" + "0807060504030201" + "FFFFFFFFFFFFFFFF" + "0000C03F" + "01" + "00" + "03C3A921" +
            "0000803F00000000000000C0" + "00000000" + "02000000" + "0161" + "026263"));

        using var r = new HWBinaryReader(bytes);
        Assert.That(r.Read<int>(), Is.EqualTo(-2));
        Assert.That(r.Read<long>(), Is.EqualTo(0x0102030405060708L));
        Assert.That(r.Read<ulong>(), Is.EqualTo(ulong.MaxValue));
        Assert.That(r.Read<float>(), Is.EqualTo(1.5f));
        Assert.That(r.Read<bool>(), Is.True);
        Assert.That(r.Read<string>(), Is.Empty);
        Assert.That(r.Read<string>(), Is.EqualTo("é!"));
        Assert.That(r.Read<Vector3>(), Is.EqualTo(new Vector3(1, 0, -2)));
        Assert.That(r.ReadList<string>(), Is.EqualTo(new[] { "a", "bc" }));
    }

    [Test]
    public void ALongTextCountsItsBytesInTwo()
    {
        var bytes = Written(w => w.Write(new string('x', 128)));
        // Lengths are stored seven bits at a time, lowest first, with the top bit set while more
        // follow: 128 is 0x80 (no low bits, go on) and 0x01 (once 128).
        Assert.That(bytes[..3], Is.EqualTo(new byte[] { 0x80, 0x01, (byte)'x' }));
    }

    [Test]
    public void AListReadWithoutItsHeaderIsEmptyAndLeavesTheRest()
    {
        using var r = new HWBinaryReader(Written(w => w.Write(["a"])));
        // The first call takes the zero header for a count and stops there; the second then finds
        // the real count, 1.
        Assert.That(r.ReadListOnly<string>(), Is.Empty);
        Assert.That(r.ReadListOnly<string>(), Is.EqualTo(new[] { "a" }));
    }

    /// <summary>
    /// "05 61" promises five bytes and has one. Four times FF gives 28 set bits; a fifth byte of 07
    /// makes that 2147483647, while 0F also sets the sign bit and gives -1.
    /// </summary>
    [TestCase("0561", typeof(EndOfStreamException), Description = "cut short")]
    [TestCase("FFFFFFFF07", typeof(EndOfStreamException), Description = "two gigabytes are promised")]
    [TestCase("FFFFFFFF0F", typeof(FormatException), Description = "a negative length")]
    [TestCase("FFFFFFFFFF01", typeof(FormatException), Description = "a length of six bytes")]
    public void ADamagedTextIsAnError(string bytes, Type error)
    {
        using var r = new HWBinaryReader(Convert.FromHexString(bytes));
        Assert.That(() => r.Read<string>(), Throws.TypeOf(error));
    }

    [Test]
    public void AnUnknownTypeIsRefusedBeforeAnythingIsRead()
    {
        using var r = new HWBinaryReader([2]);
        Assert.That(() => r.Read<short>(), Throws.TypeOf<NotImplementedException>()
            .With.Message.EqualTo("Cannot read type Int16. It's not yet implemented."));
        // The only byte is still there to be read, which proves that the refusal took nothing from
        // the stream.
        Assert.That(r.Read<bool>(), Is.True, "any byte but 0 is true");
    }

    [Test]
    public void NoTextAtAllCannotBeWritten()
    {
        Assert.That(() => Written(w => w.Write((string)null!)), Throws.InstanceOf<ArgumentNullException>());
        Assert.That(() => Written(w => w.Write((List<string>)null!)), Throws.InstanceOf<ArgumentNullException>());
    }

    private static byte[] Written(Action<HWBinaryWriter> write)
    {
        var buffer = new MemoryStream();
        using var writer = new HWBinaryWriter(new BinaryWriter(buffer));
        write(writer);
        // The buffer is copied before the writer is disposed at the end of the method, so Save
        // can't be left to the disposal.
        writer.Save();
        return buffer.ToArray();
    }
}
