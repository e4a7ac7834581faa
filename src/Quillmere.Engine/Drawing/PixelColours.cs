using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>
/// The way from a texel to a pixel, once for the graphics card and once for pictures without a window. All colours are
/// premultiplied; what comes out is blended as <c>pixel + screen * (1 - pixel.a)</c>.
/// </summary>
public static class PixelColours
{
    /// <summary>The same as <see cref="Mix"/>. The tone comes as the four bytes of the vertex, from 0 to 1.</summary>
    public const string Glsl = """
        vec4 mixPixel(vec4 texel, vec4 colour, vec4 tone)
        {
            vec3 rgb = texel.rgb;
            float turn = tone.x * 255.0 / 256.0 * 6.2831853;
            float sum = (rgb.r + rgb.g + rgb.b) / 3.0;
            rgb = sum + (rgb - sum) * cos(turn) + (rgb.brg - rgb.gbr) * sin(turn) * 0.57735027;
            rgb = mix(vec3(dot(rgb, vec3(0.299, 0.587, 0.114))), rgb, tone.y * 255.0 / 128.0) * tone.z * 255.0 / 128.0;
            rgb = mix(clamp(rgb, 0.0, texel.a), vec3(texel.a), tone.w);
            return vec4(rgb, texel.a) * colour;
        }
        """;

    /// <summary>
    /// Which of a page's smaller copies to read: 0 the page itself, 1 the one of half its size. A picture that is squeezed one
    /// way only, as the middle of a button is, stays sharp the other way. Half a level late, or what was painted for a nearer
    /// view would look blurred beside what was painted for this one.
    /// </summary>
    /// <param name="across">The way on the page, in texels, from one pixel to the next.</param>
    /// <param name="down">The way to the pixel below.</param>
    public static float MipLevel(Vector2 across, Vector2 down)
    {
        var (one, other) = (across.Length(), down.Length());
        return MathF.Log2(Math.Max(1, Math.Max(Math.Min(one, other), Math.Max(one, other) / 2) / MathF.Sqrt(2)));
    }

    /// <summary>
    /// The copy that lies nearest to <see cref="MipLevel"/>, for the graphics card. Some texts lie just between two: without the inner
    /// rounding, their letters would read now this one, now that.
    /// </summary>
    public static int NearestCopy(Vector2 across, Vector2 down) =>
        Math.Min((int)MathF.Round(MathF.Round(MipLevel(across, down), 3)), Atlas.MipLevels - 1);

    /// <summary>Turns the hue about the grey axis, sets saturation and value, flashes to white, then takes the vertex's colour.</summary>
    /// <param name="texel">From the atlas, 0 to 1.</param>
    /// <param name="colour">Of the vertex, 0 to 1.</param>
    /// <param name="tone">Of the vertex: hue turn as a share of the circle, saturation and value with 1 as neutral, flash.</param>
    public static Vector4 Mix(Vector4 texel, Vector4 colour, Vector4 tone)
    {
        var (sin, cos) = MathF.SinCos(tone.X * MathF.Tau);
        var (r, g, b, a) = (texel.X, texel.Y, texel.Z, texel.W);
        var sum = (r + g + b) / 3;
        var rgb = new Vector3(sum) + (new Vector3(r, g, b) - new Vector3(sum)) * cos
            + (new Vector3(b, r, g) - new Vector3(g, b, r)) * sin * .57735027f;
        rgb = Vector3.Lerp(new Vector3(Vector3.Dot(rgb, new Vector3(.299f, .587f, .114f))), rgb, tone.Y) * tone.Z;
        rgb = Vector3.Lerp(Vector3.Clamp(rgb, Vector3.Zero, new Vector3(a)), new Vector3(a), tone.W);
        return new Vector4(rgb, a) * colour;
    }
}
