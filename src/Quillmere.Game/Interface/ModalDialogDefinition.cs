namespace Quillmere.Interface;

/// <summary>What a dialog shows and does.</summary>
public abstract class ModalDialogDefinition
{
    public Action? ModalClosedCallback;
}
