namespace Quillmere.Engine;

/// <summary>A behaviour on a scene object. A class pays only for the callbacks that it overrides.</summary>
public abstract class Component : IMortal
{
    private bool _enabled = true;
    private bool _created;
    private List<Routine>? _routines;

    /// <summary>The object that carries this component; set before any callback.</summary>
    public SceneObject SceneObject { get; internal set; } = null!;

    public Stage Stage => SceneObject.Stage;

    public bool IsDestroyed { get; private set; }

    /// <summary>The component's own switch. Off, it gets no steps; its routines and motions go on.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;

            _enabled = value;
            Refresh();
        }
    }

    /// <summary>Created, switched on, and on an object that is active in the scene.</summary>
    public bool IsLive { get; private set; }

    internal ComponentKind Kind { get; set; } = null!;

    internal bool Started { get; set; }

    /// <summary>The frame pass in which this component went live: it gets no step in that pass.</summary>
    internal long LiveSince { get; private set; }

    internal Component? NextOfKind { get; set; }

    internal Component? PreviousOfKind { get; set; }

    /// <summary>
    /// Runs a frame-stepped routine; its first step runs inside this call. It ends with the object, or when the object is switched off.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait> steps)
    {
        var routine = new Routine(this, steps);
        if (IsDestroyed || !SceneObject.IsActiveInScene)
        {
            Reports.Error($"{this} can't start a routine: its object is not active.");
            routine.Stop();
            return routine;
        }

        routine.Advance(Stage);
        if (routine.IsRunning)
        {
            (_routines ??= []).Add(routine);
            Stage.Routines.Add(routine);
        }

        return routine;
    }

    public void StopAllRoutines()
    {
        if (_routines is null)
            return;

        for (var i = _routines.Count - 1; i >= 0 && i < _routines.Count; i--)
            _routines[i].Stop();
        _routines.Clear();
    }

    /// <summary>Removes this component, but not its object, at the end of the frame.</summary>
    public void Destroy() => Stage.Doom(this);

    public void DestroyNow()
    {
        if (IsDestroyed)
            return;

        SceneObject.Remove(this);
        End();
    }

    public T? Get<T>() where T : class => SceneObject.Get<T>();

    public override string ToString() => $"{GetType().Name} on \"{SceneObject?.Name}\"";

    /// <summary>Runs inside the creation of the object, before the creator's next statement.</summary>
    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    /// <summary>Runs once before the first step, and after the code that created the object has filled it.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnFixedStep() { }

    /// <summary>Runs once a frame.</summary>
    protected virtual void OnStep() { }

    /// <summary>Runs once a frame, after every object's <see cref="OnStep"/>, the routines and the motions.</summary>
    protected virtual void OnLateStep() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>The window was minimised (true) or came back (false). When the computer has slept, false comes without a true before it.</summary>
    protected virtual void OnPause(bool paused) { }

    protected virtual void OnFocus(bool focused) { }

    protected virtual void OnQuit() { }

    internal void Forget(Routine routine) => _routines?.Remove(routine);

    /// <summary>Creates, enables or disables the component as its object and its own switch ask.</summary>
    internal void Refresh()
    {
        if (IsDestroyed || SceneObject is null || SceneObject.IsAssembling)
            return;

        if (SceneObject.IsActiveInScene)
            Create();

        var live = SceneObject.IsActiveInScene && _enabled && !IsDestroyed; // asked again: its creation may have hidden the object
        if (live == IsLive)
            return;

        IsLive = live;
        if (live)
        {
            LiveSince = Stage.Pass;
            Stage.Enlist(this);
            Guarded(static c => c.OnEnable());
        }
        else
        {
            Stage.Dismiss(this);
            Guarded(static c => c.OnDisable());
        }
    }

    internal void Create()
    {
        if (_created)
            return;

        _created = true;
        Guarded(static c => c.OnCreate());
    }

    internal void End()
    {
        if (IsDestroyed)
            return;

        if (IsLive)
        {
            IsLive = false;
            Stage.Dismiss(this);
            Guarded(static c => c.OnDisable());
        }

        StopAllRoutines();
        if (_created)
            Guarded(static c => c.OnDestroy());
        IsDestroyed = true;
        Stage.Unregister(this);
    }

    internal void RunStart() => OnStart();

    internal void RunStep() => OnStep();

    internal void RunLateStep() => OnLateStep();

    internal void RunFixedStep() => OnFixedStep();

    internal void Notify(Notice notice)
    {
        switch (notice)
        {
            case Notice.Paused: OnPause(true); break;
            case Notice.Resumed: OnPause(false); break;
            case Notice.FocusGained: OnFocus(true); break;
            case Notice.FocusLost: OnFocus(false); break;
            case Notice.Quit: OnQuit(); break;
        }
    }

    private void Guarded(Action<Component> callback)
    {
        try
        {
            callback(this);
        }
        catch (Exception exception)
        {
            Reports.Error($"{this} failed.", exception);
        }
    }
}
