/*
 * Forms the pages of the referral dialog, which the main page ties together. TurnTo swaps the main
 * page for the invitation or the code entry page, and closing either of those brings the main page
 * back through ReferralManager. The info page is different: it opens without hiding another page,
 * and its close button only hides it. The code entry page checks the input itself and leaves
 * sending to ReferralManager.
 */
using System.Threading.Tasks;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Services;

namespace Quillmere.Social;

/// <summary>One of the four pages about referral codes.</summary>
public abstract class ReferralPage : ClosingDialog
{
    public virtual void Show() => FadeIn();

    /// <summary>
    /// Enough for the main and info pages; the two pages reached through TurnTo override it, since
    /// the main page was hidden when they opened.
    /// </summary>
    public virtual void Button_Close() => Hide();
}

/// <summary>Leads to the others, and to the game's pages on the web.</summary>
public sealed class Component_View_Modal_ReferralMainPage_App : ReferralPage
{
    public Component_View_Modal_ReferralInviteFriends_App Modal_InviteFriends = null!;
    public Component_View_Modal_ReferralEnterInvitationCode_App Modal_EnterInvitationCode = null!;
    public Component_View_Modal_ReferralInfoPage_App Modal_InfoPage = null!;
    public InstagramPanel instagram = null!;
    public TelegramPanel telegram = null!;

    public void Button_FollowInstagram() => ReferralManager.Open_Instagram();

    public void OpenTelegram() => Device.Current.Open(ServiceSettings.Current.TelegramPage);

    public void Button_InviteFriends() => TurnTo(Modal_InviteFriends);

    public void Button_EnterInvitationCode() => TurnTo(Modal_EnterInvitationCode);

    public void Button_Instagram() => instagram.InstagramButtonClicked();

    public void Button_Telegram() => telegram.TelegramButtonClicked();

    public void OpenInfoPage(string title, string message) => Modal_InfoPage.Show(title, message);

    private void TurnTo(ReferralPage page)
    {
        page.Show();
        Hide();
    }
}

/// <summary>Shows the player's code, and the ways to pass it on.</summary>
public sealed class Component_View_Modal_ReferralInviteFriends_App : ReferralPage
{
    public Label label_InvitationCode = null!;

    public void SendInvitationCode_Telegram() => ReferralManager.SendInvitationCode_Telegram();

    public void SendInvitationCode_SMS() => ReferralManager.SendInvitationCode_SMS();

    public void SendInvitationCode_Email() => ReferralManager.SendInvitationCode_Email();

    public void SendInvitationCode_Other() => ReferralManager.SendInvitationCode_Other();

    /// <summary>
    /// Fills the label at each opening, so a code that arrived since the last time is shown.
    /// </summary>
    public override void Show()
    {
        base.Show();
        ReferralManager.ShowCode(label_InvitationCode);
    }

    public override void Button_Close()
    {
        Hide();
        // Goes through the manager instead of a direct reference, so a code that is still empty is
        // asked for again on the way back.
        ReferralManager.Show_ReferralMainPage();
    }
}

/// <summary>Takes the code of a friend.</summary>
public sealed class Component_View_Modal_ReferralEnterInvitationCode_App : ReferralPage
{
    public TextField codeIF = null!;
    public SceneObject spinner = null!;

    public override void Show()
    {
        base.Show();
        // The field is emptied at each opening, so a code typed earlier isn't sent by mistake.
        codeIF.Text = "";
    }

    /// <summary>
    /// The checks go from the cheapest to the sender: a blank field, then the sign-in, then the
    /// spinner. The spinner doubles as the busy mark, so a second tap during a submission starts
    /// nothing.
    /// </summary>
    public void Button_SubmitCode()
    {
        if (string.IsNullOrWhiteSpace(codeIF.Text))
            ReferralManager.Refuse("FieldEmpty");
        else if (!LoginManager.IsAutorized)
            ReferralManager.Refuse("NotLogined");
        else if (!spinner.Active)
            Errand.Start(Submit());
    }

    public override void Button_Close()
    {
        Hide();
        ReferralManager.Show_ReferralMainPage();
    }

    private async Task Submit()
    {
        spinner.Active = true;
        // Outer blanks are cut off first: " AB12 " is sent as "AB12".
        await ReferralManager.SubmitInvitationCode(codeIF.Text.Trim());
        // The page may be gone after the wait, so the spinner is touched only if OrNone still
        // gives one.
        spinner.OrNone()?.Active = false;
    }
}

/// <summary>Says why a code was not taken.</summary>
public sealed class Component_View_Modal_ReferralInfoPage_App : ReferralPage
{
    public Label labelTitle = null!;
    public Label labelMsg = null!;

    /// <summary>
    /// Uses the inherited Show without arguments to fade in, then sets both texts, replacing those
    /// of an earlier message.
    /// </summary>
    public void Show(string title, string message)
    {
        Show();
        (labelTitle.Text, labelMsg.Text) = (title, message);
    }
}
