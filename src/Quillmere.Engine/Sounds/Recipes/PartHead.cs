/*
 * Reads the head of a part: its first word names the instrument, and the rest are pairs of a
 * setting and its value. Read starts from defaults and copies the head with one change per pair,
 * so a repeated setting counts as last written.
 */
using System.Globalization;

namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>Who plays and how: "flute volume 0.5 pan -0.3 bars 9-16 step 1/2". Times are in beats.</summary>
internal readonly record struct PartHead(string Instrument, float Volume, float Pan, float Step, float At, int Octave, int FirstBar,
    int LastBar)
{
    public static PartHead Read(RecipeLine line, float step)
    {
        // LastBar 0 means that no bars were given, since ReadBars accepts none below 1.
        var head = new PartHead(line.Word, Volume: 1, Pan: 0, step, At: 0, Octave: 4, FirstBar: 1, LastBar: 0);
        for (var i = 0; i < line.Count; i += 2)
        {
            head = line[i] switch
            {
                "volume" => head with { Volume = line.Number(i + 1) },
                "pan" => head with { Pan = Math.Clamp(line.Number(i + 1), -1, 1) },
                "step" => head with { Step = line.Number(i + 1) },
                "at" => head with { At = line.Number(i + 1) },
                "octave" => head with { Octave = (int)line.Number(i + 1) },
                "bars" => ReadBars(line, line[i + 1], head),
                _ => throw line.Fault($"A part knows no \"{line[i]}\"."),
            };
        }

        return head;
    }

    private static PartHead ReadBars(RecipeLine line, string text, PartHead head)
    {
        // A single number is both first and last: "9" gives bars 9 to 9. "16-9" and "0-4" are
        // faults, and NumberStyles.None refuses signs and spaces.
        var ends = text.Split('-');
        return int.TryParse(ends[0], NumberStyles.None, CultureInfo.InvariantCulture, out var first)
            && int.TryParse(ends[^1], NumberStyles.None, CultureInfo.InvariantCulture, out var last) && first > 0 && last >= first
            ? head with { FirstBar = first, LastBar = last }
            : throw line.Fault($"\"{text}\" should be bars such as \"9-16\".");
    }
}
