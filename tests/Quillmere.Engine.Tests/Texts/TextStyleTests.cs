/*
 * Reads the title style from the located content folder, so the values here must change along with
 * that content, and checks that a misspelt name does not count as a style.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Texts;

namespace Quillmere.Engine.Tests.Texts;

public class TextStyleTests
{
    [Test]
    public void AStyleIsFoundByItsName()
    {
        var content = new ContentFolder(ContentFolder.Locate()!);
        var title = TextStyle.Get(content, "title");

        Assert.That((title.Fill, title.FillBottom), Is.EqualTo((Colour.Parse("#fffdf2"), (Colour?)Colour.Parse("#ffe9a8"))));
        Assert.That((title.Outline, title.ShadowOffset), Is.EqualTo((7, new Vector2(0, -7))));
        Assert.That(TextStyle.Exists(content, "tilte"), Is.False);
    }
}
