/*
 * Keeps the static lookup tables of board objects, by id, kind, category and trait, in one
 * Registries instance behind static properties. A new object gets its id from SetGuid and enters
 * the tables in AddToCategoryLists; a loaded one enters the id map sooner, through AddToGuidMap,
 * with the id from its record. RemoveFromCategoryLists repeats the tests of the entry to take the
 * object out again. SceneChangeCleanup empties the tables between scenes but keeps the id counter,
 * while Reset replaces them all and drops the event subscribers.
 */
using System.Globalization;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Boards;

// How the rest of the game finds board objects, and hears of them.
public partial class DrawnObject
{
    /// <summary>
    /// The static properties read this field on each access, so after Reset they show the new
    /// tables; a list that a caller kept from before is no longer filled.
    /// </summary>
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

    /// <summary>
    /// Keyed by m_guid, so an id must not change while its object is listed, or
    /// RemoveFromCategoryLists looks under the wrong key.
    /// </summary>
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
    public static void SceneChangeCleanup()
    {
        // Clearing in place keeps the same list instances. An object removed after this finds no
        // entry, which is reported unless m_destroyedImmediately is set.
        Harvestables.Clear();
        OffGridObjects.Clear();
        Buildables.Clear();
        EnemyBreakables.Clear();
        LivingDragonBreakables.Clear();
        Stealables.Clear();
        CategoryObjects.Clear();
        DrawnObjectLists.Clear();
        GuidMap.Clear();
        (s_dropTargetHighlight, s_dropTargetMostRecentTarget) = (null, null);
    }

    /// <summary>Gives the object the next free id.</summary>
    public void ResetToNewGuid()
    {
        // With the counter at 7 the object gets 7 and the next one 8. GuidMap isn't touched here,
        // so a listed object would stay under its old id.
        m_guid = s_guidCounter++;
        m_guidString = m_guid.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>An object whose id is taken gets a new one.</summary>
    public void AddToGuidMap()
    {
        // Loops because the replacement may be taken as well: with 5 and 6 listed and the counter
        // at 6, a second object 5 first gets 6, then 7. An object must not be added twice, since
        // it would find its own id taken, change it and stand in the map under both.
        while (GuidMap.ContainsKey(m_guid))
        {
            ErrorSink.Report($"Trying to add dupe GUID to GUID map: {this}\n---> Resetting Guid.");
            ResetToNewGuid();
            ErrorSink.Report("New GUID: " + m_guidString);
        }

        GuidMap.Add(m_guid, this);
    }

    public void AddToCategoryLists()
    {
        if (!LoadedFromSave) // its record has entered it already
            AddToGuidMap();

        if (Definition.HarvestLoot is not null)
            Harvestables.Add(this);
        if (Definition.HarvestLoot is not null && DEBUG.PrintHarvestableCount)
            Reports.Info($"{this} is one of {Harvestables.Count} harvestables.");
        if (Definition.Stealable)
            Stealables.Add(this);
        if (Definition.EnemyBreakable)
            EnemyBreakables.Add(this);
        if (Definition.DragonBreakable && !Dead)
            LivingDragonBreakables.Add(this);
        if (Constructible is not null)
            Buildables.Add(this);
        // Goes by the definition in use, so a placeholder is listed by its placeholder definition,
        // not by OriginalDefinition.
        if (!Definition.RequiresCellPlacement)
            OffGridObjects.Add(this);

        if (Definition.Categories is not null)
            foreach (var category in Definition.Categories)
                ListOf(CategoryObjects, category).Add(this);
        ListOf(DrawnObjectLists, Definition).Add(this);
    }

    /// <summary>
    /// The tests mirror those in AddToCategoryLists, so Definition, Constructible and m_guid must
    /// still be as they were on entry; otherwise an entry stays behind or a needless report
    /// appears.
    /// </summary>
    public void RemoveFromCategoryLists()
    {
        if (Definition is null)
            return;

        if (!GuidMap.Remove(m_guid))
            ReportUnlisted("the GUID Map");
        if (Definition.HarvestLoot is not null && !Harvestables.Remove(this))
            ReportUnlisted("a harvestable list");
        if (Definition.HarvestLoot is not null && DEBUG.PrintHarvestableCount)
            Reports.Info($"{this} leaves {Harvestables.Count} harvestables.");
        if (Constructible is not null && !Buildables.Remove(this))
            ReportUnlisted("a buildables list");
        if (Definition.EnemyBreakable && !EnemyBreakables.Remove(this))
            ReportUnlisted("a breakables list", "for");
        // Remove comes before the Dead test, so that an object that died while listed is taken out
        // too; only a living one that is missing gets reported.
        if (Definition.DragonBreakable && !LivingDragonBreakables.Remove(this) && !Dead)
            ReportUnlisted("a breakables list", "for");
        if (Definition.Stealable && !Stealables.Remove(this))
            ReportUnlisted("a stealables list");
        OffGridObjects.Remove(this);

        foreach (var category in Definition.Categories ?? [])
            if (CategoryObjects.TryGetValue(category, out var objects) && !objects.Remove(this) && !m_destroyedImmediately)
                ErrorSink.Report($"{this} is trying to remove itself from list for CategoryID {category}, but it's not there.");
        // The list stays when its last object goes, and GetObjectCountOfType then returns 0 from
        // it. Here a missing list is reported, not a missing object.
        if (DrawnObjectLists.TryGetValue(Definition, out var ofKind))
            ofKind.Remove(this);
        else
            ReportUnlisted("a category list, or the category list wasn't found,");
    }

    /// <summary>
    /// An event can be raised only from inside its class, so other code calls this; entering the
    /// lists doesn't raise it.
    /// </summary>
    public void TriggerObjSpawnEvent() => OnObjectSpawn?.Invoke(this);

    private static List<DrawnObject> ListOf<T>(UberDictionary<T, List<DrawnObject>> lists, T key) where T : notnull
    {
        if (!lists.TryGetValue(key, out var list))
            lists.Add(key, list = []);
        return list;
    }

    /// <summary>A loaded object keeps its id, and new ones count on from there.</summary>
    private void SetGuid()
    {
        if (!LoadedFromSave)
        {
            ResetToNewGuid();
            return;
        }

        // m_guid must hold the record's id by now. With the counter at 10, a loaded 25 makes the
        // highest 25 and the counter 26; a loaded 7 after that changes neither.
        s_highestGuidFound = Math.Max(s_highestGuidFound, m_guid);
        s_guidCounter = Math.Max(s_guidCounter, m_guid + 1);
    }

    /// <summary>
    /// Silent for objects destroyed at once, which may go before they entered the lists, as when
    /// InitFromSaveData turns down a record. The parameter whom only changes the wording.
    /// </summary>
    private void ReportUnlisted(string list, string whom = "for this object")
    {
        if (!m_destroyedImmediately)
            ErrorSink.Report($"Object wasn't found in {list} in RemoveFromCategoryLists().\n"
                + $"This is okay for objects with m_destroyedImmediately set, but it wasn't set {whom}: {this}");
    }

    internal static void Reset()
    {
        // Unlike SceneChangeCleanup, this starts the ids at 1 again. Subscribers are dropped too,
        // as static events would otherwise keep them alive and go on calling them.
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
