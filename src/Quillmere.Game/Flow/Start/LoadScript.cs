/*
 * Turns the progress of single loading parts into one fill value for the bar. The first call of
 * IncLoadProgress builds the static list of parts, in which each gets its weight divided by the
 * total as its share. Every call then stores how far one part is, sums the contributions of all
 * and hands the result to the GameLoader, if there is one. CleanUpAfterLoad fills the bar and
 * drops the list.
 */
using System.Linq;
using Quillmere.Core;

namespace Quillmere.Flow;

/// <summary>One part of the loading bar. All of them together are the bar; the longer a part takes, the heavier it weighs.</summary>
public sealed class LoadScript(LoadScriptID id, float weight)
{
    public readonly LoadScriptID m_scriptID = id;
    public readonly float m_loadWeight = weight;

    /// <summary>The share of the whole bar.</summary>
    public float m_loadBarAmount;

    /// <summary>From 0 to 1.</summary>
    public float m_percentComplete;

    private static List<LoadScript>? _scripts;

    /// <summary>None while nothing is loaded.</summary>
    public static IReadOnlyList<LoadScript>? Scripts => _scripts;

    /// <summary>
    /// Set when the list is built, and kept when the list is dropped.
    /// </summary>
    public static float TotalLoadWeight { get; private set; }

    public float CurrentContributionToBarFill => m_percentComplete * m_loadBarAmount;

    /// <summary>Moves the bar of the loading screen.</summary>
    public static void IncLoadProgress(LoadScriptID scriptID, float percentOfScriptLoaded)
    {
        // A call after CleanUpAfterLoad builds a fresh list with all parts at 0, so the bar would
        // fall back to the share of that one part.
        _scripts ??= Build();
        UpdateLoadProgressOfScript(scriptID, percentOfScriptLoaded);
        GameLoader.Instance?.SetLoadProgressTo(GetTotalLoadProgress());
    }

    /// <summary>
    /// Needs the list to be built already; without it, even a known part ends in the error report.
    /// The value is stored as given, without clamping, and a lower one moves the bar back.
    /// </summary>
    public static void UpdateLoadProgressOfScript(LoadScriptID id, float percentComplete)
    {
        if (_scripts?.Find(s => s.m_scriptID == id) is { } script)
            script.m_percentComplete = percentComplete;
        else
            ErrorSink.Report($"The loading bar has no part {id}.");
    }

    public static float GetTotalLoadProgress() => _scripts?.Sum(static s => s.CurrentContributionToBarFill) ?? 0;

    /// <summary>
    /// Sets exactly 1 instead of the sum, which parts left undone or float rounding can keep just
    /// below it; GameLoader hides the handle only from 1 upwards.
    /// </summary>
    public static void FinishLoadProgress() => GameLoader.Instance?.SetLoadProgressTo(1);

    public static void CleanUpAfterLoad()
    {
        FinishLoadProgress();
        _scripts = null;
    }

    internal static void Reset() => _scripts = null;

    private static List<LoadScript> Build()
    {
        List<LoadScript> scripts =
        [
            new(LoadScriptID.ABTest, 1),
            new(LoadScriptID.Events, 1),
            new(LoadScriptID.Billing, 1),
            new(LoadScriptID.Globals, 1),
            new(LoadScriptID.LocText, 1),
            new(LoadScriptID.TomeTips, 1),
            new(LoadScriptID.PrimeTilesets, 1),
            new(LoadScriptID.Currencies, 1),
            new(LoadScriptID.LootTables, 2),
            new(LoadScriptID.MatchRecipes, 2),
            new(LoadScriptID.MatchObjectDefinitions, 6),
            new(LoadScriptID.ProjectileDefinitions, 2),
            new(LoadScriptID.MonsterDefinitions, 4),
            new(LoadScriptID.EnemyDefinitions, 1),
            new(LoadScriptID.EnemyScenarioDefinitions, 1),
            new(LoadScriptID.LevelData, 3),
            new(LoadScriptID.BuildMenu_ItemDefinitions, 1),
            new(LoadScriptID.ShopMenu_ItemDefinitions, 1),
            new(LoadScriptID.Goals, 3),
            new(LoadScriptID.Shouts, 1),
            new(LoadScriptID.RetentionChests, 1),
            new(LoadScriptID.EggNestChestMap, 0.5f),
            new(LoadScriptID.MatchRecipeCleanup, 1),
            new(LoadScriptID.LoadPlayerData, 1),
            new(LoadScriptID.LoadSettings, 0.2f),
            new(LoadScriptID.LoadAllOwnedMonsters, 1),
            new(LoadScriptID.LoadTutorial, 0.5f),
            new(LoadScriptID.LoadObjectDefState, 2),
            new(LoadScriptID.LoadInnerMetrics, 0.2f),
            new(LoadScriptID.TimedShopMenu_ItemDefinitions, 1),
            new(LoadScriptID.SleepingTimeData, 0.2f),
            new(LoadScriptID.CinematicsData, 0.2f),
            new(LoadScriptID.EggBankItemDropData, 0.2f),
            new(LoadScriptID.LoadAudioManager, 0.2f),
            new(LoadScriptID.LoadEggBank, 0.2f),
            new(LoadScriptID.LoadPurchaseHistory, 0.2f),
            new(LoadScriptID.LoadWorldMap, 0.2f),
            new(LoadScriptID.LoadBreeds, 0.2f),
            new(LoadScriptID.AssetMap, 1),
            new(LoadScriptID.AssetBundles, 1),
        ];
        // The total must be known before the shares are. The weights add up to 47, so
        // MatchObjectDefinitions with 6 fills about 0.128 of the bar, and half done it contributes
        // about 0.064. A new part or weight shrinks or grows the shares of all others.
        TotalLoadWeight = scripts.Sum(static s => s.m_loadWeight);
        foreach (var script in scripts)
            script.m_loadBarAmount = script.m_loadWeight / TotalLoadWeight;
        return scripts;
    }
}
