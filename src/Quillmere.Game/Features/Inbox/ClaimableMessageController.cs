using System.Threading.Tasks;
using Quillmere.Devices;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Features.Inbox;

public interface IClaimableMessageController : IMessageController
{
    bool IsClaimed { get; }

    Task Claim();
}

/// <summary>A letter that holds something, which is handed out once, when the server agrees.</summary>
public abstract class ClaimableMessageController : MessageController, IClaimableMessageController
{
    /// <summary>The inbox knows, not this: a refresh replaces a controller while its claim is still on the way.</summary>
    public bool IsClaimed => InboxController.Instance.CheckRewardIsClaimed(MessageData.Id);

    /// <summary>False while what it holds would be lost.</summary>
    protected virtual bool CanHandOut => Game.IsLoaded;

    public async Task Claim()
    {
        var inbox = InboxController.Instance;
        if (IsClaimed || inbox.IsBeingClaimed(MessageData.Id))
            return;

        if (!Device.Current.IsOnline)
        {
            ErrorPopup.Tell("Dialogs/Friends_Connection_Error");
        }
        else if (CanHandOut && await inbox.MarkMessageAsClaimed(MessageData.Id))
        {
            HWSaveLoad.SavePurchase(HandOut); // by now the player may be in the camp, where a pack drops its things
        }
        else
        {
            ErrorPopup.Tell("Script/Friend_Generic_Error");
        }
    }

    protected abstract void HandOut();
}
