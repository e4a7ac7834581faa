/*
 * Turns the lines of one sound into a Recipe in two passes. The first takes in settings and chords
 * and only sets aside the lines with a colon; the second expands those parts into steps and adds
 * their notes. So tempo, beats, step, chords and loop hold for all parts, wherever they stand
 * among the lines. Recipe, chords and parts gather in fields, which is why a reader serves for one
 * call of Read. What can't be understood is thrown as a RecipeException that names the line.
 */
using System.Globalization;

namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>Reads the lines below "sound": how it is heard, and who plays which notes.</summary>
internal sealed class RecipeReader(Func<string, Instrument?> findInstrument)
{
    private readonly Recipe _recipe = new();
    /// <summary>
    /// One entry a bar; the chords within an entry share the bar evenly.
    /// </summary>
    private readonly List<Chord[]> _chords = [];
    private readonly List<(RecipeLine Line, string Notes)> _parts = [];
    /// <summary>
    /// Seconds in a beat. While no tempo is set a beat is one second, so steps and places counted
    /// in beats are then plain seconds.
    /// </summary>
    private float _beat = 1;
    private float _step = 0.1f;
    private int _beats = 4;
    private bool _isLoop;

    private float Bar => _beats * _beat;

    public Recipe Read(IEnumerable<RecipeLine> lines)
    {
        foreach (var line in lines)
            Read(line);

        // A loop lasts until its chords or its last part end, whichever is later. Rests at the end
        // count too, though they leave no note behind.
        var end = _chords.Count * Bar;
        foreach (var (line, notes) in _parts)
            end = Math.Max(end, AddPart(line, notes));
        if (_isLoop)
            _recipe.LoopLength = end;
        return _recipe;
    }

    private void Read(RecipeLine line)
    {
        // The colon is looked for before the word, so a line with one is a part even if it begins
        // like a setting.
        if (line.SplitAtColon() is { } part)
        {
            _parts.Add(part);
            return;
        }

        switch (line.Word)
        {
            // Goes on with the notes of the part before. With no part before it, "|" falls through
            // to the fault below.
            case "|" when _parts.Count > 0: _parts[^1] = (_parts[^1].Line, $"{_parts[^1].Notes} {string.Join(' ', line.Values)}"); break;
            case "level": _recipe.Level = line.Number(0); break;
            case "room": _recipe.Room = line.Number(0); break;
            // Below 1 the repeats die away, and the logarithm by which Recipe.Length counts them
            // stays usable: at 0.8 it counts 18.
            case "echo": _recipe.Echo = (line.Number(0), Math.Clamp(line.Number(1), 0, 0.8f)); break;
            case "tempo": _beat = 60 / line.Number(0); break;
            case "beats": _beats = (int)line.Number(0); break;
            case "step": _step = line.Number(0); break;
            case "loop": _isLoop = true; break;
            case "chords":
                // Each value is a bar and "|" is only for the eye: "Am,G F" gives two bars, the
                // first split in halves. A further "chords" line adds bars behind these.
                for (var i = 0; i < line.Count; i++)
                    if (line[i] != "|")
                        _chords.Add(Array.ConvertAll(line[i].Split(','), name => Chord.TryParse(name, out var chord)
                            ? chord
                            : throw line.Fault($"\"{name}\" is no chord such as \"Am\" or \"G7\".")));
                break;
            default: throw line.Fault($"A sound knows no \"{line.Word}\". Notes stand behind a colon.");
        }
    }

    /// <summary>Adds the notes behind a colon and answers when they end. A part shorter than its bars begins again.</summary>
    private float AddPart(RecipeLine line, string notes)
    {
        var head = PartHead.Read(line, _step);
        var instrument = findInstrument(head.Instrument) ?? throw line.Fault($"There is no instrument \"{head.Instrument}\".");
        var steps = Expand(line, notes);
        var step = head.Step * _beat;
        // Bars count from 1. At tempo 120 with 4 beats a bar lasts 2 s, so a part from bar 3
        // starts at 4 s.
        var start = head.At * _beat + (head.FirstBar - 1) * Bar;
        var end = head.LastBar > 0 ? head.LastBar * Bar : Math.Max(_chords.Count * Bar, start + steps.Count * step);
        if (head.LastBar > 0 || _chords.Count > 0)
        {
            // The steps must go into the span a whole number of times, or the part would break off
            // in mid-phrase. With 8 s to fill, 16 steps of 0.125 s make 4 turns, while 12 steps
            // make 5.33 and are a fault. The tolerance only takes up rounding.
            var turns = (end - start) / (steps.Count * step);
            if (MathF.Abs(turns - MathF.Round(turns)) > 0.001f)
                throw line.Fault($"{steps.Count} steps don't fill {(end - start) / Bar:0.##} bars.");
        }

        var count = (int)MathF.Round((end - start) / step);
        for (var i = 0; i < count; i++)
        {
            var text = steps[i % steps.Count];
            // A "-" that gets here has no note before it to hold, so it is silent like ".".
            if (text is "." or "-")
                continue;

            var held = 1;
            // Holding may run on into the next turn of the steps, but not past the end of the
            // part. "c5 - -" at 0.25 s a step is one note of 0.75 s.
            while (i + held < count && steps[(i + held) % steps.Count] == "-")
                held++;
            foreach (var name in text.Split('+'))
                Add(new Note(instrument, start + i * step, held * step, PitchOf(line, name, head.Octave, start + i * step), head.Volume,
                    head.Pan), i);
        }

        return end;
    }

    /// <summary>Nobody plays quite evenly: in music, notes come a little early or late, loud or soft.</summary>
    private void Add(Note note, int index)
    {
        if (_isLoop)
        {
            // Worked out from the step and the notes so far instead of drawn at random, so the
            // same lines give the same music. The start moves by 0 to 12 ms and the volume is
            // multiplied by 0.85 to 1.1. Pitch and length stay untouched, because Synthesizer
            // works out notes that agree in them only once.
            var chance = (uint)(index * 7919 + _recipe.Notes.Count * 104729 + 17) * 2654435761u;
            note = note with
            {
                Start = note.Start + (chance >> 8 & 0xff) / 255f * 0.012f,
                Volume = note.Volume * (0.85f + (chance >> 16 & 0xff) / 255f * 0.25f),
            };
        }

        _recipe.Notes.Add(note);
    }

    private int PitchOf(RecipeLine line, string name, int octave, float time)
    {
        if (Pitches.TryParse(name, out var pitch))
            return pitch;

        if (!int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var degree) || degree < 1)
            throw line.Fault($"\"{name}\" is no note such as \"c5\" or \"f#4\", nor a degree of the chord.");
        if (_chords.Count == 0)
            throw line.Fault("Degrees need a line \"chords\".");

        // The thousandth of a bar keeps a time that rounding left just short of a bar line out of
        // the bar before. With bars of 2 s, 5 s is 2.5 bars: the third entry, and the second of
        // two chords in it. After the last bar the chords begin again.
        var bar = (int)(time / Bar + 0.001f);
        var chords = _chords[bar % _chords.Count];
        return chords[Math.Clamp((int)((time / Bar + 0.001f - bar) * chords.Length), 0, chords.Length - 1)].Pitch(degree, octave);
    }

    /// <summary>One text a step; "c5*3" stands for three of them.</summary>
    private static List<string> Expand(RecipeLine line, string notes)
    {
        var steps = new List<string>();
        foreach (var word in notes.Split([' ', '|', '\t'], StringSplitOptions.RemoveEmptyEntries))
        {
            // The count repeats the step and doesn't lengthen it: "c5*3" strikes three times,
            // "-*3" holds for three steps, and "c5*0" leaves nothing.
            var star = word.IndexOf('*', StringComparison.Ordinal);
            var times = 1;
            if (star >= 0 && !int.TryParse(word.AsSpan(star + 1), NumberStyles.None, CultureInfo.InvariantCulture, out times))
                throw line.Fault($"\"{word}\" should end with a count.");
            for (; times > 0; times--)
                steps.Add(star < 0 ? word : word[..star]);
        }

        // AddPart divides by the number of steps, so an empty list must not get there.
        return steps.Count > 0 ? steps : throw line.Fault("There are no notes behind the colon.");
    }
}
