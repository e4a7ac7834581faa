using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>A chain reaction: merges whose outputs merge again. It is celebrated when none of them can go on.</summary>
public sealed class ChainMatchInfo
{
    /// <summary>The object whose merge began the chain.</summary>
    public ulong MatchOriginatorGUID;

    public string OriginatorPrefabName = "";
    public Vector3 MostRecentMatchLeaderPosition;
    public int ChainCount;

    /// <summary>Outputs that may still merge.</summary>
    public readonly List<DrawnObject> m_activePotentialMatchers = [];

    /// <summary>All chains under way, by their originators.</summary>
    public static UberDictionary<ulong, ChainMatchInfo> ChainMatchInfos { get; } = new(nameof(ChainMatchInfos), nameof(ChainMatchInfo));

    /// <summary>At the finale of a merge, before its outputs are made.</summary>
    [Pending]
    public static void MasterCreatedAMatch(DrawnObject masterDrawnObject, string masterPrefabName) { }

    /// <summary>For every output, once it knows its chain.</summary>
    [Pending]
    public static void MatchOutputCreated(DrawnObject drawnObjectOutput) { }

    /// <summary>At the end of the finale.</summary>
    [Pending]
    public static void MatchLeaderRetired(DrawnObject matchLeaderToRetire) { }

    /// <summary>An output came to rest and did not merge.</summary>
    [Pending]
    public static void ObjectFailedToChain(DrawnObject drawnObject) { }

    /// <summary>An output came to rest that can never merge.</summary>
    [Pending]
    public static void PingFromNonMatchableMatchOutput(DrawnObject drawnObject) { }

    /// <summary>An object was used up by a merge.</summary>
    [Pending]
    public static void PingFromDyingMatchSlaveInput(DrawnObject dyingMatchInput) { }
}
