using System.IO;
using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Levels;

/// <summary>
/// The fog over a board: which cell lies under which piece of it. Pieces only lift; while a level is played, no fog comes back.
/// </summary>
public sealed class FogMap
{
    /// <summary>So many objects of fog move; more would only cost time.</summary>
    public const int k_maxFogToAnimate = 30;

    private readonly Level _level;
    private readonly FogGroupID[][] _groups; // [x][y]; shared with the save record
    private int _totalFog;

    /// <param name="fogLayer">Of the map.</param>
    /// <param name="groundLayer">Of the map.</param>
    /// <param name="level">Its goals lift the fog.</param>
    /// <param name="cellsThatHadSaveData">Cells that the save, if there is one, knows as free of fog.</param>
    public FogMap(TiledTile?[][] fogLayer, TiledTile?[][] groundLayer, Level level, bool[][] cellsThatHadSaveData)
    {
        _level = level;
        if (SaveData_Level.CurrentLoadedData?.m_boardData?.m_fogMapData?.m_fogGroupIDMap is { } saved)
        {
            _groups = WithSizeOf(fogLayer, saved);
            RemoveOutdatedFog(fogLayer);
            AddNewFog(fogLayer, groundLayer, cellsThatHadSaveData);
        }
        else
        {
            _groups = Array.ConvertAll(fogLayer, column => Array.ConvertAll(column, GroupOf));
            _totalFog = _groups.Sum(static column => column.Length);
        }
    }

    /// <summary>Fog that never lifts: it has no areas and no level.</summary>
    public FogMap(FogGroupID[][] groups) => (_groups, _level) = (groups, null!);

    public UberDictionary<FogGroupID, Component_FogArea> FogAreas { get; } = new("FogAreas", nameof(FogMap));

    /// <summary>Grows whenever fog lifts: what draws it compares this.</summary>
    public int Version { get; private set; }

    public FogGroupID[] this[int x] => _groups[x];

    public static string GetFogPrefabName(GameActionTypeID goalType) => goalType switch
    {
        GameActionTypeID.DragonPower => PrefabDB.kPrefabName_FogPurple,
        GameActionTypeID.PremiumLand or GameActionTypeID.PremiumLand2 or GameActionTypeID.PremiumLand3 => PrefabDB.kPrefabName_FogGold,
        GameActionTypeID.CloudDungeon => PrefabDB.kPrefabName_Fog_CloudDungeon,
        _ => throw new InvalidDataException($"Goals of the type {goalType} lift no fog."),
    };

    public static string GetFogAreaPrefab(FogGroupID group) =>
        CloudDungeon.IsCloudDungeonFogId(group) ? PrefabDB.kPrefabName_FogArea_CloudDungeon : PrefabDB.kPrefabName_FogArea;

    /// <summary>Lays the fog over the board.</summary>
    public void FinishInitialization()
    {
        CreateFog();
        foreach (var area in FogAreas.Values)
        {
            area.LockInFinalPosition();
            area.FindNeighborFogAreas();
        }
    }

    /// <summary>Shows the signs of the fog that the player can see, once all else lies on the board.</summary>
    public void SetVisibilityOfFogUI()
    {
        foreach (var (group, area) in FogAreas)
        {
            if (CloudDungeon.IsCloudDungeonFogId(group) && CloudDungeon.FindKeyholeCellForFogId(group) is { IsUnlocked: true })
                area.Unfog(); // the level was saved while this fog was lifting
            area.SetVisibilityBasedOnNeighbors();
        }
    }

    public FogGroupID GetFogGroupId(int x, int y) => _groups[x][y];

    public bool VerifyIndex(int x, int y)
    {
        var outside = x < 0 || x >= _groups.Length ? $"x index out of bounds: {x}" : y < 0 || y >= _groups[x].Length
            ? $"y index out of bounds: {y}"
            : null;
        if (outside is not null)
            ErrorSink.Report("Fog Map " + outside);
        return outside is null;
    }

    public bool FoggedAt(int x, int y) => VerifyIndex(x, y) && _groups[x][y] != FogGroupID.NONE;

    /// <summary>True outside of the map as well.</summary>
    public bool IsClearAt(int x, int y) => !FoggedAt(x, y);

    public void Set(int x, int y, FogGroupID group)
    {
        if (VerifyIndex(x, y))
            (_groups[x][y], Version) = (group, Version + 1);
    }

    public Component_FogArea? GetFogAreaAt(int x, int y) =>
        x >= 0 && x < _groups.Length && y >= 0 && y < _groups[x].Length ? FogAreas[_groups[x][y]] : null;

    public Component_FogArea? GetPremiumFogArea() => AreaWithGoal(GameActionTypeID.PremiumLand);

    public Component_FogArea? GetPremiumFogArea2() => AreaWithGoal(GameActionTypeID.PremiumLand2);

    public Component_FogArea? GetPremiumFogArea3() => AreaWithGoal(GameActionTypeID.PremiumLand3);

    /// <exception cref="InvalidDataException">The level has no goal that lifts this fog.</exception>
    public GameActionTypeID GetFogGoalId(FogGroupID group)
    {
        if (CloudDungeon.IsCloudDungeonFogId(group))
            return GameActionTypeID.CloudDungeon;

        return _level.FogGoals.TryGetValue(group, out var goal)
            ? goal.GoalType
            : throw new InvalidDataException($"No goal of {_level.ID} lifts the fog {group}.");
    }

    /// <summary>The record shares the groups, so it is out of date as soon as more fog lifts.</summary>
    public SaveData_FogMap GetSaveDataObject() => new() { m_fogGroupIDMap = _groups };

    /// <summary>The fog that the map lays there. None belongs on an islet that is the player's.</summary>
    private FogGroupID GroupOf(TiledTile? tile) =>
        tile is null || _level.FogGoals.TryGetValue(tile.FogGroup, out var goal) && Islet.Of(goal.GoalType) is { IsOwned: true }
            ? FogGroupID.NONE
            : tile.FogGroup;

    /// <summary>The saved groups; in a grid of the map's size if that has changed since.</summary>
    private static FogGroupID[][] WithSizeOf(TiledTile?[][] fogLayer, FogGroupID[][] saved)
    {
        if (saved.Length == fogLayer.Length && Array.TrueForAll(saved, column => column.Length == fogLayer[0].Length))
            return saved;

        var groups = Array.ConvertAll(fogLayer, static column => new FogGroupID[column.Length]);
        for (var x = 0; x < Math.Min(groups.Length, saved.Length); x++)
            saved[x].AsSpan(0, Math.Min(groups[x].Length, saved[x].Length)).CopyTo(groups[x]);
        return groups;
    }

    private void RemoveOutdatedFog(TiledTile?[][] fogLayer)
    {
        for (var x = 0; x < _groups.Length; x++)
            for (var y = 0; y < _groups[x].Length; y++)
                if (GroupOf(fogLayer[x][y]) == FogGroupID.NONE)
                    _groups[x][y] = FogGroupID.NONE;
                else if (_groups[x][y] != FogGroupID.NONE)
                    _totalFog++;
    }

    private void AddNewFog(TiledTile?[][] fogLayer, TiledTile?[][] groundLayer, bool[][] known)
    {
        ForEachUnknownCell(hasGround: true, (x, y) => SetNew(x, y, GroupOf(fogLayer[x][y])));

        // Over empty space only the fog that still lies elsewhere comes back: lifted fog stays away.
        var standing = _groups.SelectMany(static column => column).ToHashSet();
        ForEachUnknownCell(hasGround: false, (x, y) =>
        {
            if (GroupOf(fogLayer[x][y]) is not FogGroupID.NONE and var group && standing.Contains(group))
                SetNew(x, y, group);
        });

        void ForEachUnknownCell(bool hasGround, Action<int, int> action)
        {
            for (var x = 0; x < _groups.Length; x++)
                for (var y = 0; y < _groups[x].Length; y++)
                    if (!known[x][y] && groundLayer[x][y] is not null == hasGround)
                        action(x, y);
        }

        void SetNew(int x, int y, FogGroupID group)
        {
            if (_groups[x][y] == FogGroupID.NONE && group != FogGroupID.NONE)
                _totalFog++;
            _groups[x][y] = group;
        }
    }

    private void CreateFog()
    {
        if (_totalFog < 1)
            return;

        var moving = 0;
        for (var x = 0; x < _groups.Length; x++)
        {
            for (var y = 0; y < _groups[x].Length; y++)
            {
                if (_groups[x][y] == FogGroupID.NONE)
                    continue;

                var moves = moving < k_maxFogToAnimate && Globals.Chance((float)k_maxFogToAnimate / _totalFog);
                if (moves)
                    moving++;
                CreateFogAt(x, y, moves);
            }
        }
    }

    private void CreateFogAt(int x, int y, bool moves)
    {
        var group = _groups[x][y];
        if (DrawnObject.Create(GetFogPrefabName(GetFogGoalId(group))) is not { Root: { } root } fog)
            return;

        fog.Definition.IsFog = true;
        root.Position = Globals.Vec3(Board.MapGridToWorld(x + 0.5f, y + 0.5f));
        if (moves && fog.SceneObject.GetAllBelow<Component_GameObjBaseAnimTween>(includeInactive: true) is [var motion, ..])
            motion.Enabled = true;
        GetOrCreateArea(group)?.Add(fog);
    }

    private Component_FogArea? GetOrCreateArea(FogGroupID group)
    {
        if (FogAreas.TryGetValue(group, out var known))
            return known;

        if (DrawnObject.Create(GetFogAreaPrefab(group))?.SceneObject.Get<Component_FogArea>() is not { } area || !area.Init(group, _level))
            return null;

        FogAreas.Add(group, area);
        return area;
    }

    private Component_FogArea? AreaWithGoal(GameActionTypeID type) =>
        FogAreas.Values.FirstOrDefault(area => area.m_fogGoal?.GoalType == type);
}
