/*
 * Opens the map's online and store screens: referral, cloud, inbox, events, codes, bundles and
 * offers. Most methods only pass a call on to a screen or manager, and where the screen's field is
 * null the call does nothing. AnnounceEvent waits for a free moment before it stacks a dialog, and
 * UpdateOnlineButtons ties two buttons to the presence of a server.
 */
using Quillmere.Backend.Crm.Redeeming;
using Quillmere.Backend.Offers;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Social;

namespace Quillmere.Interface;

// The doors to what a server or a store offers. Without them their buttons are hidden.
public sealed partial class WorldMap_UIEventHandler
{
    private const string CampEditor = "ModalEditCamp";

    public SceneObject CloudButton = null!;
    public SceneObject ReferralButton = null!;

    // Screens and buttons that others open on the map.
    public Modal_TimedBundle? ModalTimedBundle;
    public Component_View_ModalDailyPassConfirm? Modal_DailyPassConfirm;
    public Component_View_ModalCollectDailyGems? Modal_CollectDailyGems;
    public Modal_CRMOffer? ModalCRMOffer;
    public Modal_CRMCodeRedeemPopup? CRMCodeRedeemPopup;
    public Component_View_CRMOfferButton? crmOfferButton;
    public SceneObject? PremiumMenu_Menu;
    public SceneObject? CRMOffer_Menu;
    public SceneObject? DailyPassHudButton;

    public static void ShowReferralAppModal()
    {
        // With a modal already open the request is dropped, not kept for later.
        if (Game.NumModalsShowingOnWorldMap < 1)
            ReferralManager.Show_ReferralMainPage();
    }

    public void ReferralButtonClicked() => ShowReferralAppModal();

    public void OpenInbox() => UIController.Current?.OpenPopup(PopupType.Inbox);

    public void CloudButtonClicked() => LoginManager.CloudButtonOnClick();

    public void Event_GenericConnection_Fail()
    {
        Notices.Tell("Script/Cloud_Modal_CannotConnectGeneric_Header", "Script/Cloud_Modal_CannotConnectGeneric_Body");
        CloudButton.Get<HUD_Button_CloudSettings>()?.RefreshVisualState();
    }

    public void EventButtonClicked() => EventDialogs.ShowState();

    public void ShowEditCampPopup() => Open(CampEditor);

    public void ShowCRMCodeRedeemPopup() => CRMCodeRedeemPopup?.Show();

    public void ShowTimedBundle(BundleData bundle) => ModalTimedBundle?.Show(bundle);

    public void ShowForPremiumCurrencySubscription(PremiumCurrencyPackDefinition pack) => Modal_DailyPassConfirm?.ShowForSubscription(pack);

    public void ShowCRMOfferPopup(EFCRMOffer offer, bool isFirstTime, bool fromShop) => ModalCRMOffer?.Show(offer, isFirstTime, fromShop);

    public void ShowCRMOfferButton(EFCRMOffer offer)
    {
        // Does nothing without a button, or while the button is current; an offer that arrives
        // then is not passed to it, even if it differs.
        if (crmOfferButton is { IsCurrent: false })
            crmOfferButton.Show(offer);
    }

    public void HideCRMOfferButton() => crmOfferButton?.Hide();

    private static IEnumerator<Wait> AnnounceEvent()
    {
        yield return Wait.Seconds(0.5f);
        Attention.WhenFree(static () =>
        {
            // Asked for only when this callback runs, not when it is queued, so the answer fits
            // that moment; null opens nothing.
            if (EventDialogs.TakeAnnouncement() is { } dialog)
                PopupManager.Show(dialog, PopupAdditionMode.STACK);
        });
    }

    private void UpdateOnlineButtons()
    {
        // One flag drives both buttons, so they appear and vanish together.
        CloudButton.Active = ReferralButton.Active = LoginManager.HasServer;
    }
}
