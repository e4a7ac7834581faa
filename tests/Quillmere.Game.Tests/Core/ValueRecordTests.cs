/*
 * Pins the bytes in which timers, ranges and time stamps are saved, and checks that a timer with a
 * range reads back and that zeros are refused.
 */
using System.IO;
using NUnit.Framework;
using Quillmere.Core;
using Quillmere.Saves;

namespace Quillmere.Tests.Core;

public class ValueRecordTests
{
    [Test]
    public void TimersRangesAndStampsHaveFixedBytes()
    {
        var timer = new Timer(10).GetSaveDataObject();
        // A record begins with its format number, 1, as four bytes, lowest first. Two floats of 10
        // follow, and the last byte says that there is no range.
        Assert.That(Bytes(timer.Write), Is.EqualTo("010000000000204100002041" + "00"));
        Assert.That(Bytes(new RangeF(2, 5).GetSaveDataObject().Write), Is.EqualTo("01000000000000400000A040"));
        Assert.That(Bytes(new TimeStamp(new SaveData_TimeStamp { m_timestamp = 300 }).Write), Is.EqualTo("010000002C01000000000000"));

        timer.m_exists_timeRange = true;
        timer.m_timeRange = new RangeF(2, 5).GetSaveDataObject();
        var loaded = new SaveData_Timer(new HWBinaryReader(Convert.FromHexString(Bytes(timer.Write))));
        Assert.That((loaded.m_timeLeft, loaded.m_timeRange!.m_min, loaded.m_timeRange.m_max), Is.EqualTo((10f, 2f, 5f)));
    }

    [Test]
    public void ZerosAreNoRecord()
    {
        // Twelve bytes are the full length of a stamp or a range, so it is the format number 0
        // that is refused and not a lack of data.
        Assert.That(() => new TimeStamp(new HWBinaryReader(new byte[12])), Throws.TypeOf<InvalidDataException>());
        Assert.That(() => new SaveData_RangeF(new HWBinaryReader(new byte[12])),
            Throws.Exception.Message.EqualTo("Unsupported save format (0) when loading: SaveData_RangeF"));
    }

    private static string Bytes(Action<HWBinaryWriter> write)
    {
        using var stream = new MemoryStream();
        // The writer is disposed before the bytes are taken, so nothing stays behind in a buffer;
        // ToArray still works on a closed MemoryStream.
        using (var writer = new HWBinaryWriter(new BinaryWriter(stream)))
            write(writer);
        return Convert.ToHexString(stream.ToArray());
    }
}
