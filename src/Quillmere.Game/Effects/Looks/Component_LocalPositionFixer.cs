/*
 * Asks the sway tween for its movement bounds, and from the step after it has them clamps the
 * local X and Y of the owner's animation target to them. Once the owner, its target or the tween
 * is gone, the component destroys itself.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>Keeps an icon from being moved further than its own swaying would take it.</summary>
public sealed class Component_LocalPositionFixer : Component
{
    private const int FramesBetweenTries = 5;

    private DrawnObject? _owner;
    private Component_BaseAnimTween? _sway;
    private UberBounds? _allowed;
    private int _framesToWait = FramesBetweenTries;

    protected override void OnStart()
    {
        _owner = SceneObject.Get<DrawnObject>();
        _sway = SceneObject.Get<Component_BaseAnimTween>();
    }

    protected override void OnStep()
    {
        if (_owner.OrNone()?.m_localPositionAnimTarget.OrNone() is not { } target || !_sway.IsAlive())
        {
            Destroy();
            return;
        }

        if (_allowed is null)
        {
            // Counts 4, 3, 2, 1 and goes on at 0, the fifth step. If the bounds are null then, the
            // count begins again.
            if (--_framesToWait > 0)
                return;

            _allowed = _sway.GetMovementBounds();
            _framesToWait = FramesBetweenTries;
            return;
        }

        var place = target.LocalPosition;
        target.LocalPosition = place with
        {
            X = Math.Clamp(place.X, _allowed.Left, _allowed.Right),
            Y = Math.Clamp(place.Y, _allowed.Bottom, _allowed.Top),
        };
    }
}
