namespace Quillmere.Engine;

/// <summary>Every time that the game asks for: frame time, play time and the clock on the wall.</summary>
public class Clock
{
    /// <summary>The length of one step of the world; several rules of the game count steps.</summary>
    public const float StepSeconds = 1f / 60;

    public static Clock Current { get; set; } = new();

    /// <summary>0 freezes everything that runs on scaled time.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Length of this frame in scaled seconds.</summary>
    public float Delta { get; private set; }

    public float UnscaledDelta { get; private set; }

    /// <summary>Scaled seconds since the start.</summary>
    public double Time { get; private set; }

    public double UnscaledTime { get; private set; }

#pragma warning disable RS0030 // the one place that asks the system's clock
    /// <summary>How long the last picture really took; steps stay as short as ever, and more of them are taken.</summary>
    public float RealDelta { get; set; } = StepSeconds;

    public virtual DateTime UtcNow => DateTime.UtcNow;

    public virtual DateTime LocalNow => DateTime.Now;
#pragma warning restore RS0030

    public virtual DateTime LocalTimeAt(DateTime utc) => utc.ToLocalTime();

    public virtual void Advance(float seconds)
    {
        UnscaledDelta = seconds;
        Delta = seconds * Scale;
        UnscaledTime += seconds;
        Time += Delta;
    }
}
