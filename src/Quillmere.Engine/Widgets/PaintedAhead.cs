using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>Has the pictures of what is still hidden painted with the scene, so that it doesn't come up blank.</summary>
public sealed class PaintedAhead : Component
{
    /// <summary>With all that is below them.</summary>
    public List<SceneObject> Parts = [];

    protected override void OnStart()
    {
        foreach (var part in Parts)
        {
            foreach (var image in part.GetAllBelow<Image>(includeInactive: true))
                Order(image.Picture);
            foreach (var sprite in part.GetAllBelow<SpriteRenderer>(includeInactive: true))
                Order(sprite.Picture);
        }
    }

    private void Order(Picture? picture)
    {
        if (picture is not null)
            Stage.Content.Pictures.PaintAhead(Stage, picture.Name);
    }
}
