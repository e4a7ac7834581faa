using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>The pictures and colours that show a button's state.</summary>
public sealed partial class Button
{
    private static readonly Material _greyed = new() { Saturation = 0 };
    private static readonly Material _lit = new() { Value = 1.07f };

    /// <summary>Shows the state: the image on the button's own object unless another is named.</summary>
    public Image? face;

    private Picture? _rest;
    private Picture? _shown;
    private Picture? _pressedForm;
    private bool _isGrey;

    /// <summary>The face in rest. It is also what anyone else gives the face as its picture.</summary>
    public Picture? RestPicture
    {
        get => face is null || face.Picture == _shown ? _rest : face.Picture;
        set
        {
            if (face is null)
                return;

            face.Picture = value;
            OnStateChange();
        }
    }

    /// <summary>The face under a finger, if it has another name than the usual one.</summary>
    public Picture? PressedPicture { get; set; }

    /// <summary>The face while the button can't be used, if it is not simply grey.</summary>
    public Picture? DisabledPicture { get; set; }

    private void ShowFace()
    {
        if (face is not null && face.Picture != _shown)
        {
            (_rest, _pressedForm) = (face.Picture, PressedPicture ?? FindPressedForm(face.PictureName));
            OrderForms();
        }

        if (_isGrey == IsUsable)
            Paint(SceneObject, _isGrey = !IsUsable);
        if (face is null)
            return;

        face.Picture = _shown = !IsUsable ? DisabledPicture ?? FindGreyForm() : IsPressed ? _pressedForm ?? _rest : _rest;
        if (IsUsable)
            Change(face, _lit, IsHovered && !IsPressed);
    }

    /// <summary>One that is painted only when it is needed leaves the button without a face until then.</summary>
    private void OrderForms()
    {
        if (_rest?.Has("face") == true)
            Stage.Content.Pictures.PaintAhead(Stage, _rest.Name, (_pressedForm ?? _rest).Name, FindGreyForm()!.Name);
    }

    private Picture? FindPressedForm(string rest)
    {
        var end = rest.IndexOf('?', StringComparison.Ordinal);
        var (drawing, values) = end < 0 ? (rest, "") : (rest[..end], rest[end..]);
        return Stage.Content.Pictures.Find($"{drawing}-pressed{values}");
    }

    private Picture? FindGreyForm() =>
        _rest is not null && _rest.Has("face") ? Stage.Content.Pictures.Get($"{_rest.Name.Split('?')[0]}?face=#c2b59c&shine=0") : _rest;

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
