using System.Globalization;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using SkiaSharp;
using Svg.Skia;

namespace Quillmere.Engine.Art;

/// <summary>
/// Turns the text of a drawing into the picture on the screen: fills its placeholders, rasterises it, and lays one
/// brush and one light over it, so that the drawings of many hands look painted by one.
/// </summary>
internal static partial class Painter
{
    private const int StrokeSheet = 512;

    private static readonly Lazy<byte[]> _strokes = new(MakeStrokes);

    /// <summary>Reading one takes several times as long as painting a strip of it, so all its strips share that.</summary>
    private static readonly ConditionalWeakTable<PictureFile, Lazy<SKPicture>> _longDrawings = [];

    /// <summary>Does what the first picture would have to wait for.</summary>
    public static void WarmUp(PictureFile sample) =>
        Parallel.Invoke(() => _ = _strokes.Value, () => Paint(sample, new Dictionary<string, string>(), .5).Dispose());

    /// <summary>Paints a drawing as RGBA with premultiplied alpha; may run on any thread.</summary>
    /// <param name="file">The drawing.</param>
    /// <param name="values">For its placeholders, in place of those that the file declares.</param>
    /// <param name="scale">Pixels for each unit of the drawing.</param>
    public static SKBitmap Paint(PictureFile file, IReadOnlyDictionary<string, string> values, double scale)
    {
        using var own = file.IsShownInStrips ? null : Read(file, values);
        var drawing = own ?? _longDrawings.GetOrAdd(file, static file => new(() => Read(file, new Dictionary<string, string>()))).Value;
        // Whole pixels, filled to the edge: tiles would show a seam otherwise.
        var (width, height) = (Math.Max(1, (int)Math.Round(file.Size.X * scale)), Math.Max(1, (int)Math.Round(file.Size.Y * scale)));
        var painted = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(painted))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(width / file.Size.X, height / file.Size.Y);
            if (file.IsShownInStrips && values.TryGetValue("from", out var from))
                canvas.Translate(-float.Parse(from, CultureInfo.InvariantCulture), 0);
            canvas.DrawPicture(drawing);
        }

        if (file.Brush != 0)
            Finish(painted, scale, file.Brush ?? 1, rim: file.Brush is null);
        return painted;
    }

    /// <summary>
    /// {name:value} declares a placeholder, {name} uses it; {name.lit}, {name.shade} and {name.line} are tones of a colour.
    /// {name:cloth=#ff0000 size=2} declares a look, which gives its values to others when it is asked for.
    /// </summary>
    public static string Fill(string svg, IReadOnlyDictionary<string, string> values)
    {
        var known = new Dictionary<string, string>(values);
        var declared = Slot().Matches(svg).Where(slot => slot.Groups["value"].Success)
            .Select(slot => (Name: slot.Groups["name"].Value, Value: slot.Groups["value"].Value)).ToList();
        foreach (var (name, look) in declared)
            if (values.TryGetValue(name, out var asked) && asked.Length == 0)
                foreach (var pair in look.Split(' '))
                    known.TryAdd(pair.Split('=')[0], pair.Split('=')[^1]);
        foreach (var (name, value) in declared)
            known.TryAdd(name, value);

        return Slot().Replace(svg, slot =>
        {
            if (!known.TryGetValue(slot.Groups["name"].Value, out var value))
                throw new FormatException($"{slot.Value} is declared nowhere.");
            return slot.Groups["tone"].Success ? Tone(SKColor.Parse(value), slot.Groups["tone"].Value) : value;
        });
    }

    /// <summary>Warm light brightens a colour; its shade and its outline are the colour grown deeper, with a breath of violet.</summary>
    public static string Tone(SKColor colour, string tone)
    {
        return $"#{Channel(colour.Red, .45, .30):x2}{Channel(colour.Green, .55, .20):x2}{Channel(colour.Blue, .25, .55):x2}";

        int Channel(byte value, double warm, double violet)
        {
            var v = value / 255.0;
            return (int)(255 * tone switch
            {
                "lit" => v + (1 - v) * warm,
                "shade" => .77 * Math.Pow(v, 1.35) + .10 * violet,
                "line" => .49 * Math.Pow(v, 1.6) + .12 * violet,
                _ => throw new FormatException($"A colour has no tone \"{tone}\"."),
            });
        }
    }

    /// <summary>Only the strokes are kept: the document that they come from is many times as large.</summary>
    private static SKPicture Read(PictureFile file, IReadOnlyDictionary<string, string> values)
    {
        using var document = new SKSvg();
        var strokes = document.FromSvg(Fill(file.Svg, values)) ?? throw new FormatException("This is not a drawing.");
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(strokes.CullRect).DrawPicture(strokes);
        return recorder.EndRecording();
    }

    [GeneratedRegex(@"\{(?<name>\w+)(\.(?<tone>\w+))?(:(?<value>[^}]*))?\}")]
    private static partial Regex Slot();

    /// <summary>
    /// Soft-lights brush strokes into the colours and, with <paramref name="rim"/>, brightens the edges that face the light.
    /// </summary>
    private static void Finish(SKBitmap picture, double scale, double brush, bool rim)
    {
        ReadOnlySpan<byte> strokes = _strokes.Value;
        ReadOnlySpan<int> warmth = [26, 20, 10];
        var pixels = picture.GetPixelSpan();
        var width = picture.Width;
        var towardsLight = 4 * ((int)Math.Round(3.6 * scale) * width + (int)Math.Round(3 * scale));
        for (var i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            if (alpha == 0)
                continue;

            var (y, x) = Math.DivRem(i / 4, width);
            var stroke = 4 * ((int)(y / scale) % StrokeSheet * StrokeSheet + (int)(x / scale) % StrokeSheet);
            var edge = !rim ? 0 : i < towardsLight ? alpha : alpha * (255 - pixels[i + 3 - towardsLight]) / 255;
            var weight = (float)brush / (255 * alpha);
            for (var c = 0; c < 3; c++)
            {
                int colour = pixels[i + c];
                colour += (int)((2 * strokes[stroke + c] - 255) * colour * (alpha - colour) * weight);
                var lit = Math.Min(alpha, colour * 8 / 5 + warmth[c] * alpha / 255);
                pixels[i + c] = (byte)(colour + (lit - colour) * edge / 255);
            }
        }
    }

    /// <summary>A seamless sheet of flat brush strokes, warm and violet by turns, on the grey that soft light leaves alone.</summary>
    private static byte[] MakeStrokes()
    {
        using var sheet = new SKBitmap(StrokeSheet, StrokeSheet, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(sheet);
        using var paint = new SKPaint { IsAntialias = true };
        var random = new Random(5);
        canvas.Clear(new SKColor(132, 130, 128));
        for (var i = 0; i < 2600; i++)
        {
            var colour = i % 2 == 0 ? new SKColor(236, 220, 176) : new SKColor(44, 30, 84);
            paint.Color = colour.WithAlpha((byte)(68 * (.4 + random.NextDouble())));
            float x = random.Next(StrokeSheet), y = random.Next(StrokeSheet);
            var half = 6 + 22 * random.NextSingle() * random.NextSingle();
            var turn = 50 * random.NextSingle() - 55;
            for (var copy = 0; copy < 9; copy++) // what leaves the sheet on one side comes in on the other
            {
                var (left, top) = (x + (copy % 3 - 1) * StrokeSheet, y + (copy / 3 - 1) * StrokeSheet);
                if (left < -half - 1 || top < -half - 1 || left > StrokeSheet + half + 1 || top > StrokeSheet + half + 1)
                    continue;

                canvas.Save();
                canvas.Translate(left, top);
                canvas.RotateDegrees(turn);
                canvas.DrawRoundRect(-half, -.26f * half, 2 * half, .52f * half, .6f * half, .26f * half, paint);
                canvas.Restore();
            }
        }

        return sheet.GetPixelSpan().ToArray();
    }
}
