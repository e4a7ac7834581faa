/*
 * Answers as a board without fog: for any cell FoggedAt is false, IsClearAt is true and
 * GetFogAreaAt gives none. No method stores anything, so the answers do not depend on the order of
 * calls.
 */
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Levels;

/// <summary>The fog over a board: which cell belongs to which fog area.</summary>
public sealed class FogMap
{
    /// <summary>So many pieces of fog move; more would only cost time.</summary>
    public const int k_maxFogToAnimate = 30;

    [Pending]
    public FogMap(TiledTile?[][] fogLayer, TiledTile?[][] groundLayer, Level level, bool[][] cellsThatHadSaveData) => _ = (fogLayer, groundLayer, level, cellsThatHadSaveData);

    public UberDictionary<FogGroupID, Component_FogArea> FogAreas { get; } = new("FogAreas", nameof(FogMap));

    /// <summary>
    /// Gives an empty row for any x, so a further index into it throws; GetFogGroupId answers for a
    /// single cell.
    /// </summary>
    [Pending]
    public FogGroupID[] this[int x] => [];

    [Pending]
    public void FinishInitialization() { }

    [Pending]
    public void SetVisibilityOfFogUI() { }

    [Pending]
    public FogGroupID GetFogGroupId(int x, int y) => FogGroupID.NONE;

    /// <summary>
    /// False for any pair, also for one that lies on the board.
    /// </summary>
    [Pending]
    public bool VerifyIndex(int x, int y) => false;

    [Pending]
    public bool FoggedAt(int x, int y) => false;

    [Pending]
    public bool IsClearAt(int x, int y) => true;

    [Pending]
    public void Set(int x, int y, FogGroupID group) { }

    [Pending]
    public Component_FogArea? GetFogAreaAt(int x, int y) => null;

    [Pending]
    public Component_FogArea? GetPremiumFogArea() => null;

    [Pending]
    public Component_FogArea? GetPremiumFogArea2() => null;

    [Pending]
    public Component_FogArea? GetPremiumFogArea3() => null;

    /// <summary>
    /// The same goal for whichever group is asked, NONE included.
    /// </summary>
    [Pending]
    public GameActionTypeID GetFogGoalId(FogGroupID group) => GameActionTypeID.DragonPower;

    /// <summary>
    /// A fresh object on each call, with nothing of the fog put into it.
    /// </summary>
    [Pending]
    public SaveData_FogMap GetSaveDataObject() => new();
}
