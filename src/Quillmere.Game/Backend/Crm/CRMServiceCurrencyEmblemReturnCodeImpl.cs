/*
 * Answers false to each code, here for emberfold_coin_return, which CRMService reports as an
 * error.
 */
using Quillmere.Engine;

namespace Quillmere.Backend.Crm;

public sealed class CRMServiceCurrencyEmblemReturnCodeImpl : ICRMServiceRedeemCodeImpl
{
    public string GetProductType() => "emberfold_coin_return";

    [Pending]
    public bool CompleteRedeem(RedeemedCodeData code) => false;
}
