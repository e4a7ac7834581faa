using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>
/// A switch with a look and a caption for each state. Its button calls it first, so the screen's handler sees the new state.
/// </summary>
public sealed class ToggleButton : Localized
{
    public SceneObject m_buttonSpriteOn = null!;
    public SceneObject m_buttonSpriteOff = null!;
    public Label? m_text;

    [Names(ContentKind.Texts)]
    public string OnText = "Script/On";

    [Names(ContentKind.Texts)]
    public string OffText = "Script/Off";

    /// <summary>For a switch that leads to a dialog.</summary>
    public bool ShowElipsisAfterText;

    /// <summary>Off, the switch only shows what its screen says.</summary>
    public bool ToggleOnPress = true;

    public bool isOn { get; private set; }

    public bool Off => !isOn;

    public void TurnOn() => Turn(true);

    public void TurnOff() => Turn(false);

    public void Turn(bool turnOn)
    {
        (isOn, m_buttonSpriteOn.Active, m_buttonSpriteOff.Active) = (turnOn, turnOn, !turnOn);
        m_text?.Text =
            Digits.InReadingOrder(ScriptLocalization.Get(turnOn ? OnText : OffText), ShowElipsisAfterText ? "..." : "", between: "");
    }

    public void Event_ToggledByUIButton()
    {
        if (ToggleOnPress)
            Turn(Off);
    }

    public override void OnLocalize(bool Force) => Turn(isOn);
}
