using System.Linq;
using Quillmere.Backend.Identity;
using Quillmere.Online;
using Quillmere.Services;
using Quillmere.Services.Contexts;

namespace Quillmere.Backend.Crm;

/// <summary>Hands what the server grants to the handlers that the configuration names for it.</summary>
public sealed class CRMService() : AbstractService(new CRMServiceContextDef()), IService, ICRMService
{
    [ServiceDependency] internal IUserService userService = null!;
    internal ICRMServiceAPIAdapter adapter = null!;

    private bool _isServerAttributesEnabled;

    internal static Dictionary<string, ICRMServiceRedeemCodeImpl>? CodeHandlers =>
        Setting<Dictionary<string, ICRMServiceRedeemCodeImpl>>(CRMServiceConsts.CodeHandlersKey);

    public void Awake() => adapter = new HarrowickCRMServiceAPIAdapter();

    public void Start() { }

    public void Destroy() { }

    public void RedeemPromoCode(string? codeToRedeem, Action? successCallback, Action? errorCallback)
    {
        var success = string.IsNullOrEmpty(codeToRedeem) ? null : successCallback;
        if (!CRMCalls.CanAnswer(GetType(), nameof(RedeemPromoCode), success, errorCallback))
            return;

        var request = CRMCalls.NewRequest<RedeemCodeRESTRequest>(userService);
        var wanted = $"giftCodeWanted/{codeToRedeem!.ToUpperInvariant()}";
        (request.Code, request.AnswerKey) = (codeToRedeem, AnswerKey.For(wanted));
        adapter.RedeemCode(request, OnAnswer, (_, _) => errorCallback());

        void OnAnswer(RedeemCodeRESTResponse response, string? raw)
        {
            if (!response.Validate() || response.RedeemedCode is not { Product: { } product } code)
                return;

            var isDone = !AnswerKey.Settle(wanted, request.AnswerKey)
                || CodeHandlers?.GetValueOrDefault(product)?.CompleteRedeem(code) == true;
            (isDone ? success : errorCallback)();
        }
    }

    public void RedeemGift(Action? successCallback, Action? errorCallback)
    {
        if (CRMCalls.CanAnswer(GetType(), nameof(RedeemGift), successCallback, errorCallback))
            adapter.RedeemGift(CRMCalls.NewRequest<RedeemGiftRESTRequest>(userService), OnAnswer, (_, _) => errorCallback());

        void OnAnswer(RedeemGiftRESTResponse response, string? raw)
        {
            var handler = Setting<ICRMServiceRedeemGiftImpl>(CRMServiceConsts.GiftHandlerKey);
            if (response.Validate())
                (handler?.CompleteRedeem(response.Gifts ?? []) == true ? successCallback : errorCallback)();
        }
    }

    public void GetServerUserAttributes(Action<Dictionary<string, object>>? successCallback, Action? errorCallback)
    {
        if (!CRMCalls.CanAnswer(GetType(), nameof(GetServerUserAttributes), successCallback, errorCallback))
            return;

        var request = CRMCalls.NewRequest<GetUserAttributesRESTRequest>(userService);
        request.Payload =
            (Setting<Dictionary<string, Func<object>>>("payload") ?? []).ToDictionary(static p => p.Key, static p => p.Value());
        adapter.GetUserAttributes(
            request,
            (response, _) =>
            {
                if (response.Validate())
                    successCallback(new(response.Data ?? []));
                else
                    errorCallback();
            },
            (_, raw) =>
            {
                Logger.Critical("Could not get the data from server. Error response: " + raw);
                errorCallback();
            });
    }

    public void SetUserAttributesEnabled(bool enabled) => _isServerAttributesEnabled = enabled;

    public bool IsUserAttributesEnabled() => _isServerAttributesEnabled;

    private static T? Setting<T>(string key) where T : class => Context.GetInstance().GetData(CRMServiceConsts.Context, key) as T;
}
