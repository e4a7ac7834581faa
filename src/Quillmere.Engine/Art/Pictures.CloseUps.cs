using System.Linq;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;
using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Art;

// Whoever looks closely is shown larger copies. They lie on pages of their own and may go at any time, since each picture keeps its usual
// place, too. Where there is too little room for all that the view shows, all of it is coarser alike.
public sealed partial class Pictures
{
    /// <summary>So many seconds after the last change a view rests.</summary>
    private const double Rest = 0.2;

    private readonly Dictionary<Picture, float> _near = []; // and the scale that each needs
    private readonly HashSet<Picture> _lackRoom = []; // they aren't tried again until some has been made
    private Matrix4x4 _view;
    private Vector3 _place; // the view is still near it
    private float _zoom; // pixels to a unit of the world
    private double _viewMoved; // by the stage's unscaled time
    private double _placeLeft;
    private double _viewZoomed;
    private double _madeRoom;
    private float _coarser = 1; // than would be needed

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
            (_coarser, _madeRoom) = (1, double.NegativeInfinity);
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

            scale = Math.Min(scale, Math.Min(most, MostOfCloseUp(picture)));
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

    /// <summary>A quarter of a page, or it would hardly find a gap.</summary>
    private static float MostOfCloseUp(Picture picture) => Math.Min(MostFor(picture), Atlas.PageSize / 2 / MathF.Sqrt(AreaOf(picture)));

    /// <summary>Without the room around a thing.</summary>
    private static float AreaOf(Picture picture) =>
        (picture.Size.X - picture.Room.Left - picture.Room.Right) * (picture.Size.Y - picture.Room.Top - picture.Room.Bottom);

    /// <summary>Whether a quad is in the view or a little beside it, from where it may be dragged in.</summary>
    private static bool IsNear(ReadOnlySpan<Vertex> quad, in Matrix4x4 camera)
    {
        const float Reach = 1.1f; // 1 is the edge of the screen
        var (low, high) = (quad[0].Position, quad[0].Position);
        foreach (ref readonly var corner in quad[1..])
            (low, high) = (Vector2.Min(low, corner.Position), Vector2.Max(high, corner.Position));
        (low, high) = (Vector2.Transform(low, camera), Vector2.Transform(high, camera));
        return low.X < Reach && low.Y < Reach && high.X > -Reach && high.Y > -Reach;
    }

    /// <summary>
    /// Once one finds no room, the others wait with it until the view rests. Then what is larger than planned makes way.
    /// </summary>
    /// <returns>True when some have gone.</returns>
    private bool OrderCloseUps(Stage stage, bool isStill)
    {
        if (_lackRoom.Count > 0 && !isStill && stage.Clock.UnscaledTime < _viewMoved + Rest)
            return false;

        PlanSizes();
        var makeRoom = _lackRoom.Count > 0 && _madeRoom < _viewMoved;
        if (makeRoom)
            MakeRoom(stage.Clock.UnscaledTime);
        _lackRoom.IntersectWith(_near.Keys); // who has gone is tried again when it comes back

        foreach (var (picture, scale) in _near)
            if (scale / _coarser > Math.Max(picture.CloseUpOrdered, picture.Scale) * StillSharp && !_lackRoom.Contains(picture))
                OrderCloseUp(picture, scale / _coarser, isStill);
        return makeRoom;
    }

    /// <summary>Sizes change in steps, or each dragon that flies in would have everything painted anew.</summary>
    private void PlanSizes()
    {
        const float Fill = 0.65f; // some gaps always stay empty
        const float Room = 3 * Atlas.PageSize * Atlas.PageSize * Fill;
        const float Step = 1.15f;
        var (needed, coarser) = (0f, 1f);
        foreach (var (picture, scale) in _near)
            if (picture.WasNearAt >= _viewMoved)
                needed += AreaOf(picture) * scale * scale;
        while (needed > Room * coarser * coarser)
            coarser *= Step;
        if (coarser > _coarser || coarser * Step < _coarser)
            (_coarser, _madeRoom) = (coarser, double.NegativeInfinity);
    }

    private void MakeRoom(double now)
    {
        const float Slack = 1.05f; // what sways has another size in each frame
        _madeRoom = now;
        foreach (var picture in _lackRoom)
            picture.CloseUpOrdered = 0;
        _lackRoom.Clear();
        foreach (var (picture, scale) in _near)
            if (Math.Max(picture.Scale, picture.CloseUpOrdered) > scale / _coarser * Slack)
                ForgetCloseUp(picture);
        Atlas.Shared.TellChange();
    }

    /// <summary>
    /// What was seen longest ago makes way, but no wing in the middle of its beat. If that isn't enough while the view rests, a smaller one
    /// takes the place that is left.
    /// </summary>
    private bool TakeCloseUp(in Painting painting, double now)
    {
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
        picture.CloseUpOrdered = 0;
        if (_madeRoom >= _viewMoved && FindSizeThatFits(painting) is var smaller and > 0)
            OrderCloseUp(picture, smaller);
        return true;
    }

    /// <summary>The largest scale for which there is a gap, or 0 if none is worth it.</summary>
    private static float FindSizeThatFits(in Painting painting)
    {
        const float Smaller = 0.95f;
        for (var share = Smaller; painting.Scale * share > painting.Picture.Scale * StillSharp; share *= Smaller)
            if (Atlas.Shared.HasGap((int)(painting.Pixels.Width * share), (int)(painting.Pixels.Height * share), Atlas.ForCloseUps))
                return painting.Scale * share;
        return 0;
    }

    private void OrderCloseUp(Picture picture, float scale, bool isUrgent = false)
    {
        picture.CloseUpOrdered = scale;
        Interlocked.Increment(ref _inWork);
        if (isUrgent)
            Task.Run(Paint);
        else
            SpareTime.Run(Paint);

        void Paint() => this.Paint(picture, scale, isCloseUp: true);
    }

    /// <summary>Not if another has been ordered meanwhile, none is wanted any more, or it was ordered twice and has come.</summary>
    private static bool IsAwaited(Picture picture, float scale) => scale == picture.CloseUpOrdered && scale != picture.Scale;

    private bool TryAddCloseUp(in Painting painting)
    {
        if (Atlas.Shared.TryAdd(painting.Pixels, painting.Picture, Atlas.ForCloseUps, mayBeginPage: true) is not { } region)
            return false;

        _fresh.Add(painting.Picture);
        painting.Picture.PlaceCloseUp(region, painting.Scale, painting.LeftOut);
        return true;
    }

    /// <summary>The draw list still points at its place, where nobody will find whose it was.</summary>
    private void ForgetCloseUp(Picture picture)
    {
        if (picture.HasCloseUp)
            _fresh.Add(picture);
        picture.ForgetCloseUp();
    }

    /// <summary>A thing is kept without the room around it, which may take more than the thing itself.</summary>
    private static Painting CloseUpOf(Picture picture, SKBitmap painted, float scale)
    {
        if (picture.Room == default)
            return new Painting(picture, Patch.Of(painted), scale, IsCloseUp: true);

        var part = FindPainted(painted);
        using var thing = new SKBitmap();
        painted.ExtractSubset(thing, part);
        var (x, y) = (picture.Size.X / painted.Width, picture.Size.Y / painted.Height);
        var leftOut = new Margins(part.Left * x, part.Top * y, (painted.Width - part.Right) * x, (painted.Height - part.Bottom) * y);
        return new Painting(picture, Patch.Of(thing), scale, IsCloseUp: true, leftOut);
    }

    /// <summary>All that isn't clear, and a pixel more on each side, into which the edges can fade.</summary>
    private static SKRectI FindPainted(SKBitmap picture)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        var (left, top, right, bottom) = (picture.Width, picture.Height, 0, 0);
        for (var y = 0; y < picture.Height; y++)
        {
            var row = pixels.Slice(y * picture.Width, picture.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;

            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }

        return right == 0 ? picture.Info.Rect : SKRectI.Intersect(new SKRectI(left - 1, top - 1, right + 1, bottom + 1), picture.Info.Rect);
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
