namespace Quillmere.Engine.Motion;

/// <summary>
/// A change that a template sets up and code plays forwards and in reverse. It plays while it is enabled and switches itself off at the
/// end. Unlike a <see cref="Glide"/> there is one of a class on an object, used again and again.
/// </summary>
public abstract class ValueTweener : Component
{
    private float _played;
    private float _waited;
    private bool _isReverse;

    public float Seconds { get; set; } = 1;

    public float Delay { get; set; }

    public Ease Ease { get; set; } = Ease.InOutSine;

    public Repeat Repeat { get; set; }

    /// <summary>Called at the end in the order added. A handler may clear the list and add others, for the next time.</summary>
    public List<Action> Finished { get; } = [];

    /// <summary>
    /// The tweener of this class on an object, added if need be, at its beginning and playing. The caller then says from where to where.
    /// </summary>
    public static T Begin<T>(SceneObject on, float seconds) where T : ValueTweener, new()
    {
        var tweener = on.GetOrAdd<T>();
        (tweener.Seconds, tweener.Delay, tweener._played, tweener._waited, tweener._isReverse) = (seconds, 0, 0, 0, false);
        tweener.Enabled = true;
        return tweener;
    }

    /// <summary>Goes on from where it stands.</summary>
    public void Play(bool forward = true)
    {
        _isReverse = !forward;
        _waited = 0;
        Enabled = true;
    }

    public void PlayForward() => Play();

    public void PlayReverse() => Play(forward: false);

    /// <summary>Shows the state after a share of the time from 0 to 1.</summary>
    public void Sample(float time, bool isFinished) => OnUpdate(Ease.At(time), isFinished);

    public virtual void SetStartToCurrentValue() { }

    public virtual void SetEndToCurrentValue() { }

    /// <param name="factor">0 is the start, 1 the end; a curve may go beyond.</param>
    /// <param name="isFinished">This is the last call of the pass.</param>
    protected abstract void OnUpdate(float factor, bool isFinished);

    protected override void OnStep()
    {
        var seconds = Stage.Clock.Delta;
        if (_waited < Delay)
        {
            _waited += seconds;
            if (_waited < Delay)
                return;
            seconds = _waited - Delay;
        }

        const float Slack = 1e-5f;
        var way = Seconds > 0 ? seconds / Seconds : 1;
        _played = Math.Clamp(_played + (_isReverse ? -way : way), 0, 1);
        var isFinished = _isReverse ? _played < Slack : _played > 1 - Slack;
        if (isFinished)
            _played = _isReverse ? 0 : 1;
        Sample(_played, isFinished);
        if (isFinished)
            EndPass();
    }

    private void EndPass()
    {
        if (Repeat == Repeat.PingPong)
            _isReverse = !_isReverse;
        else if (Repeat == Repeat.Loop)
            _played = _isReverse ? 1 : 0;
        else
            Enabled = false;

        foreach (var handler in Finished.ToArray())
            handler();
    }
}
