/*
 * Answers false to each code, here for emberfold_gem, which CRMService reports as an error.
 */
using Quillmere.Engine;

namespace Quillmere.Backend.Crm;

public sealed class CRMServiceCurrencyGemRedeemCodeImpl : ICRMServiceRedeemCodeImpl
{
    public string GetProductType() => "emberfold_gem";

    [Pending]
    public bool CompleteRedeem(RedeemedCodeData code) => false;
}
