/*
 * Sets out the calls to the data-policy server, one method for each kind of request, with the
 * result coming back through handlers instead of a return value. GDPRClientService fills in the
 * shared fields before it calls these methods.
 */
using Quillmere.Services.Rest;

namespace Quillmere.Privacy;

/// <summary>
/// The response comes as the base type, so a handler that needs its data tests for the type, as
/// OnRequestCode does with UserDataResponse. The text is the answer as it was received.
/// </summary>
public delegate void InternalPostStatusSuccessHandler(HWRESTBaseResponse response, string? responseText);

/// <summary>The way to the data-policy server. Of the two handlers, one at most is called.</summary>
public interface IGDPRClientAPIAdapter
{
    void AcceptToS(
        AcceptToSRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error);

    void AcceptConsent(
        AcceptConsentRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error);

    void DenyConsent(
        DenyConsentRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error);

    void ShowPersonalDataRequest(
        ShowPersonalDataRequestRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error);

    /// <summary>
    /// Takes the code together with the address it was sent to.
    /// </summary>
    void VerifyEmailForShowPersonalData(
        VerifyEmailForShowPersonalDataRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error);

    void DeletePersonalDataRequest(
        DeletePersonalDataRequestRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error);

    void GetTextRequest(
        GetTextRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error);

    void GetLanguageContentRequest(
        GetLanguageContentRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error);

    /// <summary>
    /// OnRequestCode uses this to find the address when the dialog has none.
    /// </summary>
    void GetUserData(
        GetUserDataRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error);
}
