/*
 * Remembers the pressing contact and counts the time it is held; past the limit, each step puts
 * the widget under the finger until release or disabling.
 */
using System.Numerics;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>Lets the player move a widget after holding it for a second.</summary>
public sealed class UIElementDragger : Touchable
{
    private const float HoldSeconds = 1;

    private Contact? _finger;
    private float _seconds;

    public bool dragging => _finger is not null;

    protected override bool KeepsDrags => true;

    protected override void OnPress(Contact contact) => (_finger, _seconds) = (contact, 0);

    protected override void OnRelease(Contact contact) => _finger = null;

    protected override void OnStep()
    {
        if (_finger is null)
            return;

        // Time counts from the press whether or not the finger moves.
        _seconds += Stage.Clock.Delta;
        // The contact is read in the parent's space because LocalPosition is relative to the
        // parent.
        if (_seconds > HoldSeconds && SceneObject.Parent is { } parent)
            SceneObject.LocalPosition = new Vector3(_finger.In(parent), 0);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _finger = null;
    }
}
