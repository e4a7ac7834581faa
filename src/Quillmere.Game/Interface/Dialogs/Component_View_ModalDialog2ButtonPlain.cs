using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>The screen for a question.</summary>
public sealed class Component_View_ModalDialog2ButtonPlain : Component_View_ModalDialog1ButtonPlain
{
    /// <summary>On the button that confirms; the other label is on the one that declines.</summary>
    public Label ButtonActionLabel = null!;

    /// <summary>The text beside the thing that the question is about.</summary>
    public Label BodyBottom = null!;

    private Action? _buttonRedPressedCallback;

    public override void InitFromDefinition(ModalDialogDefinition def)
    {
        base.InitFromDefinition(def);
        var record = (ModalGeneric2ButtonDefinition)def;
        Button.Text = record.DeclineButtonLabel;
        ButtonActionLabel.Text = record.ConfirmButtonLabel;
        _buttonRedPressedCallback = record.DeclineCallback;

        var hasObject = record.FocalObjectDefinition is not null;
        BodyBottom.Text = hasObject ? record.BodyText : "";
        (BodyBottom.SceneObject.Active, Body.SceneObject.Active) = (hasObject, !hasObject);
        if (hasObject)
            Body.Text = "";
        (Body.Align, BodyBottom.Align) = (Align.Centre, Align.Start);
    }

    public void RedButtonPressed()
    {
        Hide();
        var declined = _buttonRedPressedCallback;
        _buttonRedPressedCallback = null;
        declined?.Invoke();
    }
}
