/*
 * Looks up each listed letter in every FontWeight through OwnFaces.Match and expects a family that
 * starts with the given name; a letter without a match fails as well.
 */
using NUnit.Framework;
using Quillmere.Engine.Texts;

namespace Quillmere.Engine.Tests.Texts;

public class OwnFacesTests
{
    [TestCase("Quillmere 0123456789 +/%:!?", "Fredoka")]
    [TestCase("۰۱۲۳۴۵۶۷۸۹،؟٬ﭘﭽﮊﮐﮔﯼﯾﺍﺁﺏﻻﻩ", "Vazirmatn")]
    public void EachScriptHasItsFaceInBothWeights(string letters, string family)
    {
        foreach (var weight in Enum.GetValues<FontWeight>())
            foreach (var letter in letters)
                Assert.That(OwnFaces.Match(letter, weight)?.FamilyName, Does.StartWith(family), $"U+{(int)letter:X4}, {weight}");
    }
}
