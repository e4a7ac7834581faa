using Quillmere.Boards;

namespace Quillmere.Economy;

/// <summary>Packages of objects and currency that are offered for a limited time; their ids are blind to case.</summary>
public interface IBundleService
{
    void AddBundle(BundleData bundle);

    BundleData? GetBundle(string id);

    /// <summary>Expired when the id is unknown.</summary>
    BundleStatus GetBundleStatus(string id);

    /// <summary>Builds the catalogue anew, with the stored status of each bundle.</summary>
    void RefreshBundleData();

    void StartBundleTimer(string id, bool listen);

    void StopBundleTimer(string id);

    /// <summary>Fills a chest with the bundle's objects; its currency is left to the caller.</summary>
    void CreateLootContentsFromBundle(BundleData bundle, DrawnObject chest);
}
