/*
 * Writes a small graph of lists, records, nulls and dates to bytes and checks that it reads back
 * the same, and that damaged bytes lead to known errors only.
 */
using System.Runtime.Serialization;
using NUnit.Framework;
using Quillmere.Engine.Storage;

namespace Quillmere.Engine.Tests.Storage;

public class ObjectGraphTests
{
    private static Diary Sample => new()
    {
        Days = [new Day(3, "آفتابی", new DateTime(2026, 3, 7, 9, 5, 0, DateTimeKind.Local)), new Day(-1, null, default)],
        Counts = [1, 2],
        Words = ["a", null],
    };

    [Test]
    public void AGraphComesBackAsItWasAndAsNothingElse()
    {
        var bytes = ObjectGraph.Write(Sample);

        // Lists compare by reference, and Sample builds a new graph each time, so the two are
        // compared as JSON text.
        Assert.That(Json.Write(ObjectGraph.Read<Diary>(bytes)), Is.EqualTo(Json.Write(Sample)));
        Assert.That(() => ObjectGraph.Read<Day>(bytes), Throws.TypeOf<InvalidCastException>());
    }

    [Test]
    public void DamagedBytesEndInOneOfTwoErrors()
    {
        var sound = ObjectGraph.Write(Sample);
        for (var at = 0; at < sound.Length; at++)
        {
            // Each shorter beginning has to fail, even the empty one.
            Assert.That(() => ObjectGraph.Read<Diary>(sound[..at]), Throws.TypeOf<SerializationException>());
            try
            {
                // The XOR always changes the byte. Reading may still succeed, for instance with
                // another number in it, so no error is demanded, but one that comes must be of the
                // two kinds.
                ObjectGraph.Read<Diary>([.. sound[..at], (byte)(sound[at] ^ 0x7F), .. sound[(at + 1)..]]);
            }
            catch (Exception exception)
            {
                Assert.That(exception, Is.TypeOf<SerializationException>().Or.TypeOf<InvalidCastException>(), $"at {at}");
            }
        }
    }

    private sealed record Day(int Level, string? Weather, DateTime Date);

    private sealed class Diary
    {
        public List<Day> Days = [];
        public List<int> Counts = [];
        public List<string?> Words = [];
    }
}
