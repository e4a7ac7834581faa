using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>Has the pictures of what is still hidden painted with the scene, so that it doesn't come up blank.</summary>
public sealed class PaintedAhead : Component
{
    /// <summary>With all that is below them.</summary>
    public List<SceneObject> Parts = [];

    /// <summary>Names of what is yet to be made.</summary>
    public List<string> Templates = [];

    /// <summary>Other looks of what can be seen already, which would else be gone for a moment when it takes them.</summary>
    public List<Picture> Pictures = [];

    protected override void OnStart()
    {
        foreach (var part in Parts)
            OrderAllOf(part);
        foreach (var name in Templates)
            if (Stage.Templates.Find(name) is { } template)
                OrderAllOf(template.Model);
        foreach (var picture in Pictures)
            Order(picture);
    }

    private void OrderAllOf(SceneObject part)
    {
        foreach (var image in part.GetAllBelow<Image>(includeInactive: true))
            Order(image.Picture);
        foreach (var sprite in part.GetAllBelow<SpriteRenderer>(includeInactive: true))
            Order(sprite.Picture);
    }

    private void Order(Picture? picture)
    {
        if (picture is not null)
            Stage.Content.Pictures.PaintAhead(Stage, picture.Name);
    }
}
