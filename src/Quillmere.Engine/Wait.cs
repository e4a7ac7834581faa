using System.Threading.Tasks;
using Quillmere.Engine.Motion;

namespace Quillmere.Engine;

/// <summary>What a routine waits for until its next step. The default waits for the next frame.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Scaled, Unscaled, FrameEnd, Condition, Routine, Task, Glide }

    internal readonly Kind For;
    internal readonly float Length;
    internal readonly object? Target;

    private Wait(Kind kind, float length = 0, object? target = null)
    {
        For = kind;
        Length = length;
        Target = target;
    }

    public static Wait NextFrame => default;

    /// <summary>After this frame has been drawn.</summary>
    public static Wait EndOfFrame => new(Kind.FrameEnd);

    /// <summary>Seconds of scaled game time; 0 is one frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Scaled, seconds);

    public static Wait UnscaledSeconds(float seconds) => new(Kind.Unscaled, seconds);

    /// <summary>Until the condition holds; it is asked once a frame, from the next frame on.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, target: condition);

    /// <summary>Until a running routine has ended, however it ended.</summary>
    public static Wait Routine(Routine routine) => new(Kind.Routine, target: routine);

    /// <summary>Runs other steps in place; steps that never wait finish in the same frame.</summary>
    public static Wait Routine(IEnumerator<Wait> steps) => new(Kind.Routine, target: steps);

    /// <summary>Until a change has come to its end or was stopped; a loop goes on for ever.</summary>
    public static Wait Glide(Glide glide) => new(Kind.Glide, target: glide);

    /// <summary>Until a task is complete; its outcome is left to the caller.</summary>
    public static Wait Task(Task task) => new(Kind.Task, target: task);
}
