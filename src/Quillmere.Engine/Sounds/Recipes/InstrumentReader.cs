/*
 * Builds an instrument in one pass over its lines, whose order therefore matters. NewLayer decides
 * whether a line opens a layer; if it returns null, Describe applies the line to the layer opened
 * last. Words that fit neither, or that come before the first layer, end the reading with a fault.
 */
namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>Reads the lines below "instrument": each names a new layer or says more about the last one.</summary>
internal static class InstrumentReader
{
    public static Instrument Read(string name, IEnumerable<RecipeLine> lines)
    {
        var instrument = new Instrument(name);
        Layer? layer = null;
        foreach (var line in lines)
        {
            if (NewLayer(line) is { } next)
                instrument.Layers.Add(layer = next);
            else
                Describe(
                    layer ?? throw line.Fault($"\"{line.Word}\" is no sound of its own: write \"ring\", \"sine\", \"triangle\", \"saw\", "
                        + "\"square\" or \"noise\" before it."), line);
        }

        return instrument;
    }

    private static Layer? NewLayer(RecipeLine line)
    {
        // Wave stays at its default, Sine. With a Ring above 0, Layer.LengthFor ignores the volume
        // curve and the release.
        if (line.Word == "ring")
            return new Layer { Ratio = line.Number(0), Level = line.Number(1), Ring = line.Number(2) };

        Wave? wave = line.Word switch
        {
            "sine" => Wave.Sine,
            "triangle" => Wave.Triangle,
            "saw" => Wave.Saw,
            "square" => Wave.Square,
            "noise" => Wave.Noise,
            _ => null,
        };
        return wave is { } known ? new Layer { Wave = known, Ratio = line.Number(0, 1), Level = line.Number(1, 1) } : null;
    }

    private static void Describe(Layer layer, RecipeLine line)
    {
        switch (line.Word)
        {
            case "volume": layer.Volume = line.Curve(); break;
            // Even "release 0" leaves a fade of 5 ms. With a volume curve ending at 0.2 s, a note
            // of 0.5 s and "release 0.1" last 0.6 s; without a release the layer ends at 0.2 s.
            case "release": layer.Release = Math.Max(0.005f, line.Number(0)); break;
            case "pitch": layer.Pitch = line.Curve(); break;
            case "vibrato": layer.Vibrato = (line.Number(0), line.Number(1)); break;
            // A layer has one filter, so a later "low", "band" or "high" replaces the earlier one
            // and its curve.
            case "low": (layer.Filter, layer.Cutoff) = (FilterKind.Low, line.Curve()); break;
            case "band": (layer.Filter, layer.Cutoff) = (FilterKind.Band, line.Curve()); break;
            case "high": (layer.Filter, layer.Cutoff) = (FilterKind.High, line.Curve()); break;
            // The lower bound stays above zero because Filter divides by its sharpness.
            case "sharp": layer.Sharpness = Math.Clamp(line.Number(0), 0.5f, 50); break;
            default: throw line.Fault($"An instrument knows no \"{line.Word}\".");
        }
    }
}
