/*
 * Shows whether purchases are locked and leads to the dialog that changes it; nothing is switched
 * here. The texts follow Game.NoPurchaseModeOn each time the dialog is about to be shown.
 */
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Says whether purchases are locked, and leads to the lock.</summary>
public sealed class Modal_NoPurchaseModeEntry : ClosingDialog, IModalDialog
{
    public Label m_currentSettingLabel = null!;
    public Label m_lableBody = null!;
    public Label m_toggleButtonText = null!;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        var on = Game.NoPurchaseModeOn;
        // The bracketed code opens a colour and the "[-]" below closes it, so only this word is
        // coloured.
        var state = on ? "[63020B]" + ScriptLocalization.Get("Script/On") : "[F16A5A]" + ScriptLocalization.Get("Script/Off");
        m_lableBody.Text = ScriptLocalization.Get(on ? "EnablePurchases" : "Dialogs/ChildModeEntry_Title");
        m_currentSettingLabel.Text =
            ScriptLocalization.Fill("Script/NoPurchaseMode_CurrentSetting", state + "[-]");
        m_toggleButtonText.Text = ScriptLocalization.Get(on ? "Script/Button_Disable" : "Script/Button_Enable");
    }

    /// <summary>
    /// Replacing drops the record of this dialog, so it does not come back afterwards.
    /// </summary>
    public void TogglePressed() => PopupManager.Show("ModalChildModeToggle", PopupAdditionMode.REPLACE);

    public void ClosePressed() => Hide();
}
