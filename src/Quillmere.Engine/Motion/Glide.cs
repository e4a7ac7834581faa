namespace Quillmere.Engine.Motion;

/// <summary>One running change: of a place, an opacity or a number. The handle by which it is stopped, paused and waited for.</summary>
public abstract class Glide
{
    private enum State : byte { Waiting, Running, Finished, Stopped }

    // So that twelve frames make 0.2 s whatever their lengths add up to.
    private const float Slack = 1e-5f;

    private readonly Pace _pace;
    private readonly float _length;
    private State _state;
    private float _waited;
    private float _elapsed;
    private bool _isGoingBack;

    /// <param name="target">Its end is the end of the change; none lets it run whatever the scene does.</param>
    /// <param name="kind">What is changed and how, such as "MoveTo".</param>
    /// <param name="pace">Time, curve and name.</param>
    protected Glide(SceneObject? target, string kind, in Pace pace)
    {
        Target = target;
        Kind = kind;
        _pace = pace;
        _length = pace.Repeat == Repeat.Once ? pace.Seconds : Math.Max(pace.Seconds, Clock.StepSeconds);
    }

    public int Id { get; internal set; }

    public SceneObject? Target { get; }

    public string Kind { get; }

    public string Name => _pace.Name;

    public ref readonly Pace Pace => ref _pace;

    /// <summary>Under way, or still waiting out its delay.</summary>
    public bool IsRunning => _state <= State.Running;

    /// <summary>Came to its end; false for ever when it was stopped, replaced or lost its object.</summary>
    public bool IsFinished => _state == State.Finished;

    public bool IsPaused { get; set; }

    /// <summary>Called once, when all is done; a loop never gets there. May be replaced at any time.</summary>
    public Action? Finished { get; set; }

    internal Glide? NextOnTarget { get; set; }

    /// <summary>Gets its steps, or did so until this frame.</summary>
    internal bool IsListed { get; set; }

    /// <summary>Past its delay and not yet at its end.</summary>
    internal bool HasBegun => _state == State.Running;

    /// <summary>Whether it takes the place of a running change of the same kind on the same object.</summary>
    protected virtual bool IsExclusive => true;

    /// <summary>Leaves everything as it is now and calls nobody.</summary>
    public void Stop() => End(State.Stopped);

    public override string ToString() => $"{Kind} \"{Name}\" on \"{Target?.Name}\"";

    internal void Rewind()
    {
        if (IsListed)
            Stop();
        (_state, _waited, _elapsed, _isGoingBack) = (State.Waiting, 0, 0, false);
    }

    /// <summary>
    /// Begins, and ends a running change of the same kind. When that one already does the same, it stays instead, and is the answer.
    /// </summary>
    internal Glide Begin()
    {
        if (IsExclusive && Target?.FindRunning(Kind) is { } before)
        {
            if (before._pace == _pace && before.HasSameGoal(this))
            {
                Stop();
                return before;
            }

            before.Stop();
        }

        TakeStart();
        _state = State.Running;
        return this;
    }

    /// <summary>Moves on by one frame.</summary>
    internal void Advance(Clock clock)
    {
        if (Target is { IsDestroyed: true })
            Stop();
        if (!IsRunning || IsPaused)
            return;

        var seconds = _pace.Unscaled ? clock.UnscaledDelta : clock.Delta;
        if (_state == State.Waiting)
        {
            _waited += seconds;
            seconds = Math.Min(seconds, _waited - _pace.Delay);
            if (seconds < -Slack || Begin() != this)
                return;
        }

        _elapsed += seconds;
        while (_state == State.Running && !IsPaused && _elapsed + Slack >= _length)
            EndPass();
        if (_state == State.Running && _elapsed > Slack)
            Show(_isGoingBack ? 1 - _elapsed / _length : _elapsed / _length);
    }

    /// <summary>Notes the values from which the change starts.</summary>
    protected virtual void TakeStart() { }

    /// <summary>Shows the state after a share of the time, from 0 to 1; the curve is up to the kind.</summary>
    protected abstract void Show(float time);

    /// <summary>Whether another change of the same kind leads to the same end.</summary>
    protected virtual bool HasSameGoal(Glide other) => false;

    private void EndPass()
    {
        _elapsed -= _length;
        Show(_isGoingBack ? 0 : 1);
        _isGoingBack = _pace.Repeat == Repeat.PingPong && !_isGoingBack;
        var isLast = _pace.Repeat == Repeat.Once;
        if (isLast)
            End(State.Finished);

        Call(_pace.OnPass);
        Call(_pace.OnNamedPass);
        if (isLast)
            Call(Finished);
    }

    private void Call(Delegate? handler)
    {
        if (handler is null || Target is { IsDestroyed: true })
            return;

        try
        {
            if (handler is Action<string> named)
                named(Name);
            else
                ((Action)handler)();
        }
        catch (Exception exception)
        {
            Reports.Error($"What follows {this} failed.", exception);
        }
    }

    private void End(State state)
    {
        if (!IsRunning)
            return;

        _state = state;
        Target?.Forget(this);
    }
}
