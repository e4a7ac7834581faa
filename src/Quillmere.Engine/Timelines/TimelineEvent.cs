namespace Quillmere.Engine.Timelines;

/// <summary>
/// Something that happens at a set time of a clip. Game logic waits for it, so it comes exactly once a pass, however long a frame is.
/// </summary>
public sealed class TimelineEvent
{
    /// <summary>Seconds from the start of the clip; what lies behind its end comes at the end.</summary>
    public float At { get; set; }

    /// <summary>Told to who listens to <see cref="Timeline.Reached"/>.</summary>
    public string Name { get; set; } = "";

    /// <summary>An operation of a component on this object or above it, such as "Hide" or "PlaySound(SFX_Unlock)".</summary>
    public Action? Call { get; set; }
}
