/*
 * Keeps an array of kinds for each chain, placed by their 1-based position and found by the
 * chain's English name. AddToChain fills it while definitions are read: the kind at position 1
 * creates the chain and so must come before the others, which may follow in any order. The lookups
 * take ChainSize, a count of kinds, for the last position, which holds only while the chain has no
 * gaps.
 */
using Quillmere.Core;
using Quillmere.Languages;

namespace Quillmere.Boards;

/// <summary>The kinds that merge into each other, in order.</summary>
public sealed class DiscoveryChain
{
    /// <summary>
    /// Sets both the length of the array and the highest position that Add accepts.
    /// </summary>
    public const int k_MAX_CHAIN_PLANNED_FOR = 18;

    /// <summary>The kind at position 1 comes first; a place may be empty.</summary>
    public readonly MatchObjectDefinition?[] Chain = new MatchObjectDefinition?[k_MAX_CHAIN_PLANNED_FOR];

    /// <summary>By the chain's English name.</summary>
    public static UberDictionary<string, DiscoveryChain> DiscoveryChains { get; } = new("Discovery Chains", nameof(DiscoveryChain));

    /// <summary>How many kinds have been added.</summary>
    public int ChainSize { get; private set; }

    /// <summary>Puts a kind into its chain, which its first kind founds.</summary>
    public static DiscoveryChain? AddToChain(MatchObjectDefinition definition)
    {
        if (!definition.HasChain)
            return null;

        if (definition.ChainPosition == 1)
            DiscoveryChains.Add(definition.EnglishChainName, new DiscoveryChain());
        if (!DiscoveryChains.TryGetValue(definition.EnglishChainName, out var chain))
        {
            ErrorSink.Report($"{definition.PrefabName} comes before the first object of "
                + $"its chain [{definition.EnglishChainName}] and is left out of it.");
            return null;
        }

        // The chain is returned even when Add reports the position and leaves the kind out, so a
        // result that is not null doesn't prove that the kind has a place in it.
        chain.Add(definition);
        return chain;
    }

    /// <param name="definition">Any kind of the chain.</param>
    /// <param name="chainOrder1Based">The position wanted.</param>
    public static MatchObjectDefinition? GetChainSiblingAtIndex(MatchObjectDefinition? definition, int chainOrder1Based)
    {
        if (definition is null || !DiscoveryChains.TryGetValue(definition.EnglishChainName, out var chain))
            return null;

        // With three kinds, 1 to 3 are allowed and 3 reads Chain[2]. Anything outside is reported
        // and ends in null, while an unknown chain gives null without a report.
        if (chainOrder1Based < 1)
            ErrorSink.Report(
                "DiscoveryChain::GetChainSiblingAtIndex() was given a chainOrder1Based that was 0, which is not allowed. "
                + $"These are 1-based. In chain: {definition.EnglishChainName}");
        else if (chainOrder1Based > chain.ChainSize)
            ErrorSink.Report(
                "DiscoveryChain::GetChainSiblingAtIndex() was given a chainOrder1Based that was greater than the size of the chain: "
                + $"{chainOrder1Based} in chain: {definition.EnglishChainName}");
        else
            return chain.Chain[chainOrder1Based - 1];
        return null;
    }

    /// <summary>Whether the player has met a breed; its egg alone does not count unless it is news.</summary>
    public static bool IsDiscoveredBreed(string chainTermKey)
    {
        // The dictionary is keyed by English names, so the term key has to be turned into one
        // first.
        if (!DiscoveryChains.TryGetValue(LanguageManager.GetEnglish(chainTermKey), out var chain))
            return false;

        // An empty place is passed over, since the null that ?. gives equals neither state.
        foreach (var member in chain.Chain.AsSpan(0, chain.ChainSize))
            if (member?.m_discoveryState == DiscoveryItemStateID.JustDiscoveredAndUnlockable
                || (member?.m_discoveryState == DiscoveryItemStateID.Discovered && !member.IsEgg))
                return true;
        return false;
    }

    public void Add(MatchObjectDefinition definition)
    {
        // Has to be tested before the array is indexed: position 0 would ask for index -1 and 19
        // for index 18, one past the end.
        if (definition.ChainPosition is < 1 or > k_MAX_CHAIN_PLANNED_FOR)
        {
            ErrorSink.Report($"{definition.PrefabName} has the position {definition.ChainPosition} in its chain, "
                + $"which is not between 1 and {k_MAX_CHAIN_PLANNED_FOR}.");
        }
        else if (Chain[definition.ChainPosition - 1] is not null)
        {
            ErrorSink.Report("An object wants to have the same position in a discovery chain as another object: "
                + $"{definition.PrefabName}. Fix this error in Object Definition data!");
        }
        else
        {
            // Position 1 goes to index 0, so a kind's own position is the index of the one after
            // it, which is how GetNextAfter reads it. The count rises only here, after both
            // refusals, and the first kind at a position keeps it.
            Chain[definition.ChainPosition - 1] = definition;
            ChainSize++;
        }
    }

    /// <summary>The kind that follows, or none.</summary>
    public MatchObjectDefinition? GetNextAfter(MatchObjectDefinition definition) =>
        definition.ChainPosition > 0 && definition.ChainPosition < ChainSize ? Chain[definition.ChainPosition] : null;

    internal static void Reset() => DiscoveryChains.Clear();
}
