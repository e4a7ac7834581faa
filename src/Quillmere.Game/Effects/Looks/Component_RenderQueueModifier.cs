using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>Draws what belongs to the world just in front of a widget, or just behind it, wherever the widget gets to.</summary>
public sealed class Component_RenderQueueModifier : Component
{
    private readonly List<Renderer> _renderers = [];
    private Widget? _relativeWidget;
    private RenderQueueModifierID _type;
    private int _lastQueue;

    public static void SetSortingLayerOnAll(SceneObject root, string sortingLayerName) =>
        Globals.SetSortingLayerOnAll(root, sortingLayerName, SortOrderTransferTypeID.CollapseToZ);

    public void Init(Widget widgetToSortRelativeTo, RenderQueueModifierID renderModifier) =>
        (_relativeWidget, _type) = (widgetToSortRelativeTo, renderModifier);

    protected override void OnStart() => SceneObject.CollectBelow(_renderers, includeInactive: true);

    /// <summary>Late, for a widget that appears in this frame moves the others in the queue.</summary>
    protected override void OnLateStep()
    {
        if (!_relativeWidget.IsAlive())
            return;

        var queue = _relativeWidget.Queue + (_type == RenderQueueModifierID.FRONT ? 1 : -1);
        if (queue == _lastQueue)
            return;

        _lastQueue = queue;
        foreach (var renderer in _renderers)
            if (renderer.IsAlive())
                renderer.Queue = queue;
    }
}
