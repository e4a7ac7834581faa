/*
 * Puts the object on the curve at the eased share of the time. The curve brings its own start, so
 * the object jumps there from wherever it was.
 */
namespace Quillmere.Engine.Motion;

/// <summary>Moves an object along a curve; if asked to, it points where it flies.</summary>
internal sealed class Flight(SceneObject target, Bezier path, bool turns, in Pace pace) : PlaceGlide(target, "MoveTo", Place.Position, pace)
{
    private readonly Bezier _path = path;

    protected override void Show(float time)
    {
        var t = Pace.Ease.At(time);
        Value = _path.At(t);
        var way = _path.DirectionAt(t);
        if (!turns || (way.X == 0 && way.Y == 0))
            return;

        // Only Z is turned, so a way straight up gives 90; without a direction in the plane the
        // last angle stays.
        var angles = Pace.Local ? Object.LocalAngles : Object.Angles;
        angles.Z = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        if (Pace.Local)
            Object.LocalAngles = angles;
        else
            Object.Angles = angles;
    }

    protected override bool HasSameGoal(Glide other) => other is Flight flight && flight._path == _path;
}
