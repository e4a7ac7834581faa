namespace Quillmere.Backend.AssetBundles;

/// <summary>One report of progress, for whoever wants to keep it.</summary>
public readonly record struct AssetBundleProgressEventData(float progress, ulong bytes, string bundleName, int numCachedRemaining);
