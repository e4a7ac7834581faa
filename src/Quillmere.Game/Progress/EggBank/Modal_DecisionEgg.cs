/*
 * Runs the dialog in which one of three slots is picked and confirmed. Show hides the okay button,
 * a selected cell brings it back through ItemSelected, and OnConfirmClick lets
 * HWDecisionEggManager turn its ProcessedEgg into the choice.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Progress;

/// <summary>Lets the player choose one of three eggs.</summary>
public sealed class Modal_DecisionEgg : Singleton<Modal_DecisionEgg>
{
    public SceneObject OkayButton = null!;
    public Component_View_UITransition Transition = null!;
    public Component_View_DrawnObjectIcon HeaderIcon = null!;

    public void Show()
    {
        OkayButton.Active = false; // a cell that is still selected brings it back as it appears
        Transition.Show();
        // The header icon is the same for later showings, so it is created once.
        if (!HeaderIcon.HasDrawnObject)
            DrawnObject.CreateIcon_ForView(PrefabDB.kPrefabName_DecisionEgg, HeaderIcon, anchorToBottomOfBounds: true);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_MediumCelebration_4);
    }

    public void Hide() => Transition.Hide();

    public void ItemSelected() => OkayButton.Active = true;

    public void OnConfirmClick()
    {
        // Without a selection, an egg or a drawn content nothing is submitted, and the dialog
        // stays open.
        if (!HWDecisionEggManager.Submit())
            return;

        InLevel_UIEventHandler.Instance.HideDecisionEggSelection();
        AudioManager.Instance.Play(AudioManager.Instance.ConfirmEggDecision);
    }
}
