/*
 * Turns redeemed codes into changes of the ledger, with one handler for each product key.
 * CompleteRedeem compares products and then calls the Redeem of the subclass. Handlers that give
 * go through Redemptions.Give and answer true; those that take back answer whether
 * Redemptions.TakeBack could charge the whole amount.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Economy;
using static Quillmere.Services.EFConsts;

namespace Quillmere.Backend.Crm.Redeeming;

/// <summary>Handles the codes of one product and refuses all others.</summary>
public abstract class CodeHandler(string productType) : ICRMServiceRedeemCodeImpl
{
    public string GetProductType() => productType;

    /// <summary>
    /// Redeem runs only if the products match, so a code that reaches the wrong handler changes
    /// nothing.
    /// </summary>
    public bool CompleteRedeem(RedeemedCodeData code) => code.Product == productType && Redeem(code.Amount, code.Code);

    protected abstract bool Redeem(int amount, string? code);
}

public sealed class CRMServiceCurrencyGemRedeemCodeImpl() : CodeHandler(CRMModuleRedeeemProductKeys.GEM)
{
    protected override bool Redeem(int amount, string? code)
    {
        // Give runs before the event is sent and returns what couldn't be credited. An amount of
        // 100 with 30 left over is reported as 70.
        HWAnalyticsHelper.SendCRMCodeRedeemEconEarnEvent(CurrencyID.Premium, amount - Redemptions.Give(CurrencyID.Premium, amount), code);
        return true;
    }
}

public sealed class CRMServiceCurrencyStoneRedeemCodeImpl() : CodeHandler(CRMModuleRedeeemProductKeys.STONE)
{
    protected override bool Redeem(int amount, string? code)
    {
        // What is left over needs no care here, as Give has already put it into the camp.
        Redemptions.Give(CurrencyID.Stone, amount);
        return true;
    }
}

public sealed class CRMServiceCurrencyEmblemRedeemCodeImpl() : CodeHandler(CRMModuleRedeeemProductKeys.EMBLEM)
{
    protected override bool Redeem(int amount, string? code)
    {
        Redemptions.Give(CurrencyID.Emblems, amount);
        // Reports the whole amount, with whatever was kept in the camp.
        HWAnalyticsHelper.SendCRMCodeRedeemEconEarnEvent(CurrencyID.Emblems, amount, code);
        return true;
    }
}

public sealed class CRMServiceCurrencyGemReturnCodeImpl() : CodeHandler(CRMModuleReturnProductKeys.GEM)
{
    protected override bool Redeem(int amount, string? code) => Redemptions.TakeBack(CurrencyID.Premium, amount);
}

public sealed class CRMServiceCurrencyStoneReturnCodeImpl() : CodeHandler(CRMModuleReturnProductKeys.STONE)
{
    protected override bool Redeem(int amount, string? code) => Redemptions.TakeBack(CurrencyID.Stone, amount);
}

public sealed class CRMServiceCurrencyEmblemReturnCodeImpl() : CodeHandler(CRMModuleReturnProductKeys.EMBLEM)
{
    protected override bool Redeem(int amount, string? code)
    {
        // The charge comes first, so that an event is sent only for emblems that were really
        // taken.
        if (!Redemptions.TakeBack(CurrencyID.Emblems, amount))
            return false;

        HWAnalyticsHelper.SendCRMCodeReturnEconSpendEvent(CurrencyID.Emblems, amount, code);
        return true;
    }
}
