using System.Threading.Tasks;
using Quillmere.Engine.Motion;

namespace Quillmere.Engine;

/// <summary>A running iterator that is stepped by the frame; it belongs to a component and ends with its object.</summary>
public sealed class Routine
{
    private enum State : byte { Running, Finished, Stopped }

    private readonly IEnumerator<Wait> _steps;
    private State _state;
    private bool _stepping;
    private Wait _wait;
    private Routine? _nested;
    private long _waitingSince = -1;
    private long _frameEndsSeen;
    private double _due;
    private TaskCompletionSource? _completion;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        _steps = steps;
    }

    public Component Owner { get; }

    public bool IsRunning => _state == State.Running;

    /// <summary>Ran to its last step; false while it runs and for ever when it was stopped or failed.</summary>
    public bool IsFinished => _state == State.Finished;

    /// <summary>Ended without finishing: stopped by handle, by an exception or with its object.</summary>
    public bool IsStopped => _state == State.Stopped;

    /// <summary>Completes with the routine; cancelled when the routine is stopped.</summary>
    public Task Completion
    {
        get
        {
            _completion ??= new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            Settle();
            return _completion.Task;
        }
    }

    internal bool WaitsForFrameEnd => _nested is { IsRunning: true } ? _nested.WaitsForFrameEnd : _wait.For == Wait.Kind.FrameEnd;

    public void Stop()
    {
        if (!IsRunning)
            return;

        _nested?.Stop();
        End(State.Stopped);
    }

    /// <summary>Runs steps until one has to wait.</summary>
    internal void Advance(Stage stage)
    {
        if (_stepping || !IsRunning)
            return;

        _stepping = true;
        try
        {
            if (!IsOver(stage))
                return;

            while (IsRunning)
            {
                if (!_steps.MoveNext())
                {
                    if (IsRunning)
                        End(State.Finished);
                    return;
                }

                Begin(_steps.Current, stage);
                if (_nested is null or { IsRunning: true })
                    return;
            }
        }
        catch (Exception exception)
        {
            Stop();
            Reports.Error($"A routine of {Owner} failed.", exception);
        }
        finally
        {
            _stepping = false;
            if (!IsRunning)
                _steps.Dispose();
        }
    }

    private void Begin(Wait wait, Stage stage)
    {
        _wait = wait;
        _waitingSince = stage.Frame;
        _frameEndsSeen = stage.FrameEnds;
        _nested = null;
        var clock = stage.Clock;
        _due = wait.For switch
        {
            Wait.Kind.Scaled => clock.Time + wait.Length,
            Wait.Kind.Unscaled => clock.UnscaledTime + wait.Length,
            _ => 0,
        };
        if (wait.Target is IEnumerator<Wait> steps)
        {
            _nested = new Routine(Owner, steps);
            _nested.Advance(stage);
        }
    }

    private bool IsOver(Stage stage)
    {
        if (_nested is not null)
        {
            _nested.Advance(stage);
            return !_nested.IsRunning;
        }

        if (_wait.For == Wait.Kind.FrameEnd)
            return stage.IsEndingFrame && stage.FrameEnds != _frameEndsSeen;
        if (_waitingSince == stage.Frame)
            return false;

        // Half a microsecond, so that a second is sixty frames whatever the sum of their lengths rounds to.
        const double Slack = 5e-7;
        return _wait.For switch
        {
            Wait.Kind.Scaled => stage.Clock.Time + Slack >= _due,
            Wait.Kind.Unscaled => stage.Clock.UnscaledTime + Slack >= _due,
            Wait.Kind.Condition => ((Func<bool>)_wait.Target!)(),
            Wait.Kind.Routine => !((Routine)_wait.Target!).IsRunning,
            Wait.Kind.Glide => !((Glide)_wait.Target!).IsRunning,
            Wait.Kind.Task => ((Task)_wait.Target!).IsCompleted,
            _ => true,
        };
    }

    private void End(State state)
    {
        _state = state;
        if (!_stepping) // an iterator can't be disposed of from inside
            _steps.Dispose();
        Settle();
    }

    private void Settle()
    {
        if (IsFinished)
            _completion?.TrySetResult();
        else if (IsStopped)
            _completion?.TrySetCanceled();
    }
}
