/*
 * Leads the player from the settings to support, web pages, mail, the profile, code redemption and
 * the privacy settings, and decides which of those buttons can be seen. ShowWaysOut is called by
 * OnEnable in the other half of the class, so the choice is made anew at each enabling and stays
 * as it is while the dialog is open. Some handlers hide the settings before they go on; the web
 * site and the two questions asked through Notices leave them open underneath.
 */
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Market;
using Quillmere.Online;
using Quillmere.Services;
using Quillmere.Services.Rest;

namespace Quillmere.Interface;

// The buttons that lead out of the game. Each is there only where its server or its address is.
public sealed partial class Modal_Settings
{
    public SceneObject helpButton = null!;
    public SceneObject supportButton = null!;
    public SceneObject emailButton = null!;
    public SceneObject webSiteButton = null!;
    public SceneObject hintsButton = null!;
    public SceneObject profileButton = null!;
    public SceneObject redeemButton = null!;
    public SceneObject privacyButton = null!;
    public SceneObject m_RestorePurchaseContainer = null!;

    /// <summary>
    /// Goes to the method of that name on Game, not to the one below, which opens the web site.
    /// Without a game the tap does nothing.
    /// </summary>
    public void Event_HelpDeskTapped() => Game.Instance?.Event_ContactUsTapped();

    public void Event_SupportTogglePressed()
    {
        Hide();
        ServerCvlManager.ShowDialogSupport();
    }

    public void Event_ContactUsTapped() => Device.Current.Open(ServiceSettings.Current.WebSite);

    public void Event_OpenHintsPageTapped()
    {
        Hide();
        Device.Current.Open(ServiceSettings.Current.HintsPage);
    }

    /// <summary>
    /// Only the green answer starts a mail; the red one carries no callback.
    /// </summary>
    public void Event_EmailDeveloperTapped() => Notices.Ask("Script/Dialog_EmailTheDev_Title", "Script/Dialog_EmailTheDev_Body",
        green: ("Script/Button_EmailDev", static () => Globals.SendFeedbackEmail_General("About Emberfold!")),
        red: ("Script/Button_NoThanks", null));

    /// <summary>Stores bring purchases back by themselves, so neither answer has anything to do.</summary>
    public void Event_RestorePurchasesButtonPressed() =>
        Notices.Ask("Script/Dialog_RestorePurchases_Header", "Script/Dialog_RestorePurchases_Body",
            green: ("Script/Dialog_RestorePurchases_ConfirmButton", null), red: ("Script/Button_Cancel", null));

    public void OnShowEditProfileClicked()
    {
        Hide();
        WorldMap_UIEventHandler.Instance.ShowEditCampPopup();
    }

    public void OnClick_CRMRedeemCode()
    {
        Hide();
        WorldMap_UIEventHandler.Instance.ShowCRMCodeRedeemPopup();
    }

    public void OnClick_GDRPPrivacyPolicyButton()
    {
        Hide();
        HWServices.GetGDPRService().ShowPrivacyPolicySettings();
    }

    private void ShowWaysOut()
    {
        var addresses = ServiceSettings.Current;
        helpButton.Active = HWHelpshiftUtils.Desk.IsThere;
        // Asked whether or not the desk is there; a button without a pip is passed over.
        helpButton.FindBelow<HUD_HelpshiftMailPip>()?.PollForMessages();
        supportButton.Active = LoginManager.HasServer;
        // Both pages need an address: with terms but no privacy policy the button stays hidden.
        privacyButton.Active = !ServiceSettings.AreMadeUp && addresses is { TermsOfServicePage.Length: > 0, PrivacyPolicyPage.Length: > 0 };
        redeemButton.Active = LoginManager.HasServer && Game.InWorld && RestLines.IsThere;
        // The tap reaches for WorldMap_UIEventHandler, so a world is needed here as for redeeming,
        // and a player who is logged in besides.
        profileButton.Active = LoginManager.HasServer && Game.InWorld && LoginManager.IsAutorized;
        emailButton.Active = !ServiceSettings.AreMadeUp && addresses.SupportMail.Length > 0;
        (webSiteButton.Active, hintsButton.Active) = (addresses.WebSite.Length > 0, addresses.HintsPage.Length > 0);
        // On Android the whole container stays hidden, even with a store.
        m_RestorePurchaseContainer.Active = Billing.HasStore && HWApp.Platform != HWPlatform.ANDROID;
    }
}
