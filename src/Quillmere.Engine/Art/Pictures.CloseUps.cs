using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Art;

// Whoever looks closely is shown larger copies. They lie on pages of their own and may go at any time, since each picture keeps its usual
// place, too. Where there is too little room for all that the view shows, all of it is coarser, and what finds no gap more so.
public sealed partial class Pictures
{
    /// <summary>So many seconds after the last change a view rests.</summary>
    private const double Rest = 0.2;

    /// <summary>The part of the pages that is planned for, since some gaps always stay empty.</summary>
    private const float Fill = 0.7f;

    /// <summary>Paints one after the other, since a graphics driver that draws without a card needs all other cores.</summary>
    private static readonly TaskFactory _oneByOne = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    private readonly Dictionary<Picture, float> _near = []; // and the scale that each needs
    private readonly HashSet<Picture> _lackRoom = []; // they aren't tried again until some has been made
    private Matrix4x4 _view;
    private Vector3 _place; // the view is still near it
    private float _zoom; // pixels to a unit of the world
    private double _viewMoved; // by the stage's unscaled time
    private double _placeLeft;
    private double _viewZoomed;
    private double _madeRoom;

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

    /// <summary>While the view rests, what it showed a while ago counts, too, or each beat of a wing would be painted anew.</summary>
    private void NoteWhatIsNear(Stage stage, in Pass pass)
    {
        const double While = 10; // seconds
        var (now, most) = (stage.Clock.UnscaledTime, OwnScale(stage) * MostStretched);
        var vertices = stage.Drawing.Vertices.Slice(pass.First * 4, pass.Count * 4);
        for (var i = 0; i < vertices.Length; i += 4)
        {
            var quad = vertices.Slice(i, 4);
            if (!IsNear(quad, pass.Camera) || FindPicture(quad, _zoom, out var scale) is not { } picture || picture.Slice != default)
                continue;

            scale = Math.Min(scale, Math.Min(most, MostFor(picture)));
            if (scale <= picture.UsualScale * StillSharp)
                continue;

            _near[picture] = Math.Max(scale, _near.GetValueOrDefault(picture));
            picture.WasNearAt = now;
        }

        var before = Math.Max(Math.Min(_viewMoved, now - Rest), now - While);
        foreach (var picture in _near.Keys)
        {
            if (picture.WasNearAt >= before)
                continue;

            _near.Remove(picture);
            if (picture.CloseUpOrdered != picture.Scale)
                picture.CloseUpOrdered = 0; // it isn't painted yet
        }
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
    /// Once one finds no room, the others wait with it until the view rests. Then what is larger than planned makes way, and what still
    /// finds none is painted smaller.
    /// </summary>
    /// <returns>True when some have gone.</returns>
    private bool OrderCloseUps(Stage stage, bool isStill)
    {
        const float Room = 3f * Atlas.PageSize * Atlas.PageSize * Fill;
        if (_lackRoom.Count > 0 && !isStill && stage.Clock.UnscaledTime < _viewMoved + Rest)
            return false;

        var needed = 0f;
        foreach (var (picture, scale) in _near)
            needed += picture.Size.X * picture.Size.Y * scale * scale;
        var coarser = MathF.Max(MathF.Sqrt(needed / Room), 1);
        var makeRoom = _lackRoom.Count > 0 && _madeRoom < _viewMoved;
        if (makeRoom)
        {
            _madeRoom = stage.Clock.UnscaledTime;
            foreach (var picture in _lackRoom)
                picture.CloseUpOrdered = 0;
            _lackRoom.Clear();
            foreach (var (picture, scale) in _near)
                if (Math.Max(picture.Scale, picture.CloseUpOrdered) > scale / coarser * StillSharp)
                    ForgetCloseUp(picture);
            Atlas.Shared.TellChange();
        }

        foreach (var (picture, scale) in _near)
        {
            if (scale / coarser <= Math.Max(picture.CloseUpOrdered, picture.Scale) * StillSharp || _lackRoom.Contains(picture))
                continue;

            picture.CloseUpOrdered = scale / coarser;
            Order(picture, picture.CloseUpOrdered, isStill ? Task.Factory : _oneByOne, isCloseUp: true);
        }

        return makeRoom;
    }

    /// <summary>What was seen longest ago makes way, but no wing in the middle of its beat.</summary>
    private bool TakeCloseUp(in Painting painting, double now)
    {
        const float Smaller = 0.8f;
        const double Beat = 1; // seconds
        var (picture, scale) = (painting.Picture, painting.Scale);
        if (!IsAwaited(picture, scale))
            return false;

        if (!_near.ContainsKey(picture))
        {
            picture.CloseUpOrdered = 0;
            return false;
        }

        if (TryAddCloseUp(painting))
            return true;

        var spare = _all.Where(other => other.HasCloseUp && (other.WasNearAt < now - Beat || !_near.ContainsKey(other)));
        foreach (var other in spare.OrderBy(static other => other.WasNearAt))
        {
            _near.Remove(other);
            ForgetCloseUp(other);
            if (TryAddCloseUp(painting))
                return true;
        }

        _lackRoom.Add(picture);
        picture.CloseUpOrdered = _madeRoom < _viewMoved ? 0 : scale * Smaller;
        if (picture.CloseUpOrdered > picture.Scale * StillSharp)
            Order(picture, picture.CloseUpOrdered, _oneByOne, isCloseUp: true);
        return true;
    }

    /// <summary>Not if another has been ordered meanwhile, none is wanted any more, or it was ordered twice and has come.</summary>
    private static bool IsAwaited(Picture picture, float scale) => scale == picture.CloseUpOrdered && scale != picture.Scale;

    private bool TryAddCloseUp(in Painting painting)
    {
        if (Atlas.Shared.TryAdd(painting.Pixels, painting.Picture, Atlas.ForCloseUps, mayBeginPage: true) is not { } region)
            return false;

        _fresh.Add(painting.Picture);
        painting.Picture.PlaceCloseUp(region, painting.Scale);
        return true;
    }

    /// <summary>The draw list still points at its place, where nobody will find whose it was.</summary>
    private void ForgetCloseUp(Picture picture)
    {
        if (picture.HasCloseUp)
            _fresh.Add(picture);
        picture.ForgetCloseUp();
    }

    private bool LeaveCloseUps()
    {
        _lackRoom.Clear();
        if (!Atlas.Shared.HasAny(Atlas.ForCloseUps))
            return false;

        foreach (var picture in _all)
            ForgetCloseUp(picture);
        Atlas.Shared.DropEmptyPages(Atlas.ForCloseUps);
        Atlas.Shared.TellChange();
        return true;
    }
}
