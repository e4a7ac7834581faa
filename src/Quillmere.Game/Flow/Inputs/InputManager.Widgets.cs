using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Flow;

/// <summary>Whether the pointer belongs to a widget or to the world behind.</summary>
public static partial class InputManager
{
    /// <summary>The pointer is no business of the world in this frame.</summary>
    public static bool View_HasPriority
    {
        get
        {
            if (MainActionDown && Widgets is { HitsWidget: true, LastHit: null })
                return true; // what was touched is gone, and its touch isn't meant for what lay behind it

            var candidate = View_TouchedObject ?? (Widgets.Scheme == ControlScheme.Mouse ? View_MouseHoveredObject : null);
            return candidate is not null
                && (InCullingMask(candidate.Layer, Stage.Current.Widgets.Root?.Camera.CullingMask ?? 0) || candidate.Has<Button>());
        }
    }

    public static SceneObject? View_MouseHoveredObject => Widgets.Hovered == Widgets.FallThrough ? null : Widgets.Hovered;

    /// <summary>What the finger on the screen has hit.</summary>
    public static SceneObject? View_TouchedObject => MainActionDown && Widgets.HitsWidget ? Widgets.LastHit : null;

    private static Pointer Widgets => Stage.Current.Widgets.Pointer;

    public static bool InCullingMask(int layer, int mask) => (mask >> (layer & 31) & 1) != 0;
}
