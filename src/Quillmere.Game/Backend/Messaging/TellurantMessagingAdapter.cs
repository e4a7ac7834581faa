/*
 * Registers the device's push token under the player's Tellurant id. SavePushNotificationContact
 * checks permission, availability and token, then asks the TID service for the id; Save builds the
 * JSON body, the address and the signed headers from it and offers the call to RestLines. The
 * reply is only logged, so a caller does not learn how it went. Server, app id, product id and key
 * pair come from the current ServiceSettings.
 */
using Quillmere.Backend.Identity;
using Quillmere.Engine.Storage;
using Quillmere.Languages;
using Quillmere.Services;
using Quillmere.Services.Events;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Messaging;

public static class TellurantMessagingAdapterConsts
{
    public const float HTTP_TIMEOUT = 15;
    public const string TELLURANT_CLIENT_ID = "3";
    public const string PLATFORM = "GCM";

    public static string APP_ID => ServiceSettings.Current.ParentCompanyAppId;

    public static string PRODUCT_ID => ServiceSettings.Current.PushProjectNumber;
}

/// <summary>Builds the request that tells Tellurant this device's token. It sends nothing itself and logs no token.</summary>
public sealed class TellurantMessagingAdapter : AbstractMessagingAdapter
{
    public const string ServiceName = nameof(TellurantMessagingAdapter);

    private const string Refusal = "can't save push notification contact";

    public TellurantMessagingAdapter() =>
        HWServices.GetDB().AddListener("tellurant_device_token", (key, _) => Logger.Debug($"Token received: {key}"));

    public IHttpAdapter httpAdapter { get; } =
        new HttpAdapterEngineImpl(new CoroutineContollerImpl(), TellurantMessagingAdapterConsts.HTTP_TIMEOUT);

    public static string GetURL(string tid) =>
        $"{ServiceSettings.Current.MessagingServer}/messaging/v1/app/{TellurantMessagingAdapterConsts.APP_ID}/channel/pn/id/{tid}";

    /// <summary>
    /// Built for each call and not kept, because the signed payload holds an expiry 24 hours after
    /// the moment of signing.
    /// </summary>
    public static Dictionary<string, string> CreateHeaders(string tid) =>
        TellurantToken.CreateHeaders(tid, TellurantMessagingAdapterConsts.APP_ID, ServiceSettings.Current.MessagingKeyPair);

    /// <summary>
    /// Each check logs its own reason and ends the attempt. TIDService calls neither callback when
    /// it has no stored id, so an attempt can also end there without a log line.
    /// </summary>
    public override void SavePushNotificationContact()
    {
        var push = HWServices.GetPushNotification();
        if (!push.HasPermission())
            Logger.Debug($"Has no permission for notifications, {Refusal}");
        else if (!push.IsAvailable())
            Logger.Debug($"Service is not available, {Refusal}");
        else if (push.GetToken() is null)
            Logger.Debug($"Token is null, {Refusal}");
        else
            HWServices.GetTIDService().GetTID(Save, () => Logger.Debug("Could not get TID. Push notification contact could not be set."));
    }

    private void Save(string tid)
    {
        var body = new OrderedDictionary<string, string?>
        {
            ["client_id"] = TellurantMessagingAdapterConsts.TELLURANT_CLIENT_ID,
            ["device_id"] = HWServices.GetUserService().GetDeviceID(),
            ["locale"] = LanguageManager.CurrentLangaugeCode,
            ["platform"] = TellurantMessagingAdapterConsts.PLATFORM,
            ["product_id"] = TellurantMessagingAdapterConsts.PRODUCT_ID,
        };
        Logger.Debug("TID: " + tid);
        Logger.Debug(Json.Write(body));

        // Added only after the body has been logged, which keeps the token out of that line; the
        // body is therefore written to JSON a second time for the call.
        body["token"] = HWServices.GetPushNotification().GetToken();
        var call = new RestCall(ServiceName, "POST", GetURL(tid), Json.Write(body)) { Headers = CreateHeaders(tid) };
        RestLines.Offer(call, reply =>
        {
            Logger.Info(HWRESTUtils.CreateResponseLogString(ServiceName, call.Address, reply.Text, reply.Error, reply.ErrorPayload));
            Logger.Debug(reply.Text ?? "");
        });
    }
}
