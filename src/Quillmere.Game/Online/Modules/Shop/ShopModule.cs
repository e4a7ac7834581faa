/*
 * Asks the server for the shop's contents and has purchases verified, both through ApiCall.
 * Describe wraps the purchases, unchanged, with the caller's market and the details of the device
 * that is current when VerifyPurchase is called.
 */
using System.Threading.Tasks;
using Quillmere.Devices;

namespace Quillmere.Online;

public sealed class ShopModule() : BaseModule(nameof(ShopModule)), IShopModule
{
    public Task<IResponse<T>> GetShopData<T>() => ApiCall<T>(APIType.ShopInfo);

    public Task<IResponse<PurchaseResponseModel[]>> VerifyPurchase(PurchasePackage[] purchases, string market) =>
        ApiCall<PurchaseResponseModel[]>(APIType.VerifyPurchase, Describe(purchases, market, Device.Current));

    private static PurshaseModel Describe(PurchasePackage[] purchases, string market, Device device) => new(
        purchases, device.UniqueId, market, device.Model, device.OperatingSystem, device.PlatformName, device.PackageName,
        device.LanguageName);
}
