namespace Quillmere.Features.Inbox;

/// <summary>Which version of each kind of letter this game can open.</summary>
public sealed class MessagesSettings
{
    public Dictionary<MessageType, int> Settings { get; init; } = [];
}
