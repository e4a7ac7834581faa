/*
 * Opens the dialog that follows a purchase of gems and fills it from the pack inside the
 * definition. The text names the number of gems; icon and particles appear only if the pack has
 * them. The transition is started before the definition is checked.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>Thanks for a purchase of gems.</summary>
public sealed class Component_View_ModalBoughtGems : Component, IModalDialog
{
    public Label BodyText = null!;
    public Component_View_UITransition Transitioner = null!;
    public Component_View_DrawnObjectIcon IconContainer = null!;
    public Widget WidgetToCreateParticlesOver = null!;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        Transitioner.Show();
        // Also fails for the right type of definition without a pack. The dialog is showing by
        // then, and its text stays as it was.
        if (def is not BoughtGemsPopupDefinition { Defintion: { } pack })
        {
            ErrorSink.Report($"BoughtGemsPopupDefinition was invoked with invalid definition: {def.GetType().Name}");
            return;
        }

        BodyText.Text = ScriptLocalization.Format("Script/Dialog_BoughtGems_Body", pack.NumberOfGems);
        if (pack.IconPrefab is { } icon)
            DrawnObject.CreateIcon_ForView(icon, IconContainer, anchorToBottomOfBounds: false);
        if (pack.ParticlesOnGotGemsDialog is { } particles)
            Globals.CreateParticlesOverUI(particles.Name, WidgetToCreateParticlesOver, WidgetToCreateParticlesOver.SceneObject);
    }

    public void Event_Hide() => Transitioner.Hide();
}
