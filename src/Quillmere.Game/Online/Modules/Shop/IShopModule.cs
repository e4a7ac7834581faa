using System.Threading.Tasks;

namespace Quillmere.Online;

/// <summary>What is for sale, and whether purchases are real.</summary>
public interface IShopModule
{
    Task<IResponse<T>> GetShopData<T>();

    Task<IResponse<PurchaseResponseModel[]>> VerifyPurchase(PurchasePackage[] purchases, string market);
}
