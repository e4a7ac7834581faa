/*
 * Checks the JSON calls to a server: how a request is prepared, how an answer is judged, and how
 * HttpAdapterAsyncImpl sends it. The first two go through HWRESTAdapterHelper without any network.
 * An answer counts as a success only if its header matches a hash over its own values and a shared
 * secret. The last test sends through the stage's recording network, which refuses the connection.
 */
using System.Linq;
using System.Text;
using NUnit.Framework;
using Quillmere.Services.Errors;
using Quillmere.Services.Logging;
using Quillmere.Services.Rest;

namespace Quillmere.Tests.Services;

public class RestTests
{
    private const string Secret = "s3cret";

    [Test]
    public void ARequestIsPreparedAsJsonWithTheCommonFieldsFirst()
    {
        var config = new AdapterConfig
        {
            ServiceModuleName = "CRM",
            SDKVersion = "1",
            URL = "https://example.org",
            Logger = HWLogger.GetLogWriter("CRM"),
            HttpAdapter = new HttpAdapterEngineImpl(new CoroutineContollerImpl(), 15),
            SharedS = Secret,
        };
        // Most fields stay null to show that nulls are written out, and the code has non-Latin
        // letters to show that they are not escaped.
        var request = new Order { RequestTimestamp = 5, AppID = "a", Code = "گوهر" };

        // The call only builds the request, so neither callback may run.
        var post =
            HWRESTAdapterHelper.DoRESTPost<Order, Receipt>(config, "/v1/redeem", request, (_, _) => Assert.Fail(), (_, _) => Assert.Fail());

        Assert.That(post.Address, Is.EqualTo("https://example.org/v1/redeem"));
        // The inherited fields come before the order's own Code.
        Assert.That(Encoding.UTF8.GetString(post.Payload), Is.EqualTo(
            """{"RequestTimestamp":5,"Header":null,"AppID":"a","AppVersion":null,"UserID":null,"Platform":null"""
            + ""","Segments":null,"SDKVersion":null,"Code":"گوهر"}"""));

        // A missing error callback is refused at once with 10006.
        var error =
            Assert.Throws<HWException>(() => HWRESTAdapterHelper.DoRESTPost<Order, Receipt>(config, "/", request, (_, _) => { }, null))!;
        Assert.That(error.Message,
            Is.EqualTo("[10006] Cannot validate parameters passed. Details: none [source:Quillmere.Services.Rest.HWRESTAdapterHelper]"));
    }

    // The header is the Base64 form of the hexadecimal MD5 digest of "7-s3cret".
    [TestCase("""{"status":"ok","amount":7,"header":"HEADER"}""", HttpError.None, "", "7")]
    [TestCase("""{"status":"ok","amount":8,"header":"HEADER"}""", HttpError.None, "",
        "error 10000 {\"status\":\"ok\",\"amount\":8,\"header\":\"HEADER\"}")]
    [TestCase("no json", HttpError.None, "", "error 10000 no json")]
    [TestCase("late", HttpError.Timeout, "", "error 10000 late")]
    [TestCase("", HttpError.Timeout, "no json", "error 10000 Cannot parse error response")]
    [TestCase("", HttpError.Client, """{"Status":"error","ErrorCode":4,"ErrorMessage":"used"}""", "error 4 used")]
    public void OnlyAnAnswerWithTheRightHashIsASuccess(string text, HttpError httpError, string errorPayload, string outcome)
    {
        // Made for amount 7. The case with amount 8 carries the same header but is checked against
        // "8-s3cret", so it ends as an error that quotes the whole text.
        var header = Convert.ToBase64String(Encoding.UTF8.GetBytes(Quillmere.Services.Utilities.MD5Tool.CalculateMD5Hash("7-s3cret")));
        var heard = "";

        // Attribute arguments must be constants, so the computed header is put in here and again
        // in the expected outcome. When the text is empty, the error payload is read instead: a
        // proper one gives its own code, such as 4, and an unreadable one gives 10000 with a fixed
        // message.
        HWRESTAdapterHelper.HandleAnswer<Receipt>(
            text.Replace("HEADER", header, StringComparison.Ordinal), httpError, errorPayload, Secret,
            (receipt, _) => heard = $"{receipt.Amount}",
            (error, _) => heard = $"error {error.ErrorCode} {error.ErrorMessage}");

        Assert.That(heard, Is.EqualTo(outcome.Replace("HEADER", header, StringComparison.Ordinal)));
    }

    [Test]
    public void TheSettingsOfTheLastAdapterHoldForAllAndADeadLineIsAnError()
    {
        using var stage = new GameStage();
        var http = new HttpAdapterAsyncImpl(5);
        // The timeout is shared by all adapters. The request goes through the first one, made with
        // 5, and still gets 20 seconds.
        _ = new HttpAdapterAsyncImpl(20);
        HttpAdapterAsyncImpl.SetDefaultRequestHeaders(new Dictionary<string, string> { ["app"] = "q" });
        // Null leaves the headers set before as they are.
        HttpAdapterAsyncImpl.SetDefaultRequestHeaders(null);

        var answer = http.Post("https://example.org", [1, 2], new Dictionary<string, string> { ["Content-Type"] = "application/json" });
        // The answer is looked at only after a frame has run, when the request has failed.
        stage.Step();

        var request = stage.Http.Requests.Single();
        Assert.That((request.Method, request.Timeout), Is.EqualTo(("POST", TimeSpan.FromSeconds(20))));
        Assert.That(request.Headers, Is.EqualTo(new[] { ("app", "q"), ("Content-Type", "application/json") }));
        // A task wraps its failure in an AggregateException, so the HWException is the inner one.
        Assert.That(
            answer.Exception!.InnerException, Is.TypeOf<HWException>().With.Message.EqualTo("[10000] There is no network in tests."));
    }

    private sealed class Order : HWRESTBaseRequest
    {
        public string? Code;
    }

    private sealed class Receipt : HWRESTBaseResponse
    {
        /// <summary>
        /// Filled from "amount" in the JSON, so names are matched without regard to case.
        /// </summary>
        public int Amount { get; set; }

        /// <summary>
        /// The text that is hashed and compared with the header: amount 7 gives "7-s3cret".
        /// </summary>
        public override string? CreateValidationString(string? sharedS) => $"{Amount}-{sharedS}";
    }
}
