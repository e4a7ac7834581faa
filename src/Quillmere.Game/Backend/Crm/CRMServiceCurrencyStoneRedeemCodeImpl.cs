/*
 * Answers false to each code, here for emberfold_stone, which CRMService reports as an error.
 */
using Quillmere.Engine;

namespace Quillmere.Backend.Crm;

public sealed class CRMServiceCurrencyStoneRedeemCodeImpl : ICRMServiceRedeemCodeImpl
{
    public string GetProductType() => "emberfold_stone";

    [Pending]
    public bool CompleteRedeem(RedeemedCodeData code) => false;
}
