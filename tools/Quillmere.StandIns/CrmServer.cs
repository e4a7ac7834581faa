using System.IO;
using System.Text;
using Quillmere.Backend.Crm;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Online;
using Quillmere.Services;
using Quillmere.Services.Rest;
using Quillmere.Services.Utilities;

namespace Quillmere.StandIns;

/// <summary>
/// Our CRM server: two gift codes that each player may use once, gifts, segments and attributes, all duly signed.
/// </summary>
public sealed class CrmServer : StandIn
{
    private readonly HashSet<string> _used = [];

    /// <summary>By the keys with which they were asked for.</summary>
    private readonly Dictionary<string, RestReply> _replies = [];

    /// <summary>By the code, in any case.</summary>
    public Dictionary<string, (string Product, int Amount)> Codes { get; } = new(StringComparer.OrdinalIgnoreCase)
    {
        ["MOONTEA1"] = (EFConsts.CRMModuleRedeeemProductKeys.GEM, 50),
        ["INKPOT24"] = (EFConsts.CRMModuleRedeeemProductKeys.EMBLEM, 100),
    };

    /// <summary>They wait for the next question.</summary>
    public List<RedeemGiftData> Gifts { get; } = [];

    public List<string> Segments { get; } = ["stand_ins"];

    public Dictionary<string, object> Attributes { get; } = [];

    /// <summary>It does what it is asked, but the line breaks before it can say so.</summary>
    public bool LosesAnswers { get; set; }

    /// <summary>Answers gift codes with this error, which may be another the next time, and does nothing.</summary>
    public int? PassingError { get; set; }

    /// <summary>Signs with this instead of the secret that the game knows.</summary>
    public string? OtherSecret { get; set; }

    private string? UsedFile => World.Folder is { } folder ? Path.Combine(folder, "used-codes.list") : null;

    protected internal override void Connect(Stage stage)
    {
        if (File.Exists(UsedFile))
            _used.UnionWith(File.ReadAllLines(UsedFile));
        RestLines.Add(call => call.Service == CRMServiceConsts.ServiceName ? Answer(call) : null);
    }

    private RestReply? Answer(RestCall call) => call.Address[(call.Address.LastIndexOf('/') + 1)..] switch
    {
        "code" when PassingError is { } error =>
            new RestReply("", HttpError.Client, $$"""{"Status":"error","ErrorCode":{{error}},"ErrorMessage":"Later."}"""),
        "code" => Redeem(Json.Read<RedeemCodeRESTRequest>(call.Body)!, call.Headers![Terminology.AnswerKey]) is var reply && LosesAnswers
            ? new RestReply("", HttpError.Timeout) : reply,
        "gift" => HandOutGifts(),
        "segments" => Signed(new FetchUserSegmentsRESTResponse { UserSegments = Segments }),
        "user-attributes" => Signed(new GetUserAttributesRESTResponse { Data = Attributes }),
        _ => null,
    };

    private RestReply Redeem(RedeemCodeRESTRequest request, string key)
    {
        if (_replies.TryGetValue(key, out var lost))
            return lost;
        if (!request.Validate() || !Codes.TryGetValue(request.Code!, out var worth)
            || !_used.Add($"{request.UserID} {request.Code!.ToUpperInvariant()}"))
        {
            return _replies[key] =
                new RestReply("", HttpError.Client, """{"Status":"error","ErrorCode":404,"ErrorMessage":"Unknown or used."}""");
        }

        if (UsedFile is { } file)
            File.WriteAllLines(file, _used);
        return _replies[key] = Signed(new RedeemCodeRESTResponse
        {
            RedeemedCode = new()
            {
                Code = request.Code,
                Amount = worth.Amount,
                Product = worth.Product,
                AppID = request.AppID,
                Platform = request.Platform
            },
        });
    }

    private RestReply HandOutGifts()
    {
        var reply = Signed(new RedeemGiftRESTResponse { Gifts = Gifts });
        Gifts.Clear();
        return reply;
    }

    private RestReply Signed<T>(T response) where T : HWRESTBaseResponse
    {
        (response.ResponseTimestamp, response.Status) = (TimeUtils.GetEpochTimestamp(), "ok");
        var proof = response.CreateValidationString(OtherSecret ?? ServiceSettings.Current.SharedSecret)!;
        response.Header = Convert.ToBase64String(Encoding.UTF8.GetBytes(MD5Tool.CalculateMD5Hash(proof)));
        return new RestReply(Json.Write(response));
    }
}
