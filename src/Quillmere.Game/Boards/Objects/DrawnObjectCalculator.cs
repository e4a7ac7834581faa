using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>What the loaded level holds: every board object since it was made, icons included, in order of creation.</summary>
public static class DrawnObjectCalculator
{
    public static List<DrawnObject> LevelDrawnObjects { get; private set; } = [];

    /// <summary>Called when a level is made.</summary>
    public static void Initialize() => LevelDrawnObjects = [];

    public static void AddDrawnObject(params DrawnObject[] drawnObjects) => LevelDrawnObjects.AddRange(drawnObjects);

    public static void RemoveDrawnObject(params DrawnObject[] drawnObjects)
    {
        foreach (var drawnObject in drawnObjects)
            if (!LevelDrawnObjects.Remove(drawnObject))
                Reports.Warning($"{drawnObject} is not in LevelDrawnObjects");
    }

    public static bool CheckIsInLevel(DrawnObject drawnObject) => LevelDrawnObjects.Contains(drawnObject);

    /// <summary>Whether one of that kind lies on living land.</summary>
    public static bool CheckIsInLevel(string prefabName) =>
        MatchObjectDefinition.Definitions.TryGetValue(prefabName, out var definition)
        && DrawnObject.DrawnObjectLists.TryGetValue(definition, out var objects)
        && objects.Exists(static o => !o.Dead);

    public static bool CheckCategoryIsInLevel(CategoryID drawnObjectName) =>
        LevelDrawnObjects.Exists(o => o.Definition?.HasCategory(drawnObjectName) == true);

    /// <summary>Counts only objects that are active.</summary>
    public static int GetCountInLevel(string prefabName, bool inDeadLand)
    {
        var count = 0;
        foreach (var drawnObject in LevelDrawnObjects)
            if (Is(drawnObject, prefabName, inDeadLand) && drawnObject.SceneObject.IsActiveInScene)
                count++;
        return count;
    }

    /// <summary>The first that was made.</summary>
    public static DrawnObject? GetDrawnObject(string prefabName, bool inDeadLand) =>
        LevelDrawnObjects.Find(o => Is(o, prefabName, inDeadLand));

    internal static void Reset() => Initialize();

    private static bool Is(DrawnObject drawnObject, string prefabName, bool alsoOnDeadLand) =>
        drawnObject.Definition?.PrefabName == prefabName && (alsoOnDeadLand || !drawnObject.Dead);
}
