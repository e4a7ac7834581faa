using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.Social;

/// <summary>Offers to share the player's code after a win. Each way of sharing pays once.</summary>
public sealed class RefralManager : Component
{
    private const int GemsForSharing = 15;

    /// <summary>The preferences that remember which ways of sharing have paid.</summary>
    internal static readonly string[] PaidKeys = [nameof(OnClickTG), nameof(OnClickSms), nameof(OnClickEmail), nameof(OnClickOther)];

    /// <summary>The panel with the ways to share.</summary>
    public Component_View_UITransition component_View_UITransition = null!;

    /// <summary>The introduction that comes before it.</summary>
    public Component_View_UITransition beforrefral = null!;

    public Label label_InvitationCode = null!;

    protected override void OnEnable() => ServerCvlManager.instance?.GetMessages();

    protected override void OnStep()
    {
        if (Game.AndroidBackButtonOrESCPressed && component_View_UITransition.IsShowing)
            StartRoutine(GoBack());
    }

    public void OnClickTG() => Share(nameof(OnClickTG), ReferralManager.SendInvitationCode_Telegram);

    public void OnClickSms() => Share(nameof(OnClickSms), ReferralManager.SendInvitationCode_SMS);

    public void OnClickEmail() => Share(nameof(OnClickEmail), ReferralManager.SendInvitationCode_Email);

    public void OnClickOther() => Share(nameof(OnClickOther), ReferralManager.SendInvitationCode_Other);

    public void instagram() => ReferralManager.Open_Instagram();

    public void ShowBeforRefral()
    {
        ServerCvlManager.instance?.GetMessages();
        beforrefral.Show();
    }

    public void Show()
    {
        beforrefral.Hide();
        if (NetworkService.Player.IsAutorized)
        {
            ReferralManager.ShowCode(label_InvitationCode);
            component_View_UITransition.Show();
            return;
        }

        var notice = ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            ScriptLocalization.Get("Error"), ScriptLocalization.Get("NotLogined"));
        PopupManager.Show(notice.SetCallbacks(beforrefral.Show, closeCallback: null), PopupAdditionMode.STACK);
    }

    public void Hide()
    {
        component_View_UITransition.Hide();
        beforrefral.Show();
    }

    /// <summary>Neither panel is open.</summary>
    public bool isActiveFalse() => !component_View_UITransition.SceneObject.Active && !beforrefral.SceneObject.Active;

    /// <summary>Notes under the key that it has paid.</summary>
    internal static void Pay(string key, int gems)
    {
        Preferences.Current.SetInt(key, 1);
        Preferences.Current.Save();
        Currencies.Credit(CurrencyID.Premium, gems, EnumEconEarnType.COLLECT, i_source: null);
        HWSaveLoad.SaveSoon();
    }

    private static void Share(string key, Action share)
    {
        share();
        if (Device.Current.IsOnline && Preferences.Current.GetInt(key) == 0)
            Pay(key, GemsForSharing);
    }

    /// <summary>A frame later, or the same key would close the introduction too.</summary>
    private IEnumerator<Wait> GoBack()
    {
        yield return Wait.EndOfFrame;
        Hide();
    }
}
