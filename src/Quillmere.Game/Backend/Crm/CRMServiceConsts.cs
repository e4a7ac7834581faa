/*
 * Holds the names and limits that the CRM code shares; the context keys must match those under
 * which the handlers are stored.
 */
namespace Quillmere.Backend.Crm;

public static class CRMServiceConsts
{
    public const string ServiceName = "CRM-API";
    public const string SdkVersion = "0.6.4";
    public const float HttpTimeout = 15;

    public const string Context = "ctx/crmservice";
    public const string CodeHandlersKey = "redeemcodeimpl";
    public const string GiftHandlerKey = "redeemgiftimpl";

    // The states of a gift.
    public const string Waiting = "WAITING";
    public const string Redeemed = "REDEEMED";
}
