using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Online;

/// <summary>Takes the player's address to the page of support, where they send their message.</summary>
public sealed class SupportScreen : ClosingDialog
{
    public TextField email = null!;
    public TextField message = null!;

    /// <summary>The whole message, of which the line shows only a part.</summary>
    public Label preview = null!;

    private static SupportScreen? _instance;

    public static SupportScreen? instance => _instance.OrNone();

    protected override void OnCreate() => _instance = this;

    protected override void OnEnable() => email.Text = message.Text = preview.Text = "";

    public static void OnClose() =>
        PopupManager.Show(ModalDialogDefinition.Create("ModalSettings").SetExternalTapClose(false), PopupAdditionMode.STACK);

    public void ChangeTextMessage(string typed) => preview.ShowPlayerText(typed);

    /// <summary>Tells the player what is wrong, if anything is.</summary>
    public bool CheckEmail()
    {
        var (at, dot) = (email.Text.IndexOf('@', StringComparison.Ordinal), email.Text.IndexOf('.', StringComparison.Ordinal));
        if (at < 1 || dot < 3 || dot < at || email.Text[at..].Split('.')[1].Length == 0)
            MessageTavin.Toast("Account/NotValidEmail");
        else if (message.Text.Length == 0)
            MessageTavin.Toast("Account/EmptyMessage");
        else
            return true;
        return false;
    }

    public void sendMessage()
    {
        if (!CheckEmail())
            return;

        Device.Current.Open(ServerCvlManager.SupportAddress(email.Text));
        Back();
    }

    /// <summary>Returns to the settings.</summary>
    public void Back()
    {
        Hide();
        OnClose();
    }

    internal static void Reset() => _instance = null;
}
