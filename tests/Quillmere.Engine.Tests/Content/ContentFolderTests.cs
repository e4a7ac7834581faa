/*
 * Tests ContentFolder against real files in a temporary folder that is made before each test and
 * deleted after it. Write puts files into the subfolders for levels, sheets, data, settings, texts
 * and templates, and the tests then read them back by name. They settle which names are found,
 * what is kept between reads, and when a changed file is seen.
 */
using System.IO;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Content;

public class ContentFolderTests
{
    private string _folder = null!;

    [SetUp]
    public void MakeFolder() => _folder = Directory.CreateTempSubdirectory("quillmere-").FullName;

    [TearDown]
    public void RemoveFolder() => Directory.Delete(_folder, recursive: true);

    [Test]
    public void ResourcesAreFoundByNameAndNeverByPath()
    {
        Write("levels/first/Level 1.tmx", "<map/>");
        Write("sheets/_Data_Tips.csv", "Tip\nhello\n");
        Write("data/words.txt", "a\nb");
        // A lock file in the data folder must not turn up among the names.
        Write("data/.~lock.words.txt#", "of a spreadsheet that has it open");
        // Really exists, so the nulls below don't come from a missing file.
        Write("secret.txt", "no");
        var content = new ContentFolder(_folder);

        // The subfolder "first" is no part of the name, and "Levels/" stands for the kind.
        Assert.That(content.Text("Levels/Level 1"), Is.EqualTo("<map/>"));
        // A sheet comes back packed, not as the CSV that was written.
        Assert.That(content.Text("_Data_Tips"), Is.EqualTo("Num Columns: 1\nTip\nROW:\ns:hello\n"));
        Assert.That(content.Text("words"), Is.EqualTo("a\nb"));
        Assert.That(content.Names(ContentKind.Data), Is.EqualTo(new[] { "words" }));
        // A longer name, ways up and across, a full path and an empty name: none may reach a file.
        foreach (var name in new[] { "Levels/Level 1_v2", "../secret", "Levels/../data/words", Path.Combine(_folder, "secret.txt"), "" })
            Assert.That(content.Text(name), Is.Null, name);
    }

    [Test]
    public void ASettingsAssetIsOneObjectForTheWholeRun()
    {
        Write("settings/Shop.json", """{ "price": 3, "tags": ["a"] }""");
        var content = new ContentFolder(_folder);

        // Changes the object itself. If the next call read the file again, the price would be 3
        // and not 4.
        content.Asset<ShopSettings>("Shop")!.price++;

        Assert.That(content.Asset<ShopSettings>("Shop")!.price, Is.EqualTo(4));
        Assert.That(content.Asset<ShopSettings>("Nothing"), Is.Null);
    }

    [Test]
    public void TextsAreShapedWhenReadAndEnglishStandsInForWhatIsMissing()
    {
        // "Notes" is not a language, and A/No has an empty cell for Persian.
        Write("texts/texts.csv", "Term,English,Notes,Persian\nA/Yes,Yes,spoken,بله\nA/No,No,,\n");
        // The brackets show which texts went through ShapeText: the Persian one did, while the
        // English that stands in for A/No comes back without them.
        var texts = new ContentFolder(_folder) { ShapeText = (text, slot) => slot == Language.Persian ? $"<{text}>" : text }.Texts;

        Assert.That(texts.Find("A/Yes", Language.Persian), Is.EqualTo("<بله>"));
        Assert.That(texts.Find("A/Yes", slot: 0), Is.EqualTo("Yes"));
        Assert.That(texts.Find("A/No", Language.Persian), Is.EqualTo("No"));
        // A term that is in no row gives null, not its own name.
        Assert.That(texts.Find("A/Perhaps", Language.English), Is.Null);
        Assert.That(texts.Terms, Is.EqualTo(new[] { "A/Yes", "A/No" }));
    }

    [Test]
    public void ChangedFilesAreReadAgainWhenAsked()
    {
        Write("templates/Thing.xml", "<object tag=\"old\"/>");
        using var stage = new TestStage(content: new ContentFolder(_folder));
        // Makes the stage read the old file, so that the end of the test proves that Reload drops
        // what was already read.
        stage.Templates.Create("Thing");
        Write("templates/Thing.xml", "<object tag=\"new\"/>");
        Write("templates/Other.xml", "<object/>");
        // The new file is on the disk, but unseen until Reload.
        Assert.That(stage.Templates.Exists("Other"), Is.False);

        stage.Content.Reload();

        Assert.That((stage.Templates.Create("Thing")!.Tag, stage.Templates.Exists("Other")), Is.EqualTo(("new", true)));
    }

    private void Write(string file, string text)
    {
        file = Path.Combine(_folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    private sealed class ShopSettings
    {
        /// <summary>
        /// The lower-case names match the keys in the JSON.
        /// </summary>
        public int price;
        public List<string> tags = [];
    }
}
