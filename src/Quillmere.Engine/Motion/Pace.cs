namespace Quillmere.Engine.Motion;

/// <summary>How a change runs. Two of one kind with the same goal and an equal pace count as the same one.</summary>
public readonly record struct Pace
{
    public Pace() { }

    public Pace(float seconds, Ease ease = Ease.OutExpo)
    {
        Seconds = seconds;
        Ease = ease;
    }

    /// <summary>By this name the change can be counted and stopped.</summary>
    public string Name { get; init; } = "";

    /// <summary>The length of one pass.</summary>
    public float Seconds { get; init; } = 1;

    public float Delay { get; init; }

    public Ease Ease { get; init; } = Ease.OutExpo;

    public Repeat Repeat { get; init; }

    /// <summary>Positions are those in the parent, not those in the world. Scale and angles always are.</summary>
    public bool Local { get; init; }

    /// <summary>Goes on while the game's time is slowed or stopped.</summary>
    public bool Unscaled { get; init; }

    /// <summary>Called at the end of every pass, so that a loop calls again and again.</summary>
    public Action? OnPass { get; init; }

    /// <summary>The same, and told the <see cref="Name"/>.</summary>
    public Action<string>? OnNamedPass { get; init; }
}
