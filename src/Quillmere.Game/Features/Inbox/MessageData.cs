using Quillmere.Engine;

namespace Quillmere.Features.Inbox;

public enum MessageType { None, Reward, Update, PurchaseRecovery }

public interface IMessageData
{
    Guid Id { get; }

    MessageType MessageType { get; }

    /// <summary>Local time, unless the server named a zone. The default means never.</summary>
    DateTime ExpireDate { get; }

    string Title { get; }

    string Description { get; }

    bool Viewed { get; }

    bool HasExpired { get; }

    bool IsVersionValid(int currentVersion);

    void MarkAsViewed();
}

/// <summary>What every letter says, and when it expires. Each kind has a class of its name, for <see cref="MessageList"/>.</summary>
public abstract class MessageData : IMessageData
{
    public Guid Id { get; init; }

    public MessageType MessageType { get; init; }

    public DateTime ExpireDate { get; init; }

    public string Title { get; init; } = "";

    public string Description { get; init; } = "";

    /// <summary>Only this device knows, whatever the server says.</summary>
    public bool Viewed { get; private set; }

    /// <summary>The lowest version of this kind of letter that the game must know to open it.</summary>
    public int MinVersion { get; init; }

    bool IMessageData.HasExpired => ExpireDate != default && (ExpireDate.Kind == DateTimeKind.Unspecified
        ? ExpireDate <= Clock.Current.LocalNow
        : ExpireDate.ToUniversalTime() <= Clock.Current.UtcNow);

    public bool IsVersionValid(int currentVersion) => currentVersion >= MinVersion;

    public void MarkAsViewed()
    {
        Viewed = true;
        InboxController.Instance.MarkMessageAsViewed(Id);
    }

    public void CheckMessageIsViewed() => Viewed = InboxController.Instance.CheckMessageIsViewed(Id);
}
