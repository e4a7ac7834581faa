using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Privacy;
using Quillmere.Services;
using Quillmere.Services.Rest;
using Quillmere.Services.Utilities;

namespace Quillmere.StandIns;

/// <summary>
/// Takes answers about terms and consent, and requests for a copy of the player's data or for its deletion. It sends no letters, so any code
/// is right.
/// </summary>
public sealed class DataPolicyServer : StandIn
{
    /// <summary>What an answer repeats, and how the request calls it.</summary>
    private static readonly Dictionary<string, string> _repeated = new()
    {
        ["appId"] = "AppID",
        ["appVersion"] = "AppVersion",
        ["language"] = "Language",
        ["platform"] = "Platform",
        ["sdkVersion"] = "SDKVersion",
        ["userId"] = "UserID",
    };

    private string? _email;
    private bool _isVerified;

    /// <summary>What it was asked for, by the last parts of the addresses.</summary>
    public List<string> Asked { get; } = [];

    protected internal override void Connect(Stage stage) =>
        RestLines.Add(call => call.Service == HarrowickGDPRClientAPIAdapter.ServiceName ? Answer(call) : null);

    private RestReply? Answer(RestCall call)
    {
        var request = Json.Read<JsonObject>(call.Body)!;
        Asked.Add(call.Address[(call.Address.LastIndexOf('/') + 1)..]);
        switch (Asked[^1])
        {
            case "show":
                (_email, _isVerified) = (request["Email"]?.GetValue<string>(), false);
                break;
            case "verify-email":
                _isVerified = true;
                break;
            case "delete":
                (_email, _isVerified) = (null, false);
                break;
            case "accept" or "deny" or "get-user-data":
                break;
            default:
                return null; // the game has its texts
        }

        var answer = new GetUserDataRESTResponse
        {
            Status = "ok",
            ResponseTimestamp = TimeUtils.GetEpochTimestamp(),
            userdata = _repeated.ToDictionary(static name => name.Key, name => request[name.Value]?.DeepClone()),
        };
        if (_email is not null)
            (answer.userdata["email"], answer.userdata["emailIsVerified"]) = (_email, _isVerified);
        var proof = answer.CreateValidationString(ServiceSettings.Current.DataPolicySecret)!;
        answer.Header = Convert.ToBase64String(Encoding.UTF8.GetBytes(MD5Tool.CalculateMD5Hash(proof)));
        return new RestReply(Json.Write(answer));
    }
}
