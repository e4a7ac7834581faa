/*
 * Stands between PulsegateService and the moderation server, in two forms. PulsegateAdapter builds
 * a signed request for the player's state, logs it and returns null, which the service treats as a
 * failure and repeats after a pause; its other two tasks stay pending, so what awaits them goes no
 * further. MockPulsegateAdapter answers the same three questions from fixed JSON after a short
 * wait.
 */
using System.Globalization;
using System.Text;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Online;
using Quillmere.Services;
using Quillmere.Services.Logging;
using Quillmere.Services.Rest;
using Quillmere.Services.Utilities;

namespace Quillmere.Social;

/// <summary>Has no transport: it signs and logs the question for the state and answers nothing; the other two never end.</summary>
public sealed class PulsegateAdapter : IPulsegateAdapter
{
    private static LogWriter Logger => HWLogger.GetLogWriter(typeof(PulsegateAdapter));

    /// <summary>
    /// Outside staging and production the address is empty, and the logged URL is then the bare
    /// path.
    /// </summary>
    public static string getAPIEndpoint() =>
        HWApp.Environment is HWEnvironment.STAGING or HWEnvironment.PRODUCTION ? PulsegateServiceConsts.API.PRODUCTION_URL : "";

    public static string createHeaderHash(HWRESTBaseRequest request)
    {
        // The order of the parts and the hyphens belong to the signature; the invariant culture
        // keeps the timestamp's form the same whatever the device's language.
        var digits = MD5Tool.CalculateMD5Hash(string.Join(
            '-', request.AppID, request.AppVersion, request.Platform, request.RequestTimestamp.ToString(CultureInfo.InvariantCulture),
            request.SDKVersion, request.UserID, PulsegateServiceConsts.Configured("pulsegate_secret_key", "")));
        // Encodes the text of the hash, not its raw bytes.
        var header = Convert.ToBase64String(Encoding.UTF8.GetBytes(digits));
        Logger.Info($"Request header hash created: {digits} {header}");
        return header;
    }

    public Task<ReportUserResponse?> SubmitReportAsync(ReportUserRequest request) => new TaskCompletionSource<ReportUserResponse?>().Task;

    public Task<UserStateResponse?> GetUserStateAsync(UserStateRequest request)
    {
        // Comes after the service has filled the other fields, since the hash is made from them.
        request.Header = createHeaderHash(request);
        var url = getAPIEndpoint() + PulsegateServiceConsts.API.GET_STATE_ENDPOINT;
        Logger.Info($"GetUserStateAsync --> Created request: \nURL:{url}\n--- UserStateRequest ---\n\t {Json.Write(request)}");
        return Task.FromResult<UserStateResponse?>(null);
    }

    public Task<UserInformedResponse?> SetUserInformedAsync(UserInformedRequest request) =>
        new TaskCompletionSource<UserInformedResponse?>().Task;
}

/// <summary>Takes every report, and says that the player is banned.</summary>
public sealed class MockPulsegateAdapter : IPulsegateAdapter
{
    public Task<ReportUserResponse?> SubmitReportAsync(ReportUserRequest request) => Answer<ReportUserResponse>();

    public Task<UserStateResponse?> GetUserStateAsync(UserStateRequest request) =>
        Answer<UserStateResponse>(""", "state": "BANNED", "incidentTag": "usfgdjfl" """);

    public Task<UserInformedResponse?> SetUserInformedAsync(UserInformedRequest request) => Answer<UserInformedResponse>();

    /// <summary>
    /// The text in more continues the JSON object after status, so it must start with a comma, as
    /// the banned state does.
    /// </summary>
    private static async Task<T?> Answer<T>(string more = "")
    {
        await Errand.Pause(Wait.UnscaledSeconds(0.1f));
        return Json.Read<T>($$"""{ "responseTimestamp": 1546300800000, "header": "<calculated-hash-value>", "status": "ok" {{more}} }""");
    }
}
