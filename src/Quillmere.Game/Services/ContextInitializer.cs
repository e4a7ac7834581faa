/*
 * Writes the start values of the services into the shared Context, which they can then query by
 * context name and key. Initialize collects the current settings, the handlers for codes and the
 * backend modules, then puts them in through one ContextBuilder chain. It has to run before a
 * service reads its entries, because a missing entry reads as none and raises no error. After
 * Context.Destroy the store is empty and needs filling again.
 */
using System.Linq;
using Quillmere.Analytics;
using Quillmere.Analytics.OwnSdk;
using Quillmere.Backend.AbTests;
using Quillmere.Backend.Crm;
using Quillmere.Backend.Crm.Redeeming;
using Quillmere.Backend.GameServers;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Privacy;
using Quillmere.Services.Contexts;
using Quillmere.Social;

namespace Quillmere.Services;

/// <summary>Fills the configuration of all services. What is there already stays, but for the three old switches at the end.</summary>
public static class ContextInitializer
{
    /// <summary>
    /// A second run keeps the entries of the first, even if the settings have changed since, but
    /// sets the three switches at the end back to the values written here.
    /// </summary>
    public static void Initialize()
    {
        var settings = ServiceSettings.Current;
        // These are keyed by GetProductType further down, and ToDictionary throws on a duplicate
        // key, so each handler needs a product type of its own.
        ICRMServiceRedeemCodeImpl[] codes =
        [
            new CRMServiceCurrencyGemRedeemCodeImpl(),
            new CRMServiceCurrencyStoneRedeemCodeImpl(),
            new CRMServiceCurrencyEmblemRedeemCodeImpl(),
            new CRMServiceCurrencyGemReturnCodeImpl(),
            new CRMServiceCurrencyStoneReturnCodeImpl(),
            new CRMServiceCurrencyEmblemReturnCodeImpl(),
        ];

        // Names the modules by type only; none of them is constructed here.
        List<Type> modules =
            [typeof(PersistencyGBSModule), typeof(LiveEventGBSModule), typeof(PushNotificationGBSModule), typeof(EFSocialGBSModule)];
        // The last argument of PutData says whether an existing entry is overwritten. Values are
        // held as objects, and a boxed number can be cast back only to its exact type, so the
        // suffixes in 10f, 1f and 86400L matter to readers: casting 86400L straight to int would
        // throw. Those 86400 seconds are 24 hours. The empty maps are entries too, so a reader
        // finds a map without content instead of none.
        ContextBuilder.Create()
            .BeginContext("ctx/common")
                .PutData("shared_s", settings.SharedSecret, false)
            .EndContext()
            .BeginContext(AnalyticsServiceConsts.CONTEXT)
                .PutData(AnalyticsServiceConsts.KEY__APPLICATION_ID, EmberfoldAppConfig.APPLICATION_ID, false)
                .PutData(AnalyticsServiceConsts.KEY__ADJUST_APP_TOKEN, settings.AttributionAppToken, false)
                .PutData(AnalyticsServiceConsts.KEY__BUFFER_TYPE, BufferType.ASYNC, false)
                .PutData(AnalyticsServiceConsts.KEY__ADJUST_ATTRIBUTION_EVENT_TOKEN, "...", false)
                .PutData(AnalyticsServiceConsts.KEY__ADJUST_REVENUE_EVENT_TOKEN, settings.AttributionRevenueEventToken, false)
                .PutData(AnalyticsServiceConsts.KEY__ADJUST_CUSTOM_EVENT_TOKEN_MAP, settings.AttributionEventTokens, false)
                .PutData(AnalyticsServiceConsts.KEY__PAYLOAD_EXTRAS, new Dictionary<string, Func<string>>(), false)
            .EndContext()
            .BeginContext("ctx/abservice")
                .PutData("testimplementationpolicy", EnumTestImplPolicy.WEAK, false)
                .PutData("abservicetimeoutvalue", 10f, false)
            .EndContext()
            .BeginContext(GDPRClientServiceConsts.CONTEXT)
                .PutData(GDPRClientServiceConsts.KEY__SKIP_CONSENT_APPROVAL, false, false)
                .PutData(GDPRClientServiceConsts.KEY__HASH_SECRET_CODE, settings.DataPolicySecret, false)
                .PutData(GDPRClientServiceConsts.KEY__ROLLBACK_TIME_SCALE, 1f, false)
            .EndContext()
            .BeginContext("ctx/gamebackend")
                .PutData("gameBackendAdapter", "Gamesparks", false)
                .PutData("enabledModules", modules, false)
            .EndContext()
            .BeginContext("ctx/crmservice")
                .PutData("redeemcodeimpl", codes.ToDictionary(code => code.GetProductType()), false)
                .PutData("redeemgiftimpl", new CRMServiceRedeemGiftImpl(), false)
                .PutData("tellurantappid", settings.ParentCompanyAppId, false)
                .PutData("payload", new Dictionary<string, Func<object>>(), false)
            .EndContext()
            .BeginContext("PulsegateService")
                .PutData("userreport_reasons", FriendReportManager.REPORT_REASONS, false)
                .PutData("userreporttimelimits_seconds", 86400L, false)
            .EndContext()
            .BeginContext(EFConsts.SETTINGS__CONTEXT_KEY)
                .PutData(EFConsts.SETTINGS__KEY__IAP_VERIFICATION_POLICY, 2, true)
                .PutData(EFConsts.SETTINGS__KEY__IAP_ACTIVE_ITEMS_FILTER_ENABLED, false, true)
                .PutData(EFConsts.SETTINGS__KEY__REWARDED_VIDEO_ENABLED, true, true);
    }
}
