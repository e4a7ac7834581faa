using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

public static class ButtonColours
{
    /// <summary>Turns the kit's green button into its red one and back, for a button whose meaning changes.</summary>
    public static void ShowAsWarning(this Button button, Label text, bool warns)
    {
        button.RestPicture = Picture.Get(Stage.Current.Content, warns ? "button?face=#ee5a3f" : "button");
        text.EffectColour = Colour.Parse(warns ? "#7a1d1c" : "#2c5f1c");
    }
}
