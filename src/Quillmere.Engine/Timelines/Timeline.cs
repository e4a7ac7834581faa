namespace Quillmere.Engine.Timelines;

/// <summary>Plays small animations that a template writes down: values over time, and events that game logic waits for.</summary>
public sealed class Timeline : Component
{
    private TimelineClip? _clip;
    private float _time;
    private int _nextEvent;
    private int _plays;

    public List<TimelineClip> Clips { get; set; } = [];

    /// <summary>The clip that plays whenever the object becomes active, if any.</summary>
    public string? First { get; set; }

    /// <summary>The first clip begins anywhere, so that equal things don't move in step.</summary>
    public bool StartsAnywhere { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>The name of the clip that plays, or none.</summary>
    public string? Playing => _clip?.Name;

    /// <summary>Told the name of every event when its time has come.</summary>
    public event Action<string>? Reached;

    public bool Has(string clip) => Clips.Exists(c => c.Name == clip);

    /// <summary>Plays a clip from its beginning and breaks off the one under way, whose later events don't come.</summary>
    public void Play(string clip)
    {
        var found = Clips.Find(c => c.Name == clip);
        if (found is null)
            Reports.ErrorOnce($"The timeline of \"{SceneObject.Name}\" has no clip \"{clip}\".");
        else
            Begin(found);
    }

    /// <summary>Leaves everything as it is now.</summary>
    public void Stop()
    {
        _clip = null;
        _plays++;
    }

    /// <summary>Goes on by some seconds without any events.</summary>
    public void Skip(float seconds)
    {
        if (_clip is not { Seconds: > 0 } clip)
            return;

        _time = clip.Loops ? (_time + seconds) % clip.Seconds : Math.Min(_time + seconds, clip.Seconds);
        while (_nextEvent < clip.EventsInOrder.Length && clip.EventsInOrder[_nextEvent].At < _time)
            _nextEvent++;
        Show(clip);
    }

    protected override void OnEnable()
    {
        if (First is null)
            return;

        Play(First);
        if (StartsAnywhere)
            Skip(Chance.Current.Range(0f, _clip?.Seconds ?? 0));
    }

    protected override void OnStep()
    {
        if (_clip is null)
            return;

        _time += Stage.Clock.Delta * Speed;
        var plays = _plays;
        while (_clip is { } clip && plays == _plays)
        {
            const float Slack = 1e-5f;
            var isOver = _time + Slack >= clip.Seconds;
            var over = _time - clip.Seconds;
            if (isOver)
                _time = clip.Seconds;
            Show(clip);
            RaiseEvents(clip, isOver);
            if (!isOver || plays != _plays)
                return;

            if (clip.Loops && clip.Seconds > 0)
                (_time, _nextEvent) = (Math.Max(0, over), 0);
            else if (clip.Then is null)
                Stop();
            else
                Play(clip.Then);
        }
    }

    private void Begin(TimelineClip clip)
    {
        (_clip, _time, _nextEvent) = (clip, 0, 0);
        _plays++;
        Show(clip);
    }

    private void Show(TimelineClip clip)
    {
        foreach (var track in clip.Tracks)
            track.Show(SceneObject, _time);
    }

    /// <summary>An event may play another clip, which breaks off this one.</summary>
    private void RaiseEvents(TimelineClip clip, bool isOver)
    {
        var plays = _plays;
        while (plays == _plays && _nextEvent < clip.EventsInOrder.Length && (isOver || clip.EventsInOrder[_nextEvent].At <= _time))
        {
            var reached = clip.EventsInOrder[_nextEvent++];
            try
            {
                reached.Call?.Invoke();
                Reached?.Invoke(reached.Name);
            }
            catch (Exception exception)
            {
                Reports.Error($"The event \"{reached.Name}\" of {this} failed.", exception);
            }
        }
    }
}
