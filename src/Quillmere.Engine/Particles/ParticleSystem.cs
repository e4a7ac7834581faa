using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Particles;

/// <summary>
/// Throws out pictures that fly, turn, change and vanish. A template sets it up; code may change any value while it runs.
/// An effect may consist of several systems below each other: playing, stopping and clearing count for all of them.
/// Everything scales with the object.
/// </summary>
public sealed partial class ParticleSystem : Renderer
{
    private static readonly Material _light = new() { Additive = true };

    private readonly Random _random = Chance.Current.NewGenerator();
    private float _time;
    private float _owed;
    private bool _isPlaying;

    /// <summary>One is drawn for each particle.</summary>
    public List<Picture> Pictures { get; set; } = [];

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    public List<Burst> Bursts { get; set; } = [];

    /// <summary>How long particles come, in seconds.</summary>
    public float Duration { get; set; } = 1;

    public float StartDelay { get; set; }

    /// <summary>Starts again, bursts included, whenever the duration is over.</summary>
    public bool Loop { get; set; }

    /// <summary>Plays whenever its object becomes active.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>Particles stay where they are when the object moves on.</summary>
    public bool IsInWorld { get; set; }

    public bool Additive
    {
        get => SharedMaterial.Additive;
        set => SharedMaterial = value ? _light : Material.Plain;
    }

    /// <summary>Still throws particles; those that are out may be seen for longer.</summary>
    public bool IsPlaying => _isPlaying;

    /// <summary>The number of particles that are out.</summary>
    public int Count { get; private set; }

    /// <summary>Whether this system or one below it still throws or shows particles.</summary>
    public bool IsAlive => AnyIsAlive(SceneObject);

    /// <summary>Starts from the beginning; particles that are out go on.</summary>
    public void Play() => ForAll(SceneObject, static system =>
    {
        (system._isPlaying, system._time, system._owed) = (true, -system.StartDelay, 0);
    });

    /// <summary>Throws no more; what is out lives on.</summary>
    public void Stop() => ForAll(SceneObject, static system => system._isPlaying = false);

    /// <summary>Takes away what is out.</summary>
    public void Clear() => ForAll(SceneObject, static system =>
    {
        system.Count = 0;
        system.Redraw();
    });

    public void Emit(int count)
    {
        for (; count > 0; count--)
            Throw();
        Redraw();
    }

    protected override void OnEnable()
    {
        if (PlaysAtOnce)
            (_isPlaying, _time, _owed) = (true, -StartDelay, 0);
    }

    protected override void OnDisable() => (_isPlaying, Count) = (false, 0);

    /// <summary>After everything has moved, so that a trail begins where its object is seen.</summary>
    protected override void OnLateStep()
    {
        if (!_isPlaying && Count == 0)
            return;

        var seconds = Stage.Clock.Delta;
        Move(seconds);
        if (_isPlaying)
            Throw(seconds);
        Redraw();
    }

    private static void ForAll(SceneObject top, Action<ParticleSystem> action)
    {
        for (var i = 0; i < top.Components.Count; i++)
            if (top.Components[i] is ParticleSystem system)
                action(system);
        for (var i = 0; i < top.Children.Count; i++)
            ForAll(top.Children[i], action);
    }

    private static bool AnyIsAlive(SceneObject top)
    {
        for (var i = 0; i < top.Components.Count; i++)
            if (top.Components[i] is ParticleSystem system && (system._isPlaying || system.Count > 0))
                return true;
        for (var i = 0; i < top.Children.Count; i++)
            if (AnyIsAlive(top.Children[i]))
                return true;
        return false;
    }

    /// <summary>Throws what is due in this frame.</summary>
    private void Throw(float seconds)
    {
        var before = _time;
        _time += seconds;
        if (_time < 0)
            return;

        while (true)
        {
            var end = Math.Min(_time, Duration);
            _owed += Rate * Math.Max(0, end - Math.Max(before, 0));
            for (; _owed >= 1; _owed--)
                Throw();
            foreach (var burst in Bursts)
                if (burst.Time >= before && burst.Time < _time)
                    for (var i = 0; i < burst.Count; i++)
                        Throw();

            if (_time < Duration)
                return;
            if (!Loop || Duration <= 0)
            {
                _isPlaying = false;
                return;
            }

            (_time, before) = (_time - Duration, 0);
        }
    }
}
