/*
 * Answers false to each code, here for emberfold_stone_return, which CRMService reports as an
 * error.
 */
using Quillmere.Engine;

namespace Quillmere.Backend.Crm;

public sealed class CRMServiceCurrencyStoneReturnCodeImpl : ICRMServiceRedeemCodeImpl
{
    public string GetProductType() => "emberfold_stone_return";

    [Pending]
    public bool CompleteRedeem(RedeemedCodeData code) => false;
}
