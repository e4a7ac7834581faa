/*
 * Sends requests through Http to a bare TcpListener on the loopback address and checks that errors
 * come back as answers instead of exceptions. SetUp opens a fresh listener for each test and
 * TearDown closes it. Where a reply is needed, Serve must be started before the request is
 * awaited, since it accepts the connection and writes the answer by hand. The last test asks
 * PublicNetwork directly and needs no connection.
 */
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using NUnit.Framework;
using Quillmere.Engine.Network;

namespace Quillmere.Engine.Tests.Network;

public class HttpTests
{
    private TcpListener _server = null!;

    private string Address => $"http://127.0.0.1:{((IPEndPoint)_server.LocalEndpoint).Port}/path?q=1";

    [SetUp]
    public void StartServer()
    {
        // Port 0 lets the system pick a free port, so the number has to be read from the listener
        // after Start.
        _server = new TcpListener(IPAddress.Loopback, port: 0);
        _server.Start();
    }

    [TearDown]
    public void StopServer() => _server.Dispose();

    [Test]
    public async Task AnErrorStatusStillHasItsBodyAndAGetMayCarryAContentType()
    {
        // Left running on purpose: Serve waits for the request and Send waits for the reply, so
        // awaiting it here would hang.
        var asked = Serve("HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\ngone");

        var answer = await new Http().Send(new HttpRequest(Address).With("x-api-key", "k").With("Content-Type", "application/json"));

        Assert.That((answer.Status, answer.Text, answer.IsSuccess, answer.Failure), Is.EqualTo((404, "gone", false, (string?)null)));
        var lines = await asked;
        Assert.That(lines[0], Is.EqualTo("GET /path?q=1 HTTP/1.1"));
        Assert.That(lines, Does.Contain("x-api-key: k").And.Contain("Content-Type: application/json"));
    }

    [Test]
    public async Task SilenceAndARefusedConnectionAreAnswersToo()
    {
        // The system completes the connection though nobody accepts it, so only the timeout ends
        // this request.
        var silent = await new Http().Send(new HttpRequest(Address) { Timeout = TimeSpan.FromMilliseconds(50) });
        var refused = await new Http().Send(new HttpRequest("http://127.0.0.1:1/"));
        var wrong = await new Http().Send(new HttpRequest("no address"));

        foreach (var answer in new[] { silent, refused, wrong })
            Assert.That((answer.Status, answer.Failure is null), Is.EqualTo((0, false)));
    }

    [TestCase("127.0.0.1")]
    [TestCase("localhost")]
    [TestCase("[::1]")]
    public async Task AnAddressFromAStrangerLeadsNotIntoThePlayersNetwork(string host)
    {
        var port = ((IPEndPoint)_server.LocalEndpoint).Port;
        var answer = await new Http().Send(new HttpRequest($"http://{host}:{port}/") { StaysPublic = true });
        // Nothing pending on the listener means that the request was turned down before it
        // connected.
        Assert.That((answer.Failure is null, _server.Pending()), Is.EqualTo((false, false)));
    }

    [TestCase("10.1.2.3", false)]
    [TestCase("172.31.0.1", false)]
    [TestCase("172.32.0.1", true)]
    [TestCase("::ffff:192.168.1.1", false)]
    [TestCase("fe80::1", false)]
    [TestCase("2001:db8::1", true)]
    [TestCase("93.184.216.34", true)]
    public void OnlyAddressesOfTheInternetArePublic(string address, bool isPublic) =>
        Assert.That(PublicNetwork.IsPublic(IPAddress.Parse(address)), Is.EqualTo(isPublic));

    /// <summary>Answers one request and gives back its head.</summary>
    private async Task<List<string>> Serve(string answer)
    {
        using var client = await _server.AcceptTcpClientAsync();
        using var reader = new StreamReader(client.GetStream());
        var lines = new List<string>();
        // The empty line after the headers ends the loop, and so does null if the client hangs up.
        while (await reader.ReadLineAsync() is { Length: > 0 } line)
            lines.Add(line);
        await using var writer = new StreamWriter(client.GetStream());
        await writer.WriteAsync(answer);
        return lines;
    }
}
