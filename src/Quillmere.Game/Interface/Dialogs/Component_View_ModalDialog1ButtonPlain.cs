using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>The screen for a heading, a text and one button. What the template leaves out is not shown.</summary>
public class Component_View_ModalDialog1ButtonPlain : ClosingDialog, IModalDialog
{
    public SceneObject? Ribbon;
    public Label Header = null!;
    public Label Body = null!;
    public Label Button = null!;

    // For a text in three parts.
    public Label? Body2;
    public Label? Body3;
    public Label? Body4;

    public ScrollView? ScrollView;
    public SceneObject? SpinningRays;
    public Component_View_DrawnObjectIcon? DrawnFocalObject;

    /// <summary>The frame around the thing that the dialog is about.</summary>
    public SceneObject? FocalFrame;

    /// <summary>Somebody who stands by while there is no such thing.</summary>
    public SceneObject? Reader;

    /// <summary>The same somebody in the thing's frame, while the text is short enough to stand beside it.</summary>
    public SceneObject? Teller;

    private const int MostLettersBesideFrame = 170;
    private const float TextBesideFrame = 550;
    private const string InkOfTextBesideObject = "[63020B]";

    private ModalDialogDefinition? _record;

    public Action? ModalClosedCallback { get; set; }

    public Action? ButtonPressed { get; set; }

    public virtual void InitFromDefinition(ModalDialogDefinition def)
    {
        _record = def;
        var record = (ModalGeneric1ButtonDefinition)def;
        Header.Text = CPRConverter.GetDetectNumberByLocalize(record.HeaderText);
        Ribbon?.Active = Header.Text.Length > 0;
        ShowBody(record);
        Button.Text = record.ConfirmButtonLabel;
        (ModalClosedCallback, ButtonPressed) = (record.CloseCallback, record.ConfirmCallback);
        ShowFocalObject(record);
        ScrollView?.ResetPosition();
    }

    /// <summary>Another dialog that the answer opens covers this one, which would come back afterwards and ask again.</summary>
    public void MainButtonPressed()
    {
        ButtonPressed?.Invoke();
        if (_record is not null)
            PopupManager.RemoveFromQueue(_record);
        Hide();
    }

    public void Event_CloseBoxPressed() => Hide();

    protected override void OnDisable()
    {
        var closed = ModalClosedCallback;
        ModalClosedCallback = null;
        closed?.Invoke();
    }

    private void ShowBody(ModalGeneric1ButtonDefinition record)
    {
        var isInParts = record.BodyText2.Length > 0;
        Body.Text = isInParts ? "" : CPRConverter.GetDetectNumberByLocalize(record.BodyText);
        Body.SceneObject.Active = !isInParts;
        Body2?.Text = isInParts ? record.BodyText : "";
        Body3?.Text = isInParts ? record.BodyText2 : "";
        Body4?.Text = isInParts ? record.BodyText3 : "";
        if (Body3 is not null)
            Body.Align = Align.Centre;
    }

    private void ShowFocalObject(ModalGeneric1ButtonDefinition record)
    {
        var definition = record.FocalObjectDefinition;
        FocalFrame?.Active = definition is not null;
        var isTold = Teller is not null && definition is null && record is { BodyText.Length: <= MostLettersBesideFrame, BodyText2: "" };
        Teller?.Active = isTold;
        Reader?.Active = definition is null && !isTold;
        if (isTold)
            Body.StartEdge = new Edge(0, TextBesideFrame);
        DrawnFocalObject?.Enabled = definition is not null;
        SpinningRays?.Active = definition is not null && record.ShowRaysForFocalObject;
        if (definition is null)
            return;

        Body.Text = InkOfTextBesideObject + Body.Text;
        DrawnFocalObject?.ShowFocal(definition);
    }
}
