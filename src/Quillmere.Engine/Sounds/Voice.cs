namespace Quillmere.Engine.Sounds;

/// <summary>One playing of a clip. It passes by frames, whether or not anybody listens.</summary>
internal sealed class Voice
{
    public SoundClip? Clip;
    public SoundGroup Group;
    public float Volume = 1;
    public float Pitch = 1;
    public bool Loop;
    public bool Mute;

    /// <summary>Seconds until it begins.</summary>
    public float Delay;

    /// <summary>In seconds of the clip.</summary>
    public double Position;

    /// <summary>Where in the clip it was begun or taken up last.</summary>
    public double Start;

    /// <summary>Another one each time it is begun or taken up, so that the speakers begin too.</summary>
    public long Number;

    /// <summary>It is not heard any more, because too many others are.</summary>
    public bool HasGivenWay;

    public bool IsPlaying;

    /// <summary>What it adds to the noise: much at its beginning, little at its end.</summary>
    public float Weight =>
        Group == SoundGroup.Music || Loop ? float.MaxValue : Mute ? 0 : Volume * (1 - (float)Position / Math.Max(Clip?.Length ?? 0, 0.01f));
}
