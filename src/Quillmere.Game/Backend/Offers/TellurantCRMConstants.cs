namespace Quillmere.Backend.Offers;

/// <summary>How we are known at the offer platform, and the events in which its answers arrive.</summary>
public static class TellurantCRMConstants
{
    public const string ClientId = "3";
    public const float HttpTimeout = 15;

    public const string SuccessEvent = "crm_offer_request_success";
    public const string FailEvent = "crm_offer_request_fail";

    public const string RequestIdKey = "req_id";
    public const string OfferKey = "offer";
    public const string ErrorCodeKey = "error_code";
}
