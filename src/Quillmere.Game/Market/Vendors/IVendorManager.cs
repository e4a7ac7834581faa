/*
 * Describes selling from the game's side, with plain delegates in place of a listener. A screen
 * registers its callbacks, hears how purchases end, and unregisters with the same set.
 */
using System.Threading.Tasks;

namespace Quillmere.Market.Vendors;

/// <summary>The older way to sell, as a game sees it. Ours goes through <see cref="Billing"/>.</summary>
public interface IVendorManager
{
    string VendorName { get; }

    CVLBuildManager ShopConfigData { get; }

    bool IsUseBeginerPack { get; }

    string Unit { get; }

    string MarketId { get; }

    string DownloadLink { get; }

    void RetriveSkuFromVendor();

    /// <summary>
    /// Three of the callbacks share the type Action&lt;string&gt;, so mixing up their order still
    /// compiles.
    /// </summary>
    void RegisterPurchaseListener(
        Action<Purchase> onSuccess, Action<string> onUserCancel, Action<string> onFailed, Action onShopUpdate,
        Action<string> onValidationFailed, Action onInitializeFailed);

    /// <summary>
    /// Pass the delegates that were registered: a lambda written out again is a different delegate.
    /// </summary>
    void UnRegisterPurchaseListener(
        Action<Purchase> onSuccess, Action<string> onUserCancel, Action<string> onFailed, Action onShopUpdate,
        Action<string> onValidationFailed, Action onInitializeFailed);

    void TryToSolvePooledValidation();

    bool OpenShopRate();

    void OpenGameInVendor(string vendorId);

    Task ApplyRemoteDataAsync(string metaData, bool isSyncToVendor);
}
