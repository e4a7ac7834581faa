using System.Threading.Tasks;

namespace Quillmere.Features.Inbox;

public interface IInboxController
{
    /// <summary>Those of the last refresh, expired ones too.</summary>
    IReadOnlyList<IMessageController> Messages { get; }

    Task<IReadOnlyList<IMessageController>> RefreshInbox();

    List<IMessageController> GetMessages(MessageType type);

    void MarkMessageAsViewed(Guid id);

    bool CheckMessageIsViewed(Guid id);

    /// <summary>Asks the server. After true the letter counts as claimed, and the caller must hand out what it holds.</summary>
    Task<bool> MarkMessageAsClaimed(Guid id);

    /// <summary>What it holds could not be handed out after all.</summary>
    void UnmarkMessageAsClaimed(Guid id);

    bool CheckRewardIsClaimed(Guid id);

    /// <summary>The server has been asked, and hasn't answered yet.</summary>
    bool IsBeingClaimed(Guid id);

    /// <summary>-1, with an error, for a kind that the settings don't know.</summary>
    int GetMessageCurrentVersion(MessageType type);
}
