namespace Quillmere.Privacy;

/// <summary>The farewell after a deletion.</summary>
public sealed class DeletedDataDialog() : GDPRDialog(DialogType.DeletedData)
{
    public void Confirm() => Controller.HideDialogWithDeletedDataResult();
}
