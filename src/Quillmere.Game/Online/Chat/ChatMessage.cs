/*
 * Carries what the chat module reads from the server to the listeners of its events. The base
 * holds the id and the sender, and the derived types add what one kind of message needs.
 */
using System.Globalization;

namespace Quillmere.Online;

/// <summary>Something that a member of the team did.</summary>
public class ChatMessage
{
    public static readonly ChatMessage Empty = new();

    public ulong id;
    public string? senderName = "";

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"id:{id}, senderName:{senderName}");
}

public sealed class TextMessage : ChatMessage
{
    /// <summary>In ticks.</summary>
    public long date;

    public string? content;
    public string? pictureProfile;

    /// <summary>
    /// Extends the base text: id 7 from Ann with date 5 and content Hi gives "id:7, senderName:Ann
    /// ,data:5, content:Hi".
    /// </summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{base.ToString()} ,data:{date}, content:{content}");
}

public sealed class RequestJoinMessage : ChatMessage
{
    public string? senderId;

    public override string ToString() => $"{base.ToString()} ,senderId:{senderId}";
}

public sealed class DonateLifeMessage : ChatMessage
{
    public ulong requestMessageId;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{base.ToString()} ,requestMessageId:{requestMessageId}");
}
