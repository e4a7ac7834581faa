/*
 * Runs one chat room over WebSockets at the path "/". Admit checks the account, adds the socket to
 * the members and stays in Listen until the connection ends. Listen sends each accepted chat
 * command through Tell, Broadcast and ToAll to all members, the sender included. Joining and
 * leaving go through ChangeMembers, which then tells the room its new head count.
 */
using System.Linq;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Quillmere.Engine;
using Quillmere.Online;
using static Quillmere.Online.ChatModule;

namespace Quillmere.StandIns;

/// <summary>The realtime server: one room for all who have an account on the <see cref="GameServer"/>.</summary>
public sealed class ChatServer : StandIn, IDisposable
{
    private readonly Dictionary<WebSocket, Account> _members = [];
    /// <summary>
    /// Held while _members is read or changed and while ToAll sends, because a WebSocket allows
    /// only one outstanding send at a time.
    /// </summary>
    private readonly SemaphoreSlim _turn = new(1);
    private ulong _lastMessageId;

    /// <summary>Says anything to all members, sense or not.</summary>
    public Task Broadcast(string text) =>
        ToAll(socket => socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, default));

    public Task SendAway(string reason) => ToAll(socket => socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, reason, default));

    public void Dispose() => _turn.Dispose();

    protected internal override void Serve(WebApplication server) => server.Map("/", Admit);

    protected internal override void Connect(Stage stage)
    {
        var (config, address) = (stage.Content.Asset<RealtimeNetworkConfig>(nameof(RealtimeNetworkConfig))!, new Uri(World.Address));
        (config.ServerAddress, config.Port) = ($"ws://{address.Host}", address.Port);
    }

    private async Task Admit(HttpContext context)
    {
        var account = World.Get<GameServer>().State.Accounts.Find(account => account.Id == context.Request.Query["Authorization"]);
        if (account is null || !context.WebSockets.IsWebSocketRequest)
        {
            context.Response.StatusCode = StatusCodes.Status401Unauthorized;
            return;
        }

        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        await ChangeMembers(() => _members[socket] = account);
        // Waits here for as long as the member stays. A broken line or bad JSON ends only this
        // wait, so the removal below still runs.
        await Ignoring(() => Listen(socket, account, context.RequestAborted));
        await ChangeMembers(() => _members.Remove(socket));
        await Ignoring(() => socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", default));
    }

    private async Task Listen(WebSocket socket, Account member, CancellationToken ended)
    {
        var buffer = new byte[16 * 1024];
        // Any other frame ends the loop and with it the membership: a close, a text frame, or a
        // message that one read into the 16 KiB buffer does not complete.
        while (await socket.ReceiveAsync(buffer, ended) is { MessageType: WebSocketMessageType.Binary, EndOfMessage: true } frame)
        {
            var request = JsonSerializer.Deserialize<RealtimeRequest>(buffer.AsSpan(0, frame.Count));
            // A JSON null gives a null command, which is skipped like an unwanted one; the member
            // stays.
            var command = (ChatCommand?)request?.Command;
            if (command is not (ChatCommand.textMessage or ChatCommand.lifeRequest))
                continue;

            // Several members' loops can get here at once without holding the turn, hence
            // Interlocked; the first id is 1. The content is cloned because a JsonNode can have
            // only one parent.
            await Tell(command.Value, new()
            {
                ["messageId"] = Interlocked.Increment(ref _lastMessageId),
                ["senderName"] = member.Name,
                ["content"] = request!.Data?["content"]?.DeepClone(),
                ["date"] = TimeProvider.System.GetUtcNow().UtcTicks,
            });
        }
    }

    private async Task ChangeMembers(Action change)
    {
        await _turn.WaitAsync();
        change();
        var count = _members.Count;
        // Must come before Tell, which waits for the same turn in ToAll and would otherwise hang.
        _turn.Release();
        await Tell(ChatCommand.onlineMembersCount, new() { ["onlineMembersCount"] = count });
    }

    private Task Tell(ChatCommand command, JsonObject data) =>
        Broadcast(JsonSerializer.Serialize(new RealtimeResponse((byte)Modules.Chat, (byte)command, data)));

    private async Task ToAll(Func<WebSocket, Task> send)
    {
        await _turn.WaitAsync();
        await Task.WhenAll(_members.Keys.Select(socket => Ignoring(() => send(socket))));
        _turn.Release();
    }

    /// <summary>A member who has gone, or who talks nonsense, is no trouble of the others.</summary>
    private static async Task Ignoring(Func<Task> talk)
    {
        try
        {
            await talk();
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or JsonException)
        {
            // The room goes on without that word.
        }
    }
}
