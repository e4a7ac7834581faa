using Quillmere.Services.Rest;

namespace Quillmere.Privacy;

/// <summary>The way to the data-policy server. Of the two handlers, one at most is called.</summary>
public interface IGDPRClientAPIAdapter
{
    void AcceptToS(AcceptToSRESTRequest request, Action<HWRESTBaseResponse, string?> success, InternalAPIErrorHandler error);

    void AcceptConsent(AcceptConsentRESTRequest request, Action<HWRESTBaseResponse, string?> success, InternalAPIErrorHandler error);

    void DenyConsent(DenyConsentRESTRequest request, Action<HWRESTBaseResponse, string?> success, InternalAPIErrorHandler error);
}
