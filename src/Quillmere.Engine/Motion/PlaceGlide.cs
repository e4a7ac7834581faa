using System.Numerics;

namespace Quillmere.Engine.Motion;

internal enum Place : byte { Position, Scale, Angles }

/// <summary>
/// Changes where an object is, how large or how it is turned. Tremors lie on top of what the others say, so that a thing can sway and
/// tremble at once.
/// </summary>
internal abstract class PlaceGlide(SceneObject target, string kind, Place place, in Pace pace) : Glide(target, kind, pace)
{
    public Place Place => place;

    protected SceneObject Object => Target!;

    /// <summary>Positions are meant in the world unless the pace says otherwise.</summary>
    protected bool IsInWorld => place == Place.Position && !Pace.Local && Object.Parent is not null;

    /// <summary>The value that is seen, in the parent's space.</summary>
    protected Vector3 Shown => place switch
    {
        Place.Position => Object.LocalPosition,
        Place.Scale => Object.LocalScale,
        _ => Object.LocalAngles,
    };

    /// <summary>The value without the tremors on top of it, in the parent's space.</summary>
    protected Vector3 Ground
    {
        get => NextTremor(Object.FirstGlide)?.GroundBelow ?? Shown;
        set
        {
            var shown = value;
            for (var tremor = NextTremor(Object.FirstGlide); tremor is not null; tremor = NextTremor(tremor.NextOnTarget))
                shown += tremor.Offset;
            for (var tremor = NextTremor(Object.FirstGlide); tremor is not null; tremor = NextTremor(tremor.NextOnTarget))
                tremor.Settle(value, shown);

            switch (place)
            {
                case Place.Position: Object.LocalPosition = shown; break;
                case Place.Scale: Object.LocalScale = shown; break;
                default: Object.LocalAngles = shown; break;
            }
        }
    }

    /// <summary>The same in the space that the pace asks for.</summary>
    protected Vector3 Value
    {
        get => IsInWorld ? Object.Parent!.ToWorld(Ground) : Ground;
        set => Ground = IsInWorld ? Object.Parent!.ToLocal(value) : value;
    }

    protected Vector3 AlongOwnAxes(Vector3 way) =>
        Vector3.TransformNormal(way, SceneObject.Turn(IsInWorld ? Object.Angles : Object.LocalAngles));

    private Tremor? NextTremor(Glide? from)
    {
        for (var glide = from; glide is not null; glide = glide.NextOnTarget)
            if (glide is Tremor { HasBegun: true } tremor && tremor.Place == place)
                return tremor;
        return null;
    }
}
