/*
 * Pins down the text that Json writes and what it accepts when reading, with small classes that
 * mix fields, properties and inheritance.
 */
using NUnit.Framework;
using Quillmere.Engine.Storage;

namespace Quillmere.Engine.Tests.Storage;

public class JsonTests
{
    private enum Kind { None, Egg, Dragon }

    /// <summary>
    /// The base class comes first, enums are written as numbers, and the map keeps its order of
    /// insertion, z before a.
    /// </summary>
    [Test]
    public void MembersAreWrittenInTheOrderOfTheirDeclarationWithTheFewestEscapes() =>
        Assert.That(Json.Write(new Derived { Text = "a+b/ب 🐉 \"q\" <&'>\n", map = { ["z"] = Kind.Dragon, ["a"] = Kind.Egg } }), Is.EqualTo(
            """{"first":1,"Text":"a+b/ب 🐉 \"q\" <&'>\n","kind":1,"Absent":null,"map":{"z":2,"a":1},"Last":"x"}"""));

    [Test]
    public void ReadingIsBlindToCaseAndKeepsTheDefaultsOfWhatIsMissing()
    {
        // The number comes as text and the enum by name; the unknown member is skipped, and Last
        // keeps its "x".
        var read = Json.Read<Derived>("""{"TEXT":"t","Kind":"dragon","unknown":[1],"FIRST":"7"}""")!;

        Assert.That((read.Text, read.kind, read.first, read.Last), Is.EqualTo(("t", Kind.Dragon, 7, "x")));
        Assert.That(Json.Read<Derived>(" "), Is.Null);
    }

    /// <summary>
    /// DateTime equality compares ticks and not the kind, so the hour must come back unshifted.
    /// </summary>
    [Test]
    public void RecordsAreBuiltThroughTheirConstructor() =>
        Assert.That(Json.Read<Answer>("""{"code":5,"day":"2026-06-01T10:00:00Z"}"""),
            Is.EqualTo(new Answer(5, null, new DateTime(2026, 6, 1, 10, 0, 0, DateTimeKind.Utc))));

    private sealed record Answer(ulong Code, string? Message, DateTime Day);

    private class Base
    {
        /// <summary>
        /// Spelling and order of these members are part of the expected text above.
        /// </summary>
        public int first = 1;

        public string Text { get; set; } = "";

        public Kind kind = Kind.Egg;

        public string? Absent { get; set; }
    }

    private sealed class Derived : Base
    {
        public Dictionary<string, Kind> map = [];

        public string Last { get; set; } = "x";
    }
}
