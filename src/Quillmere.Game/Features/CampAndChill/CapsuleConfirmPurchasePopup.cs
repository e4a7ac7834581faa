/*
 * Shows a capsule's picture, name and price, and runs the caller's action when Buy is called; it
 * charges nothing itself.
 */
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.CampAndChill;

/// <summary>Asks before gems are paid for a capsule.</summary>
public sealed class CapsuleConfirmPurchasePopup : FeaturePopup
{
    public Component_View_DrawnObjectIcon capsuleIcon = null!;
    public Label body = null!;
    public Label cost = null!;

    private Action _confirm = null!;

    public override PopupType Type => PopupType.BuyCapsule;

    public void Initialize(CapsuleData capsule, Action confirm)
    {
        (_confirm, cost.Text) = (confirm, Digits.Of(capsule.Cost));
        capsuleIcon.Show(capsule.CapsulePrefabName);
        // The slot in this term has a name, so it is filled by Replace; a term without {NAME} is
        // shown as it is.
        body.Text = ScriptLocalization.Get("Script/Dialog_ConfirmPurchase_Body")
            .Replace("{NAME}", FeatureTexts.NameOf(capsule.CapsulePrefabName), StringComparison.Ordinal);
    }

    public void Buy()
    {
        Dismiss();
        _confirm();
    }
}
