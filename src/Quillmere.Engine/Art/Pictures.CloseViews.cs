using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Art;

// Who looks closely needs pictures larger than they are drawn. There is no room for all of them at that size, only for those in the view.
public sealed partial class Pictures
{
    private int _view;
    private double _viewMoved; // by the stage's unscaled time
    private float _closeness;
    private bool _viewWidens; // what comes into it needs its usual size in a moment
    private bool _hasMoreRoom;

    /// <summary>How many of the screen a quad is painted for: what lies outside a close view needs no more than usual.</summary>
    private float PixelsPerUnit(Stage stage, in Matrix4x4 camera, ReadOnlySpan<Vertex> quad)
    {
        var (shown, usual) = (camera.M22 * stage.Screen.Height / 2, OwnScale(stage) * SpriteRenderer.UsualPixelsPerUnit);
        return shown <= usual || (!_viewWidens && IsNear(quad, camera)) ? shown : usual;
    }

    /// <summary>Whether a quad is in the view or a little beside it, from where it may be dragged in.</summary>
    private static bool IsNear(ReadOnlySpan<Vertex> quad, in Matrix4x4 camera)
    {
        const float Reach = 1.25f; // 1 is the edge of the screen
        var (low, high) = (quad[0].Position, quad[0].Position);
        foreach (ref readonly var corner in quad[1..])
            (low, high) = (Vector2.Min(low, corner.Position), Vector2.Max(high, corner.Position));
        (low, high) = (Vector2.Transform(low, camera), Vector2.Transform(high, camera));
        return low.X < Reach && low.Y < Reach && high.X > -Reach && high.Y > -Reach;
    }

    /// <summary>By the same measure as orders are made, or what shrinks here would be ordered large again at once.</summary>
    private void NoteWhatIsLarge(Stage stage)
    {
        var large = OwnScale(stage) * StillSharp;
        foreach (var pass in stage.Drawing.Passes)
        {
            var vertices = stage.Drawing.Vertices.Slice(pass.First * 4, pass.Count * 4);
            for (var i = 0; i < vertices.Length; i += 4)
            {
                var quad = vertices.Slice(i, 4);
                if (OwnerOf(quad) is { } picture && picture.Scale > large
                    && Stretch(quad, new Vector2(Atlas.PageSize), PixelsPerUnit(stage, pass.Camera, quad)) * picture.Scale > large)
                    picture.NeededAt = stage.Clock.UnscaledTime;
            }
        }
    }

    /// <summary>
    /// Has what nobody looks at closely any more painted at its own size; until then the large picture is shown. While the view rests, all
    /// that it has shown stays large, or each beat of a wing would be painted anew.
    /// </summary>
    private void LeaveCloseView(Stage stage)
    {
        const double LongestBlink = 6; // seconds
        if (_hasMoreRoom && !IsPainting)
            UseRoom();
        NoteWhatIsLarge(stage);

        var ownScale = OwnScale(stage);
        var before = Math.Min(_viewMoved, stage.Clock.UnscaledTime - LongestBlink);
        foreach (var picture in Atlas.Shared.FindOwners())
        {
            if (picture.NeededAt >= before)
                continue;

            var isLarge = picture.Scale > ownScale * StillSharp;
            picture.ScaleOrdered = isLarge ? ownScale : picture.Scale; // what found too little room may try again
            if (isLarge)
                _wanted.Add(picture);
        }
    }

    /// <summary>What found too little room may try again, and what lies on the last page moves to where others have made way.</summary>
    private void UseRoom()
    {
        _hasMoreRoom = false;
        var lastPage = Math.Max(UsualPages, Atlas.Shared.Pages.Count - 1);
        foreach (var picture in _all)
        {
            picture.ScaleOrdered = picture.Scale;
            if (picture.Region.Page == lastPage)
                _wanted.Add(picture);
        }
    }
}
