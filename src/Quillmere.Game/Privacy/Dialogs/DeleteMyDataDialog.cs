namespace Quillmere.Privacy;

/// <summary>The first question before the data is deleted.</summary>
public sealed class DeleteMyDataDialog() : GDPRDialog(DialogType.DeleteMyData)
{
    public void Answer(bool confirmed) => Controller.HideDialogWithDeleteMyDataRequestResult(confirmed);
}
