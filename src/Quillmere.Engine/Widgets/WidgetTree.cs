namespace Quillmere.Engine.Widgets;

/// <summary>
/// All live widgets of a stage. When one of them or the screen has changed, it gives every widget its place and its number in the drawing
/// order.
/// </summary>
public sealed class WidgetTree
{
    private const int MostPasses = 4;

    private readonly Stage _stage;
    private readonly List<Widget> _widgets = [];
    private readonly List<Widget> _following = [];
    private readonly List<ScrollView> _scrollViews = [];
    private readonly List<Slider> _sliders = [];
    private bool _isOld;
    private int _hierarchySeen;
    private int _screenSeen;
    private int _lastNumber;

    internal WidgetTree(Stage stage)
    {
        _stage = stage;
        Pointer = new Pointer(stage);
        Tooltip = new TooltipBox(stage);
    }

    /// <summary>What the player's finger or mouse does to the widgets.</summary>
    public Pointer Pointer { get; }

    /// <summary>Says a few words about a widget.</summary>
    public TooltipBox Tooltip { get; }

    /// <summary>Turns what a player types into the form that labels print; the game sets its Persian shaping.</summary>
    public Func<string, string> Shape { get; set; } = static text => text;

    /// <summary>The one that fills the screen, or none before it is made.</summary>
    public UiRoot? Root { get; internal set; }

    /// <summary>Mirrors the places, alignments and fill directions that are given as start and end.</summary>
    public bool IsRightToLeft
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Invalidate();
            foreach (var widget in _widgets)
                widget.OnSurroundingsChange();
        }
    }

    /// <summary>When the screen was last lit again, and how long it had been dark. A dialog that follows at once keeps it so.</summary>
    internal (long Frame, float Seconds) LastDark { get; set; }

    /// <summary>What has darkened the screen last. It takes over from what goes while it is still coming in.</summary>
    internal Entrance? Dark { get; set; }

    /// <summary>The root, and those that lie over it.</summary>
    internal List<UiRoot> Screens { get; } = [];

    internal void Add(Widget widget)
    {
        _widgets.Add(widget);
        if (widget.Follows)
            _following.Add(widget);
        Invalidate();
    }

    internal void Remove(Widget widget)
    {
        _widgets.Remove(widget);
        _following.Remove(widget);
        Invalidate();
    }

    internal void Add(ScrollView view)
    {
        _scrollViews.Add(view);
        Invalidate();
    }

    internal void Remove(ScrollView view) => _scrollViews.Remove(view);

    internal void Add(Slider slider)
    {
        _sliders.Add(slider);
        Invalidate();
    }

    internal void Remove(Slider slider) => _sliders.Remove(slider);

    internal void SetFollowing(Widget widget, bool follows)
    {
        _following.Remove(widget);
        if (follows)
            _following.Add(widget);
    }

    /// <summary>Something has changed that may move or reorder widgets.</summary>
    internal void Invalidate() => _isOld = true;

    /// <summary>Gives this frame's touches to the widgets where the player saw them.</summary>
    internal void Step()
    {
        Settle();
        Pointer.Step();
        Tooltip.Step();
    }

    /// <summary>Brings places, sizes and order up to date. Costs nothing when nothing has changed.</summary>
    internal void Settle()
    {
        if (_hierarchySeen != _stage.HierarchyVersion || _screenSeen != _stage.Screen.Version)
            _isOld = true;
        foreach (var screen in Screens)
            screen.FitScreen();

        // A size that one pass finds may move what an earlier widget is anchored to.
        for (var pass = 0; _isOld && pass < MostPasses; pass++)
        {
            (_isOld, _hierarchySeen, _screenSeen) = (false, _stage.HierarchyVersion, _stage.Screen.Version);
            Arrange();
            foreach (var view in _scrollViews)
                view.Fit();
            foreach (var slider in _sliders)
                slider.Show();
        }

        foreach (var widget in _following)
            widget.UpdateAnchors();
    }

    private static bool HasWidgetAbove(SceneObject node)
    {
        for (var above = node.Parent; above is not null; above = above.Parent)
            for (var i = 0; i < above.Components.Count; i++)
                if (above.Components[i] is Widget { IsLive: true })
                    return true;
        return false;
    }

    private void Arrange()
    {
        _lastNumber = 0;
        for (var i = 0; i < _widgets.Count; i++)
        {
            var widget = _widgets[i];
            if (HasWidgetAbove(widget.SceneObject))
                continue;

            Place(widget.SceneObject, panel: null);
            if (widget is Panel panel)
                Number(panel);
        }
    }

    /// <summary>Places a widget before what lies in it, and notes which panel it belongs to.</summary>
    private static void Place(SceneObject node, Panel? panel)
    {
        if (!node.IsActiveInScene)
            return;

        if (panel is not null && node.Layer == 0)
            node.Layer = panel.SceneObject.Layer; // or the camera of the world would show it too

        Arrangement? arrangement = null;
        for (var i = 0; i < node.Components.Count; i++)
        {
            switch (node.Components[i])
            {
                case Widget { IsLive: true } widget:
                    widget.UpdateAnchors();
                    panel?.Members.Add(widget);
                    if (widget is Panel inner)
                    {
                        inner.Members.Clear();
                        panel = inner;
                    }
                    else if (panel is null)
                    {
                        widget.Queue = 0;
                    }

                    break;
                case Arrangement { IsLive: true } found:
                    arrangement = found;
                    break;
            }
        }

        arrangement?.Arrange();
        for (var i = 0; i < node.Children.Count; i++)
            Place(node.Children[i], panel);
    }

    /// <summary>Even numbers: what follows a widget takes the odd one beside it.</summary>
    private void Number(Panel panel)
    {
        panel.Queue = _lastNumber += 2;
        var members = panel.Members;
        SortByDepth(members);
        foreach (var member in members)
        {
            if (member is Panel inner)
                Number(inner);
            else
                member.Queue = _lastNumber += 2;
        }
    }

    /// <summary>Stable, and without work in the usual case that nobody has set a depth.</summary>
    private static void SortByDepth(List<Widget> widgets)
    {
        for (var i = 1; i < widgets.Count; i++)
        {
            var widget = widgets[i];
            var place = i;
            for (; place > 0 && widgets[place - 1].Depth > widget.Depth; place--)
                widgets[place] = widgets[place - 1];
            widgets[place] = widget;
        }
    }
}
