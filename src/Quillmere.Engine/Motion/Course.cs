/*
 * Notes start and end once when the change begins, then sets the value between them in each step.
 * An end that is not a number marks an axis to leave alone, so each step reads the present value
 * and hands that axis back as it is.
 */
using System.Numerics;

namespace Quillmere.Engine.Motion;

/// <summary>Leads a position, a scale or a turn to a value, or on by a value. An axis that is not a number is left to others.</summary>
internal sealed class Course(SceneObject target, string kind, Place place, Vector3 goal, bool isRelative, in Pace pace)
    : PlaceGlide(target, kind, place, pace)
{
    private readonly Vector3 _goal = goal;
    private Vector3 _from;
    private Vector3 _to;

    protected override void TakeStart()
    {
        _from = Value;
        _to = !isRelative ? _goal : Place switch
        {
            Place.Position => _from + AlongOwnAxes(_goal),
            Place.Scale => _from * _goal,
            _ => _from + _goal,
        };
        // An axis that a relative change would not move is given up, so that others may move it
        // meanwhile.
        if (isRelative)
            _to = new Vector3(OrNone(_from.X, _to.X), OrNone(_from.Y, _to.Y), OrNone(_from.Z, _to.Z));
        else if (Place == Place.Angles)
            _from = _to - new Vector3(Shorter(_to.X - _from.X), Shorter(_to.Y - _from.Y), Shorter(_to.Z - _from.Z));

        static float OrNone(float from, float to) => from == to ? float.NaN : to;
        // From 350 to 10 the turn of -340 becomes 20, so the start is taken as -10.
        static float Shorter(float turn) => MathF.IEEERemainder(turn, 360);
    }

    protected override void Show(float time)
    {
        var done = Pace.Ease.At(time);
        var value = Value;
        Value = new Vector3(Along(_from.X, _to.X, value.X), Along(_from.Y, _to.Y, value.Y), Along(_from.Z, _to.Z, value.Z));

        // At the end the goal itself is set, free of rounding.
        float Along(float from, float to, float now) => float.IsNaN(to) ? now : done == 1 ? to : from + (to - from) * done;
    }

    protected override bool HasSameGoal(Glide other) => other is Course course && course._goal.Equals(_goal);
}
