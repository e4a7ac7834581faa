/*
 * Runs a small UDP exchange in development builds. OnStart begins Talk without waiting for it;
 * Talk sends a greeting, then logs each packet and answers it, without an end of its own.
 * OnDestroy ends it by disposing of the client, which makes the pending receive throw.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.DevTools;

/// <summary>Tries the local network: greets a peer and answers each of its packets. Without an address it does nothing.</summary>
#pragma warning disable CA1001 // disposed of when the component is destroyed
public sealed class UdpConn : Component
#pragma warning restore CA1001
{
    public string peer = "";
    public int peerPort = 11000;
    public int ownPort = 12000;

    private UdpClient? _client;

    public bool IsAvailable { get; private set; }

    protected override void OnStart()
    {
        if (Edition.IsDevelopment && IPAddress.TryParse(peer, out var address))
            _ = Talk(address);
    }

    protected override void OnDestroy() => _client?.Dispose();

    private async Task Talk(IPAddress address)
    {
        try
        {
            // A loopback peer is met on the loopback address itself; for another, the socket
            // listens on all local IPv4 addresses.
            _client = new UdpClient(new IPEndPoint(IPAddress.IsLoopback(address) ? address : IPAddress.Any, ownPort));
            _client.Connect(address, peerPort); // from now on, packets of others are dropped
            _client.Send("Match&1&2&sdsd"u8);
            // The answer sits in the loop's step, so it goes out only after a packet was received
            // and logged.
            for (IsAvailable = true; ; _client.Send("SendDataRoom&1&2&sdsd"u8))
                Reports.Info(Encoding.ASCII.GetString((await _client.ReceiveAsync().ConfigureAwait(false)).Buffer));
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
            // Once the greeting is sent, an exception ends the talk silently, as it does when the
            // component is destroyed.
            if (!IsAvailable)
                Reports.Error("The peer can't be reached.", exception);
        }
    }
}
