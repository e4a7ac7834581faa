/*
 * Answers false to each code, here for emberfold_gem_return, which CRMService reports as an error.
 */
using Quillmere.Engine;

namespace Quillmere.Backend.Crm;

public sealed class CRMServiceCurrencyGemReturnCodeImpl : ICRMServiceRedeemCodeImpl
{
    public string GetProductType() => "emberfold_gem_return";

    [Pending]
    public bool CompleteRedeem(RedeemedCodeData code) => false;
}
