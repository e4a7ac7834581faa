using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.Boards;

// Objects that appear where the player sees them, and placeholders for what can't be made.
public partial class DrawnObject
{
    /// <summary>A placeholder: it lies on the board for something that can't be made now, and is saved as that.</summary>
    public bool IsTemporary { get; set; }

    /// <summary>The name for which a placeholder stands.</summary>
    public string PrefabName { get; set; } = "";

    /// <summary>The footprint from the save file, for objects of an unknown kind.</summary>
    public int WidthCell { get; set; }

    public int HeightCell { get; set; }

    public bool _requiresCellPlacement { get; set; }

    /// <summary>The record of a placeholder had a spawner.</summary>
    public bool spawnComponentExists { get; set; }

    /// <summary>Makes an object in the free block nearest the middle of the screen, or in a loot orb when there is none.</summary>
    /// <param name="prefabName">Nothing is made for an unknown name.</param>
    /// <param name="particlesPrefab">An effect to hang on the object.</param>
    /// <param name="shakeCameraVerticalImpact">For heavy things.</param>
    /// <param name="allowLootOrb">False makes nothing when the board is full.</param>
    /// <param name="specifySearchCenter">Searches near the next point instead.</param>
    /// <param name="searchCenterOverride">In the world.</param>
    /// <param name="particleZPush">Depth of the effect behind the object; negative is in front.</param>
    /// <param name="forceLootOrb">Even when there is room.</param>
    [Pending]
    public static DrawnObject? CreateInFreeCell(string prefabName, Template? particlesPrefab, bool shakeCameraVerticalImpact, bool allowLootOrb,
        bool specifySearchCenter = false, Vector3 searchCenterOverride = default, float particleZPush = -0.5f, bool forceLootOrb = false) => null;

    /// <summary>Makes an object that holds loot at a point from which it swoops to a free block.</summary>
    [Pending]
    public static DrawnObject? CreateAndSwoopAndSetCustomLootBundle(string prefabName, Vector2 creationPoint, string loot, Template? particlesPrefab,
        bool shakeCameraVerticalImpact, float particleZPush) => null;

    /// <summary>False while the template lies in a bundle that has not been loaded yet.</summary>
    [Pending]
    public static bool CanCreateObjectPrefab(string prefabName) => false;

    [Pending]
    public static bool ShouldSpawnIntoLootOrb(string prefabName) => false;

    [Pending]
    public static DrawnObject? CreateTemporaryObject(string prefabName, int width, int height, MatchObjectDefinition? originalDef) => null;

    [Pending]
    public static MatchObjectDefinition? GetTemporaryObjectDef(int width, int height) => null;

    public static string GetDimensionSuffix(int width, int height) => $"{width}x{height}";

    [Pending]
    public void SetAsTemporary(string prefabName, MatchObjectDefinition temporaryDef, MatchObjectDefinition? originalDef) { }
}
