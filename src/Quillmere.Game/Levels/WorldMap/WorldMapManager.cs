using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Saves;

namespace Quillmere.Levels;

/// <summary>The map on which the levels lie.</summary>
public sealed partial class WorldMapManager : Singleton<WorldMapManager>
{
    private static double _openedAt = double.NegativeInfinity;

    /// <summary>Where the camera may rest.</summary>
    [Pending]
    public static Bounds bounds => default;

    [Pending]
    public bool isWorldMapV2CampUnlocked => false;

    [Pending]
    public static void Init() { }

    /// <summary>Costs nothing yet.</summary>
    /// <param name="levelID">The level.</param>
    /// <param name="addWorldMapToBackStack">The back key then returns to the map.</param>
    /// <param name="transition">Of the panel that goes meanwhile.</param>
    /// <returns>False when the player lacks the energy.</returns>
    [Pending]
    public static bool TryEnterLevelAndChargeProperEnergyCost(string levelID, bool addWorldMapToBackStack, Component_View_UITransition? transition = null)
    {
        transition?.Hide();
        if (addWorldMapToBackStack)
            AndroidBackPathItem.AddWorldMap();
        Game.Instance!.LoadLevel(levelID);
        return true;
    }

    /// <summary>There is no map to choose from yet, so the first level that has not been won opens by itself.</summary>
    [Pending]
    public void OnWorldFinishedLoading()
    {
        const double LeastPlay = 1;
        if (Clock.Current.Time - _openedAt < LeastPlay)
        {
            Game.Instance!.ShowFatalFailurePopup(); // it could not be opened just now, and won't be next time
            return;
        }

        _openedAt = Clock.Current.Time;
        if (FindNextLevel() is { } next)
            Game.Instance!.LoadLevel(next);
    }

    [Pending]
    public SaveData_Map_World? GetSaveDataObject() => null;

    [Pending]
    public void InitFromSaveData(SaveData_Map_World record) { }

    /// <summary>Shows the furthest level that the player has reached.</summary>
    [Pending]
    public void JumpToHighestUnlockedLevel() { }

    /// <summary>The guide tells how far her quest is.</summary>
    [Pending]
    public void ShowZezaQuestBubble() { }

    internal static void Reset() => _openedAt = double.NegativeInfinity;

    private static string? FindNextLevel()
    {
        const string First = "Level_Start_1";
        foreach (var (id, level) in LevelDataManager.LevelData)
            if (level is { EverCompleted: false, IsAHomeArea: false, IsEventLevel: false, IsChallenge: false, IsSecret: false, IsTest: false }
                && Stage.Current.Content.Text($"Levels/{id}") is not null)
                return id;
        return LevelDataManager.LevelData.ContainsKey(First) ? First : null;
    }

    [Pending]
    public static void RefreshTowerActiveState() { }
}
