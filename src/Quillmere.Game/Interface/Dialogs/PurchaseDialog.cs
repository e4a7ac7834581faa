/*
 * Fills the parts that purchase questions share. A subclass calls Ask with its record and a price
 * already written as text; Ask shows one of two body labels, depending on whether there is a focal
 * object.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>What the screens have in common that ask before something is paid for. Each serves for one question.</summary>
public abstract class PurchaseDialog : ClosingDialog
{
    public Label Header = null!;

    /// <summary>The text when no thing is shown beside it.</summary>
    public Label BodyTall = null!;

    public Label BodyShort = null!;
    public Label CostLabel = null!;
    public Button ConfirmButton = null!;
    public SceneObject FocalFrame = null!;
    public SceneObject SpinningRays = null!;
    public Component_View_DrawnObjectIcon DrawnFocalObject = null!;

    /// <summary>
    /// Hiding the object destroys it, so nothing from one question can reach the next.
    /// </summary>
    protected override void OnDisable() => SceneObject.Destroy();

    protected void Ask(ModalGeneric1ButtonDefinition record, string price)
    {
        var kind = record.FocalObjectDefinition;
        (Header.Text, CostLabel.Text) = (record.HeaderText, price);
        // Both labels get the text; the two lines below leave one of them visible.
        BodyTall.Text = BodyShort.Text = record.BodyText;
        FocalFrame.Active = BodyShort.SceneObject.Active = kind is not null;
        BodyTall.SceneObject.Active = kind is null;
        SpinningRays.Active = record.ShowRaysForFocalObject;
        if (kind is not null)
            DrawnFocalObject.ShowFocal(kind);
        // Reported only: the dialog has been filled in by then and stays.
        if (record.ConfirmCallback is null)
        {
            ErrorSink.Report("A purchase confirmation callback must be passed in to the Purchase Confirmation Modal dialog. "
                + "Currently, null is being passed.");
        }
    }
}
