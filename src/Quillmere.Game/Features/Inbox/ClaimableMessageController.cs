using System.Threading.Tasks;
using Quillmere.Devices;
using Quillmere.Flow;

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
        else if (!CanHandOut || !await inbox.MarkMessageAsClaimed(MessageData.Id) || !TryHandOut(inbox))
        {
            ErrorPopup.Tell("Script/Friend_Generic_Error");
        }
    }

    /// <summary>False when it can't be given any more; the letter then keeps it.</summary>
    protected abstract bool HandOut();

    private bool TryHandOut(IInboxController inbox)
    {
        if (CanHandOut && HandOut())
            return true;

        inbox.UnmarkMessageAsClaimed(MessageData.Id);
        return false;
    }
}
