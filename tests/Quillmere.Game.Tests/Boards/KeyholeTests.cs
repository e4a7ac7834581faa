/*
 * Checks a cell that is locked until one kind of thing is put into it, first in play and then
 * after a load. The three one-row maps are read together: the letter in Keys makes column 0 a
 * keyhole, and the same letter in Fog marks column 4 as its area. The b in column 0 of Map becomes
 * the silhouette, while the b in column 3 is a real key.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Engine;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Tests.Boards;

public class KeyholeTests
{
    private const string Map = "b . s b .";
    private const string Fog = "~ ~ ~ ~ a";
    private const string Keys = "a ~ ~ ~ ~";

    [Test]
    public void AKeyholeTakesNothingButItsKeyWhichStaysInIt()
    {
        using var stage = new BoardStage(Map, fog: Fog, keys: Keys);
        stage.Board.m_fogMap.FogAreas.Add(FogGroupID.Key_A, stage.AddObject("fog").Add<Component_FogArea>());
        var keyhole = stage.Board.GetCell(0, 0)!;
        // Silhouette and key are fetched before the drag, because afterwards the one is gone and
        // the other has left its cell.
        var silhouette = keyhole.KeyObjectSilhoutte;
        Assert.That((keyhole.IsLockedKeyhole, keyhole.KeyedFogGroupId, keyhole.Occupied), Is.EqualTo((true, FogGroupID.Key_A, false)));
        // The s in column 2 is of another kind and is refused although the keyhole counts as
        // unoccupied.
        Assert.That(keyhole.CanBeOccupiedBy(stage[2, 0]!), Is.False);

        var key = stage[3, 0];
        stage.Drag(from: (3, 0), to: (0, 0));
        stage.Run(seconds: 1);
        Assert.That((keyhole.IsUnlocked, keyhole.Occupant), Is.EqualTo((true, key)));
        Assert.That(silhouette.IsAlive(), Is.False);
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    /// <summary>The silhouette is saved like a thing of its kind.</summary>
    [Test]
    public void AfterALoadTheKeyholeStillWaitsForItsKey()
    {
        SaveData_Board board;
        Vector3 place;
        // Board data and place are taken inside the block, since this stage is disposed before the
        // second one is built.
        using (var before = new BoardStage(Map, fog: Fog, keys: Keys))
        {
            board = before.Board.GetSaveDataObject();
            place = new Vector3(before.Board.GetCell(0, 0)!.Center, 0);
        }

        // The only saved thing is a Dreamflower_3 in the middle of the keyhole. It has to come
        // back as the silhouette and not as a key that unlocks the cell.
        var save = new SaveData_Level { m_boardData = board, m_drawnObjectsData = [Record()] };
        using var stage = new BoardStage(Map, fog: Fog, keys: Keys, save: save);

        var keyhole = stage.Board.GetCell(0, 0)!;
        Assert.That((keyhole.IsLockedKeyhole, keyhole.KeyObjectDefinition!.PrefabName), Is.EqualTo((true, "Dreamflower_3")));
        Assert.That(keyhole.KeyObjectSilhoutte.IsAlive());
        Assert.That(stage.Board.EmptyCells, Does.Not.Contain(keyhole));

        SaveData_DrawnObject Record() =>
            new() { m_prefabName = "Dreamflower_3", m_position = place, m_widthInTiles = 1, m_heightInTiles = 1 };
    }
}
