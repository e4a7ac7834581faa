using System.Buffers;
using System.IO;
using System.Net.WebSockets;
using System.Threading;
using System.Threading.Channels;
using System.Threading.Tasks;

namespace Quillmere.Engine.Network;

/// <summary>One websocket connection that carries whole messages, in order. Its work is done on other threads.</summary>
public sealed class MessageSocket : IDisposable
{
    /// <summary>A longer message ends the connection.</summary>
    public const int MostBytes = 1 << 20;

    private const int MostWaiting = 256;

    private static readonly TimeSpan _patienceForClosing = TimeSpan.FromSeconds(5);

    private readonly ClientWebSocket _socket = new();
    private readonly Channel<byte[]> _outgoing = Channel.CreateUnbounded<byte[]>();
    private readonly Channel<byte[]> _incoming = Channel.CreateBounded<byte[]>(MostWaiting);
    private readonly CancellationTokenSource _end = new();

    public WebSocketState State => _socket.State;

    /// <summary>What the server said when it closed, if anything.</summary>
    public string? CloseDescription => _socket.CloseStatusDescription;

    /// <summary>Answers the error, or none.</summary>
    public async Task<Exception?> Connect(Uri address, CancellationToken cancelled)
    {
        try
        {
            await _socket.ConnectAsync(address, cancelled).ConfigureAwait(false);
            return null;
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or ArgumentException)
        {
            return exception;
        }
    }

    /// <summary>Sends and receives until the connection has ended; answers the error that ended it, or none.</summary>
    public async Task<Exception?> Run()
    {
        var sending = Task.Run(SendAll);
        var error = await Task.Run(ReceiveAll).ConfigureAwait(false);
        _incoming.Writer.TryComplete();
        Close();
        await sending.ConfigureAwait(false);
        return error;
    }

    /// <summary>As one binary frame. What still waits when the connection ends is dropped.</summary>
    public void Send(byte[] message) => _outgoing.Writer.TryWrite(message);

    /// <summary>The next message; none when the connection has ended.</summary>
    public async Task<byte[]?> Receive() =>
        await _incoming.Reader.WaitToReadAsync().ConfigureAwait(false) && _incoming.Reader.TryRead(out var message) ? message : null;

    /// <summary>Says goodbye, and doesn't wait long for the server's.</summary>
    public void Close()
    {
        if (_outgoing.Writer.TryComplete())
            _end.CancelAfter(_patienceForClosing);
    }

    public void Abort()
    {
        Close();
        _socket.Abort();
    }

    public void Dispose()
    {
        Abort();
        _socket.Dispose();
        _end.Dispose();
    }

    private static bool IsBreak(Exception exception) =>
        exception is WebSocketException or OperationCanceledException or ObjectDisposedException or IOException;

    private async Task<Exception?> ReceiveAll()
    {
        const int Portion = 4096;
        var message = new ArrayBufferWriter<byte>(2 * Portion);
        try
        {
            while (true)
            {
                var frame = await _socket.ReceiveAsync(message.GetMemory(Portion), _end.Token).ConfigureAwait(false);
                if (frame.MessageType == WebSocketMessageType.Close)
                    return null;

                message.Advance(frame.Count);
                if (message.WrittenCount > MostBytes)
                    return new InvalidDataException($"A message is longer than {MostBytes} bytes.");
                if (!frame.EndOfMessage)
                    continue;

                await _incoming.Writer.WriteAsync(message.WrittenSpan.ToArray(), _end.Token).ConfigureAwait(false);
                message.ResetWrittenCount();
            }
        }
        catch (Exception exception) when (IsBreak(exception))
        {
            return exception;
        }
    }

    private async Task SendAll()
    {
        try
        {
            await foreach (var message in _outgoing.Reader.ReadAllAsync(_end.Token).ConfigureAwait(false))
                await _socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, _end.Token).ConfigureAwait(false);
            await _socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", _end.Token).ConfigureAwait(false);
        }
        catch (Exception exception) when (IsBreak(exception))
        {
            _socket.Abort(); // the receiving side tells of it
        }
    }
}
