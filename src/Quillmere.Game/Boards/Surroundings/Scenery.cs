using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// What lies around a board and is only there to be seen: the water, the light of the hour, islets, trees and a landmark.
/// </summary>
public sealed class Scenery : Component
{
    /// <summary>For a level that names none.</summary>
    public const string Usual = "Scenery_Morning";

    /// <summary>Falls on the ground and on the props. Things on the board keep their colours, so that they stand out at any hour.</summary>
    public Colour Light = Colour.White;

    /// <summary>Its children stand one behind the other as things on the board do.</summary>
    public SceneObject? props;

    public Coast Coast { get; private set; } = null!;

    /// <summary>Lays a template around a board whose land is complete.</summary>
    public static void Surround(Board board, string template)
    {
        if (Stage.Current.Templates.Create(template)?.Get<Scenery>() is not { } scenery)
            return;

        scenery.Coast = new Coast(board);
        board.Light = scenery.Light;
        scenery.SetUpProps();
    }

    private void SetUpProps()
    {
        if (props is null)
            return;

        foreach (var prop in props.Children)
            prop.LocalPosition = new Vector3(prop.LocalPosition.X, prop.LocalPosition.Y, prop.LocalPosition.Y);
        foreach (var sprite in props.GetAllBelow<SpriteRenderer>())
            if (!sprite.SharedMaterial.Additive)
                sprite.Colour *= Light;
    }
}
