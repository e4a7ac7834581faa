namespace Quillmere.Online;

/// <summary>The chat of the player's team. Without a connection, what is sent is dropped.</summary>
public interface IChatModule
{
    event Action<TextMessage>? OnNewTextMessage;

    event Action<ChatMessage>? OnMemberJoined;

    event Action<RequestJoinMessage>? OnRequestJoinRecieved;

    event Action<ChatMessage>? OnMemberLeft;

    event Action<ChatMessage>? OnMemberKicked;

    event Action<ChatMessage>? OnLifeRequested;

    event Action<ChatMessage>? OnLifeDonated;

    event Action<ulong>? OnMessageDeleted;

    event Action<int>? OnOnlineMemberChanged;

    bool IsOnline { get; }

    int OnlineMembersCount { get; }

    /// <summary>The date stays here: the server gives each message its own.</summary>
    void SendMessage(string? username, string? message, DateTime date, string? PictureProfile);

    void RequestLife();

    void DonateLife(string requestedPlayerId);

    void DeleteMessage(ulong messageId);

    void BroadcastMessage(string message);

    void SendPrivateMessage(string message, string receiverUser);
}
