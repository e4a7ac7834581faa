/*
 * Checks how a FogMap is put together when a level is resumed, and how it answers when asked for
 * something it lacks. The main test writes a map of four cells in a row as XML, reads it back
 * through MapData, and lays a saved fog map beside it in the static
 * SaveData_Level.CurrentLoadedData. The FogMap built from these is read back as one letter for
 * each cell. Group and Row translate between the letters of the test cases and the fog groups or
 * tile numbers.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine.Content;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Tests.Levels;

public class FogMapTests
{
    /// <summary>
    /// The map uses this set with firstgid 1, so ids 0, 1 and 2 become tiles 1, 2 and 3, and 0 is
    /// left for no tile. Row depends on this order.
    /// </summary>
    private const string Tiles = """
        <tileset>
          <tile id="0"><properties><property name="prefab" value="Grass"/></properties></tile>
          <tile id="1"><properties><property name="Fog" value="A"/></properties></tile>
          <tile id="2"><properties><property name="Fog" value="B"/></properties></tile>
        </tileset>
        """;

    // One row of cells each; '.' is no tile, no fog, or a cell that was under fog when the level was saved.
    [TestCase("####", "..BB", "xxxx", "A.BB", "..BB", TestName = "Fog that the map no longer has lifts")]
    [TestCase("####", "BB..", ".x.x", ".BA.", "BB..", TestName = "New land takes the fog of the map")]
    [TestCase("###.", "..BB", "xxx.", "..B.", "..BB", TestName = "Over empty space fog comes back while it lies elsewhere")]
    [TestCase("###.", "..BB", "xxx.", "....", "....", TestName = "Lifted fog stays away")]
    [TestCase("####", "..BB", "xxxx", "..", "....", TestName = "The map has grown since")]
    [TestCase("####", "BBBB", "xx..", "....", "....", true, true, TestName = "An islet that has grown since it was bought stays clear")]
    [TestCase("###.", "BBBB", "x...", ".BBB", "....", true, true, TestName = "An islet that was bought loses the rest of its fog")]
    [TestCase("####", "BBBB", "....", "BB..", "BBBB", true, TestName = "An islet that is still for sale grows under its fog")]
    [TestCase("####", "BBBB", "....", "....", "BBBB", true, TestName = "An islet that the map has gained comes under its fog")]
    public void AResumedLevelKeepsItsFogAsFarAsTheMapAllows(
        string ground, string fog, string known, string saved, string expected, bool isIslet = false, bool isBought = false)
    {
        using var stage = new GameStage(content: new ContentFolder());
        stage.Content.Add(ContentKind.Levels, "Tiles", Tiles);
        stage.Content.Add(ContentKind.Levels, "Map", $"""
            <map version="1"><tileset firstgid="1" source="Tiles.tsx"/>
            <layer name="Ground" width="4" height="1"><data>{Row(ground)}</data></layer>
            <layer name="Fog" width="4" height="1"><data>{Row(fog)}</data></layer></map>
            """);
        var map = new MapData(new LoadedXmlData("Levels/Map").Data);
        // Has to be in place before the FogMap is built, which takes no save as an argument. The
        // arrays go by column and then row, so each letter becomes a column of one cell; a shorter
        // string stands for a map that was narrower when saved.
        SaveData_Level.CurrentLoadedData = new SaveData_Level
        {
            m_boardData = new SaveData_Board
            {
                m_fogMapData = new SaveData_FogMap { m_fogGroupIDMap = [.. saved.Select(c => new[] { Group(c) })] },
            },
        };

        var level = new Level { Data = new LevelData { LevelID = "Camp" } };
        LevelDataManager.LevelData.Add("Camp", level.Data);
        // Made for its effect alone, as nothing keeps the result: it puts the land under fog B up
        // for sale, which sets the islet cases apart.
        if (isIslet)
            _ = new Goal("Camp", "FogB", GameActionTypeID.PremiumLand, GoalChainID.NONE, FogGroupID.B, locKeyText: "", locKeyHelpText: "",
                prefabName: "", CategoryID.NONE, iconPrefabName: "", count: 1, overrideStarRewardIndex: -1, skipCostGems: 0);
        ShopSaveManager.DidPurchasePremiumLand = isBought;
        // In the second case column 0 was not known, so it takes B from the map; column 1 was
        // known and keeps its saved B; column 2 was not known, so its saved A counts for nothing
        // and the map leaves it clear.
        var resumed = new FogMap(map.Fog, map.Ground, level, [.. known.Select(c => new[] { c == 'x' })]);
        // The field is static, so the save would otherwise still be there for whatever builds a
        // level next.
        SaveData_Level.CurrentLoadedData = null;

        Assert.That(string.Concat(Enumerable.Range(0, 4).Select(x => resumed[x][0] == FogGroupID.NONE ? "." : resumed[x][0].ToString())),
            Is.EqualTo(expected));
    }

    [Test]
    public void OutsideOfTheMapNothingIsFogged()
    {
        using var stage = new GameStage();
        // Two columns of one cell, so x may be 0 or 1 and y only 0. Outside, cells count as clear
        // and have no fog area, and the third call reports nothing.
        var fog = new FogMap([[null], [null]], [[null], [null]], new Level(), [[false], [false]]);

        Assert.That((fog.IsClearAt(-1, 0), fog.FoggedAt(0, 1), fog.GetFogAreaAt(-1, 0)),
            Is.EqualTo((true, false, default(Component_FogArea))));
        Assert.That(stage.Reported, Is.EqualTo(new[] { "Fog Map x index out of bounds: -1", "Fog Map y index out of bounds: 1" }));
    }

    [Test]
    public void FogWithoutAGoalBreaksTheLevel()
    {
        using var stage = new GameStage();
        var fog = new FogMap([[null]], [[null]], new Level(), [[false]]);

        Assert.That(() => fog.GetFogGoalId(FogGroupID.B), Throws.TypeOf<System.IO.InvalidDataException>());
        Assert.That(() => FogMap.GetFogPrefabName(GameActionTypeID.Match), Throws.TypeOf<System.IO.InvalidDataException>());
    }

    private static FogGroupID Group(char c) => c == '.' ? FogGroupID.NONE : Enum.Parse<FogGroupID>(c.ToString());

    /// <summary>
    /// The place in the string is the tile number: "..BB" becomes 0, 0, 3, 3. Another letter would
    /// give -1, which is no tile of the set.
    /// </summary>
    private static string Row(string cells) => string.Concat(cells.Select(c => $"<tile gid=\"{".#AB".IndexOf(c)}\"/>"));
}
