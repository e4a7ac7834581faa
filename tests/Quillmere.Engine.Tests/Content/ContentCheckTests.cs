using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Content;

public class ContentCheckTests
{
    [TestCase(ContentKind.Texts, "Term,English,Persian\nA,a,\n", "texts/it:2: \"A\" has no Persian text.")]
    [TestCase(ContentKind.Texts, "Term,English,Persian\nA,{0} a,ا\n",
        "texts/it:2: \"A\" has other placeholders in Persian than in English.")]
    [TestCase(ContentKind.Texts, "Term,English,Persian\nA,a,ا\nA,b,ب\n", "texts/it:3: The term \"A\" stands in texts/it already.")]
    [TestCase(ContentKind.Sheets, "A,B\n1,\"2\n", "sheets/it:2: a quote is not closed.")]
    [TestCase(ContentKind.Settings, "{\n\"a\": }", "settings/it:2: ")]
    [TestCase(ContentKind.Levels, "<map>\n<tileset source=\"Sea.tsx\"/></map>", "levels/it:2: There is no tile set \"Sea\".")]
    [TestCase(ContentKind.Levels, "<map><layer>\n<data encoding=\"csv\">1</data></layer></map>",
        "levels/it:2: Set the map's tile layer format to XML in Tiled.")]
    [TestCase(ContentKind.Levels, "<map>\n<layer></map>", "levels/it:2: ")]
    [TestCase(ContentKind.Pictures, "<svg/>", "pictures/it: ")]
    [TestCase(ContentKind.Templates, "<object>\n<Nobody/></object>", "templates/it:2: There is no component class \"Nobody\".")]
    [TestCase(ContentKind.Templates, "<object>\n<SpriteRenderer Picture=\"moon\"/></object>",
        "templates/it:2: There is no picture \"moon\".")]
    [TestCase(ContentKind.Templates, "<object>\n<TestSign text=\"Misc/Nothing\"/></object>",
        "templates/it:2: There is no \"Misc/Nothing\" among the texts.")]
    [TestCase(ContentKind.Templates, "<object>\n<TestSign Weight=\"-1\"/></object>",
        "templates/it: TestSign.Weight can't be set. Too light.")]
    [Expects("There is no picture", "Too light")]
    public void EachMistakeIsNamedOnceWithItsFileAndLine(ContentKind kind, string text, string mistake)
    {
        using var stage = new TestStage();
        stage.Content.Add(kind, "it", text);

        var faults = ContentCheck.Run(stage, rules: []);

        Assert.That(faults.Select(f => f.ToString()), Has.One.StartsWith(mistake).And.Exactly(1).Items);
    }

    [Test]
    [Expects("Something else")]
    public void TheGameAddsRulesOfItsOwn()
    {
        using var stage = new TestStage();
        stage.Content.Add(ContentKind.Sheets, "_Data_Tips", "Tip\nx\n");

        var faults = ContentCheck.Run(stage, [
            check => check.Add(ContentKind.Sheets, "_Data_Tips", "x is no tip.", line: 2),
            check => check.Template("Owl", wantedBy: "sheets/_Data_Tips"),
            _ => Reports.Error("Something else."),
        ]);

        Assert.That(faults.Select(f => f.ToString()), Is.EqualTo(new[]
        {
            "content: Something else.", "sheets/_Data_Tips: There is no template \"Owl\".", "sheets/_Data_Tips:2: x is no tip.",
        }));
    }
}
