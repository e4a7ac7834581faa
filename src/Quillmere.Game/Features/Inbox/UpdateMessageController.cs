/*
 * Opens an update letter in its popup, which gets this controller and calls OpenUpdate when the
 * player agrees to go to the store.
 */
using Quillmere.Interface;
using Quillmere.Market;

namespace Quillmere.Features.Inbox;

public interface IUpdateMessageController : IMessageController
{
    IUpdateMessageData UpdateMessageData { get; }

    void OpenUpdate();
}

/// <summary>A letter that leads to the game's page in the store.</summary>
public sealed class UpdateMessageController : MessageController, IUpdateMessageController
{
    /// <summary>
    /// The cast throws unless the letter's data is an IUpdateMessageData.
    /// </summary>
    public IUpdateMessageData UpdateMessageData => (IUpdateMessageData)MessageData;

    public override void OpenMessage(IUIController uiController)
    {
        uiController.OpenPopup<UpdateMessagePopup>(PopupType.Update)?.Initialize(this);
        base.OpenMessage(uiController);
    }

    public void OpenUpdate() => ShopsManager.instance?.MarketManager.OpenProductPage();
}
