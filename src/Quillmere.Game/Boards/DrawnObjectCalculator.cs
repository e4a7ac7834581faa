using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>What the loaded level holds: every board object since it was made, icons included, in order of creation.</summary>
public static class DrawnObjectCalculator
{
    private static List<DrawnObject> _levelDrawnObjects = [];

    public static List<DrawnObject> LevelDrawnObjects => _levelDrawnObjects;

    /// <summary>Called when a level is made.</summary>
    public static void Initialize() => _levelDrawnObjects = [];

    public static void AddDrawnObject(params DrawnObject[] drawnObjects) => _levelDrawnObjects.AddRange(drawnObjects);

    public static void RemoveDrawnObject(params DrawnObject[] drawnObjects)
    {
        foreach (var drawnObject in drawnObjects)
            if (!_levelDrawnObjects.Remove(drawnObject))
                Reports.Warning($"{drawnObject.SceneObject.Name} is not in LevelDrawnObjects");
    }

    public static bool CheckIsInLevel(DrawnObject drawnObject) => _levelDrawnObjects.Contains(drawnObject);

    /// <summary>Whether one of that kind lies on living land.</summary>
    [Pending]
    public static bool CheckIsInLevel(string prefabName) => false;

    [Pending]
    public static bool CheckCategoryIsInLevel(CategoryID drawnObjectName) => false;

    /// <summary>Counts only objects that are active.</summary>
    [Pending]
    public static int GetCountInLevel(string prefabName, bool inDeadLand) => 0;

    /// <summary>The first that was made.</summary>
    [Pending]
    public static DrawnObject? GetDrawnObject(string prefabName, bool inDeadLand) => null;

    internal static void Reset() => Initialize();
}
