using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Market.Storefronts;

/// <summary>The store that this build is sold in.</summary>
public static partial class MarketManager
{
    [Pending]
    public static void OpenVotePage() => HWUtils.OpenEmberfoldStorePage();
}
