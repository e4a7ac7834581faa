using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>The pictures and colours that show a button's state.</summary>
public sealed partial class Button
{
    private const string Grey = "face=#c2b59c&shine=0";

    private static readonly Material _greyed = new() { Saturation = 0 };
    private static readonly Material _lit = new() { Value = 1.07f };

    /// <summary>Shows the state; without one the button has no look of its own.</summary>
    public Image? face;

    private string _rest = "";
    private string _shown = "";
    private string? _pressedForm;
    private bool _isGrey;

    /// <summary>The face in rest. It is also what anyone else gives the face as its picture.</summary>
    [Names(ContentKind.Pictures)]
    public string RestPicture
    {
        get => face is null || face.PictureName == _shown ? _rest : face.PictureName;
        set
        {
            if (face is null)
                return;

            face.PictureName = value;
            OnStateChange();
        }
    }

    /// <summary>The face under a finger, if it has another name than the usual one.</summary>
    [Names(ContentKind.Pictures)]
    public string PressedPicture { get; set; } = "";

    /// <summary>The face while the button can't be used, if it is not simply grey.</summary>
    [Names(ContentKind.Pictures)]
    public string DisabledPicture { get; set; } = "";

    private void ShowFace()
    {
        if (face is not null && face.PictureName != _shown)
            LearnForms(face.PictureName);
        if (_isGrey == IsUsable)
            Paint(SceneObject, _isGrey = !IsUsable);
        if (face is null)
            return;

        _shown = !IsUsable ? DisabledForm() : IsPressed && _pressedForm is not null ? _pressedForm : _rest;
        face.PictureName = _shown;
        if (IsUsable)
            Change(face, _lit, IsHovered && !IsPressed);
    }

    private void LearnForms(string rest)
    {
        _rest = rest;
        var end = rest.IndexOf('?', StringComparison.Ordinal);
        var (drawing, values) = end < 0 ? (rest, "") : (rest[..end], rest[end..]);
        var pressed = PressedPicture.Length > 0 ? PressedPicture : $"{drawing}-pressed{values}";
        _pressedForm = Stage.Content.Pictures.Find(pressed) is null ? null : pressed;
    }

    private string DisabledForm()
    {
        if (DisabledPicture.Length > 0)
            return DisabledPicture;
        return face!.Picture is { } picture && picture.Has("face") ? $"{_rest.Split('?')[0]}?{Grey}" : _rest;
    }

    /// <summary>Takes the colour out of everything on the button, or gives it back.</summary>
    private void Paint(SceneObject node, bool isGrey)
    {
        foreach (var component in node.Components)
        {
            if (component is Label label)
                label.IsGrey = isGrey;
            else if (component is Image image && !(image == face && image.Picture?.Has("face") == true))
                Change(image, _greyed, isGrey);
        }

        foreach (var child in node.Children)
            Paint(child, isGrey);
    }

    private static void Change(Image image, Material to, bool on)
    {
        if (on && image.SharedMaterial == Material.Plain)
            image.SharedMaterial = to;
        else if (!on && image.SharedMaterial == to)
            image.SharedMaterial = Material.Plain;
    }
}
