using Quillmere.Services.Rest;

namespace Quillmere.Backend.Crm;

/// <summary>The way to our CRM server. Both handlers also get the answer as it came.</summary>
public interface ICRMServiceAPIAdapter
{
    void RedeemCode(RedeemCodeRESTRequest request, Action<RedeemCodeRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError);

    void RedeemGift(RedeemGiftRESTRequest request, Action<RedeemGiftRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError);

    void FetchUserSegments(
        FetchUserSegmentsRESTRequest request, Action<FetchUserSegmentsRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError);

    void GetUserAttributes(
        GetUserAttributesRESTRequest request, Action<GetUserAttributesRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError);
}
