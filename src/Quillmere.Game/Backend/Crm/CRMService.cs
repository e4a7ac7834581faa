/*
 * Redeems promotion codes and gifts and fetches the user attributes through the adapter that Awake
 * creates, so Awake has to run before a request is made. Each of these methods first asks
 * CRMCalls.CanAnswer and sends nothing if it says no. A valid code or gift answer goes on to a
 * handler looked up in the CRM context, whose result picks the success or the error callback.
 * Codes also carry an answer key, which is settled once the server has given its word.
 */
using System.Linq;
using System.Threading.Tasks;
using Quillmere.Backend.Identity;
using Quillmere.Devices;
using Quillmere.Engine.Storage;
using Quillmere.Online;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Errors;
using Quillmere.Services.Rest;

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
        // An empty code is passed on as a missing success callback, so that one check covers both.
        // The lines below rely on it, as they use codeToRedeem without looking for null.
        var success = string.IsNullOrEmpty(codeToRedeem) ? null : successCallback;
        if (!CRMCalls.CanAnswer(GetType(), nameof(RedeemPromoCode), success, errorCallback))
            return;

        var request = CRMCalls.NewRequest<RedeemCodeRESTRequest>(userService);
        // The name is made from the code in capitals, so "abcd1234" and "ABCD1234" share one
        // answer key, while the request carries the code as typed.
        var wanted = KeyNameOf(codeToRedeem!.ToUpperInvariant());
        (request.Code, request.AnswerKey) = (codeToRedeem, AnswerKey.For(wanted));
        adapter.RedeemCode(request, (response, _) => Errand.Start(HandOut(response)), OnRefusal);

        void OnRefusal(HWRESTErrorResponse error, string? raw)
        {
            // An error that isn't valid, or is GENERIC_EXCEPTION, doesn't count as the server's
            // word. The key then stays unsettled, as it does for errors that may pass, so that a
            // later try can ask for the same answer.
            var hasServerAnswered = error.Validate() && error.ErrorCode != HWCoreErrors.GENERIC_EXCEPTION;
            if (hasServerAnswered && !ErrorModel.MayPass(error.ErrorCode))
                AnswerKey.Settle(wanted, request.AnswerKey); // tomorrow it may say something else
            errorCallback();
        }

        async Task HandOut(RedeemCodeRESTResponse response)
        {
            if (!response.Validate() || response.RedeemedCode is not { Product: { } product } code)
                return;

            await LoginManager.AwaitDownload();
            // Settle comes before the handler and decides whether it runs: on false the code
            // counts as done and nothing is granted here. On true the product picks the handler,
            // and a missing handler or one that answers false leads to the error callback.
            var isDone = !AnswerKey.Settle(wanted, request.AnswerKey)
                || CodeHandlers?.GetValueOrDefault(product)?.CompleteRedeem(code) == true;
            (isDone ? success : errorCallback)();
        }
    }

    public void RedeemGift(Action? successCallback, Action? errorCallback)
    {
        if (!CRMCalls.CanAnswer(GetType(), nameof(RedeemGift), successCallback, errorCallback))
            return;

        adapter.RedeemGift(
            CRMCalls.NewRequest<RedeemGiftRESTRequest>(userService), (response, _) => Errand.Start(HandOut(response)),
            (_, _) => errorCallback());

        async Task HandOut(RedeemGiftRESTResponse response)
        {
            await LoginManager.AwaitDownload();
            var handler = Setting<ICRMServiceRedeemGiftImpl>(CRMServiceConsts.GiftHandlerKey);
            // A missing handler counts as a refusal, and a missing list of gifts reaches the
            // handler as an empty one.
            if (response.Validate())
                (handler?.CompleteRedeem(response.Gifts ?? []) == true ? successCallback : errorCallback)();
        }
    }

    public void GetServerUserAttributes(Action<Dictionary<string, object>>? successCallback, Action? errorCallback)
    {
        if (!CRMCalls.CanAnswer(GetType(), nameof(GetServerUserAttributes), successCallback, errorCallback))
            return;

        var request = CRMCalls.NewRequest<GetUserAttributesRESTRequest>(userService);
        // The context holds functions, not values. They are called now, so the payload shows the
        // state at the time of the request; without such an entry it is empty.
        request.Payload =
            (Setting<Dictionary<string, Func<object>>>("payload") ?? []).ToDictionary(static p => p.Key, static p => p.Value());
        adapter.GetUserAttributes(
            request,
            (response, _) =>
            {
                // The caller gets a dictionary of its own, empty if the answer had no data.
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

    /// <summary>An answer that got lost is its player's. What was entered before the first log-in is good for whoever logs in.</summary>
    private static string KeyNameOf(string code)
    {
        var nobodys = $"giftCodeWanted/{code}";
        // The name without a user is used while the user's id is still the device's, or if a key
        // is already stored under it. Otherwise user "u7" with code ABCD1234 gets
        // "giftCodeWanted/u7/ABCD1234".
        return LoginManager.UserId == Device.Current.UniqueId || Preferences.Current.Has(nobodys)
            ? nobodys : $"giftCodeWanted/{LoginManager.UserId}/{code}";
    }

    /// <summary>
    /// An entry of another type comes back as null, so callers have only null to handle.
    /// </summary>
    private static T? Setting<T>(string key) where T : class => Context.GetInstance().GetData(CRMServiceConsts.Context, key) as T;
}
