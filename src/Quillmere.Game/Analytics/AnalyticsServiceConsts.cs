/*
 * Names the context and the keys under which the analytics settings are looked up, so whatever
 * fills the context must use the same strings.
 */
namespace Quillmere.Analytics;

/// <summary>The context of the analytics service and its keys.</summary>
public static class AnalyticsServiceConsts
{
    public const string CONTEXT = "AnalyticsService";

    public const string KEY__ENVIRONMENT = "Environment";
    public const string KEY__APPLICATION_ID = "ApplicationId";
    public const string KEY__BUFFER_TYPE = "BufferType";
    public const string KEY__PAYLOAD_EXTRAS = "PayloadExtras";
    public const string KEY__ADJUST_APP_TOKEN = "AdjustAppToken";
    public const string KEY__ADJUST_ATTRIBUTION_EVENT_TOKEN = "AdjustAttributionEventToken";
    public const string KEY__ADJUST_REVENUE_EVENT_TOKEN = "AdjustRevenueEventToken";

    /// <summary>Event name to token.</summary>
    public const string KEY__ADJUST_CUSTOM_EVENT_TOKEN_MAP = "AdjustCustomEventTokenMap";

    /// <summary>
    /// Shared by AnalyticsService.Awake and AnalyticsAdapter.CheckContext; it can be a constant
    /// because CONTEXT is one too.
    /// </summary>
    internal const string NoContext = $"The context '{CONTEXT}' is not defined. Analytics Service will not be initialized.";
}
