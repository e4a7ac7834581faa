using System.Net.WebSockets;
using System.Threading;
using System.Threading.Tasks;
using Quillmere.Engine.Network;

namespace Quillmere.Online;

public interface ISocketHandler
{
    bool IsOpen { get; }

    /// <summary>While it is closing, it is neither open nor closed.</summary>
    bool IsClose { get; }

    bool IsConnecting { get; }

    /// <summary>Answers the error, or none.</summary>
    Task<Exception?> ConnectAsync(Uri address, CancellationToken cancellationToken);

    /// <summary>Lasts as long as the connection.</summary>
    Task<(Exception? Error, string? CloseDescription)> ProcessSocket();

    void AttachMessage(byte[] message);

    /// <summary>None when the connection has ended.</summary>
    Task<byte[]?> WaitForMessage();

    void CloseConnection();

    void ForceAbort();
}

/// <summary>Serves one connection after the other. Each has its own queues, so that a late end of one can't touch the next.</summary>
#pragma warning disable CA1001 // the processing of each connection disposes of its socket
public sealed class SocketHandler : ISocketHandler
#pragma warning restore CA1001
{
    private MessageSocket? _socket;

    public bool IsOpen => _socket?.State == WebSocketState.Open;

    public bool IsClose => _socket?.State is null or WebSocketState.None or WebSocketState.Closed or WebSocketState.Aborted;

    public bool IsConnecting => _socket?.State == WebSocketState.Connecting;

    public Task<Exception?> ConnectAsync(Uri address, CancellationToken cancellationToken) =>
        (_socket = new MessageSocket()).Connect(address, cancellationToken);

    public async Task<(Exception? Error, string? CloseDescription)> ProcessSocket()
    {
        using var socket = _socket ?? throw new InvalidOperationException("There is no connection.");
        return (await socket.Run(), socket.CloseDescription);
    }

    public void AttachMessage(byte[] message) => _socket?.Send(message);

    public Task<byte[]?> WaitForMessage() => _socket?.Receive() ?? Task.FromResult<byte[]?>(null);

    public void CloseConnection() => _socket?.Close();

    public void ForceAbort() => _socket?.Abort();
}
