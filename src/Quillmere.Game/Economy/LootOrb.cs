using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>Keeps loot in a bubble until the player taps it: the answer to a full board, and a way to wrap gifts.</summary>
public sealed partial class LootOrb : Component
{
    /// <summary>Shows what is inside.</summary>
    public SpriteRenderer treasureRenderer = null!;

    // New orbs. The caller places them, as a rule by a flight to a free cell.

    /// <summary>With so many rolls of a table.</summary>
    [Pending]
    public static DrawnObject? Create(LootTable loot, int numItems) => null;

    /// <summary>Takes everything out of the bundle.</summary>
    [Pending]
    public static DrawnObject? Create(LootBundle loot) => null;

    [Pending]
    public static DrawnObject? Create(List<SaveData_DrawnObject> loot) => null;

    [Pending]
    public static DrawnObject? Create(string soloDropPrefab, int amount = 1) => null;

    /// <summary>With a copy of an object, in its place; the caller destroys the object.</summary>
    [Pending]
    public static DrawnObject? CreateFromInstance(DrawnObject instance) => null;

    [Pending]
    public void AddTreasure(string prefabName) { }

    [Pending]
    public void AddTreasure(SaveData_DrawnObject treasure) { }

    [Pending]
    public void AddTreasures(List<SaveData_DrawnObject> treasures) { }

    [Pending]
    public void AddAllTreasures(LootBundle treasures) { }

    /// <summary>Shows an item's picture in the bubble.</summary>
    [Pending]
    public void SetTreasureSprite(SpriteRenderer itemSprite) { }
}
