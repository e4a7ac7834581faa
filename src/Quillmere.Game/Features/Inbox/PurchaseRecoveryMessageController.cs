/*
 * Shows and hands over the pack that a letter names by its engine id. OpenMessage gives the popup
 * a callback that starts the base class's Claim; this checks CanHandOut before asking the server
 * and again after it agrees, then calls HandOut.
 */
using Quillmere.Economy;
using Quillmere.Interface;
using Quillmere.Market;
using Quillmere.Market.Purchasing;
using Quillmere.Online;

namespace Quillmere.Features.Inbox;

public interface IPurchaseRecoveryMessageController : IClaimableMessageController
{
    IPurchaseRecoveryMessageData PurchaseRecoveryMessageData { get; }
}

/// <summary>A letter whose pack is handed over as if it had just been bought.</summary>
public sealed class PurchaseRecoveryMessageController : ClaimableMessageController, IPurchaseRecoveryMessageController
{
    public IPurchaseRecoveryMessageData PurchaseRecoveryMessageData => (IPurchaseRecoveryMessageData)MessageData;

    protected override bool CanHandOut => Pack is { } pack && Billing.CanGrant(pack);

    private PremiumCurrencyPackDefinition? Pack =>
        PremiumCurrencyPackDefinition.Definitions.Find(pack => pack.EngineID == PurchaseRecoveryMessageData.ShopPackId);

    public override void OpenMessage(IUIController uiController)
    {
        if (Pack is { } pack)
            uiController.OpenPopup<PurchaseRecoveryPopup>(PopupType.PurchaseRecovery)?.Initialize(pack, () => Errand.Start(Claim()));
        else
            ErrorPopup.Tell("Script/Friend_Generic_Error");
        // Runs in both cases, so a letter whose pack is unknown also counts as viewed.
        base.OpenMessage(uiController);
    }

    /// <summary>
    /// The base class calls this right after CanHandOut, which has found the pack. A false result
    /// makes it unmark the letter.
    /// </summary>
    protected override bool HandOut() => PurchaseManager.instance.SuccesBuy(Pack!.SaveID);
}
