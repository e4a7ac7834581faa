using System.Linq;
using System.Numerics;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Boards;

/// <summary>A chain reaction: merges whose outputs merge again. It is celebrated once none of them can go on.</summary>
public sealed class ChainMatchInfo
{
    private const int LongestChainWithTexts = 8;

    /// <summary>The object whose merge began the chain.</summary>
    public ulong MatchOriginatorGUID { get; private init; }

    public string OriginatorPrefabName { get; private init; } = "";

    public Vector3 MostRecentMatchLeaderPosition { get; private set; }

    /// <summary>Merges so far.</summary>
    public int ChainCount { get; private set; }

    /// <summary>Outputs that may still merge.</summary>
    public List<DrawnObject> m_activePotentialMatchers { get; } = [];

    /// <summary>
    /// All chains under way, by their originators. An output that is sold or broken leaves its chain open, so each scene begins without
    /// any.
    /// </summary>
    public static UberDictionary<ulong, ChainMatchInfo> ChainMatchInfos { get; } = new(nameof(ChainMatchInfos), nameof(ChainMatchInfo));

    /// <summary>At the finale of a merge, before its outputs are made.</summary>
    public static void MasterCreatedAMatch(DrawnObject masterDrawnObject, string masterPrefabName)
    {
        var guid = masterDrawnObject.MatchChainOriginatorGuid is not 0 and var originator ? originator : masterDrawnObject.m_guid;
        if (!ChainMatchInfos.TryGetValue(guid, out var chain))
            ChainMatchInfos.Add(guid, chain = new ChainMatchInfo { MatchOriginatorGUID = guid, OriginatorPrefabName = masterPrefabName });
        chain.MostRecentMatchLeaderPosition = new Vector3(masterDrawnObject.Position2D, masterDrawnObject.Z);
        chain.ChainCount++;
    }

    /// <summary>For every output, once it knows its chain.</summary>
    public static void MatchOutputCreated(DrawnObject drawnObjectOutput)
    {
        if (drawnObjectOutput.Definition is not { Matchable: true } || !VerifyGUID(drawnObjectOutput.MatchChainOriginatorGuid)
            || Of(drawnObjectOutput) is not { } chain)
            return;

        if (chain.m_activePotentialMatchers.Contains(drawnObjectOutput))
            ErrorSink.Report("In ChainMatchInfo::MatchOutputCreated(), "
                + "trying to add the same drawnObjectOutput a 2nd time to the chainInfo.m_activePotentialMatchers list!");
        else
            chain.m_activePotentialMatchers.Add(drawnObjectOutput);
    }

    /// <summary>At the end of the finale. The chain goes on: the leader's outputs are in it by now.</summary>
    public static void MatchLeaderRetired(DrawnObject matchLeaderToRetire)
    {
        if (matchLeaderToRetire.MatchChainOriginatorGuid == 0)
            return; // the player's own merge

        if (Of(matchLeaderToRetire) is not { } chain)
            ErrorSink.Report("In ChainMatchInfo::MatchLeaderRetired(), "
                + "the match leader to retire doesn't have an originator guid that that's in the match info list.");
        else if (!chain.m_activePotentialMatchers.Remove(matchLeaderToRetire))
            ErrorSink.Report(
                "In ChainMatchInfo::MatchLeaderRetired(), trying to retire a match leader that isn't even in the ChainInfo object.");
    }

    /// <summary>An output came to rest and did not merge.</summary>
    public static void ObjectFailedToChain(DrawnObject drawnObject)
    {
        if (!VerifyGUID(drawnObject.MatchChainOriginatorGuid))
            return;

        if (Of(drawnObject) is not { } chain)
        {
            ErrorSink.Report("In ChainMatchInfo::ObjectFailedToChain(), "
                + "the drawnObject doesn't have an originator guid that that's in the match info list.");
            return;
        }

        if (!chain.m_activePotentialMatchers.Remove(drawnObject))
        {
            ErrorSink.Report(
                "In ChainMatchInfo::ObjectFailedToChain(), trying to remove a drawnObject that isn't even in the ChainInfo object.");
            return;
        }

        drawnObject.MatchChainOriginatorGuid = 0;
        CheckForChainEnd(chain);
    }

    /// <summary>An output came to rest that can never merge; it may have been the last that the chain waited for.</summary>
    public static void PingFromNonMatchableMatchOutput(DrawnObject drawnObject)
    {
        if (Of(drawnObject) is { } chain)
            CheckForChainEnd(chain);
    }

    /// <summary>An object was used up by a merge.</summary>
    public static void PingFromDyingMatchSlaveInput(DrawnObject dyingMatchInput)
    {
        if (Of(dyingMatchInput) is not { } chain)
            return;

        chain.m_activePotentialMatchers.Remove(dyingMatchInput);
        CheckForChainEnd(chain);
    }

    internal static void Reset() => ChainMatchInfos.Clear();

    private static bool VerifyGUID(ulong guid)
    {
        if (guid != 0)
            return true;

        ErrorSink.Report("Got an object in ChainMatchInfo that has an invalid match originator guid.");
        return false;
    }

    private static ChainMatchInfo? Of(DrawnObject obj) =>
        ChainMatchInfos.TryGetValue(obj.MatchChainOriginatorGuid, out var chain) ? chain : null;

    private static void CheckForChainEnd(ChainMatchInfo chain)
    {
        if (chain.m_activePotentialMatchers.Count > 0)
            return;

        chain.ChainEndCelebration();
        ChainMatchInfos.Remove(chain.MatchOriginatorGUID);
        if (DEBUG.PrintMatchChains)
            Reports.Info($"[{chain.ChainCount}] Match Chain Length from "
                + $"Originator [{chain.OriginatorPrefabName}] for guid: {chain.MatchOriginatorGUID}");
        if (DEBUG.CheckErrors_ThisIsASlowOperation)
            foreach (var left in ChainMatchInfos.Values)
                Reports.Info($">>> Remaining Match Chain Info for originator: {left.OriginatorPrefabName}; "
                    + $"it has {left.m_activePotentialMatchers.Count} lingering objects in the potential match list. "
                    + string.Concat(left.m_activePotentialMatchers.Select(static obj => $"{{{obj.Definition?.PrefabName}}}")));
    }

    private void ChainEndCelebration()
    {
        if (ChainCount < 2)
            return;

        const float InFront = -2;
        var term = $"Misc/Combo_{Math.Min(ChainCount, LongestChainWithTexts)}{"ABC"[Globals.RandomInt(0, 2)]}";
        FloatingText.CreateChainText(term, ChainCount, MostRecentMatchLeaderPosition with { Z = InFront });
    }
}
