/*
 * Translates between the calls and events of the team chat and the JSON of the realtime
 * connection. The sending methods pack their arguments into an object and pass it through Send
 * with a command byte. In the other direction RealTimeService calls HandleResponse, and Handle
 * builds the message and raises the matching event. Listeners run inside that call, so a slow one
 * holds up the next message.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Nodes;
using Quillmere.Engine;

namespace Quillmere.Online;

public sealed class ChatModule : RealtimeBaseModule, IChatModule
{
    /// <summary>
    /// Keeps the last number the server gave, even after the connection ends; OnlineMembersCount
    /// answers 0 while offline.
    /// </summary>
    private int _onlineMembersCount;

    public event Action<TextMessage>? OnNewTextMessage;

    public event Action<ChatMessage>? OnMemberJoined;

    public event Action<RequestJoinMessage>? OnRequestJoinRecieved;

    public event Action<ChatMessage>? OnMemberLeft;

    public event Action<ChatMessage>? OnMemberKicked;

    public event Action<ChatMessage>? OnLifeRequested;

    public event Action<ChatMessage>? OnLifeDonated;

    public event Action<ulong>? OnMessageDeleted;

    public event Action<int>? OnOnlineMemberChanged;

    /// <summary>
    /// The position is the number that travels: textMessage is 0, onlineMembersCount 8 and
    /// privateMessage 10. A command put in the middle would shift the later ones away from what the
    /// server expects.
    /// </summary>
    public enum ChatCommand : byte
    {
        textMessage, memberJoin, requestJoin, memberLeft, memberKicked, lifeRequest, lifeDonate, deleteMessage, onlineMembersCount,
        broadcastMessage, privateMessage,
    }

    public override Modules ModuleId => Modules.Chat;

    public bool IsOnline => RealtimeNetworkService.IsConnected;

    public int OnlineMembersCount => IsOnline ? _onlineMembersCount : 0;

    public void SendMessage(string? username, string? message, DateTime date, string? PictureProfile) =>
        Send(ChatCommand.textMessage, new() { ["senderName"] = username, ["content"] = message, ["pictureProfile"] = PictureProfile });

    public void RequestLife() => Send(ChatCommand.lifeRequest, data: null);

    public void DonateLife(string requestedPlayerId) => Send(ChatCommand.lifeDonate, new() { ["requestedPlayerId"] = requestedPlayerId });

    public void DeleteMessage(ulong messageId) => Send(ChatCommand.deleteMessage, new() { ["messageId"] = messageId });

    public void BroadcastMessage(string message) => Send(ChatCommand.broadcastMessage, new() { ["message"] = message });

    public void SendPrivateMessage(string message, string receiverUser) =>
        Send(ChatCommand.privateMessage, new() { ["message"] = message, ["receiverUser"] = receiverUser });

    /// <summary>A message that lacks a member, or has one of another kind, is dropped.</summary>
    [SuppressMessage("Design", "CA1031", Justification = "Neither a message nor a listener that fails may end the connection.")]
    public override void HandleResponse(RealtimeResponse response)
    {
        // The cast accepts a number without a name too; Handle then finds no case and does
        // nothing.
        var command = (ChatCommand)response.Command;
        try
        {
            // A response without data is read as an empty object, so a required member is reported
            // as missing in the usual way.
            Handle(command, response.Data ?? []);
        }
        catch (Exception exception)
        {
            // Only a text message that failed leaves a line in the log.
            if (command == ChatCommand.textMessage)
                Reports.Info(exception.Message);
        }
    }

    /// <summary>
    /// A missing member and a JSON null both come out of the indexer as null and throw here.
    /// </summary>
    private static T Number<T>(JsonObject data, string name) where T : struct =>
        data[name]?.GetValue<T>() ?? throw new FormatException($"\"{name}\" is missing.");

    /// <summary>
    /// Tells a missing member from a null one, unlike Number: {"content":null} gives null, while {}
    /// throws.
    /// </summary>
    private static string? Text(JsonObject data, string name) =>
        data.ContainsKey(name) ? data[name]?.GetValue<string>() : throw new FormatException($"\"{name}\" is missing.");

    /// <summary>
    /// Hands back the same object in its own type, so that the call fits inside the Invoke of an
    /// event that wants a derived message.
    /// </summary>
    private static T Signed<T>(T message, JsonObject data) where T : ChatMessage
    {
        (message.id, message.senderName) = (Number<ulong>(data, "messageId"), Text(data, "senderName"));
        return message;
    }

    private void Send(ChatCommand command, JsonObject? data) => SendRequest((byte)command, data);

    private void Handle(ChatCommand command, JsonObject data)
    {
        switch (command)
        {
            case ChatCommand.textMessage:
                // Without a listener the ?. skips the argument as well, so the data are neither
                // read nor checked.
                OnNewTextMessage?.Invoke(new TextMessage
                {
                    senderName = Text(data, "senderName"),
                    content = Text(data, "content"),
                    date = Number<long>(data, "date"),
                });
                break;
            case ChatCommand.requestJoin:
                OnRequestJoinRecieved?.Invoke(Signed(new RequestJoinMessage { senderId = Text(data, "senderId") }, data));
                break;
            case ChatCommand.lifeDonate:
                OnLifeDonated?.Invoke(Signed(new DonateLifeMessage { requestMessageId = Number<ulong>(data, "requestMessageId") }, data));
                break;
            case ChatCommand.onlineMembersCount:
                // Stored before the event is raised, so a listener that reads OnlineMembersCount
                // gets the new number.
                _onlineMembersCount = Number<int>(data, "onlineMembersCount");
                OnOnlineMemberChanged?.Invoke(_onlineMembersCount);
                break;
            case ChatCommand.memberJoin: OnMemberJoined?.Invoke(Signed(new ChatMessage(), data)); break;
            case ChatCommand.memberLeft: OnMemberLeft?.Invoke(Signed(new ChatMessage(), data)); break;
            case ChatCommand.memberKicked: OnMemberKicked?.Invoke(Signed(new ChatMessage(), data)); break;
            case ChatCommand.lifeRequest: OnLifeRequested?.Invoke(Signed(new ChatMessage(), data)); break;
            case ChatCommand.deleteMessage: OnMessageDeleted?.Invoke(Number<ulong>(data, "messageId")); break;
        }
    }
}
