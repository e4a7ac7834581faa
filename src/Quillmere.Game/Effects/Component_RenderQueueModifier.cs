using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Effects;

/// <summary>Draws what belongs to the world just in front of a widget, or just behind it.</summary>
public sealed class Component_RenderQueueModifier : Component
{
    [Pending]
    public void Init(Widget widgetToSortRelativeTo, RenderQueueModifierID renderModifier) { }
}
