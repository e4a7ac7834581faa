/*
 * Answers false to any gifts, which CRMService reports as an error.
 */
using Quillmere.Engine;

namespace Quillmere.Backend.Crm;

public sealed class CRMServiceRedeemGiftImpl : ICRMServiceRedeemGiftImpl
{
    [Pending]
    public bool CompleteRedeem(List<RedeemGiftData> gifts) => false;
}
