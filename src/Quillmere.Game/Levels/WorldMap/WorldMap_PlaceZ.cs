using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Levels;

/// <summary>For laying out the map: while its scene is looked at without the game, what stands higher up lies further back.</summary>
public sealed class WorldMap_PlaceZ : Component
{
    public static readonly RangeF K_YRANGE = new(18, 25);
    public static readonly RangeF K_ZRANGE = new(0, 1);

    public bool InvertSort;
    public float AdditionalZPush;

    protected override void OnStart() => Enabled = Game.Instance is null;

    protected override void OnStep()
    {
        var share = (SceneObject.Position.Y - K_YRANGE.Min) / (K_YRANGE.Max - K_YRANGE.Min);
        SceneObject.Position =
            SceneObject.Position with { Z = float.Lerp(K_ZRANGE.Min, K_ZRANGE.Max, InvertSort ? 1 - share : share) + AdditionalZPush };
    }
}
