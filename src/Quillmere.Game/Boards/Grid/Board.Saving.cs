/*
 * Writes cells and fog into a save and rebuilds cells and objects from one. Cells are matched to
 * the save by column and row, objects by position. Saved objects and the player's dragons come
 * from different sources but both pass through TryLoad. Keyhole cells must know their key and fog
 * group before objects are loaded, because a saved object is compared with them to decide whether
 * it is a silhouette or a real object.
 */
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Boards;

// The cells and the fog in a save file, and back.
public sealed partial class Board
{
    public SaveData_Board GetSaveDataObject()
    {
        var save = new SaveData_Board { m_fogMapData = m_fogMap.GetSaveDataObject() };
        foreach (var column in m_cells)
            foreach (var cell in column)
                if (cell is not null)
                    save.m_cellsData.Add(cell.GetSaveDataObject());
        return save;
    }

    /// <summary>
    /// A cell without a death component yields null, which is not false, so it does not count as
    /// healed.
    /// </summary>
    internal bool HasHealedLand => DeadCells.Exists(static cell => cell.DeathComponent?.DeadEnoughToSave() == false);

    /// <summary>Wakes land that a save takes for living: its points and the light that it passes on would be missing there.</summary>
    internal void WakeHealedLand()
    {
        // FindAll builds a separate list first. Looping over DeadCells itself would throw as soon
        // as waking a cell took it out of that list.
        foreach (var cell in DeadCells.FindAll(static cell => cell.DeathComponent?.DeadEnoughToSave() == false))
            cell.DeathComponent?.RemoveAllDeathComponents();
    }

    private void SurveySavedCells(SaveData_Board? save)
    {
        // Starts from an all-false grid on each load, so nothing stays marked from the load
        // before; without a save it remains all false. Saved squares beyond the present grid are
        // skipped, since they have no entry to mark.
        CellsThatHadSaveDataWithLastLoad = NewGrid<bool>();
        foreach (var cell in save?.m_cellsData ?? [])
            if (InBounds(cell.m_xIndex, cell.m_yIndex))
                CellsThatHadSaveDataWithLastLoad[cell.m_xIndex][cell.m_yIndex] = true;
    }

    private void LoadSavedCells(SaveData_Board save)
    {
        foreach (var data in save.m_cellsData)
        {
            var (x, y) = (data.m_xIndex, data.m_yIndex);
            if (GetCell(x, y) is { } cell)
            {
                cell.InitFromLoadedData(data);
                // Runs after InitFromLoadedData so that the map has the last word on the starting
                // level of dead land, whatever the save brought. Where the map has no death tile,
                // the cell keeps what it has.
                if (cell.Dead && m_mapData.Death[x][y] is { } tile)
                    cell.DeathComponent.m_startingDeadLevel = tile.DeadLevelValue;
            }
            else if (m_ownerLevel?.ID != Globals.k_homeLevelID)
            {
                ErrorSink.Report("Loaded cell data has index out of bounds for the current board. Did the board size change? "
                    + $"Or did fog get added after the board was saved? If so, this message can be ignored. Index: [{x}, {y}]");
            }
        }

        if (DEBUG.PrintSaveLoadMessages)
            Reports.Info($"Death Cell Data Loaded from: {m_ownerLevel?.SaveFileName}");
    }

    /// <param name="save">Without one the player's dragons still come: they are saved elsewhere.</param>
    private void LoadSavedObjects(SaveData_Level? save)
    {
        foreach (var data in save?.m_drawnObjectsData ?? [])
            TryLoad(data, LoadSavedObject);
        // The owner level must be set by now, as its ID selects the dragons; this lookup runs
        // outside the catch in TryLoad.
        foreach (var dragon in OwnedMonsterManager.GetMonstersWithCurrentLevel(m_ownerLevel!.ID))
            TryLoad(dragon, LoadOwnedDragon);

        if (DEBUG.PrintSaveLoadMessages)
            Reports.Info($"Entities Data Loaded from: {m_ownerLevel.SaveFileName}");
    }

    /// <summary>What one object has wrong costs only that object.</summary>
    private static void TryLoad(SaveData_DrawnObject data, Action<SaveData_DrawnObject> load)
    {
        try
        {
            load(data);
        }
#pragma warning disable CA1031 // whatever went wrong
        catch (Exception exception)
#pragma warning restore CA1031
        {
            ErrorSink.Record(exception, "ERROR Initializing object from save data. "
                + "The data loaded fine from the save file, but creating the object failed: " + data.m_prefabName);
        }
    }

    private static void LoadOwnedDragon(SaveData_DrawnObject dragon)
    {
        // A record that is not valid, or whose prefab cannot be created, is skipped without a
        // report.
        if (dragon.IsValid && DrawnObject.CanCreateObjectPrefab(dragon.m_prefabName))
            DrawnObject.LoadFromSave_Entity(dragon, droppedFromInstanceLoot: false)?.MoveOffGridObjInBoundsIfNeeded();
    }

    private void LoadSavedObject(SaveData_DrawnObject data)
    {
        var kind = data.Definition;
        // Corrects the position before the block is looked up, so that the keyhole test and the
        // final load both work with the same corrected place.
        if (kind is not null)
            data.m_position = Globals.WideLevelBoundsCheck(kind, data.m_position);

        // The definition's size wins over the saved one: a kind that is now 2 by 2 is placed as 2
        // by 2 even if the save says 1 by 1. The saved size serves only when the kind is unknown.
        var (width, height) = kind is null ? (data.m_widthInTiles, data.m_heightInTiles) : (kind.WidthInTiles, kind.HeightInTiles);
        if (width < 1 || height < 1)
            CrashReporter.RecordCustomException("UnknownObjectInSave",
                "We are trying to load an object without its size/data: " + data.m_prefabName, Environment.StackTrace);
        else if (kind is not null
            && GetMetaCell_CenteredOn(data.m_position.X, data.m_position.Y, width, height, errorIfOverNullCell: false) is { } block
            && WaitsFor(block, kind))
        {
            // Gives the cell its silhouette under the fog group it already has, and returns so
            // that no loose object is made as well. Once the silhouette is set, WaitsFor turns
            // down a second saved key at this spot, which then loads as an object.
            CloudDungeon.MakeCellKeyhole(block, block.Anchor!.KeyedFogGroupId, kind);
            return;
        }

        DrawnObject.LoadFromSave_Entity(data, droppedFromInstanceLoot: false);
    }

    /// <summary>
    /// The silhouette of a key is saved like the key. If the player held the real one there, it comes second and stays an object.
    /// </summary>
    private bool WaitsFor(MetaCell block, MatchObjectDefinition key) =>
        block.Anchor is { IsLockedKeyhole: true, KeyObjectSilhoutte: null } keyhole
            && m_mapData.Keyholes[keyhole.XIndex][keyhole.YIndex] is not null
        && keyhole.KeyObjectDefinition?.PrefabName == key.PrefabName;
}
