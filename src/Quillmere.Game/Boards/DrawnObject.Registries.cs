using System.Globalization;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Boards;

// How the rest of the game finds board objects, and hears of them.
public partial class DrawnObject
{
    private static Registries _registries = new();

    public delegate void DrawnObjectHandler(DrawnObject drawnObject);

    /// <summary>An object takes part in a merge that begins; raised for the leader first.</summary>
    public static event DrawnObjectHandler? OnMergeStart;

    /// <summary>The dead land under an object came back to life.</summary>
    public static event DrawnObjectHandler? OnBecomeAlive;

    public static event DrawnObjectHandler? OnObjectSpawn;

    public static event DrawnObjectHandler? OnObjectDestroy;

    /// <summary>The live objects of each kind. A kind has a list from its first object on.</summary>
    public static UberDictionary<MatchObjectDefinition, List<DrawnObject>> DrawnObjectLists => _registries.ByDefinition;

    public static UberDictionary<CategoryID, List<DrawnObject>> CategoryObjects => _registries.ByCategory;

    public static UberDictionary<ulong, DrawnObject> GuidMap => _registries.ByGuid;

    public static List<DrawnObject> Harvestables => _registries.Harvestables;

    /// <summary>Objects that take no cells.</summary>
    public static List<DrawnObject> OffGridObjects => _registries.OffGridObjects;

    public static List<DrawnObject> Buildables => _registries.Buildables;

    public static List<DrawnObject> Stealables => _registries.Stealables;

    public static List<DrawnObject> EnemyBreakables => _registries.EnemyBreakables;

    /// <summary>What dragons may break and does not lie on dead land.</summary>
    public static List<DrawnObject> LivingDragonBreakables => _registries.LivingDragonBreakables;

    /// <summary>The id that the next new object gets; saved with the player.</summary>
    public static ulong s_guidCounter
    {
        get => _registries.NextGuid;
        set => _registries.NextGuid = value;
    }

    public static ulong s_highestGuidFound
    {
        get => _registries.HighestGuidFound;
        set => _registries.HighestGuidFound = value;
    }

    /// <summary>Live objects of a kind.</summary>
    public static int GetObjectCountOfType(MatchObjectDefinition definition) =>
        DrawnObjectLists.TryGetValue(definition, out var objects) ? objects.Count : 0;

    /// <summary>Forgets every object of the scene that ends. Ids go on counting.</summary>
    [Pending]
    public static void SceneChangeCleanup() { }

    /// <summary>Gives the object the next free id.</summary>
    public void ResetToNewGuid()
    {
        m_guid = s_guidCounter++;
        m_guidString = m_guid.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>An object whose id is taken gets a new one.</summary>
    [Pending]
    public void AddToGuidMap() { }

    [Pending]
    public void AddToCategoryLists() { }

    [Pending]
    public void RemoveFromCategoryLists() { }

    public void TriggerObjSpawnEvent() => OnObjectSpawn?.Invoke(this);

    internal static void Reset()
    {
        _registries = new Registries();
        OnMergeStart = OnBecomeAlive = OnObjectSpawn = OnObjectDestroy = null;
    }

    private sealed class Registries
    {
        private const string Source = "DrawnObject.cs";

        public readonly UberDictionary<MatchObjectDefinition, List<DrawnObject>> ByDefinition = new("DrawnObjectLists", Source);
        public readonly UberDictionary<CategoryID, List<DrawnObject>> ByCategory = new("CategoryObjects", Source);
        public readonly UberDictionary<ulong, DrawnObject> ByGuid = new("GuidMap", Source);
        public readonly List<DrawnObject> Harvestables = [];
        public readonly List<DrawnObject> OffGridObjects = [];
        public readonly List<DrawnObject> Buildables = [];
        public readonly List<DrawnObject> Stealables = [];
        public readonly List<DrawnObject> EnemyBreakables = [];
        public readonly List<DrawnObject> LivingDragonBreakables = [];
        public ulong NextGuid = 1;
        public ulong HighestGuidFound;
        public int TotalDragonPower;
        public DragonPowerHeadlineStyleID DragonPowerHeadlineStyle = DragonPowerHeadlineStyleID.OverallDelta;
        public SceneObject? DropTargetHighlight;
        public DrawnObject? DropTarget;
    }
}
