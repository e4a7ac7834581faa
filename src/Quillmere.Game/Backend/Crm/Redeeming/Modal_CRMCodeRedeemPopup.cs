/*
 * Takes one code per showing: Show opens the entry, OnClick_OKButton closes it, checks the form of
 * the code and sends it, and the service's callbacks write the outcome into StatusLabel. _showing
 * counts the showings, which ties each answer to its own.
 */
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Services;

namespace Quillmere.Backend.Crm.Redeeming;

/// <summary>The dialog in which the player types a gift code. Each showing allows one try.</summary>
public sealed class Modal_CRMCodeRedeemPopup : Component
{
    private const int CodeLength = 8;

    public Component_View_UITransition transition = null!;
    public TextField CodeInputField = null!;
    public Label StatusLabel = null!;
    public Button OKButton = null!;
    public Button CloseButton = null!;

    private int _showing;

    public void Show()
    {
        _showing++;
        SceneObject.Active = true;
        CodeInputField.Text = "";
        StatusLabel.SceneObject.Active = false;
        SetEntering(true);
        transition.Show();
        CodeInputField.TakeFocus();
    }

    public void OnClick_OKButton()
    {
        // Entry ends before the code goes out, so one showing can't send it twice.
        SetEntering(false);
        var showing = _showing;
        // " ABCD1234 " passes once trimmed, while "ABCD-123" is refused without asking the server.
        if (CodeInputField.Text.Trim() is { Length: CodeLength } code && code.All(char.IsAsciiLetterOrDigit))
            HWServices.GetCRMService().RedeemPromoCode(code, () => Tell("Script/SuccessExclamation"), Refuse);
        else
            Refuse();

        void Refuse() => Tell("Script/Dialog_Purchase_Fail_Title");

        void Tell(string term)
        {
            // If the dialog was shown again meanwhile, the old number no longer matches and the
            // new showing stays untouched.
            if (!this.IsAlive() || showing != _showing) // the answer took its time
                return;

            StatusLabel.Text = ScriptLocalization.Get(term);
            StatusLabel.SceneObject.Active = true;
        }
    }

    public void OnClick_CloseButton()
    {
        Reports.Info($"{nameof(Modal_CRMCodeRedeemPopup)}.{nameof(OnClick_CloseButton)}");
        transition.Hide();
    }

    /// <summary>
    /// The OK and the close button take turns: one is visible just when the other isn't.
    /// </summary>
    private void SetEntering(bool isEntering)
    {
        OKButton.IsUsable = OKButton.SceneObject.Active = CodeInputField.IsUsable = isEntering;
        CloseButton.SceneObject.Active = !isEntering;
    }
}
