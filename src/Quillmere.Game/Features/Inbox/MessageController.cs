using Quillmere.Interface;

namespace Quillmere.Features.Inbox;

public interface IMessageController
{
    IMessageData MessageData { get; }

    /// <summary>Shows the letter's popup, after which it is no longer new.</summary>
    void OpenMessage(IUIController uiController);
}

/// <summary>Knows how to open one letter. Each refresh makes new ones, by the name of the letter's kind.</summary>
public abstract class MessageController : IMessageController
{
    private MessageData _messageData = null!;

    public virtual IMessageData MessageData => _messageData;

    public virtual void OpenMessage(IUIController uiController) => _messageData.MarkAsViewed();

    public virtual void Initialize(MessageData messageData)
    {
        _messageData = messageData;
        messageData.CheckMessageIsViewed();
    }
}
