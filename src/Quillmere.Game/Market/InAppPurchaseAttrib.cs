namespace Quillmere.Market;

/// <summary>What a build is like for one store.</summary>
public sealed class InAppPurchaseAttrib
{
    public int Version;

    /// <summary>The build number.</summary>
    public int VersionCode;
}
