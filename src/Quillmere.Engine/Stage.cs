using System.Threading;
using System.Threading.Tasks;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Widgets;

namespace Quillmere.Engine;

internal enum Notice { Paused, Resumed, FocusGained, FocusLost, Quit }

/// <summary>The running world: all scene objects and the one order in which a frame happens.</summary>
public class Stage : IDisposable
{
    private readonly MainThread _mainThread = new();
    private readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;
    private readonly Dictionary<ComponentKind, (Component? First, Component? Last)> _byKind = [];
    private readonly Dictionary<Type, List<ComponentKind>> _kindsOf = [];
    private readonly Queue<Notice> _notices = new();
    private readonly List<Component> _notified = [];
    private readonly List<IMortal> _doomed = [];
    private readonly StepList _fixedSteps = new(static c => c.RunFixedStep());
    private readonly StepList _steps = new(static c => c.RunStep());
    private readonly StepList _lateSteps = new(static c => c.RunLateStep());
    private List<Component> _starting = [];
    private List<Component> _startingNow = [];

    public Stage(ContentFolder? content = null)
    {
        Current = this;
        SynchronizationContext.SetSynchronizationContext(_mainThread);
        TaskScheduler.UnobservedTaskException += ReportTask;
        Content = content ?? new ContentFolder();
        Routines = new RoutineList(this);
        Scenes = new SceneChanges(this);
        Templates = new Templates(this);
        Input = new InputState();
        Picking = new Picking();
        Widgets = new WidgetTree(this);
        Motions = new Motions(this);
        Drawing = new DrawList(this);
        Sounds = new Mixer(this);
    }

    /// <summary>All that is new has started, and nothing has moved yet: the moment of a frame at which nothing is half made.</summary>
    public event Action? Settled;

    /// <summary>The stage that code without a scene object of its own talks to: the one made last.</summary>
    public static Stage Current { get; private set; } = null!;

    public Clock Clock => Clock.Current;

    public ContentFolder Content { get; }

    public SceneChanges Scenes { get; }

    public Templates Templates { get; }

    public InputState Input { get; }

    public Picking Picking { get; }

    public WidgetTree Widgets { get; }

    public Motions Motions { get; }

    public Screen Screen { get; } = new();

    public DrawList Drawing { get; }

    public Mixer Sounds { get; }

    /// <summary>The objects without a parent, in order.</summary>
    public List<SceneObject> Roots { get; } = [];

    /// <summary>Steps taken so far.</summary>
    public long Frame { get; private set; }

    /// <summary>Grows when objects are re-parented, re-ordered or destroyed.</summary>
    public int HierarchyVersion { get; internal set; }

    public bool WantsToEnd { get; protected set; }

    /// <summary>
    /// Asked when the window is minimised or closed. Steps without length follow until the answer is done, for a few seconds at most.
    /// </summary>
    public Func<Task>? Leaving { get; set; }

    /// <summary>Everything is being torn down: what is destroyed now needs no farewell.</summary>
    public bool IsEnding { get; protected set; }

    internal RoutineList Routines { get; }

    /// <summary>Grows with every pass over the components.</summary>
    internal long Pass { get; private set; }

    internal bool IsEndingFrame { get; private set; }

    internal long FrameEnds { get; private set; }

    public bool IsMainThread => _mainThread.IsCurrent;

    /// <summary>Does one step of the world, in an order that the game relies on.</summary>
    /// <param name="seconds">The length of the frame; at most a tenth of a second of it counts unless a test asks for more.</param>
    public void Step(float seconds = Clock.StepSeconds)
    {
        Frame++;
        Clock.Advance(seconds);

        Input.Step();
        Widgets.Step();
        DeliverNotices();
        Scenes.Step();

        StartNewComponents();
        Handlers.Run(Settled, this);
        _fixedSteps.Run(++Pass);
        _steps.Run(++Pass);

        Routines.Step(frameEnd: false);
        _mainThread.Run();
        Motions.Step();

        Widgets.Settle();
        _lateSteps.Run(++Pass);

        Widgets.Settle();
        Drawing.Build();
        Sounds.Step();
        EndFrame();
    }

    /// <summary>Runs an action in the next task phase of a frame; may be called from any thread.</summary>
    public void Post(Action action) => _mainThread.Post(static a => ((Action)a!)(), action);

    /// <summary>The window was minimised or restored. Losing the focus alone is no pause.</summary>
    public void Pause(bool paused)
    {
        Sounds.IsPaused = paused;
        _notices.Enqueue(paused ? Notice.Paused : Notice.Resumed);
    }

    public void Focus(bool focused) => _notices.Enqueue(focused ? Notice.FocusGained : Notice.FocusLost);

    /// <summary>The game asks the program to end; the window then closes as if the player had closed it.</summary>
    public void End() => WantsToEnd = true;

    /// <summary>Tells every component at once that the program ends.</summary>
    public void Quit()
    {
        _notices.Enqueue(Notice.Quit);
        DeliverNotices();
    }

    /// <summary>The first active component of a class or interface in the scene, or none.</summary>
    public T? Find<T>() where T : class
    {
        foreach (var kind in KindsOf(typeof(T)))
            for (var c = _byKind[kind].First; c is not null; c = c.NextOfKind)
                if (c.SceneObject.IsActiveInScene)
                    return (T)(object)c;
        return null;
    }

    /// <summary>Adds every component of a class or interface to <paramref name="into"/>, class by class in order of creation.</summary>
    public void FindAll<T>(List<T> into, bool includeInactive = false) where T : class
    {
        foreach (var kind in KindsOf(typeof(T)))
            for (var c = _byKind[kind].First; c is not null; c = c.NextOfKind)
                if (includeInactive || c.SceneObject.IsActiveInScene)
                    into.Add((T)(object)c);
    }

    /// <summary>The first active object of that name.</summary>
    public SceneObject? FindObject(string name) => FindObject(Roots, o => o.Name == name);

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        IsEnding = true;
        for (var i = Roots.Count - 1; i >= 0; i--)
            if (i < Roots.Count)
                Roots[i].DestroyNow();
        Sounds.Dispose();
        TaskScheduler.UnobservedTaskException -= ReportTask;
        SynchronizationContext.SetSynchronizationContext(_contextBefore);
    }

    internal void Register(Component component)
    {
        if (!_byKind.TryGetValue(component.Kind, out var list))
            foreach (var (type, kinds) in _kindsOf)
                if (type.IsAssignableFrom(component.Kind.Type))
                    kinds.Add(component.Kind);

        component.PreviousOfKind = list.Last;
        if (list.Last is not null)
            list.Last.NextOfKind = component;
        _byKind[component.Kind] = (list.First ?? component, component);
    }

    internal void Unregister(Component component)
    {
        var (first, last) = _byKind[component.Kind];
        if (component.PreviousOfKind is { } previous)
            previous.NextOfKind = component.NextOfKind;
        else
            first = component.NextOfKind;
        if (component.NextOfKind is { } next)
            next.PreviousOfKind = component.PreviousOfKind;
        else
            last = component.PreviousOfKind;
        _byKind[component.Kind] = (first, last);
        component.PreviousOfKind = component.NextOfKind = null; // or whoever remembers it would keep all that go after it
    }

    /// <summary>Takes a component that went live into the passes that it wants.</summary>
    internal void Enlist(Component component)
    {
        if (component is Renderer renderer)
            Drawing.Add(renderer);

        var wants = component.Kind.Callbacks;
        if (wants == Callbacks.None)
            return;

        if (!component.Started)
            _starting.Add(component);

        // HasFlag would allocate until the runtime has compiled this at its best.
        if ((wants & Callbacks.Fixed) != 0)
            _fixedSteps.Add(component);
        if ((wants & Callbacks.Step) != 0)
            _steps.Add(component);
        if ((wants & Callbacks.Late) != 0)
            _lateSteps.Add(component);
        if ((wants & Callbacks.Notices) != 0)
            _notified.Add(component);
    }

    internal void Dismiss(Component component)
    {
        if (component is Renderer renderer)
            Drawing.Remove(renderer);

        var wants = component.Kind.Callbacks;
        if ((wants & Callbacks.Fixed) != 0)
            _fixedSteps.Remove(component);
        if ((wants & Callbacks.Step) != 0)
            _steps.Remove(component);
        if ((wants & Callbacks.Late) != 0)
            _lateSteps.Remove(component);
        if ((wants & Callbacks.Notices) != 0)
            _notified.Remove(component);
    }

    internal void Doom(IMortal mortal)
    {
        if (!mortal.IsDestroyed)
            _doomed.Add(mortal);
    }

    private static void ReportTask(object? sender, UnobservedTaskExceptionEventArgs e)
    {
        Reports.Error("A task that nobody awaits failed.", e.Exception);
        e.SetObserved();
    }

    private static SceneObject? FindObject(IReadOnlyList<SceneObject> among, Predicate<SceneObject> wanted)
    {
        foreach (var candidate in among)
        {
            if (!candidate.IsActiveInScene)
                continue;
            if (wanted(candidate))
                return candidate;
            if (FindObject(candidate.Children, wanted) is { } below)
                return below;
        }

        return null;
    }

    private List<ComponentKind> KindsOf(Type type)
    {
        if (_kindsOf.TryGetValue(type, out var kinds))
            return kinds;

        kinds = [];
        foreach (var kind in _byKind.Keys)
            if (type.IsAssignableFrom(kind.Type))
                kinds.Add(kind);
        return _kindsOf[type] = kinds;
    }

    private void DeliverNotices()
    {
        while (_notices.TryDequeue(out var notice))
        {
            foreach (var component in _notified.ToArray())
            {
                try
                {
                    if (component.IsLive)
                        component.Notify(notice);
                }
                catch (Exception exception)
                {
                    Reports.Error($"{component} failed when told: {notice}.", exception);
                }
            }
        }
    }

    /// <summary>What starts may create more, which then starts in the same frame.</summary>
    private void StartNewComponents()
    {
        Pass++;
        while (_starting.Count > 0)
        {
            (_starting, _startingNow) = (_startingNow, _starting);
            SortByOrder(_startingNow);
            foreach (var component in _startingNow)
            {
                if (component.Started || !component.IsLive)
                    continue;

                component.Started = true;
                try
                {
                    component.RunStart();
                }
                catch (Exception exception)
                {
                    Reports.Error($"{component} failed to start.", exception);
                }
            }

            _startingNow.Clear();
        }
    }

    /// <summary>Stable, and without work when all have the same order, which is nearly always.</summary>
    private static void SortByOrder(List<Component> components)
    {
        for (var i = 1; i < components.Count; i++)
        {
            var component = components[i];
            var place = i;
            for (; place > 0 && components[place - 1].Kind.Order > component.Kind.Order; place--)
                components[place] = components[place - 1];
            components[place] = component;
        }
    }

    private void EndFrame()
    {
        FrameEnds++;
        IsEndingFrame = true;
        Routines.Step(frameEnd: true);
        IsEndingFrame = false;

        for (var i = 0; i < _doomed.Count; i++)
        {
            if (_doomed[i] is SceneObject sceneObject)
                sceneObject.DestroyNow();
            else if (_doomed[i] is Component component)
                component.DestroyNow();
        }

        _doomed.Clear();
    }
}
