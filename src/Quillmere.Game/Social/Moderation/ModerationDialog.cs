using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Social;

/// <summary>What the dialogs about blocks, reports, warnings and bans have in common.</summary>
public abstract class ModerationDialog : ClosingDialog, IModalDialog
{
    public virtual void InitFromDefinition(ModalDialogDefinition def) { }

    public virtual void OnExitClicked()
    {
        if (!this.IsAlive())
            return;

        Hide();
        AudioManager.PlayDialogClosedSound();
    }
}
