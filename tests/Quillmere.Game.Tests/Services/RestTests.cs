using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;
using NUnit.Framework;
using Quillmere.Services;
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
        var request = new Order { RequestTimestamp = 5, AppID = "a", Code = "گوهر" };

        var post = HWRESTAdapterHelper.DoRESTPost<Order, Receipt>(config, "/v1/redeem", request, (_, _) => Assert.Fail(), (_, _) => Assert.Fail());

        Assert.That(post.Address, Is.EqualTo("https://example.org/v1/redeem"));
        Assert.That(Encoding.UTF8.GetString(post.Payload), Is.EqualTo(
            """{"RequestTimestamp":5,"Header":null,"AppID":"a","AppVersion":null,"UserID":null,"Platform":null,"Segments":null,"SDKVersion":null,"Code":"گوهر"}"""));

        var error = Assert.Throws<HWException>(() => HWRESTAdapterHelper.DoRESTPost<Order, Receipt>(config, "/", request, (_, _) => { }, null))!;
        Assert.That(error.Message, Is.EqualTo("[10006] Cannot validate parameters passed. Details: none [source:Quillmere.Services.Rest.HWRESTAdapterHelper]"));
    }

    // The header is the Base64 form of the hexadecimal MD5 digest of "7-s3cret".
    [TestCase("""{"status":"ok","amount":7,"header":"HEADER"}""", HttpError.None, "", "7")]
    [TestCase("""{"status":"ok","amount":8,"header":"HEADER"}""", HttpError.None, "", "error 10000 {\"status\":\"ok\",\"amount\":8,\"header\":\"HEADER\"}")]
    [TestCase("no json", HttpError.None, "", "error 10000 no json")]
    [TestCase("late", HttpError.Timeout, "", "error 10000 late")]
    [TestCase("", HttpError.Timeout, "no json", "error 10000 Cannot parse error response")]
    [TestCase("", HttpError.Client, """{"Status":"error","ErrorCode":4,"ErrorMessage":"used"}""", "error 4 used")]
    public void OnlyAnAnswerWithTheRightHashIsASuccess(string text, HttpError httpError, string errorPayload, string outcome)
    {
        var header = Convert.ToBase64String(Encoding.UTF8.GetBytes(Quillmere.Services.Utilities.MD5Tool.CalculateMD5Hash("7-s3cret")));
        var heard = "";

        HWRESTAdapterHelper.HandleAnswer<Receipt>(
            text.Replace("HEADER", header, StringComparison.Ordinal), httpError, errorPayload, Secret,
            (receipt, _) => heard = $"{receipt.Amount}",
            (error, _) => heard = $"error {error.ErrorCode} {error.ErrorMessage}");

        Assert.That(heard, Is.EqualTo(outcome.Replace("HEADER", header, StringComparison.Ordinal)));
    }

    [Test]
    public async Task APostGivesItsHeadersToTheBodyAndAFailureIsAFrameworkError()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var address = $"http://{server.LocalEndpoint}/";
        var http = new HttpAdapterAsyncImpl(5);

        var answer = http.Post(address, [1, 2], new Dictionary<string, string> { ["Content-Type"] = "application/json" });
        Assert.That(await Answer(server), Does.Contain("Content-Type: application/json").And.Contain("Content-Length: 2"));
        Assert.That((await answer).StatusCode, Is.EqualTo(HttpStatusCode.NotFound));

        answer = http.Send(HttpMethod.Delete, address, null, null);
        Assert.That(await Answer(server), Does.StartWith("DELETE / ").And.Not.Contain("Content-"));
        await answer;

        server.Stop();
        var error = (await Assert.ThrowsAsync<HWException>(() => http.Get(address)))!;
        Assert.That(error.ErrorCode, Is.EqualTo(10000));
        Assert.That(error.Message, Is.EqualTo($"[10000] {error.InnerException!.Message}"));
    }

    private static async Task<string> Answer(TcpListener server)
    {
        using var client = await server.AcceptTcpClientAsync();
        var buffer = new byte[4096];
        var length = await client.GetStream().ReadAsync(buffer);
        await client.GetStream().WriteAsync("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8.ToArray());
        return Encoding.ASCII.GetString(buffer, 0, length);
    }

    private sealed class Order : HWRESTBaseRequest
    {
        public string? Code;
    }

    private sealed class Receipt : HWRESTBaseResponse
    {
        public int Amount { get; set; }

        public override string? CreateValidationString(string? sharedS) => $"{Amount}-{sharedS}";
    }
}
