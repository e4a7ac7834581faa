namespace Quillmere.Backend.Crm;

/// <summary>Grants the gifts that wait for the player.</summary>
public interface ICRMServiceRedeemGiftImpl
{
    bool CompleteRedeem(List<RedeemGiftData> gifts);
}
