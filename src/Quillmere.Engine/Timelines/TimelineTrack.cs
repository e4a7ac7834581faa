using Quillmere.Engine.Motion;

namespace Quillmere.Engine.Timelines;

/// <summary>Changes one value of an object over the time of a clip.</summary>
public sealed class TimelineTrack
{
    private TrackPlayer? _player;

    /// <summary>None is the timeline's own object.</summary>
    public SceneObject? Target { get; set; }

    /// <summary>"position", "scale", "angles", "active", or a public field or property of a component: "SpriteRenderer.Opacity".</summary>
    public string Value { get; set; } = "";

    /// <summary>
    /// Values with the seconds at which they are reached: "1 1.2@0.1 1@0.3". The numbers of a vector are joined by commas: "0,0 0,0.5@0.2".
    /// </summary>
    public string Keys { get; set; } = "";

    /// <summary>The curve from each value to the next.</summary>
    public Ease Ease { get; set; } = Ease.InOutSine;

    internal void Show(SceneObject owner, float time) => (_player ??= TrackPlayer.Make(this, Target ?? owner)).Show(time);
}
