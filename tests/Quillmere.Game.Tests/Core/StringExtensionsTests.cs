/*
 * Pins the digits made from seeds and from hashed text, and checks that JSON which can't be read
 * as the wanted type gives null instead of an exception.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Core;

public class StringExtensionsTests
{
    /// <summary>Stored names and keys rest on what a seeded generator gives: it must never change.</summary>
    [TestCase(0, "67651583")]
    [TestCase(1, "20465338")]
    [TestCase(-5, "32254818")]
    [TestCase(123456, "20037413")]
    [TestCase(int.MinValue, "67651583")]
    public void ASeedGivesTheSameDigitsForEver(int seed, string digits) =>
        Assert.That(StringExtensions.GetRandomDigits(8, new Random(seed)), Is.EqualTo(digits));

    /// <summary>
    /// The second text hashes to seven digits, 2625459, and an 8 is added to reach the length asked
    /// for.
    /// </summary>
    [TestCase("camp", 8, "42906683")]
    [TestCase("key367", 8, "26254598", Description = "the hash 2625459 is a digit short")]
    public void ATextHashesToSoManyDigits(string text, int length, string digits) =>
        Assert.That(text.ToHashChars(length), Is.EqualTo(digits));

    [Test]
    public void JsonThatDoesNotFitGivesTheDefault()
    {
        Assert.That("""{"count":3}""".FromJson<Loot>()!.Count, Is.EqualTo(3));
        // In order: empty text, broken JSON, an array for an object, and a word for a number.
        Assert.That(new[] { "", "{", "[1]", """{"count":"many"}""" }.Select(t => t.FromJson<Loot>()), Is.All.Null);
    }

    private sealed class Loot
    {
        public int Count { get; set; }
    }
}
