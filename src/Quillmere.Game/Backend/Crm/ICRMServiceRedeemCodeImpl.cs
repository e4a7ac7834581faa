namespace Quillmere.Backend.Crm;

/// <summary>Grants the codes of one product.</summary>
public interface ICRMServiceRedeemCodeImpl
{
    string GetProductType();

    bool CompleteRedeem(RedeemedCodeData code);
}
