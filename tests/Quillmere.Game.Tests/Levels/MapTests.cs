/*
 * Checks how tile maps are read, merged and written back. Tests with small maps get a stage whose
 * content holds a tile set and a data sheet; Read then puts the map's XML into that content and
 * loads it through MapData, and Names turns a layer into short strings to compare. Problems that
 * reading can survive are counted in the stage's Reported list, while broken maps throw. The two
 * writing tests go through MapFile instead, which keeps the layers as plain tile numbers.
 */
using System.IO;
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine.Content;
using Quillmere.Levels;

namespace Quillmere.Tests.Levels;

public class MapTests
{
    /// <summary>
    /// Ids count from 0, but the maps here give this set a first number of 1, so gid 1 is Grass and
    /// gid 3 the filler. Id 4 is left out on purpose: only the sheet in Content describes it.
    /// </summary>
    private const string Tiles = """
        <tileset name="Tiles"><image source="tiles.png"/>
          <tile id="0"><properties><property name="prefab" value="Grass"/></properties></tile>
          <tile id="1"><properties><property name="prefab" value="Egg"/></properties></tile>
          <tile id="2"><properties><property name="IsFiller" value=""/></properties></tile>
          <tile id="3"><properties><property name="KeyObject" value="Key_C"/></properties></tile>
          <tile id="5"><properties><property name="Fog" value="B"/></properties></tile>
        </tileset>
        """;

    [Test]
    public void TheFirstRowOfAMapIsItsTop()
    {
        using var stage = new GameStage(content: Content());

        // The numbers run row by row from the top: Grass, Egg, nothing, then filler, nothing,
        // Grass. The layer is stored by column with the bottom cell first, so the last column
        // reads "Grass,-".
        var map = Read(Map("Ground", 3, 2, 1, 2, 0, 3, 0, 1));

        Assert.That((map.m_widthInCells, map.m_heightInCells, map.version), Is.EqualTo((3, 2, 1.5f)));
        Assert.That(Names(map.Ground), Is.EqualTo(new[] { "-,Grass", "-,Egg", "Grass,-" }),
            "columns from the bottom; the filler is left out");
        Assert.That(stage.Reported, Is.Empty);
    }

    [Test]
    public void TilesSayWhatTheyStandFor()
    {
        using var stage = new GameStage(content: Content());
        var tiles = TilesetManager.Instance.GetTileset("Tiles")!;

        Assert.That((tiles[3]!.isKey, (int)tiles[3]!.FogGroup), Is.EqualTo((true, 81)));
        Assert.That((tiles[5]!.isKey, tiles[5]!.FogGroup), Is.EqualTo((false, FogGroupID.B)));
        // Id 4 has no entry in the tile set, so the tile comes from its sheet row alone and has no
        // prefab name. Its dead level, 2, is also the index under which the row's other values are
        // found below.
        Assert.That((tiles[4]!.DeadLevelValue, tiles[4]!.PrefabName), Is.EqualTo((2, default(string))), "only the sheet has this tile");
        var dead = Component_FilledWithDeath.DeadLevels[2]!;
        Assert.That((dead.HP, dead.DeadSaturation, dead.DeadBrightness, dead.RevivalScore), Is.EqualTo((3, 0.4f, 0.75f, 6)));
        Assert.That(stage.Reported, Is.Empty);
    }

    /// <summary>
    /// The sets start at 1 and 101. So 100 is id 99 of the first, and 121 is id 20 of the second.
    /// 122 falls in the second set's range as id 21, which that set lacks: the cell stays empty and
    /// two problems are reported.
    /// </summary>
    [TestCase(100, "Last")]
    [TestCase(121, "Other")]
    [TestCase(122, null)]
    public void ANumberBelongsToTheTileSetWhoseRangeItIsIn(int gid, string? expected)
    {
        const string Tile = "<tileset><tile id=\"{0}\"><properties><property name=\"prefab\" value=\"{1}\"/></properties></tile></tileset>";
        var content = Content();
        content.Add(ContentKind.Levels, "First", string.Format(null, Tile, 99, "Last"));
        content.Add(ContentKind.Levels, "Second", string.Format(null, Tile, 20, "Other"));
        using var stage = new GameStage(content: content);

        var map = Read($"""
            <map version="1"><tileset firstgid="1" source="a/First.tsx"/><tileset firstgid="101" source="Second.tsx"/>
            <layer name="Entities" width="1" height="1"><data><tile gid="{gid}"/></data></layer></map>
            """);

        Assert.That(map.Entities[0][0]?.PrefabName, Is.EqualTo(expected));
        Assert.That(stage.Reported, Has.Count.EqualTo(expected is null ? 2 : 0));
    }

    /// <summary>
    /// Each case lacks or breaks one thing. In the last, a layer of one cell is given two tiles.
    /// </summary>
    [TestCase("<map><tileset firstgid='1' source='Tiles.tsx'/><layer name='Ground' width='1' height='1'/></map>", TestName = "no version")]
    [TestCase("<map version='1'><layer name='Ground' width='1' height='1'/></map>", TestName = "no tile set")]
    [TestCase("<map version='1'><tileset firstgid='1' source='Tiles.tsx'/></map>", TestName = "no layer")]
    [TestCase("<map version='1'><tileset firstgid='1' source='Missing.tsx'/><layer name='Ground' width='1' height='1'/></map>",
        TestName = "unknown tile set")]
    [TestCase("<map version='1'><tileset firstgid='1' source='Tiles.tsx'/><layer name='Ground' width='1' height='1'><data><tile "
        + "gid='1'/><tile gid='1'/></data></layer></map>", TestName = "too many tiles")]
    [Expects("Levels/Missing", "no tileset element")]
    public void ABrokenMapCantBeRead(string xml)
    {
        using var stage = new GameStage(content: Content());
        // Reading has to happen inside the lambda, or the exception would escape before the assert
        // could catch it.
        Assert.That(() => Read(xml), Throws.TypeOf<InvalidDataException>());
    }

    [Test]
    public void AnotherMapFillsOnlyWhatIsEmpty()
    {
        var content = Content();
        content.Add(ContentKind.Levels, "More", Map("Ground", 3, 1, 2, 2, 2));
        using var stage = new GameStage(content: content);

        // The first map has Grass and an empty cell; the second offers three Eggs. Grass stays and
        // the clash is reported, the empty cell takes an Egg, and the third column has no place in
        // a map two cells wide.
        var map = Read(Map("Ground", 2, 1, 1, 0), "Levels/More", "", "Levels/None");

        Assert.That(Names(map.Ground), Is.EqualTo(new[] { "Grass", "Egg" }));
        Assert.That(stage.Reported, Has.Count.EqualTo(3), "another size, a conflict, a missing map");
        // The order of the reports matters here: the difference in size is noted before the cells
        // are compared, so the conflict comes second.
        Assert.That(stage.Reported[1], Does.EndWith("on the Ground layer at location (0, 0)"));
    }

    [Test]
    public void AWrittenMapReadsTheSame()
    {
        using var stage = new GameStage();
        foreach (var name in new[] { "Level_Start_1", "Level_Grasslands_8", "Level_Home" })
        {
            var text = stage.Content.Read(ContentKind.Levels, name)!;
            // The writer ends lines with a bare line feed, so carriage returns are taken out of
            // the source before the comparison. Everything else must match to the character.
            Assert.That(new MapFile(new LoadedXmlData("Levels/" + name).Data).Write(), Is.EqualTo(text.Replace("\r", "")), name);
        }
    }

    [Test]
    public void WritingKeepsOnlyWhatTheSourceHad()
    {
        using var stage = new GameStage(content: Content());
        // Fog stands before Ground here, and neither layer has data. The written map puts Ground
        // first, fills the missing cells with 0, adds the map's size and drops the background
        // colour.
        stage.Content.Add(ContentKind.Levels, "Bare", "<map version='1' backgroundcolor='#ffffff'><layer name='Fog' width='2' "
            + "height='1'/><layer name='Ground' width='2' height='1'/></map>");
        var map = new MapFile(new LoadedXmlData("Levels/Bare").Data);

        map.Version += 0.1f;
        // Layers keep the order of the source, so index 0 is Fog and index 1 is Ground, though
        // they are written the other way round. Only the hidden layer gets a visible attribute.
        map.Layers[0].Visible = false;
        map.Layers[1][1, 0] = 7;

        Assert.That(map.Write(), Is.EqualTo("""
            <?xml version="1.0" encoding="utf-8"?>
            <map version="1.1" width="2" height="1">
                <layer name="Ground" width="2" height="1">
                    <data>
                        <tile gid="0" />
                        <tile gid="7" />
                    </data>
                </layer>
                <layer name="Fog" width="2" height="1" visible="0">
                    <data>
                        <tile gid="0" />
                        <tile gid="0" />
                    </data>
                </layer>
            </map>

            """));
    }

    private static ContentFolder Content()
    {
        var content = new ContentFolder();
        content.Add(ContentKind.Levels, "Tiles", Tiles);
        // The sheet is tied to the tile set by its name, and the first column holds the tile id
        // within the set.
        content.Add(ContentKind.Sheets, "_Data_Tiles_Tiles",
            "Tile ID,Dead Level,Dead HP,Dead Saturation,Dead Brightness,Revival Score\n4,2,3,0.4,0.75,6\n");
        return content;
    }

    /// <summary>
    /// Tiles are listed row by row from the top. A 0 becomes a tile without a gid, which is how an
    /// empty cell looks in a source. The folder and extension in the source attribute are not part
    /// of the name under which the set is found.
    /// </summary>
    private static string Map(string layer, int width, int height, params int[] gids) => $"""
        <map version="1.5"><tileset firstgid="1" source="sets/Tiles.tsx"/>
        <layer name="{layer}" width="{width}" height="{height}">
        <data>{string.Concat(gids.Select(gid => gid == 0 ? "<tile/>" : $"<tile gid=\"{gid}\"/>"))}</data></layer></map>
        """;

    /// <summary>
    /// Needs a stage to have been made first, since the XML goes into the current stage's content.
    /// The extra names are maps that are merged into this one in the order given.
    /// </summary>
    private static MapData Read(string xml, params string[] more)
    {
        Engine.Stage.Current.Content.Add(ContentKind.Levels, "Map", xml);
        return new MapData(new LoadedXmlData("Levels/Map").Data, more);
    }

    /// <summary>
    /// Gives one string per column, from the bottom cell up. A cell without a tile and a tile
    /// without a prefab both show as "-".
    /// </summary>
    private static string[] Names(TiledTile?[][] layer) =>
    [
        .. layer.Select(column => string.Join(',', column.Select(tile => tile?.PrefabName ?? "-"))),
    ];
}
