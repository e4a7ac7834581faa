namespace Quillmere.Engine.Sounds;

/// <summary>
/// Plays one clip at a time, and can be stopped, paused and changed meanwhile. When its object goes, a loop goes with it;
/// anything else rings out, or a button would cut off its own click.
/// </summary>
public sealed class SoundSource : Component
{
    private readonly Voice _voice = new();
    private bool _isPaused;

    /// <summary>What <see cref="Play"/> plays next; a change during play takes effect then.</summary>
    public SoundClip? Clip { get; set; }

    public SoundGroup Group { get => _voice.Group; set => _voice.Group = value; }

    public float Volume { get => _voice.Volume; set => _voice.Volume = Math.Max(0, value); }

    /// <summary>2 is an octave higher and twice as fast.</summary>
    public float Pitch { get => _voice.Pitch; set => _voice.Pitch = Math.Max(0.01f, value); }

    public bool Loop { get => _voice.Loop; set => _voice.Loop = value; }

    /// <summary>Goes on unheard.</summary>
    public bool Mute { get => _voice.Mute; set => _voice.Mute = value; }

    /// <summary>Plays whenever its object becomes active.</summary>
    public bool PlaysAtOnce { get; set; }

    /// <summary>Playing, or waiting out the delay of <see cref="PlayAfter"/>. Passes by frames, also without a sound device.</summary>
    public bool IsPlaying => _voice.IsPlaying && !_isPaused;

    /// <summary>The place in the clip in seconds; may be set while it plays.</summary>
    public float Time
    {
        get => (float)_voice.Position;
        set
        {
            if (IsPlaying)
                Stage.Sounds.Begin(_voice, value, 0);
            else
                _voice.Position = value;
        }
    }

    /// <summary>Plays from the beginning, or goes on after a pause.</summary>
    public void Play()
    {
        if (_isPaused)
            Resume();
        else
            PlayAfter(0);
    }

    public void PlayAfter(float seconds)
    {
        _isPaused = false;
        _voice.Clip = Clip;
        Stage.Sounds.Begin(_voice, 0, seconds);
    }

    public void Pause()
    {
        if (!IsPlaying)
            return;

        _isPaused = true;
        Stage.Sounds.End(_voice);
    }

    public void Resume()
    {
        if (!_isPaused)
            return;

        _isPaused = false;
        Stage.Sounds.Begin(_voice, _voice.Position, Math.Max(0, _voice.Delay));
    }

    public void Stop()
    {
        _isPaused = false;
        _voice.Position = 0;
        Stage.Sounds.End(_voice);
    }

    protected override void OnEnable()
    {
        if (PlaysAtOnce)
            Play();
    }

    protected override void OnDisable()
    {
        if (Loop || _voice.Delay > 0)
            Stop();
    }
}
