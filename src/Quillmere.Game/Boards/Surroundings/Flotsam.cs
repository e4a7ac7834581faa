using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Particles;
using Quillmere.Flow;

namespace Quillmere.Boards;

/// <summary>
/// Strews pictures over the water as far as anybody looks: lily pads, ripples, glints, the shadows of clouds. The lake is cut into plots,
/// and its place decides what lies in each, so only those in view are ever worked out.
/// </summary>
public sealed class Flotsam : Renderer
{
    private const int FramesForEachMove = 2;

    public List<Picture> Pictures = [];

    /// <summary>The width of a plot in world units; it is half as high.</summary>
    public float Spacing = 4;

    /// <summary>Of the plots, those that hold something.</summary>
    public float Share = 0.5f;

    /// <summary>How many squares from the land they lie.</summary>
    public Between FromLand = new(1, Coast.Furthest);

    public Between Size = 1;

    /// <summary>How long one round of bobbing, drifting and fading takes.</summary>
    public float Seconds = 5;

    /// <summary>How far they rock to and fro.</summary>
    public Vector2 Bob;

    /// <summary>How far they travel in a round; only for those that fade.</summary>
    public Vector2 Drift;

    /// <summary>They come and go with each round.</summary>
    public bool Fades;

    private Coast? _coast;
    private int _salt;
    private int _frames;

    protected override void OnStart()
    {
        _coast = SceneObject.FindAbove<Scenery>()!.Coast;
        foreach (var letter in SceneObject.Name)
            _salt += 8 * letter; // each kind has places of its own
    }

    protected override void OnStep()
    {
        if (_frames++ % FramesForEachMove == 0)
            Redraw();
    }

    protected override void Draw(Quads quads)
    {
        if (_coast is null || Pictures.Count == 0 || CameraManager.Camera is not { } camera)
            return;

        var plot = new Vector2(Spacing, Spacing / 2);
        var (low, high) = (camera.View.Low / plot, camera.View.High / plot);
        for (var y = (int)MathF.Ceiling(high.Y); y >= low.Y - 2; y--)
            for (var x = (int)MathF.Floor(low.X) - 1; x <= high.X + 1; x++)
                if (Scatter.At(x, y, _salt) < Share)
                    Add(quads, x, y, plot);
    }

    private void Add(Quads quads, int x, int y, Vector2 plot)
    {
        var place = new Vector2(x + 0.7f * Scatter.At(x, y, _salt + 1), y + 0.7f * Scatter.At(x, y, _salt + 2)) * plot;
        var distance = _coast!.DistanceAt(place);
        if (distance < FromLand.Low || distance > FromLand.High)
            return;

        var round = (_frames / 60f / Seconds + Scatter.At(x, y, _salt + 3)) % 1;
        var (sin, cos) = MathF.SinCos(round * MathF.Tau);
        place += Bob * new Vector2(cos, sin) + Drift * (round - 0.5f);
        var picture = Pictures[Scatter.Choose(Pictures.Count, x, y, _salt + 4)];
        var scale = float.Lerp(Size.Low, Size.High, Scatter.At(x, y, _salt + 5)) / SpriteRenderer.UsualPixelsPerUnit;
        var (from, to) = (place - picture.Anchor * scale, place + (picture.Size - picture.Anchor) * scale);
        quads.Add(picture.Region, from.X, from.Y, to.X, to.Y, Colour.White.WithAlpha(Fades ? (1 - cos) / 2 : 1));
    }
}
