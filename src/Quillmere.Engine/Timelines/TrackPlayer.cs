/*
 * Turns the text of a timeline track into writes to one member of an object or component. Make
 * finds the owner and the member from the track's Value, then builds a player for that member's
 * type, whose constructor reads the keys once and binds a setter. From then on Show only looks up
 * the keys around a time, blends them and writes the result. TimelineTrack keeps the player it
 * gets, so a target or key text changed after the first Show has no effect.
 */
using System.Linq;
using System.Numerics;
using System.Reflection;
using Quillmere.Engine.Content;
using Quillmere.Engine.Motion;

namespace Quillmere.Engine.Timelines;

/// <summary>A track that has found what it changes.</summary>
internal abstract class TrackPlayer
{
    private static readonly Dictionary<string, string> _places = new()
    {
        ["position"] = nameof(SceneObject.LocalPosition),
        ["scale"] = nameof(SceneObject.LocalScale),
        ["angles"] = nameof(SceneObject.LocalAngles),
        ["active"] = nameof(SceneObject.Active),
    };

    public abstract void Show(float time);

    /// <summary>A track that can't be played is reported and does nothing.</summary>
    public static TrackPlayer Make(TimelineTrack track, SceneObject target)
    {
        // Without a dot the value is looked up in _places and belongs to the object itself.
        // "SpriteRenderer.Opacity" splits into the component's type name and its member; if no
        // component has that type, owner is null and the report at the end follows.
        var dot = track.Value.IndexOf('.', StringComparison.Ordinal);
        var (owner, name) = dot < 0
            ? (target, _places.GetValueOrDefault(track.Value, ""))
            : ((object?)target.Components.FirstOrDefault(c => c.GetType().Name == track.Value[..dot]), track.Value[(dot + 1)..]);
        if (owner is not null && Member.Of(owner.GetType()).TryGetValue(name, out var member))
        {
            try
            {
                // The member's type is known only at run time. The arguments are matched to the
                // constructor by reflection, so a change to its parameters must be repeated here;
                // the compiler won't notice.
                return (TrackPlayer)Activator.CreateInstance(typeof(TrackPlayer<>).MakeGenericType(member.Type), track, owner, member)!;
            }
            catch (TargetInvocationException exception) when (exception.InnerException is FormatException inner)
            {
                // Reflection wraps what the constructor throws, so the FormatException is found
                // inside. Any other exception passes on to the caller.
                Reports.ErrorOnce($"A timeline of \"{target.Name}\" has wrong values for \"{track.Value}\": {inner.Message}");
                return new Idle();
            }
        }

        Reports.ErrorOnce($"A timeline can't change \"{track.Value}\" of \"{target.Name}\": there is no such value.");
        return new Idle();
    }

    private sealed class Idle : TrackPlayer
    {
        public override void Show(float time) { }
    }
}

/// <summary>Numbers, vectors and colours flow from one value to the next; everything else jumps when its time has come.</summary>
internal sealed class TrackPlayer<T> : TrackPlayer
{
    private readonly Keys<T> _keys;
    private readonly Action<T> _set;
    /// <summary>
    /// Null for a type that can't be blended; Show then writes the earlier value unchanged.
    /// </summary>
    private readonly Func<T, T, float, T>? _blend;
    private readonly Ease _ease;

    public TrackPlayer(TimelineTrack track, object owner, Member member)
    {
        _keys = Keys<T>.Read(track.Keys, (text, out value) =>
        {
            // Unreadable content leaves by an exception and not by a false result.
            value = (T)Read(track.Value, text, owner);
            return true;
        })
            ?? throw new FormatException($"\"{track.Keys}\" should be values with their seconds, such as \"0 1@0.2\".");
        _set = member.Setter<T>(owner);
        _blend = Blend() as Func<T, T, float, T>;
        _ease = track.Ease;
    }

    public override void Show(float time)
    {
        var (from, to, share) = _keys.Around(time);
        _set(_blend is null ? from : _blend(from, to, _ease.At(share)));
    }

    /// <summary>
    /// Types are compared exactly, so an int member jumps too. From 1 to 1.2, a share of 0.5 gives
    /// 1.1.
    /// </summary>
    private static object? Blend()
    {
        if (typeof(T) == typeof(float))
            return new Func<float, float, float, float>(static (from, to, share) => from + (to - from) * share);
        if (typeof(T) == typeof(Vector2))
            return new Func<Vector2, Vector2, float, Vector2>(static (from, to, share) => from + (to - from) * share);
        if (typeof(T) == typeof(Vector3))
            return new Func<Vector3, Vector3, float, Vector3>(static (from, to, share) => from + (to - from) * share);
        return typeof(T) == typeof(Colour) ? new Func<Colour, Colour, float, Colour>(Colour.Lerp) : null;
    }

    /// <summary>One number is enough for a scale in both directions and for a turn in the picture.</summary>
    private static object Read(string what, string text, object owner)
    {
        var numbers = text.Count(c => c == ',') + 1;
        // Only the short names are filled up: a scale of "1.2" becomes "1.2,1.2,1", and angles of
        // "90" become "0,0,90".
        text = (what, numbers) switch
        {
            ("scale", 1) => $"{text},{text},1",
            ("scale", 2) => $"{text},1",
            ("angles", 1) => $"0,0,{text}",
            _ => text,
        };
        // The owner is either a component or the target object, as Make chose it, so the cast
        // holds.
        var content = (owner as Component)?.Stage.Content ?? ((SceneObject)owner).Stage.Content;
        return ValueReader.Read(typeof(T), text, content, missing => throw new FormatException(missing))!;
    }
}
