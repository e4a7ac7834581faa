namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>One note of a recipe; times in seconds, pitch in semitones with 69 for a4, which is 440 Hz.</summary>
internal readonly record struct Note(Instrument Instrument, float Start, float Length, float Pitch, float Volume, float Pan)
{
    public float Frequency => 440 * MathF.Pow(2, (Pitch - 69) / 12);
}
