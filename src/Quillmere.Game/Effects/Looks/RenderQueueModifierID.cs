/*
 * FRONT draws one queue number above the widget, BACK one below.
 */
namespace Quillmere.Effects;

public enum RenderQueueModifierID
{
    FRONT,
    BACK,
}
