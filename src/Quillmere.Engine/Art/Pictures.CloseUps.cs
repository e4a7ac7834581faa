using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Art;

// Whoever looks closely is shown larger copies. They lie on pages of their own and may go at any time, since each picture keeps its usual
// place, too. Where there is too little room for all that the view shows, all of it is coarser alike.
public sealed partial class Pictures
{
    /// <summary>So many seconds after the last change a view rests.</summary>
    private const double Rest = 0.2;

    /// <summary>The part of the pages that is planned for, since some gaps always stay empty.</summary>
    private const float UsualFill = 0.7f;

    private readonly Dictionary<Picture, (float Scale, double SeenAt)> _near = [];
    private Matrix4x4 _view;
    private Vector3 _place; // the view is still near it
    private float _zoom; // pixels to a unit of the world
    private double _viewMoved; // by the stage's unscaled time
    private double _placeLeft;
    private double _viewZoomed;
    private double _madeRoom;
    private float _fill = UsualFill;
    private bool _someLackRoom;

    /// <summary>Orders close-ups once the zoom rests, or they would be painted at every size on the way.</summary>
    /// <returns>True when some have gone.</returns>
    private bool LookClosely(Stage stage, bool isStill = false)
    {
        const float Sway = 0.15f; // half screens: a view may follow something afloat
        const double Settled = 1; // after so many seconds in one place it rests, though it sways
        var (now, pass) = (stage.Clock.UnscaledTime, FindNearPass(stage));
        var zoom = pass.Camera.M22 * stage.Screen.Height / 2;
        if (zoom != _zoom)
        {
            (_zoom, _viewZoomed, _viewMoved) = (zoom, now, now);
            _near.Clear();
        }

        if (Vector3.Distance(pass.Camera.Translation, _place) > Sway)
            (_place, _placeLeft) = (pass.Camera.Translation, now);
        if (pass.Camera != _view)
            (_view, _viewMoved) = (pass.Camera, now < _placeLeft + Settled ? now : _viewMoved);
        if (zoom <= WorldScale(stage) * SpriteRenderer.UsualPixelsPerUnit * StillSharp)
            return LeaveCloseUps();
        if (!isStill && now < _viewZoomed + Rest)
            return false;

        NoteWhatIsNear(stage, pass);
        return OrderCloseUps(stage, isStill);
    }

    /// <summary>Of the camera that the player can bring near; there is one at most.</summary>
    private static Pass FindNearPass(Stage stage)
    {
        foreach (var pass in stage.Drawing.Passes)
            if (pass.ComesNear)
                return pass;
        return default;
    }

    /// <summary>While the view rests, all that it has shown counts, or each beat of a wing would be painted anew.</summary>
    private void NoteWhatIsNear(Stage stage, in Pass pass)
    {
        const double Beat = 1; // seconds
        var (now, most) = (stage.Clock.UnscaledTime, OwnScale(stage) * MostStretched);
        var vertices = stage.Drawing.Vertices.Slice(pass.First * 4, pass.Count * 4);
        for (var i = 0; i < vertices.Length; i += 4)
        {
            var quad = vertices.Slice(i, 4);
            if (!IsNear(quad, pass.Camera) || FindPicture(quad, _zoom, out var scale) is not { } picture || picture.Slice != default)
                continue;

            scale = Math.Min(scale, Math.Min(most, MostFor(picture)));
            if (scale > picture.UsualScale * StillSharp)
                _near[picture] = (Math.Max(scale, _near.GetValueOrDefault(picture).Scale), now);
        }

        var before = Math.Min(_viewMoved, now - Beat);
        foreach (var (picture, (_, seenAt)) in _near)
            if (seenAt < before)
                _near.Remove(picture);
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

    /// <summary>
    /// Once one finds no room, the others wait with it until the view rests. Then all that is no longer near, or larger than planned, makes
    /// way.
    /// </summary>
    /// <returns>True when some have gone.</returns>
    private bool OrderCloseUps(Stage stage, bool isStill)
    {
        const float Room = 3f * Atlas.PageSize * Atlas.PageSize;
        var makeRoom = _someLackRoom && (isStill || stage.Clock.UnscaledTime >= _viewMoved + Rest);
        if (_someLackRoom && !makeRoom)
            return false;

        var onceMore = makeRoom && _madeRoom >= _viewMoved; // for the same view: it was planned too tightly
        if (makeRoom)
            (_fill, _madeRoom, _someLackRoom) = (onceMore ? _fill * 0.85f : UsualFill, stage.Clock.UnscaledTime, false);

        var needed = 0f;
        foreach (var (picture, (scale, _)) in _near)
            needed += picture.Size.X * picture.Size.Y * scale * scale;
        var coarser = MathF.Max(MathF.Sqrt(needed / (Room * _fill)), 1);
        if (makeRoom)
            ForgetCloseUps(but: onceMore ? 0 : StillSharp / coarser);

        foreach (var (picture, (scale, _)) in _near)
        {
            if (scale / coarser <= Math.Max(picture.CloseUpOrdered, picture.UsualScale) * StillSharp)
                continue;

            picture.CloseUpOrdered = scale / coarser;
            Order(picture, picture.CloseUpOrdered, isCloseUp: true);
        }

        return makeRoom;
    }

    private bool TakeCloseUp(in Painting painting)
    {
        var picture = painting.Picture;
        if (painting.Scale != picture.CloseUpOrdered)
            return false; // another has been ordered meanwhile, or none is wanted any more

        if (!_near.ContainsKey(picture))
        {
            picture.CloseUpOrdered = 0;
            return false;
        }

        if (TryAddCloseUp(painting))
            return true;

        foreach (var other in _all)
            if (!_near.ContainsKey(other))
                other.ForgetCloseUp();
        _someLackRoom |= !TryAddCloseUp(painting);
        return true;
    }

    private static bool TryAddCloseUp(in Painting painting)
    {
        if (Atlas.Shared.TryAdd(painting.Pixels, painting.Picture, Atlas.ForCloseUps, mayBeginPage: true) is not { } region)
            return false;

        painting.Picture.PlaceCloseUp(region, painting.Scale);
        return true;
    }

    private bool LeaveCloseUps()
    {
        if (!Atlas.Shared.HasAny(Atlas.ForCloseUps))
            return false;

        _someLackRoom = false;
        ForgetCloseUps();
        Atlas.Shared.DropEmptyPages(Atlas.ForCloseUps);
        return true;
    }

    /// <param name="but">What is near stays if it has no more than this share of the pixels to a unit that it needs.</param>
    private void ForgetCloseUps(float but = 0)
    {
        foreach (var picture in _all)
            if (picture.Scale != picture.CloseUpOrdered || picture.Scale > _near.GetValueOrDefault(picture).Scale * but)
                picture.ForgetCloseUp();
        Atlas.Shared.TellChange();
    }
}
