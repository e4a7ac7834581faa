using System.Collections.Concurrent;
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

    /// <summary>Times its own size. What is stretched further, such as a soft shade over the whole screen, needs no more.</summary>
    private const float MostStretched = 3;

    /// <summary>Those beyond them are given back as soon as they can be spared.</summary>
    private const int UsualPages = 2;

    private readonly HashSet<Picture> _wanted = [];
    private readonly ConcurrentQueue<Painting> _painted = new();
    private readonly List<Painting> _finished = [];
    private readonly HashSet<Picture> _fresh = []; // the draw list doesn't know their places yet
    private int _inWork;
    private int _scene;
    private int _picturesWithSparePages;
    private int _tidiedVersion;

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
        _fresh.Clear();
        var someMoved = DropSparePages(stage);
        StartPainting(stage);
        someMoved |= LookClosely(stage);
        return TakeFinished(stage) || someMoved;
    }

    /// <summary>Paints all that a stage shows before it returns.</summary>
    public void PaintNow(Stage stage)
    {
        _fresh.Clear();
        StartPainting(stage);
        LookClosely(stage, isStill: true);
        do
        {
            SpinWait.SpinUntil(() => Volatile.Read(ref _inWork) == 0);
            TakeFinished(stage);
            OrderCloseUps(stage, isStill: true);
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
            Want(picture, WorldScale(stage));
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
        _near.Clear();
        _lackRoom.Clear();
        if (!Atlas.Shared.HasAny(1..))
            return;

        foreach (var picture in _all)
            picture.Forget();
        GlyphSheet.ForgetAll();
        Atlas.Shared.DropEmptyPages(..);
    }

    /// <summary>At this size a drawing of the interface has its own size on the screen.</summary>
    private static float OwnScale(Stage stage) => stage.Screen.Height / 1440f;

    /// <summary>The usual size of things in the world. On a larger screen there is no room for all of them, only for close-ups.</summary>
    private static float WorldScale(Stage stage) => Math.Min(OwnScale(stage), 1);

    /// <summary>Looks through the quads of a stage for pictures that are not painted yet, or too coarse by now.</summary>
    private void StartPainting(Stage stage)
    {
        var ownScale = OwnScale(stage);
        foreach (var pass in stage.Drawing.Passes)
        {
            var pixelsPerUnit = pass.Camera.M22 * stage.Screen.Height / 2;
            if (pass.ComesNear)
                pixelsPerUnit = Math.Min(pixelsPerUnit, WorldScale(stage) * SpriteRenderer.UsualPixelsPerUnit);

            // What grows from nothing isn't painted at every size on its way. A wide view of the world needs less than the interface.
            var least = Math.Min(ownScale, pixelsPerUnit / SpriteRenderer.UsualPixelsPerUnit);
            var vertices = stage.Drawing.Vertices.Slice(pass.First * 4, pass.Count * 4);
            for (var i = 0; i < vertices.Length; i += 4)
                Want(vertices.Slice(i, 4), pixelsPerUnit, least, ownScale * MostStretched);
        }

        foreach (var picture in _wanted)
            Order(picture, picture.ScaleOrdered);
        _wanted.Clear();
    }

    private void Order(Picture picture, float scale)
    {
        Interlocked.Increment(ref _inWork);
        Task.Run(() => Paint(picture, scale, isCloseUp: false));
    }

    private void Want(ReadOnlySpan<Vertex> quad, float pixelsPerUnit, float least, float most)
    {
        if (IsPainted(quad) && Stretch(quad, new Vector2(Atlas.PageSize), pixelsPerUnit) <= StillSharp)
            return;

        // The middle of a sliced picture is stretched on purpose: its corners have the size of the drawing.
        if (FindPicture(quad, pixelsPerUnit, out var scale) is { } picture)
            Want(picture, picture.Slice == default ? Math.Clamp(scale, least, most) : least);
    }

    /// <summary>The picture that a quad shows, or none, and how many pixels each unit of its drawing takes on the screen.</summary>
    private Picture? FindPicture(ReadOnlySpan<Vertex> quad, float pixelsPerUnit, out float scale)
    {
        var number = PageOf(quad) - Atlas.MostPages;
        var picture = IsPainted(quad) ? OwnerOf(quad) as Picture : number < _all.Count ? _all[number] : null;
        scale = picture is null ? 0
            : IsPainted(quad) ? Stretch(quad, new Vector2(Atlas.PageSize), pixelsPerUnit) * picture.ScaleOn(PageOf(quad))
            : Stretch(quad, picture.Size, pixelsPerUnit);
        return picture;
    }

    private static bool IsPainted(ReadOnlySpan<Vertex> quad) => PageOf(quad) < Atlas.MostPages;

    private static int PageOf(ReadOnlySpan<Vertex> quad) => (int)Math.Min(quad[0].Texture.X, quad[2].Texture.X);

    private void Want(Picture picture, float scale)
    {
        scale = Math.Min(scale, MostFor(picture));
        if (scale <= picture.ScaleOrdered * StillSharp)
            return;

        picture.ScaleOrdered = scale;
        _wanted.Add(picture);
    }

    /// <summary>The page has to have room for it, beside the rows that belong to glyphs.</summary>
    private static float MostFor(Picture picture) => (Atlas.PageSize - 300f) / Math.Max(picture.Size.X, picture.Size.Y);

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

    private void Paint(Picture picture, float scale, bool isCloseUp)
    {
        try
        {
            if (!isCloseUp || IsAwaited(picture, scale))
                Finish(Painter.Paint(picture.File, ValuesIn(picture.Name), scale));
        }
        catch (Exception exception) // whatever is wrong with a drawing, the game goes on
        {
            Reports.ErrorOnce($"The picture \"{picture.Name}\" can't be painted.", exception);
            Finish(Painter.Paint(_stopgap, ValuesIn(""), scale));
        }
        finally
        {
            Interlocked.Decrement(ref _inWork);
        }

        void Finish(SKBitmap painted)
        {
            using (painted)
                _painted.Enqueue(isCloseUp ? CloseUpOf(picture, painted, scale) : new Painting(picture, Patch.Of(painted), scale));
        }
    }

    private bool TakeFinished(Stage stage)
    {
        const int MostPixels = 8 << 20; // to copy in one frame
        _finished.Clear();
        for (var pixels = 0; pixels < MostPixels && _painted.TryDequeue(out var next); pixels += next.Pixels.Width * next.Pixels.Height)
            _finished.Add(next);

        // Small pictures fit into the gaps between large ones, never the other way round.
        _finished.Sort(static (a, b) => b.Pixels.Height - a.Pixels.Height);
        var (changed, madeRoom) = (false, false);
        foreach (var next in _finished)
        {
            using var pixels = next.Pixels;
            changed |= next.IsCloseUp ? TakeCloseUp(next, stage.Clock.UnscaledTime) : Take(next, stage, ref madeRoom);
        }

        if (changed)
            Atlas.Shared.TellChange();
        return changed;
    }

    /// <summary>Before the atlas gets another page, what is not on the screen makes room; it is painted again when it is needed.</summary>
    private bool Take(in Painting painting, Stage stage, ref bool madeRoom)
    {
        var (picture, scale) = (painting.Picture, painting.Scale);
        if (scale <= picture.UsualScale && scale != picture.ScaleOrdered)
            return false; // a larger one was faster

        _fresh.Add(picture);
        var region = Atlas.Shared.TryAdd(painting.Pixels, picture, Atlas.ForAllElse, mayBeginPage: false);
        if (region is null)
        {
            if (!madeRoom)
                ForgetHidden(stage, firstPage: 0);
            madeRoom = true;
            region = Atlas.Shared.TryAdd(painting.Pixels, picture, Atlas.ForAllElse, mayBeginPage: true);
        }

        if (region is { } place)
            picture.Place(place, scale);
        else if (scale / 2 > Math.Max(picture.UsualScale, WorldScale(stage) / 16))
            Order(picture, scale / 2);
        else if (!picture.IsPainted)
            Reports.ErrorOnce($"The atlas has no room for the picture \"{picture.Name}\".");
        return true;
    }

    /// <summary>A page beyond the usual ones mostly holds a dialog's largest picture, and goes with it.</summary>
    private bool DropSparePages(Stage stage)
    {
        const int PicturesBetweenTries = 30;
        if (_wanted.Count > 0) // asked for ahead just now, at a size that is forgotten here
            return false;
        if (!Atlas.Shared.HasAny(UsualPages..Atlas.FirstForCloseUps) || ++_picturesWithSparePages % PicturesBetweenTries != 0)
            return false;

        ForgetHidden(stage, UsualPages);
        if (_tidiedVersion != Atlas.Shared.Version && !_all.Exists(static picture => IsSpare(picture.UsualPage)))
            GlyphSheet.Forget(static glyph => IsSpare(glyph.Region.Page)); // or a few letters would keep it for good
        Atlas.Shared.DropEmptyPages(UsualPages..Atlas.FirstForCloseUps);
        Atlas.Shared.TellChange();
        _tidiedVersion = Atlas.Shared.Version; // letters that found no other place stay until something else changes
        return true;
    }

    private static bool IsSpare(int page) => page >= UsualPages && page < Atlas.FirstForCloseUps;

    /// <summary>
    /// Frees the places of pictures and letters that are not on the screen. But a dragon that beats its wings would else be gone at each
    /// beat, and a button when it is pressed. Frames are small, and no dialog may come up without them.
    /// </summary>
    private void ForgetHidden(Stage stage, int firstPage)
    {
        var shown = new HashSet<object?>(_fresh);
        var vertices = stage.Drawing.Vertices;
        for (var i = 0; i < vertices.Length; i += 4)
            shown.Add(OwnerOf(vertices.Slice(i, 4)));

        foreach (var picture in _all)
        {
            if (!picture.IsPainted || picture.UsualPage < firstPage || picture.AheadIn == _scene || picture.Slice != default
                || shown.Contains(picture))
                continue;

            picture.Forget();
            _near.Remove(picture); // or a close-up would be all there is of it
        }

        GlyphSheet.Forget(glyph => glyph.Region.Page >= firstPage && !shown.Contains(glyph));
    }

    private static object? OwnerOf(ReadOnlySpan<Vertex> quad)
    {
        var middle = (quad[0].Texture + quad[2].Texture) / 2;
        return Atlas.Shared.OwnerAt((int)middle.X, middle.X - (int)middle.X, middle.Y);
    }

    private readonly record struct Painting(Picture Picture, Patch Pixels, float Scale, bool IsCloseUp = false, Margins LeftOut = default);
}
