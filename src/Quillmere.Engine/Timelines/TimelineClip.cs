using System.Linq;

namespace Quillmere.Engine.Timelines;

/// <summary>One small animation of a <see cref="Timeline"/>.</summary>
public sealed class TimelineClip
{
    public string Name { get; set; } = "";

    public float Seconds { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>The clip that follows at the end; none leaves everything as it is.</summary>
    public string? Then { get; set; }

    public List<TimelineTrack> Tracks { get; set; } = [];

    public List<TimelineEvent> Events { get; set; } = [];

    /// <summary>The events as they come; the file may list them as it likes.</summary>
    internal TimelineEvent[] EventsInOrder => field ??= [.. Events.OrderBy(e => e.At)];
}
