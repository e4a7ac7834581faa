/*
 * Answers false to each code, here for emberfold_coin, which CRMService reports as an error.
 */
using Quillmere.Engine;

namespace Quillmere.Backend.Crm;

public sealed class CRMServiceCurrencyEmblemRedeemCodeImpl : ICRMServiceRedeemCodeImpl
{
    public string GetProductType() => "emberfold_coin";

    [Pending]
    public bool CompleteRedeem(RedeemedCodeData code) => false;
}
