/*
 * Calls onSuccess before the method returns, with a new response and an empty raw text; the
 * request is not read and onError is not called.
 */
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Crm;

/// <summary>Answers at once, with nothing.</summary>
public sealed class MockCRMServiceAPIAdapter : ICRMServiceAPIAdapter
{
    /// <summary>
    /// RedeemedCode is null in this response, so its Validate answers false.
    /// </summary>
    public void RedeemCode(
        RedeemCodeRESTRequest request, Action<RedeemCodeRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError) =>
        onSuccess(new(), "");

    /// <summary>
    /// Gifts stays null, so there is no text for a signature either.
    /// </summary>
    public void RedeemGift(
        RedeemGiftRESTRequest request, Action<RedeemGiftRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError) =>
        onSuccess(new(), "");

    public void FetchUserSegments(
        FetchUserSegmentsRESTRequest request, Action<FetchUserSegmentsRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError) =>
        onSuccess(new(), "");

    public void GetUserAttributes(
        GetUserAttributesRESTRequest request, Action<GetUserAttributesRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError) =>
        onSuccess(new(), "");
}
