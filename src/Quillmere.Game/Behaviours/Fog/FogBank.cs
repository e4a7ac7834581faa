using System.Globalization;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Levels;

namespace Quillmere.Behaviours;

/// <summary>
/// Makes one soft bank of the pieces of each fog area. It draws their calm body and its shadow itself, and tells each piece what to
/// show: a cloud at the edge of the bank, a billow here and there inside, else nothing.
/// </summary>
public sealed class FogBank : Renderer
{
    private const float Lift = 0.22f;
    private const float Filled = 0.82f;
    private const float ShareOfExtraClouds = 0.25f; // every other piece at an edge has one anyway

    private static readonly Vector2 _shadowFalls = new(0.1f, -0.2f);

    /// <summary>A white <see cref="Contour"/>.</summary>
    public Picture Body = null!;

    public Colour Shadow;

    /// <summary>Names of drawings with the placeholder "fog".</summary>
    public List<string> Clouds = [];

    public List<string> Billows = [];

    /// <summary>Areas that dragons drive away take turns with these.</summary>
    public List<Colour> Tones = [];

    public Colour KeyedTone;
    public Colour PremiumTone;

    private readonly List<(FogGroupID Group, Colour Tone)> _areas = [];
    private int _fogSeen = -1;

    private static FogMap Fog => Board.Instance.m_fogMap;

    protected override void OnStep()
    {
        if (_fogSeen == Fog.Version)
            return;

        _fogSeen = Fog.Version;
        _areas.Clear();
        foreach (var (group, area) in Fog.FogAreas)
        {
            var tone = area.isKeyedFog ? KeyedTone : ToneOf(group, area.IsAnyPremiumType());
            _areas.Add((group, tone));
            foreach (var piece in area.Fog)
                if (piece.Get<SpriteRenderer>() is { } sprite && Component_FogArea.SquareOf(piece) is var (x, y))
                    Dress(sprite, x, y, group, tone);
        }

        Redraw();
    }

    /// <summary>For fog that has no area to lift it.</summary>
    public void ShowForEver(FogGroupID group, bool isPremium, List<(SpriteRenderer Sprite, HWIndex Square)> pieces)
    {
        _fogSeen = Fog.Version;
        _areas.Add((group, ToneOf(group, isPremium)));
        foreach (var (sprite, square) in pieces)
            Dress(sprite, square.x, square.y, group, _areas[^1].Tone);
        Redraw();
    }

    protected override void Draw(Quads quads)
    {
        AddContour(quads, new Contour(Body, Shadow, Filled), FogGroupID.NONE, _shadowFalls);
        foreach (var (group, tone) in _areas)
            AddContour(quads, new Contour(Body, tone, Filled), group, new Vector2(0, Lift));
    }

    private static FogGroupID GroupAt(int x, int y) => Board.Instance.InBounds(x, y) ? Fog.GetFogGroupId(x, y) : FogGroupID.NONE;

    /// <param name="quads">Takes the tiles.</param>
    /// <param name="contour">What is drawn.</param>
    /// <param name="group">None draws along the front of all fog.</param>
    /// <param name="shift">From the ground.</param>
    private void AddContour(Quads quads, Contour contour, FogGroupID group, Vector2 shift)
    {
        const int InFront = 0b1100; // a shadow behind these corners is hidden
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var x = -1; x < Board.Instance.m_widthInCells; x++)
        {
            for (var y = -1; y < Board.Instance.m_heightInCells; y++)
            {
                var (fogged, own) = (0, 0);
                for (var corner = 0; corner < 4; corner++)
                {
                    var square = Contour.SquareAt(corner, x, y);
                    corners[corner] = Board.MapGridToWorld(square.X + 0.5f, square.Y + 0.5f) + shift;
                    var there = GroupAt(square.X, square.Y);
                    fogged |= there != FogGroupID.NONE ? 1 << corner : 0;
                    own |= there == group ? 1 << corner : 0;
                }

                // Where two areas meet, the one that is drawn first lies below the other's soft edge, so that nothing shines through.
                if (group == FogGroupID.NONE ? (fogged & InFront) != InFront : own != 0)
                    contour.Add(quads, group == FogGroupID.NONE || IsDrawnFirst(group, x, y) ? fogged : own, corners);
            }
        }
    }

    private bool IsDrawnFirst(FogGroupID group, int x, int y)
    {
        foreach (var (other, _) in _areas)
            for (var corner = 0; corner < 4; corner++)
                if (Contour.SquareAt(corner, x, y) is var square && GroupAt(square.X, square.Y) == other)
                    return other == group;
        return false;
    }

    private Colour ToneOf(FogGroupID group, bool isPremium) => isPremium ? PremiumTone : Tones[((int)group - 1) % Tones.Count];

    private void Dress(SpriteRenderer sprite, int x, int y, FogGroupID group, Colour tone)
    {
        ReadOnlySpan<FogGroupID> around = [GroupAt(x - 1, y), GroupAt(x, y - 1), GroupAt(x + 1, y), GroupAt(x, y + 1)];
        var open = around.Count(FogGroupID.NONE);
        var isAtFrontOfOtherFog = around[2] != group || around[3] != group;
        var drawings = open > 1 || open == 1 && ((x + y) % 2 == 0 || Scatter.At(x, y, salt: 6) < ShareOfExtraClouds) ? Clouds
            : open == 0 && (isAtFrontOfOtherFog ? (x + y) % 3 == 0 : (x + 4 * y) % 13 == 0) ? Billows
            : null;
        sprite.Picture = drawings is null ? null : Painted(drawings[Scatter.Choose(drawings.Count, x, y)], tone);
    }

    private Picture Painted(string drawing, Colour tone) => Picture.Get(Stage.Content, string.Create(CultureInfo.InvariantCulture,
        $"{drawing}&fog=#{(int)MathF.Round(tone.R * 255):x2}{(int)MathF.Round(tone.G * 255):x2}{(int)MathF.Round(tone.B * 255):x2}"));
}
