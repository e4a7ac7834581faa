/*
 * Fills the dialog from its definition and keeps that definition's two callbacks, each of which is
 * run at most once. Confirming hides the dialog and then answers; the close callback waits for
 * OnDisable, so it also follows a confirmed purchase.
 */
namespace Quillmere.Interface;

/// <summary>Asks before real money is spent on the starter pack.</summary>
public sealed class Component_View_ModalConfirmStarterPackPurchase : PurchaseDialog, IModalDialog
{
    private Action? _confirmed;
    private Action? _closed;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        if (def is not ModalConfirmStarterPackDefinition record)
        {
            SceneObject.Active = false;
            return;
        }

        (_confirmed, _closed) = (record.ConfirmCallback, record.CloseCallback);
        Ask(record, record.LocalizedCost);
    }

    public void ConfirmButtonPressed()
    {
        Hide();
        CallOnce(ref _confirmed);
    }

    public void CloseBoxPressed() => Hide();

    protected override void OnDisable()
    {
        CallOnce(ref _closed);
        base.OnDisable();
    }

    private static void CallOnce(ref Action? callback)
    {
        var call = callback;
        // Cleared before the call, so a callback that leads back here finds nothing to run again.
        callback = null;
        call?.Invoke();
    }
}
