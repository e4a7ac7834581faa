namespace Quillmere.Backend.Crm;

/// <summary>Promotion codes, gifts and what the server knows of the player.</summary>
public interface ICRMService
{
    void RedeemPromoCode(string codeToRedeem, Action successCallback, Action errorCallback);

    void RedeemGift(Action successCallback, Action errorCallback);

    void GetServerUserAttributes(Action<Dictionary<string, object>> successCallback, Action errorCallback);

    void SetUserAttributesEnabled(bool enabled);

    bool IsUserAttributesEnabled();
}
