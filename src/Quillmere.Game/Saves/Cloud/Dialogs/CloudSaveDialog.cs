using Quillmere.Engine.Content;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Saves;

/// <summary>A dialog about two saves that differ.</summary>
public abstract class CloudSaveDialog : ClosingDialog
{
    public HWCloudSaveMismatch? mismatchData { get; protected set; }

    protected static void ShowDisconnected()
    {
        if (HUD_Button_CloudSettings.Exists)
            HUD_Button_CloudSettings.Instance.RefreshVisualState();
    }

    /// <summary>A question takes the place of the dialog.</summary>
    protected static void Ask(
        [Names(ContentKind.Texts)] string header, [Names(ContentKind.Texts)] string body, [Names(ContentKind.Texts)] string green,
        Action confirmed, Action? declined) =>
        PopupManager.Show(
            ModalGeneric2ButtonDefinition.Presets.Simple2Button(
                ScriptLocalization.Get(header), ScriptLocalization.Get(body), ScriptLocalization.Get(green),
                ScriptLocalization.Get("Script/Button_Cancel"), confirmed, declined, closedCallback: null, closeWithExternalTap: true,
                obscureScreen: true),
            PopupAdditionMode.REPLACE);

    /// <summary>Hides the dialog and forgets what it was about.</summary>
    protected void Leave()
    {
        Hide();
        mismatchData = null;
    }
}
