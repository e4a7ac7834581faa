/*
 * Holds three lists of network names, of which only the list passed to the constructor takes part
 * in comparison.
 */
namespace Quillmere.Privacy;

/// <summary>The advertising networks that a consent is about. Two lists are equal when the game's own networks are.</summary>
public sealed class AdNetworkList(List<string> localNetworkList)
{
    public List<string> localNetworkList = localNetworkList;

    public List<string> partnerNetworkList =
    [
        "adcolony", "admob", "aerserv", "applovin", "baidu", "chartboost", "conversant", "doubleclick", "fyber", "inmobi",
        "ironsource", "mopub", "oath", "salesforce", "smaato", "engineads", "yeahmobi",
    ];

    public List<string> mopubPartnerNetworkList =
    [
        "adcolony", "applovin", "chartboost", "conversant", "flurry", "ironsource", "lifestreet", "mobfox", "mobilecore", "onemobile",
        "engineads",
    ];

    /// <summary>
    /// Equal counts and a look-up of each name make the order irrelevant: "a, b" equals "b, a".
    /// </summary>
    public override bool Equals(object? obj) => obj is AdNetworkList other
        && localNetworkList.Count == other.localNetworkList.Count && localNetworkList.TrueForAll(other.localNetworkList.Contains);

    /// <summary>
    /// Equal lists have equal counts, so they hash alike whatever their order, as the contract of
    /// Equals demands.
    /// </summary>
    public override int GetHashCode() => localNetworkList.Count;
}
