/*
 * Gathers the limits, endpoints, state names and error texts that the moderation classes share.
 * Configured lets values from the running Context override the usual ones, while numbers such as
 * the cooldowns are fixed here. The error texts are registered by PulsegateService in Start, ahead
 * of the reports that may need them.
 */
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Errors;

namespace Quillmere.Social;

/// <summary>The words and numbers of moderation.</summary>
public static class PulsegateServiceConsts
{
    public const string SDK_VERSION = "0.1.1";
    public const long DEFAULT_USER_REPORT_TIME_LIMIT_SECONDS = 86400;
    public const long DEFAULT_USER_HTTP_TIME_OUT_LIMIT_SECONDS = 10;

    /// <summary>
    /// Ordered by attempt, and the last value serves the attempts after it, so the list mustn't be
    /// empty.
    /// </summary>
    public static IReadOnlyList<int> DEFAULT_TRY_COOLDOWN_VALUES_SECONDS { get; } = [60, 300, 600];

    /// <summary>
    /// A new array at each reading, so changes to one result don't touch the next.
    /// </summary>
    public static ReportReason[] DEFAULT_REPORT_REASONS =>
        [new("inappropriate_name", "Inappropriate or rude name", ""), new("other", "Other", "")];

    /// <summary>
    /// The cast doesn't convert a boxed number: a limit asked for as long must be held as long, as
    /// an int would throw.
    /// </summary>
    internal static T Configured<T>(string key, T usual) =>
        Context.GetInstance().GetData("PulsegateService", key) is { } value ? (T)value : usual;

    public static class State
    {
        public const string CLEAR = "CLEAR", WARNED = "WARNED", BANNED = "BANNED", BANNED_PERMANENTLY = "BANNED_PERMANENTLY";
    }

    public static class API
    {
        public const string INFO_ENDPOINT = "/info";
        public const string REPORT_ENDPOINT = "/user/report";
        public const string GET_STATE_ENDPOINT = "/user/get-state";
        public const string USER_INFORMED_ENDPOINT = "/user/informed";

        public static string PRODUCTION_URL => ServiceSettings.Current.ModerationServer;
    }

    public static class Error
    {
        public const int PULSEGATE__REPORT_IS_NOT_SUBMITTED = 80000;
        public const int PULSEGATE__USER_STATE_IS_NOT_FETCHED = 80001;
        public const int PULSEGATE__USER_IS_NOT_INFORMED = 80002;

        public static void registerHWErrors() => HWErrorRepository.RegisterError(new Dictionary<int, string>
        {
            [PULSEGATE__REPORT_IS_NOT_SUBMITTED] = "Couldn't submit the report: \"{0}\"",
            [PULSEGATE__USER_STATE_IS_NOT_FETCHED] = "User state couldn't be fetched, using state : \"{0}\"",
            [PULSEGATE__USER_IS_NOT_INFORMED] = "Server is not set as informed about the incident : \"{0}\"",
        });
    }
}
