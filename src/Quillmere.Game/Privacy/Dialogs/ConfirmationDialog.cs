/*
 * Needs an address in its options to open at all; it keeps that address and hands it back to the
 * controller, either with the typed code or with the request for a new one.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Privacy;

/// <summary>Asks for the code that was sent by mail.</summary>
public sealed class ConfirmationDialog() : GDPRDialog(DialogType.Confirmation)
{
    public TextField input = null!;
    public SceneObject errorLine = null!;

    private string _email = "";

    protected override void OnCreate() => input.Changed += _ => errorLine.Active = false;

    public override bool RequestShow(Dictionary<DialogOptions, object>? options)
    {
        _email = options?.GetValueOrDefault(DialogOptions.CONFIRMATION_EMAIL) as string ?? "";
        if (_email.Length > 0)
            return base.RequestShow(options);

        // The controller has already made this dialog current, so this nested call replaces it.
        // Returning false then keeps the outer ShowDialog from activating and announcing a dialog
        // that is no longer current.
        Controller.ShowDialog(DialogType.ShowMyData, new() { [DialogOptions.SHOW_ENTER_EMAIL_ERROR] = true });
        return false;
    }

    public void RequestNewCode() => Controller.HideDialogWithNewCodeRequest(_email);

    public void Submit()
    {
        if (input.Text.Length > 0)
            Controller.HideDialogWithConfirmationResult(_email, input.Text);
        else
            errorLine.Active = true;
    }

    protected override void Prepare() => (input.Text, errorLine.Active) = ("", false);
}
