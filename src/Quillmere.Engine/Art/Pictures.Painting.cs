using System.Collections.Concurrent;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Texts;
using SkiaSharp;

namespace Quillmere.Engine.Art;

/// <summary>Paints what is on the screen, on all cores and never larger than it is shown.</summary>
public sealed partial class Pictures
{
    /// <summary>So much may a picture be stretched before it is painted anew.</summary>
    private const float StillSharp = 1.2f;

    /// <summary>Those beyond them are given back as soon as they can be spared.</summary>
    private const int UsualPages = 2;

    /// <summary>The last page is left to letters, which can't make room for themselves.</summary>
    private const int MostPages = Atlas.MostPages - 1;

    private readonly HashSet<Picture> _wanted = [];
    private readonly ConcurrentQueue<(Picture Picture, SKBitmap Pixels, float Scale)> _painted = new();
    private readonly List<(Picture Picture, SKBitmap Pixels, float Scale)> _finished = [];
    private readonly HashSet<Picture> _fresh = [];
    private int _inWork;
    private int _scene;
    private int _picturesWithSparePages;

    /// <summary>Whether pictures are being painted; a loading screen can wait for them. Never true without a window.</summary>
    public bool IsPainting => Volatile.Read(ref _inWork) > 0 || !_painted.IsEmpty;

    /// <summary>
    /// Readies the painter on other threads, which takes a quarter of a second once: the program calls it before it opens its window.
    /// </summary>
    public static void WarmUp() => Task.Run(static () => Painter.WarmUp(_stopgap));

    /// <summary>
    /// Starts painting what a stage shows and lacks, and takes over what is finished. The window calls it in every frame.
    /// </summary>
    /// <returns>
    /// True when pictures have got another place: the draw list still points at the old ones, where others may lie by now.
    /// </returns>
    public bool Paint(Stage stage)
    {
        var someMoved = DropSparePages(stage);
        StartPainting(stage);
        return TakeFinished(stage) || someMoved;
    }

    /// <summary>Paints all that a stage shows before it returns.</summary>
    public void PaintNow(Stage stage)
    {
        _viewWidens = false; // a snapshot stands still
        StartPainting(stage);
        do
        {
            SpinWait.SpinUntil(() => Volatile.Read(ref _inWork) == 0);
            TakeFinished(stage);
        }
        while (IsPainting); // what found no room is painted once more
    }

    /// <summary>Has pictures painted before they are shown, so that a screen doesn't come up without them.</summary>
    public void PaintAhead(Stage stage, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            var picture = Get(name);
            picture.AheadIn = _scene;
            Want(picture, OwnScale(stage));
        }
    }

    /// <summary>A picture by itself, for what is not drawn from the atlas; the caller disposes of it.</summary>
    public SKBitmap PaintAlone(string name, int width)
    {
        var file = Get(name).File;
        return Painter.Paint(file, ValuesIn(name), width / file.Size.X);
    }

    /// <summary>The old scene goes. If it needed more than one page, the next begins with an empty atlas.</summary>
    internal void LeaveScene()
    {
        _scene++;
        if (Atlas.Shared.Pages.Count == 1)
            return;

        foreach (var picture in Atlas.Shared.FindOwners())
            picture.Forget();
        GlyphSheet.ForgetAll();
        Atlas.Shared.DropEmptyPages();
        _hasMoreRoom = true; // also for what found none and so has nothing to forget
    }

    /// <summary>At this size a drawing of the interface has its own size on the screen.</summary>
    private static float OwnScale(Stage stage) => stage.Screen.Height / 1440f;

    /// <summary>Looks through the quads of a stage for pictures that are not painted yet, or too coarse by now.</summary>
    private void StartPainting(Stage stage)
    {
        const float Most = 3; // what is stretched further, such as a soft shade over the whole screen, needs no more
        var ownScale = OwnScale(stage);
        var (view, closeness) = (0, 0f);
        foreach (var pass in stage.Drawing.Passes)
        {
            (view, closeness) = (HashCode.Combine(view, pass.Camera), closeness + pass.Camera.M22);
            // What grows from nothing isn't painted at every size on its way. A wide view of the world needs less than the interface.
            var least = Math.Min(ownScale, pass.Camera.M22 * stage.Screen.Height / 2 / SpriteRenderer.UsualPixelsPerUnit);
            var vertices = stage.Drawing.Vertices.Slice(pass.First * 4, pass.Count * 4);
            for (var i = 0; i < vertices.Length; i += 4)
            {
                var quad = vertices.Slice(i, 4);
                Want(quad, PixelsPerUnit(stage, pass.Camera, quad), least, ownScale * Most);
            }
        }

        if (view != _view)
            (_view, _viewMoved) = (view, stage.Clock.UnscaledTime);
        (_closeness, _viewWidens) = (closeness, closeness < _closeness);
        foreach (var picture in _wanted)
        {
            picture.NeededAt = stage.Clock.UnscaledTime;
            Order(picture, picture.ScaleOrdered);
        }

        _wanted.Clear();
    }

    private void Order(Picture picture, float scale)
    {
        Interlocked.Increment(ref _inWork);
        Task.Run(() => Paint(picture, scale));
    }

    private void Want(ReadOnlySpan<Vertex> quad, float pixelsPerUnit, float least, float most)
    {
        var page = (int)Math.Min(quad[0].Texture.X, quad[2].Texture.X);
        Picture? picture;
        float scale;
        if (page >= Atlas.MostPages)
        {
            picture = page - Atlas.MostPages < _all.Count ? _all[page - Atlas.MostPages] : null;
            scale = picture is null ? 0 : Stretch(quad, picture.Size, pixelsPerUnit);
        }
        else
        {
            var stretch = Stretch(quad, new Vector2(Atlas.PageSize), pixelsPerUnit);
            if (stretch <= StillSharp)
                return;

            picture = OwnerOf(quad);
            scale = picture is null ? 0 : stretch * picture.Scale;
        }

        if (picture is null)
            return;

        // The middle of a sliced picture is stretched on purpose: its corners have the size of the drawing.
        Want(picture, picture.Slice == default ? Math.Clamp(scale, least, most) : least);
    }

    private void Want(Picture picture, float scale)
    {
        scale = Math.Min(scale, (Atlas.PageSize - 300f) / Math.Max(picture.Size.X, picture.Size.Y));
        if (scale <= picture.ScaleOrdered * StillSharp)
            return;

        picture.ScaleOrdered = scale;
        _wanted.Add(picture);
    }

    /// <summary>Pixels on the screen for each unit of a picture that measures <paramref name="size"/>, where there are most.</summary>
    private static float Stretch(ReadOnlySpan<Vertex> quad, Vector2 size, float pixelsPerUnit)
    {
        return Math.Max(Between(quad[0], quad[1]), Between(quad[0], quad[3]));

        float Between(in Vertex from, in Vertex to)
        {
            var drawn = ((to.Texture - from.Texture) * size).Length();
            return drawn > 0 ? Vector2.Distance(to.Position, from.Position) * pixelsPerUnit / drawn : 0;
        }
    }

    private void Paint(Picture picture, float scale)
    {
        try
        {
            _painted.Enqueue((picture, Painter.Paint(picture.File, ValuesIn(picture.Name), scale), scale));
        }
        catch (Exception exception) // whatever is wrong with a drawing, the game goes on
        {
            Reports.ErrorOnce($"The picture \"{picture.Name}\" can't be painted.", exception);
            _painted.Enqueue((picture, Painter.Paint(_stopgap, ValuesIn(""), scale), scale));
        }
        finally
        {
            Interlocked.Decrement(ref _inWork);
        }
    }

    private bool TakeFinished(Stage stage)
    {
        var changed = false;
        _fresh.Clear();
        _finished.Clear();
        while (_painted.TryDequeue(out var next))
            _finished.Add(next);

        // Low pictures fit into the gaps between high ones, never the other way round.
        _finished.Sort(static (a, b) => b.Pixels.Height - a.Pixels.Height);
        foreach (var next in _finished)
        {
            using var pixels = next.Pixels;
            var (picture, scale) = (next.Picture, next.Scale);
            if (scale <= picture.Scale && scale != picture.ScaleOrdered)
                continue; // a larger one was faster

            changed = true;
            _fresh.Add(picture);
            if (FindRoom(stage, pixels, picture, scale) is { } region)
            {
                _hasMoreRoom |= scale < picture.Scale;
                picture.Place(region, scale);
                continue;
            }

            if (scale / 2 > Math.Max(picture.Scale, OwnScale(stage) / 8))
                Order(picture, scale / 2);
            else if (!picture.IsPainted)
                Reports.ErrorOnce($"The atlas has no room for the picture \"{picture.Name}\".");
        }

        if (changed)
            Atlas.Shared.TellChange();
        return changed;
    }

    /// <summary>Before the atlas gets another page, what is not on the screen makes room; it is painted again when it is needed.</summary>
    private Region? FindRoom(Stage stage, SKBitmap pixels, Picture picture, float scale)
    {
        var atlas = Atlas.Shared;
        var onlyMoves = scale == picture.Scale; // to an earlier page, or it stays
        if (atlas.TryAdd(pixels, picture, Math.Min(onlyMoves ? picture.Region.Page : atlas.Pages.Count, MostPages), out var region))
            return region;
        if (onlyMoves)
            return null;

        if (!picture.IsPainted || atlas.Pages.Count <= UsualPages) // a close view has hundreds that are only too coarse
            ForgetHidden(stage, but: MustBeReady);
        return atlas.TryAdd(pixels, picture, MostPages, out region) ? region : null;
    }

    /// <summary>A page beyond the usual ones mostly holds a dialog's largest picture, and goes with it.</summary>
    private bool DropSparePages(Stage stage)
    {
        const int PicturesBetweenTries = 30;
        var pages = Atlas.Shared.Pages.Count;
        if (_wanted.Count > 0) // asked for ahead just now, at a size that is forgotten here
            return false;
        if ((pages <= UsualPages && !_hasMoreRoom) || ++_picturesWithSparePages % PicturesBetweenTries != 0)
            return false;

        _fresh.Clear();
        ForgetHidden(stage, but: picture => picture.Region.Page < UsualPages || MustBeReady(picture));
        LeaveCloseView(stage);
        if (Atlas.Shared.FindOwners().All(static picture => picture.Region.Page < UsualPages))
            GlyphSheet.ForgetFrom(UsualPages); // a few letters would keep it for good
        Atlas.Shared.DropEmptyPages();
        _hasMoreRoom |= Atlas.Shared.Pages.Count < pages;
        Atlas.Shared.TellChange();
        return true;
    }

    /// <summary>
    /// A dragon that beats its wings would else be gone at each beat, and a button when it is pressed. Frames are small, and no dialog may
    /// come up without them.
    /// </summary>
    private bool MustBeReady(Picture picture) => picture.AheadIn == _scene || picture.Slice != default;

    private void ForgetHidden(Stage stage, Predicate<Picture> but)
    {
        var hidden = Atlas.Shared.FindOwners();
        hidden.ExceptWith(_fresh); // the draw list doesn't know their places yet
        hidden.RemoveWhere(but);
        var vertices = stage.Drawing.Vertices;
        for (var i = 0; i < vertices.Length; i += 4)
            if (OwnerOf(vertices.Slice(i, 4)) is { } picture)
                hidden.Remove(picture);

        foreach (var picture in hidden)
            picture.Forget();
    }

    private static Picture? OwnerOf(ReadOnlySpan<Vertex> quad)
    {
        var middle = (quad[0].Texture + quad[2].Texture) / 2;
        return Atlas.Shared.OwnerAt((int)middle.X, middle.X - (int)middle.X, middle.Y);
    }
}
