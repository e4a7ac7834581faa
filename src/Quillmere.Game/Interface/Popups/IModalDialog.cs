namespace Quillmere.Interface;

/// <summary>The screen of a dialog.</summary>
public interface IModalDialog
{
    /// <summary>Called whenever the dialog is about to be shown. The screen copies what it needs.</summary>
    void InitFromDefinition(ModalDialogDefinition def);
}
