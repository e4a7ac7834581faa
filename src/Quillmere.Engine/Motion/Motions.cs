using System.Numerics;

namespace Quillmere.Engine.Motion;

/// <summary>
/// All running changes, stepped once a frame in the order in which they were started. A change ends with its object and then calls nobody;
/// it goes on while the object is switched off. What begins replaces a running change of the same kind on the same object.
/// </summary>
public sealed class Motions(Stage stage)
{
    /// <summary>As a coordinate of a goal: leave this axis to others.</summary>
    public const float Kept = float.NaN;

    private readonly List<Glide> _running = [];
    private readonly Random _random = Chance.Current.NewGenerator();
    private int _lastId;

    public Glide MoveTo(SceneObject target, Vector3 to, in Pace pace) =>
        Start(new Course(target, "MoveTo", Place.Position, to, isRelative: false, pace));

    /// <summary>Leaves the depth to others.</summary>
    public Glide MoveTo(SceneObject target, Vector2 to, in Pace pace) => MoveTo(target, new Vector3(to, Kept), pace);

    /// <summary>Moves along the object's own axes.</summary>
    public Glide MoveBy(SceneObject target, Vector3 way, in Pace pace) =>
        Start(new Course(target, "MoveBy", Place.Position, way, isRelative: true, pace));

    /// <param name="target">What flies.</param>
    /// <param name="path">In the space that the pace names.</param>
    /// <param name="turns">The object's right side points where it flies.</param>
    /// <param name="pace">Time, curve and name.</param>
    public Glide MoveAlong(SceneObject target, Bezier path, bool turns, in Pace pace) => Start(new Flight(target, path, turns, pace));

    public Glide ScaleTo(SceneObject target, Vector3 to, in Pace pace) =>
        Start(new Course(target, "ScaleTo", Place.Scale, to, isRelative: false, pace));

    public Glide ScaleTo(SceneObject target, Vector2 to, in Pace pace) => ScaleTo(target, new Vector3(to, Kept), pace);

    /// <summary>Multiplies the scale.</summary>
    public Glide ScaleBy(SceneObject target, Vector3 factor, in Pace pace) =>
        Start(new Course(target, "ScaleBy", Place.Scale, factor, isRelative: true, pace));

    /// <summary>Turns to local angles, about each axis the shorter way.</summary>
    public Glide RotateTo(SceneObject target, Vector3 degrees, in Pace pace) =>
        Start(new Course(target, "RotateTo", Place.Angles, degrees, isRelative: false, pace));

    public Glide RotateBy(SceneObject target, Vector3 degrees, in Pace pace) =>
        Start(new Course(target, "RotateBy", Place.Angles, degrees, isRelative: true, pace));

    /// <summary>A blow along the object's own axes, from which it swings back to its place.</summary>
    public Glide PunchPosition(SceneObject target, Vector3 amount, in Pace pace) =>
        Start(new Tremor(target, "PunchPosition", Place.Position, amount, null, pace));

    public Glide PunchScale(SceneObject target, Vector3 amount, in Pace pace) =>
        Start(new Tremor(target, "PunchScale", Place.Scale, amount, null, pace));

    /// <summary>
    /// Trembles by up to the amount on each axis, ever less. A shake in the world travels with an object that others move.
    /// </summary>
    public Glide ShakePosition(SceneObject target, Vector3 amount, in Pace pace) =>
        Start(new Tremor(target, "ShakePosition", Place.Position, amount, _random, pace));

    public Glide FadeTo(SceneObject target, float opacity, in Pace pace) => Start(new Fade(target, opacity, isFrom: false, pace));

    /// <summary>Starts at an opacity and leads back to the present one.</summary>
    public Glide FadeFrom(SceneObject target, float opacity, in Pace pace) => Start(new Fade(target, opacity, isFrom: true, pace));

    /// <summary>Leads a number from one value to another; any amount of them may run on one object.</summary>
    /// <param name="owner">Its end is the end of the change; none lets it run on.</param>
    /// <param name="from">First value.</param>
    /// <param name="to">Last value.</param>
    /// <param name="pace">Time, curve and name.</param>
    /// <param name="tell">Called in every frame.</param>
    public Glide Change(SceneObject? owner, float from, float to, in Pace pace, Action<float> tell) =>
        Start(new NumberGlide(owner, "Change", from, to, tell, pace));

    /// <summary>Calls once, after so many seconds of game time, unless the owner is gone by then or the handle is stopped.</summary>
    public Glide Call(SceneObject? owner, float afterSeconds, Action action)
    {
        var call = Start(new NumberGlide(owner, "Call", 0, 0, null, new Pace(afterSeconds)));
        call.Finished = action;
        return call;
    }

    public Glide? Find(int id) => _running.Find(glide => glide.Id == id && glide.IsRunning);

    /// <summary>How many changes run or wait on this object, those below it not counted. On no object there are none.</summary>
    public int Count(SceneObject? target)
    {
        var count = 0;
        for (var glide = target?.FirstGlide; glide is not null; glide = glide.NextOnTarget)
            count++;
        return count;
    }

    public int CountNamed(SceneObject? target, string name)
    {
        var count = 0;
        for (var glide = target?.FirstGlide; glide is not null; glide = glide.NextOnTarget)
            if (glide.Name == name)
                count++;
        return count;
    }

    /// <summary>Counts those whose kind contains a text: "scale" finds "ScaleTo" and "PunchScale".</summary>
    public int CountKind(SceneObject? target, string part)
    {
        var count = 0;
        for (var glide = target?.FirstGlide; glide is not null; glide = glide.NextOnTarget)
            if (glide.Kind.Contains(part, StringComparison.OrdinalIgnoreCase))
                count++;
        return count;
    }

    /// <summary>Stops all changes on this object and leaves it as it is.</summary>
    public void Stop(SceneObject? target)
    {
        for (var glide = target?.FirstGlide; glide is not null; glide = glide.NextOnTarget)
            glide.Stop();
    }

    public void StopNamed(SceneObject? target, string name)
    {
        for (var glide = target?.FirstGlide; glide is not null; glide = glide.NextOnTarget)
            if (glide.Name == name)
                glide.Stop();
    }

    /// <summary>Stops those whose kind begins with a text: "move" stops "MoveTo" and "MoveBy".</summary>
    public void StopKind(SceneObject? target, string start)
    {
        for (var glide = target?.FirstGlide; glide is not null; glide = glide.NextOnTarget)
            if (glide.Kind.StartsWith(start, StringComparison.OrdinalIgnoreCase))
                glide.Stop();
    }

    public void StopAll()
    {
        for (var i = 0; i < _running.Count; i++)
            _running[i].Stop();
    }

    /// <summary>
    /// Starts a change of any kind, also of one that another assembly made. One that has ended can be started again, so that what happens
    /// every few seconds needs no new one each time. When the same one runs already, that one is the answer.
    /// </summary>
    public Glide Start(Glide glide)
    {
        glide.Rewind();
        glide.Id = ++_lastId;
        if (glide.Target is { IsDestroyed: true })
        {
            glide.Stop();
            return glide;
        }

        glide.Target?.Remember(glide);
        if (!glide.IsListed)
            _running.Add(glide);
        glide.IsListed = true;
        return glide.Pace.Delay > 0 ? glide : glide.Begin();
    }

    internal void Step()
    {
        // What a callback starts has its first step in the next frame.
        var count = _running.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var glide = _running[i];
            try
            {
                glide.Advance(stage.Clock);
            }
            catch (Exception exception)
            {
                glide.Stop();
                Reports.Error($"{glide} failed.", exception);
            }

            glide.IsListed = glide.IsRunning;
            if (glide.IsListed)
                _running[kept++] = glide;
        }

        _running.RemoveRange(kept, count - kept);
    }
}
