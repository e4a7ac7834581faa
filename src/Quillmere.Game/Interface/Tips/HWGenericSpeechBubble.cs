using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>A picture, a text, and perhaps a smaller line below it.</summary>
public sealed class HWGenericSpeechBubble : SpeechBubble
{
    public Image iconSprite = null!;
    public Label textLabel = null!;
    public Label infoLabel = null!;

    public void SetInfo(string iconName, string text, string info)
    {
        iconSprite.Picture = Stage.Content.Pictures.Get(iconName);
        (textLabel.Text, infoLabel.Text) = (text, info);
        infoLabel.SceneObject.Active = info.Length > 0;
    }
}
