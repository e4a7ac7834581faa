/*
 * Resets a scroll view's position on five frames, counted only while the grid below it has
 * children, and then destroys itself.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>Holds a list at its first item for the few frames in which it is filled.</summary>
public sealed class ScrollView_StartItemsFlushAtOrigin : Component
{
    private ScrollView? _view;
    private Grid? _grid;
    private int _framesLeft = 5;

    protected override void OnCreate()
    {
        (_view, _grid) = (Get<ScrollView>(), SceneObject.FindBelow<Grid>(includeInactive: true));
        if (_view is not null && _grid is not null)
            return;

        ErrorSink.Report($"{this} has no {(_view is null ? "scroll view" : "grid")}.");
        Destroy();
    }

    protected override void OnStep()
    {
        // A grid without children returns before the countdown, so however late the first item
        // comes, five resets still follow it.
        if (_grid is not { SceneObject.Children.Count: > 0 })
            return;

        _view?.ResetPosition();
        if (--_framesLeft == 0)
            Destroy();
    }
}
