namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>A sound as written: which notes, in which room, how loud.</summary>
internal sealed class Recipe
{
    private const float RoomTail = 0.9f;

    public List<Note> Notes { get; } = [];

    /// <summary>Loudness beside other sounds. All are brought to one loudness first, so equal levels sound equally loud.</summary>
    public float Level { get; set; } = 1;

    /// <summary>The share of reverberation.</summary>
    public float Room { get; set; }

    /// <summary>Repeats after so many seconds, each time with that share of the loudness.</summary>
    public (float Seconds, float Share) Echo { get; set; }

    /// <summary>Music of that many seconds which begins again at its end: what still rings then is heard over the new beginning.</summary>
    public float LoopLength { get; set; }

    /// <summary>Known without rendering anything.</summary>
    public float Length
    {
        get
        {
            if (LoopLength > 0)
                return LoopLength;

            var end = 0f;
            foreach (var note in Notes)
                foreach (var layer in note.Instrument.Layers)
                    end = Math.Max(end, note.Start + layer.LengthFor(note.Length, note.Frequency));
            if (Echo.Share > 0)
                end += Echo.Seconds * MathF.Ceiling(MathF.Log(0.02f) / MathF.Log(Math.Min(Echo.Share, 0.8f)));
            return Room > 0 ? end + RoomTail * Math.Min(1, Room * 3) : end;
        }
    }
}
