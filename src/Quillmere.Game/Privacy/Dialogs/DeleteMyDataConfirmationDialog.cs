namespace Quillmere.Privacy;

/// <summary>The second and last question before the data is deleted.</summary>
public sealed class DeleteMyDataConfirmationDialog() : GDPRDialog(DialogType.DeleteMyDataConfirmation)
{
    public void Answer(bool confirmed) => Controller.HideDialogWithDeleteMyDataResult(confirmed);
}
