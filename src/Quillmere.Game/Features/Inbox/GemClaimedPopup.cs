/*
 * Shows the amount and the picture of gems that ResourceRewardController has credited before it
 * opens this popup, so nothing here changes the balance.
 */
using Quillmere.Boards;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Inbox;

/// <summary>Celebrates the gems that were in a letter.</summary>
public sealed class GemClaimedPopup : FeaturePopup
{
    private const string Particles = PrefabDB.kPrefabName_Particles_GemExplosion;

    public Label BodyText = null!;
    public Component_View_DrawnObjectIcon IconContainer = null!;
    public Widget WidgetToCreateParticlesOver = null!;

    public override PopupType Type => PopupType.GemClaimed;

    /// <summary>
    /// The amount is finished text that is only set into the sentence. A prefab name without a
    /// known icon is reported by Show, and the text and particles still appear.
    /// </summary>
    public void Initialize(string prefabName, string amount)
    {
        BodyText.Text = ScriptLocalization.Format("Script/Dialog_BoughtGems_Body", amount);
        IconContainer.Show(prefabName);
        Globals.CreateParticlesOverUI(Particles, WidgetToCreateParticlesOver, WidgetToCreateParticlesOver.SceneObject);
    }
}
