using Quillmere.Engine;
using Quillmere.Services.Rest;

namespace Quillmere.Privacy;

[Pending]
public sealed class HarrowickGDPRClientAPIAdapter : IGDPRClientAPIAdapter
{
    public void AcceptToS(AcceptToSRESTRequest request, Action<HWRESTBaseResponse, string?> success, InternalAPIErrorHandler error) { }

    public void AcceptConsent(AcceptConsentRESTRequest request, Action<HWRESTBaseResponse, string?> success, InternalAPIErrorHandler error) { }

    public void DenyConsent(DenyConsentRESTRequest request, Action<HWRESTBaseResponse, string?> success, InternalAPIErrorHandler error) { }
}
