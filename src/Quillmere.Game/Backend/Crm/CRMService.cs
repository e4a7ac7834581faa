using Quillmere.Backend.Identity;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Backend.Crm;

[Pending]
public sealed class CRMService : AbstractService, IService, ICRMService
{
    [ServiceDependency] internal IUserService userService = null!;

    public void RedeemPromoCode(string codeToRedeem, Action successCallback, Action errorCallback) => errorCallback();

    public void RedeemGift(Action successCallback, Action errorCallback) => errorCallback();

    public void GetServerUserAttributes(Action<Dictionary<string, object>> successCallback, Action errorCallback) => errorCallback();

    public void SetUserAttributesEnabled(bool enabled) { }

    public bool IsUserAttributesEnabled() => false;

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
