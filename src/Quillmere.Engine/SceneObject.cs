namespace Quillmere.Engine;

/// <summary>A named node of the scene: a place, children and components.</summary>
public sealed partial class SceneObject : IMortal
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private readonly bool _inScene;
    private bool _active = true;

    public SceneObject(string name = "", SceneObject? parent = null)
        : this(parent?.Stage ?? Stage.Current, name, parent, assembling: false)
    {
    }

    /// <param name="stage">The world that the object belongs to.</param>
    /// <param name="name">Need not be unique.</param>
    /// <param name="parent">None puts the object at the top of the scene.</param>
    /// <param name="assembling">Holds all callbacks back until <see cref="Assembled"/>.</param>
    /// <param name="inScene">False keeps the object out of the scene: no search finds it or its components.</param>
    internal SceneObject(Stage stage, string name, SceneObject? parent, bool assembling, bool inScene = true)
    {
        Stage = stage;
        Name = name;
        IsAssembling = assembling;
        Parent = parent;
        IsActiveInScene = parent?.IsActiveInScene ?? true;
        _inScene = inScene;
        if (parent is not null)
            parent._children.Add(this);
        else if (inScene)
            stage.Roots.Add(this);
    }

    public Stage Stage { get; }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>Which cameras show the object; 0 is the world. See <see cref="SetLayer"/> for whole subtrees.</summary>
    public int Layer { get; set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Set on an object without a parent: it and its children outlive a scene change.</summary>
    public bool SurvivesScenes { get; set; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>The top of the hierarchy that this object is in.</summary>
    public SceneObject Top => Parent?.Top ?? this;

    /// <summary>The object's own switch; it takes effect at once.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value || IsDestroyed)
                return;

            _active = value;
            UpdateActivity();
        }
    }

    /// <summary>Active, and so is everything above it.</summary>
    public bool IsActiveInScene { get; private set; }

    /// <summary>True while a template fills the object: callbacks wait until the whole tree stands.</summary>
    internal bool IsAssembling { get; private set; }

    /// <summary>Place among the siblings; later ones are drawn on top.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Stage.HierarchyVersion++;
        }
    }

    private List<SceneObject> Siblings => Parent?._children ?? Stage.Roots;

    /// <summary>Moves the object below another (or to the top of the scene).</summary>
    /// <param name="parent">The new parent, or none.</param>
    /// <param name="keepPlace">Keeps position, angle and scale in the world; otherwise the local values stay.</param>
    public void SetParent(SceneObject? parent, bool keepPlace = true)
    {
        if (Parent == parent)
            return;

        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"\"{Name}\" can't become a child of its own child \"{parent!.Name}\".");

        var (position, angles, scale) = keepPlace ? (Position, Angles, Scale) : default;
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        Moved();
        if (keepPlace)
            (Position, Angles, Scale) = (position, angles, scale);
        Stage.HierarchyVersion++;
        UpdateActivity();
    }

    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (var child in _children)
            child.SetLayer(layer);
    }

    /// <summary>Adds a component; <paramref name="fill"/> sets its fields before any callback runs.</summary>
    public T Add<T>(Action<T>? fill = null) where T : Component, new()
    {
        var component = new T();
        Attach(component);
        fill?.Invoke(component);
        component.Refresh();
        return component;
    }

    public Component Add(Type type)
    {
        var component = Attach(type);
        component.Refresh();
        return component;
    }

    /// <summary>The first component of a class or interface on this object, or none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                return found;
        return null;
    }

    public bool Has<T>() where T : class => Get<T>() is not null;

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The nearest component of a class or interface on this object or above it.</summary>
    public T? FindAbove<T>() where T : class => Get<T>() ?? Parent?.FindAbove<T>();

    /// <summary>The first component on this object or below it, in hierarchy order.</summary>
    public T? FindBelow<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActiveInScene)
            return null;
        if (Get<T>() is { } own)
            return own;

        foreach (var child in _children)
            if (child.FindBelow<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>Adds every component on this object and below it to <paramref name="into"/>, in hierarchy order.</summary>
    public void CollectBelow<T>(List<T> into, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActiveInScene)
            return;

        foreach (var component in _components)
            if (component is T found)
                into.Add(found);
        foreach (var child in _children)
            child.CollectBelow(into, includeInactive);
    }

    public List<T> GetAllBelow<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, includeInactive);
        return found;
    }

    /// <summary>The first object of that name below this one, at any depth, active or not.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in _children)
            if (child.Name == name)
                return child;
        foreach (var child in _children)
            if (child.Find(name) is { } found)
                return found;
        return null;
    }

    /// <summary>Destroys the object and all below it at the end of the frame; until then everything is still there.</summary>
    public void Destroy() => Stage.Doom(this);

    public void DestroyNow()
    {
        if (IsDestroyed)
            return;

        End();
        Siblings.Remove(this);
        Stage.HierarchyVersion++;
    }

    public override string ToString() => Name;

    internal Component Attach(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Attach(component);
        return component;
    }

    /// <summary>Ends the assembly of this tree and runs the callbacks that waited for it.</summary>
    internal void Assembled()
    {
        Settle(this);
        Create();
        Refresh();

        static void Settle(SceneObject node)
        {
            node.IsAssembling = false;
            node.IsActiveInScene = node._active && (node.Parent?.IsActiveInScene ?? true);
            foreach (var child in node._children)
                Settle(child);
        }
    }

    internal void Remove(Component component) => _components.Remove(component);

    private void Attach(Component component)
    {
        component.SceneObject = this;
        component.Kind = ComponentKind.Of(component.GetType());
        _components.Add(component);
        if (_inScene)
            Stage.Register(component);
    }

    private void End()
    {
        for (var i = 0; i < _children.Count; i++)
            _children[i].End();
        for (var i = 0; i < _components.Count; i++)
            _components[i].End();
        IsDestroyed = true;
        IsActiveInScene = false;
    }

    private void UpdateActivity()
    {
        if (IsAssembling || IsDestroyed || !Mark(this))
            return;

        Create();
        Refresh();

        static bool Mark(SceneObject node)
        {
            var active = node._active && (node.Parent?.IsActiveInScene ?? true);
            if (node.IsActiveInScene == active)
                return false;

            node.IsActiveInScene = active;
            foreach (var child in node._children)
                Mark(child);
            return true;
        }
    }

    /// <summary>All of the tree is created before any of it is enabled, so that parts can rely on each other.</summary>
    private void Create()
    {
        if (!IsActiveInScene)
            return;

        for (var i = 0; i < _components.Count; i++)
            _components[i].Create();
        for (var i = 0; i < _children.Count; i++)
            _children[i].Create();
    }

    private void Refresh()
    {
        for (var i = 0; i < _components.Count; i++)
        {
            if (!IsActiveInScene)
                _components[i].StopAllRoutines();
            _components[i].Refresh();
        }

        for (var i = 0; i < _children.Count; i++)
            _children[i].Refresh();
    }
}
