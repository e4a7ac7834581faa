/*
 * Holds the game's content, and the names that code uses for it, against the content check. Some
 * tests run the check on the real content and expect no fault. Others open that content, spoil a
 * piece of it in memory with Add or Change, and compare the faults that GameContent.Check returns.
 * Two begin with an empty ContentFolder, so that only what they add can be found. Many expected
 * faults name a file and a row, so edits to the real sheets and maps can move them.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests.Flow;

public class GameContentTests
{
    [Test]
    public void NamesInCodeAreHeldAgainstTheContent()
    {
        using var stage = new GameStage(content: GameContent.Prepare(new ContentFolder()));
        stage.Content.Add(ContentKind.Texts, "texts", "Term,English,Persian\nScript/Hello,a,b\n");

        // The check gets only the type and finds the names in its code; nothing calls
        // Misspelt.Show.
        var faults = ContentCheck.Run(stage, [static check => CodeNames.Check(check, typeof(Misspelt))]);

        // "Script/Hello" is missing from the list because the one line of texts above defines it.
        Assert.That(faults.Select(static fault => fault.File),
            Is.EqualTo(new[] { "pictures/owll", "templates/Dialogg", "texts/Script/Helo" }));
    }

    /// <summary>
    /// The faults are joined into one text, so a failure shows them all and not just their number.
    /// </summary>
    [Test]
    public void AllContentIsSound() => Assert.That(string.Join('\n', GameContent.Check(GameContent.Open()!)), Is.Empty);

    /// <summary>The content check sees only whole names. As in a sound's name, braces stand for each of the words between them.</summary>
    [TestCase(ContentKind.Texts, "Misc/Combo_{0 1 2 3 4 5 6 7 8}{A B C}")]
    [TestCase(ContentKind.Texts, "Script/Number_{0 1 2 3 4 5 6 7 8 9}")]
    [TestCase(ContentKind.Texts, "Script/Daily_Quest_Giver_Intro_{01 02 03 04 05 06 07 08 09 10}")]
    [TestCase(ContentKind.Texts, "SetOf3/{Title Description}_{1 2 4}")]
    [TestCase(ContentKind.Texts, "Script/Competition_Dec_2017_Tier_{Diamond Platinum Gold Silver Bronze}")]
    [TestCase(ContentKind.Templates, "{Highlight_SelectedObject Temporary_Object_}{1x1 1x2 2x1 2x2 3x2 3x3}")]
    [TestCase(ContentKind.Templates, "ProgressionDupe_Case_Purchased_{1x1 1x2 2x1 2x2 3x2 3x3}")]
    [TestCase(ContentKind.Templates, "FloatingTextPro_InfoNormal_{Blue Green Red}")]
    [TestCase(ContentKind.Templates, "Nexus_Rivedir{1 2 3 4}_Root")]
    [TestCase(ContentKind.Pictures, "Profile_picture_{1 2 3 4 5 6 7 8 9 10 11 12}")]
    [TestCase(ContentKind.Pictures, "LeaderboardTierLabel{Diamond Platinum Gold Silver Bronze}{Point }")]
    public void NamesThatCodePutsTogetherExist(ContentKind kind, string pattern)
    {
        using var stage = new TestStage(content: GameContent.Open());
        // Begins with one empty name, as each piece multiplies the names so far by its words; an
        // empty list would stay empty and the test would pass without looking at anything.
        IEnumerable<string> names = [""];
        // After the split, pieces at even places are plain text and those at odd places stood in
        // braces. "SetOf3/{Title Description}_{1 2 4}" gives 2 times 3, thus 6 names. A pattern
        // that begins with a brace yields an empty first piece, which keeps the count right.
        // "{Point }" splits into "Point" and nothing, so the name is tried with and without it.
        foreach (var (place, piece) in pattern.Split('{', '}').Index())
            names = names.SelectMany(start => (place % 2 == 0 ? [piece] : piece.Split(' ')).Select(word => start + word));

        Assert.That(names.Where(name => !stage.Content.Knows(kind, name)), Is.Empty);
    }

    [Test]
    public void ARowInTheObjectSheetIsEnoughForABoardObject()
    {
        using var stage = new TestStage(content: GameContent.Open());

        var seed = stage.Templates.Create("Dreamflower_1")!;

        // The picture is set from the row in the sheet, so it shows that the object was built from
        // there.
        Assert.That(seed.FindBelow<SpriteRenderer>()!.Picture!.Name, Is.EqualTo("dreamflower-1"));
        Assert.That(stage.Errors, Is.Empty);
    }

    [Test]
    public void AnObjectWithoutPictureOrNameIsAMistake()
    {
        var content = GameContent.Prepare(new ContentFolder());
        // The smallest template that can carry a picture, and one row that names neither an
        // existing picture nor an existing term.
        content.Add(ContentKind.Templates, "BoardObject", "<object><object name=\"Object\"><SpriteRenderer/></object></object>");
        content.Add(ContentKind.Sheets, "_Data_Object Definitions", "Prefab,Key - Name\nOwl,Objects/Owl\n");

        // Content this small may lack other things too, so only faults in sheets are compared. Row
        // 2 is the first after the headers.
        Assert.That(GameContent.Check(content).Select(f => f.ToString()).Where(f => f.StartsWith("sheets/", StringComparison.Ordinal)),
            Is.EqualTo(new[]
        {
            "sheets/_Data_Object Definitions: There is no picture \"Owl\".",
            "sheets/_Data_Object Definitions:2: There is no term \"Objects/Owl\".",
        }));
    }

    [TestCase("_Data_Combos", "Match Input Item,Default Output\nDreamflower_1,Dreamflower_99\n",
        "\"Dreamflower_99\" in \"Default Output\" is no object and no loot table.")]
    [TestCase("_Data_Loot Lists", "List ID,Item 1\nWelcome,Owl\n", "\"Owl\" in \"Item 1\" is no object and no loot table.")]
    [TestCase("_Data_Levels", "Level ID,Level Loot Prefix\nLevel_Moon,Moon_\n", "Level_Moon needs the loot table \"Moon_Chest\".")]
    [TestCase("_Data_Projectiles", "Projectile ID,SFX - Hit\nPuff,SFX_Moo\n", "\"SFX_Moo\" in \"SFX - Hit\" is no sound.")]
    [TestCase("_Data_Projectiles", "Projectile ID,SFX - Hit\nPuff,MUSIC_Home1\n", "\"MUSIC_Home1\" in \"SFX - Hit\" is no sound.")]
    public void ANameInASheetThatLeadsNowhereIsAMistake(string sheet, string text, string mistake)
    {
        var content = GameContent.Open()!;
        // The short text takes the place of the whole sheet of that name. That can break other
        // references, so the mistake only has to be among the faults. For Level_Moon the name
        // asked for is the prefix "Moon_" with "Chest" behind it.
        content.Add(ContentKind.Sheets, sheet, text);

        Assert.That(GameContent.Check(content).Select(f => f.Text), Does.Contain(mistake));
    }

    /// <summary>Each of them makes others in all that needs the file.</summary>
    [TestCase(ContentKind.Templates, "Kit", "</object>\n</templates>", "</templates>", "templates/ui/kit/Kit.xml:")]
    [TestCase(ContentKind.Settings, "TextStyles", "76", "\"x\"", "settings/TextStyles.json:2: ")]
    [TestCase(ContentKind.Sheets, "_Data_Object Definitions", "\nDreamflower_1,", "\nDreamflower_1,,",
        "sheets/board/_Data_Object Definitions.csv:2: The row has 99 cells, but there are 98 headers.")]
    [TestCase(ContentKind.Texts, "objects", "\nObjects/Dreamflower_1,", "\nObjects/Dreamflower_1,\"", "texts/objects.csv:19: ")]
    [TestCase(ContentKind.Levels, "Objects", "</tileset>", "", "levels/Objects.tsx:")]
    [TestCase(ContentKind.Levels, "Level_Start_1", "</data>", "", "levels/Level_Start_1.tmx:43: ")]
    [Expects("templates/ui/kit/Kit.xml")]
    public void AFileThatCanNotBeReadIsNamedAlone(ContentKind kind, string name, string was, string became, string mistake)
    {
        var content = GameContent.Open()!;
        Change(content, kind, name, was, became);

        // Single fails as soon as a second fault turns up, so whatever depends on the broken file
        // must stay silent. Only the beginning is compared, as the rest can be the parser's own
        // wording. In the object sheet one comma too many makes 99 cells for 98 headers.
        Assert.That(GameContent.Check(content).Single().ToString(), Does.StartWith(mistake));
    }

    [Test]
    public void EachWrongNameIsNamedOnceWithItsPlace()
    {
        // Ten changes, ten faults. A fault is named where the broken name is needed, which need
        // not be where the change was made: the renamed term shows up in the object sheet, and the
        // renamed map place in the sheet of levels.
        var content = GameContent.Open()!;
        Change(content, ContentKind.Sheets, "_Data_Catalog - Shop", ",Emblems,", ",Emblem,");
        Change(content, ContentKind.Sheets, "_Data_Catalog - Build", ",MonsterHouse,", ",Houses,");
        Change(content, ContentKind.Sheets, "_Data_Goals", ",Create,", ",Make,");
        Change(content, ContentKind.Sheets, "_Data_Goals", ",ANY,", ",All,");
        Change(content, ContentKind.Sheets, "_Data_Combos", ",AncientObjects,", ",Old,");
        Change(content, ContentKind.Sheets, "_Data_Object Definitions", ",\"LifeFlowers,LifeFlowerSeeds\",", ",\"LifeFlowers,Seed\",");
        Change(content, ContentKind.Sheets, "_Data_Levels", ",Level_Grove_2,", ",,");
        Change(content, ContentKind.Texts, "objects", "\nObjects/Dreamflower_1,", "\nObjects/Dreamflower_One,");
        Change(content, ContentKind.Templates, "WorldMapPlaces", "\"Level_Start_2\"", "\"Level_Start_Two\"");
        // Takes the first volume out of the list, which leaves one fewer than there are pieces of
        // music.
        Change(content, ContentKind.Templates, "Sounds", "VOLUME_World=\"0.6, ", "VOLUME_World=\"");

        // The order counts as well: by file, then by row as a number, since row 3 comes before row
        // 24.
        Assert.That(GameContent.Check(content).Select(static fault => fault.ToString()), Is.EqualTo(new[]
        {
            "sheets/board/_Data_Combos.csv:37: \"Old\" in \"Merge Category\" is no category.",
            "sheets/board/_Data_Object Definitions.csv:2: \"LifeFlowers,Seed\" in \"Categories\" is no list of categories.",
            "sheets/board/_Data_Object Definitions.csv:2: There is no term \"Objects/Dreamflower_1\".",
            "sheets/economy/_Data_Catalog - Build.csv:2: \"Houses\" in \"Cost Increment Category\" is no category.",
            "sheets/economy/_Data_Catalog - Shop.csv:2: \"Emblem\" in \"Currency\" is no currency.",
            "sheets/levels/_Data_Goals.csv:2: \"All\" in \"Object Target Category\" is no category.",
            "sheets/levels/_Data_Goals.csv:4: \"Make\" in \"Objective Type\" is no kind of goal.",
            "sheets/levels/_Data_Levels.csv:3: Level_Start_2 has no place on the world map.",
            "sheets/levels/_Data_Levels.csv:24: Level_Grove_2 is opened by no other level.",
            "templates/effects/Sounds.xml:9: VOLUME_World must have a volume for each piece of MUSIC_World.",
        }));
    }

    /// <summary>Tiled writes 1.8 or 1.10 over whatever stood there.</summary>
    [Test]
    public void AMapWhoseVersionLeadsASaveAstrayIsAMistake()
    {
        var content = GameContent.Open()!;
        Change(content, ContentKind.Levels, "Level_Outskirts_7", "version=\"1.9\"", "version=\"1.8\"");
        // The version is read as a number, so 1.10 becomes 1.1 and no longer agrees with the 1.8
        // in the map's name.
        Change(content, ContentKind.Levels, "Level_Isles_2_Challenge1_v1.8", "version=\"1.8\"", "version=\"1.10\"");
        // Here the map is held against the column "Ver" of its own row in the sheet, which still
        // has the old version.
        Change(content, ContentKind.Levels, "Level_Start_1", "version=\"1.8\"", "version=\"2\"");

        Assert.That(GameContent.Check(content).Select(static fault => fault.ToString()), Is.EqualTo(new[]
        {
            "levels/Level_Isles_2_Challenge1_v1.8.tmx: Its version is 1.1, and its name says 1.8: a game begun here would go on elsewhere.",
            "levels/Level_Outskirts_7.tmx: Its version is 1.8, as that of the older map beside it: a game begun here would go on there.",
            "levels/Level_Start_1.tmx: Its version is 2, and \"Ver\" in its row 1: a game begun here would be given up.",
        }));
    }

    [Test, Category("Long")]
    public void ATipThatOnlyOneOfTheTwoSheetsHasIsAMistakeUnlessTheMapTellsIt()
    {
        var content = GameContent.Open()!;
        var sheet = TomeTip.k_DataResourceFileNameTarnwell;
        var tips = content.Read(ContentKind.Sheets, sheet)!;
        // These three have to be missed. Tip_Margins is blanked along with them but must not be
        // named, as the map tells it.
        string[] missed = ["Tip_Event_Sneeze", "Tip_LandFull", "Tarnwell_CampTower1_Destroyed"];
        // The line break and the comma hold the match to a whole ID at the start of a row. The row
        // itself stays, with an empty ID, so the rows below keep their numbers.
        foreach (var id in missed.Append("Tip_Margins"))
            tips = tips.Replace($"\n{id},", "\n,", StringComparison.Ordinal);
        content.Add(ContentKind.Sheets, sheet, tips);

        // Compared without regard to order, since the list above doesn't follow the sheet.
        Assert.That(GameContent.Check(content).Select(static fault => fault.Text),
            Is.EquivalentTo(missed.Select(static id => $"There is no tip \"{id}\".")));
    }

    /// <summary>
    /// Replaces the first occurrence only and puts the text back under the same name. If the wanted
    /// text isn't there, IndexOf gives -1 and the slice throws, so a test whose content has moved
    /// on fails here and can't pass unchanged by accident.
    /// </summary>
    private static void Change(ContentFolder content, ContentKind kind, string name, string was, string became)
    {
        var text = content.Read(kind, name)!;
        var place = text.IndexOf(was, StringComparison.Ordinal);
        content.Add(kind, name, text[..place] + became + text[(place + was.Length)..]);
    }

    /// <summary>
    /// Sample code for the check of names, with each name used in another way: in a lookup inside
    /// an interpolated string, as an argument that a method passes on, and as bare texts in a list.
    /// The expected faults in the first test repeat these spellings.
    /// </summary>
    private static class Misspelt
    {
        public static string Show(ContentFolder content)
        {
            Open(1, "Dialogg");
            return $"{content.Pictures.Get("owll")}" + string.Join(' ', "Script/Hello", "Script/Helo");
        }

        /// <summary>
        /// The name reaches GetPrefab only as a parameter, so the check has to go back to the call
        /// in Show to find "Dialogg". The number before it and the loop keep that path from being
        /// trivial.
        /// </summary>
        private static void Open(int times, string template)
        {
            for (var i = 0; i < times; i++)
                Quillmere.Boards.PrefabDB.GetPrefab(template);
        }
    }
}
