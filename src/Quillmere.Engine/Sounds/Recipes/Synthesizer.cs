/*
 * Renders a Recipe into 16-bit samples, with Render as the only way in. Sound builds each distinct
 * note in a shared buffer, and Add mixes it into two native buffers, one a side, wherever it is
 * played. Echo, room and the treatment of the end then change that mix in place, in this order:
 * the room must hear the echoes, and the loudness is measured on what is finally heard. Finish
 * writes its result over the left buffer and frees the right one, so an instance is good for one
 * rendering.
 */
using System.Linq;
using System.Runtime.InteropServices;

namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>
/// Turns a recipe into samples. The same recipe always gives the same sound. It works outside the managed heap, which would be slow to give
/// back the 40 MB that music needs.
/// </summary>
internal sealed unsafe class Synthesizer : IDisposable
{
    private const int Rate = SoundClip.Rate;

    /// <summary>Pitch, volume and filters are worked out anew after so many samples.</summary>
    private const int Block = 32;

    private readonly Recipe _recipe;
    private readonly float* _left;
    /// <summary>
    /// Not readonly, because Finish frees it early and sets it to null.
    /// </summary>
    private float* _right;
    private readonly int _whole; // with what rings on after the end of a loop
    private readonly int _length;
    /// <summary>
    /// Shared by all calls of Sound; starts at one second and grows with the longest layer.
    /// </summary>
    private float[] _note = new float[Rate];
    /// <summary>
    /// Any start but 0 would do, since shifting and xoring 0 gives 0 for good. It is fixed so that
    /// noise comes out the same in each rendering.
    /// </summary>
    private uint _noise = 0x2545f491;

    private Synthesizer(Recipe recipe)
    {
        const float LoopTail = 3;
        _recipe = recipe;
        _length = (int)MathF.Round(recipe.Length * Rate);
        _whole = _length + (recipe.LoopLength > 0 ? (int)(LoopTail * Rate) : 0);
        // Zeroed, because notes are added onto what is there.
        _left = (float*)NativeMemory.AllocZeroed((nuint)_whole, sizeof(float));
        _right = (float*)NativeMemory.AllocZeroed((nuint)_whole, sizeof(float));
    }

    /// <summary>Left and right in turn, 16 bits each; nothing when they are no longer wanted.</summary>
    public static short[] Render(Recipe recipe, Func<bool> isWanted)
    {
        using var work = new Synthesizer(recipe);

        // Music repeats itself, so each note is worked out once, however often it is played.
        foreach (var notes in recipe.Notes.GroupBy(static note => (note.Instrument, note.Pitch, note.Length)))
        {
            // Asked before each distinct note, so an unwanted rendering stops soon, and "using"
            // frees the buffers.
            if (!isWanted())
                return [];

            // One note can stand for the group: start, volume and pan are not part of the key and
            // are applied by Add. The span lies in _note, so it must be mixed in before the next
            // call of Sound.
            var sound = work.Sound(notes.First());
            foreach (var note in notes)
                work.Add(sound, note);
        }

        if (recipe.Echo.Share > 0)
            work.AddEcho();
        if (recipe.Room > 0)
            work.AddRoom();
        if (recipe.LoopLength > 0)
            work.FoldEnd();
        else
            work.FadeEnd();
        return work.Finish();
    }

    /// <summary>
    /// After Finish the right side is null, and freeing null does nothing.
    /// </summary>
    public void Dispose()
    {
        NativeMemory.Free(_left);
        NativeMemory.Free(_right);
    }

    /// <summary>What an instrument makes of a note, as loud as the instrument is; good until the next call.</summary>
    private ReadOnlySpan<float> Sound(in Note note)
    {
        _note.AsSpan().Clear();
        var length = 0;
        foreach (var layer in note.Instrument.Layers)
        {
            var frequency = note.Frequency * layer.Ratio;
            // Above 19845 Hz a layer comes too close to half the sample rate, beyond which it
            // would fold back as a wrong pitch.
            if (frequency > 0.45f * Rate)
                continue;

            // High notes pierce and low ones vanish at equal strength.
            var volume = layer.Level * MathF.Pow(523 / note.Frequency, 0.25f);
            var count = (int)(layer.LengthFor(note.Length, note.Frequency) * Rate);
            // Resizing keeps what earlier layers have added. The spans are cut afterwards, as the
            // array is a new one.
            if (count > _note.Length)
                Array.Resize(ref _note, count);
            if (layer.Ring > 0)
                AddRing(_note.AsSpan(0, count), frequency, layer.RingFor(note.Frequency), volume);
            else
                AddTone(_note.AsSpan(0, count), note, layer, frequency, volume);
            length = Math.Max(length, count);
        }

        return _note.AsSpan(0, length);
    }

    private void Add(ReadOnlySpan<float> sound, in Note note)
    {
        var first = (int)(note.Start * Rate);
        var left = new Span<float>(_left, _whole)[first..];
        var right = new Span<float>(_right, _whole)[first..];
        // Pan from -1 to 1 becomes a quarter turn. The squares of both shares add up to 1, so a
        // note keeps its power wherever it stands: in the middle each side gets 0.707.
        var (toLeft, toRight) =
            (note.Volume * MathF.Cos((note.Pan + 1) * MathF.PI / 4), note.Volume * MathF.Sin((note.Pan + 1) * MathF.PI / 4));
        for (var i = 0; i < sound.Length && i < left.Length && i < right.Length; i++)
        {
            left[i] += sound[i] * toLeft;
            right[i] += sound[i] * toRight;
        }
    }

    /// <summary>A sine that dies away by 60 dB, from one turning step to the next.</summary>
    private static void AddRing(Span<float> sound, float frequency, float seconds, float loudness)
    {
        const int Attack = Rate / 800;
        // e to the -6.9 is about 0.001, which is 60 dB down, reached after the given seconds.
        var keep = Math.Exp(-6.9 / (seconds * Rate));
        var (sin, cos) = Math.SinCos(Math.Tau * frequency / Rate);
        (sin, cos) = (sin * keep, cos * keep);
        // The point (x, y) is turned and shrunk once a sample, which spares a sine for each.
        // Doubles keep the rounding of many thousand turns small.
        var (x, y) = (1.0, 0.0);
        for (var i = 0; i < sound.Length; i++)
        {
            sound[i] += (float)y * (i < Attack ? (float)i / Attack : 1) * loudness;
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }
    }

    private void AddTone(Span<float> sound, in Note note, Layer layer, float frequency, float loudness)
    {
        var filter = new Filter(layer.Filter, layer.Sharpness);
        // Without a release the volume curve alone shapes the tone, so the time held never runs
        // out. With one, the tone is held until the note or the curve ends, whichever is later.
        var held = layer.Release is null ? float.MaxValue : Math.Max(note.Length, layer.Volume.End);
        var phase = 0f;
        var volume = VolumeAt(0);
        for (var start = 0; start < sound.Length; start += Block)
        {
            var time = (float)start / Rate;
            var pitch = layer.Pitch?.At(time) ?? 0;
            // Vibrato swells in over the first quarter of a second.
            if (layer.Vibrato.Depth > 0)
                pitch += layer.Vibrato.Depth * MathF.Sin(MathF.Tau * layer.Vibrato.Rate * time) * Math.Min(1, time * 4);
            // Pitch is in semitones, so 12 doubles the step. The step is the share of a cycle that
            // passes in one sample: 440 Hz gives about 0.01.
            var step = frequency * MathF.Pow(2, pitch / 12) / Rate;
            if (layer.Cutoff is { } cutoff)
                filter.Tune(cutoff.At(time) * note.Frequency);

            // The volume glides to its value at the next block, as a jump every 32 samples would
            // be heard as a buzz. Aiming anew each time also keeps rounding from piling up.
            var volumeStep = (VolumeAt(time + (float)Block / Rate) - volume) / Block;
            for (var i = start; i < Math.Min(start + Block, sound.Length); i++)
            {
                sound[i] += filter.Pass(Oscillate(layer.Wave, phase, step)) * volume * loudness;
                volume += volumeStep;
                phase += step;
                // Oscillate counts on a phase from 0 up to 1.
                phase -= MathF.Floor(phase);
            }
        }

        // The release falls as a square: halfway through, a quarter of the held volume is left.
        float VolumeAt(float time) => time <= held
            ? layer.Volume.At(time)
            : layer.Volume.At(held) * MathF.Pow(Math.Max(0, 1 - (time - held) / layer.Release!.Value), 2);
    }

    private float Oscillate(Wave wave, float phase, float step)
    {
        switch (wave)
        {
            case Wave.Sine: return MathF.Sin(MathF.Tau * phase);
            case Wave.Triangle: return 1 - 4 * MathF.Abs(phase - 0.5f);
            // The saw drops from 1 to -1 where the phase wraps; the correction leads it through 0
            // there.
            case Wave.Saw: return 2 * phase - 1 - Rounded(phase, step);
            case Wave.Square:
                // The same phase half a cycle on, which puts the second correction at the drop in
                // the middle.
                var half = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
                return (phase < 0.5f ? 1 : -1) + Rounded(phase, step) - Rounded(half, step);
            default:
                _noise ^= _noise << 13;
                _noise ^= _noise >> 17;
                _noise ^= _noise << 5;
                return (int)_noise * (1f / int.MaxValue);
        }

        // Takes the edge off a jump, which would otherwise ring at foreign pitches.
        static float Rounded(float phase, float step)
        {
            // Only one step on either side of the jump is bent: from 0 up to 1 before it, and from
            // -1 back to 0 after it.
            if (phase < step)
                return 2 * phase / step - phase * phase / (step * step) - 1;
            if (phase <= 1 - step)
                return 0;
            var rest = (phase - 1) / step;
            return rest * rest + 2 * rest + 1;
        }
    }

    /// <summary>Repetitions change sides.</summary>
    private void AddEcho()
    {
        var (seconds, share) = _recipe.Echo;
        var way = Math.Max(1, (int)(seconds * Rate));
        // Runs forward in place, so what is read already holds earlier repeats and they repeat in
        // turn: a share of 0.5 gives 0.5, 0.25 and so on. A way of at least 1 keeps a sample from
        // being added to itself.
        for (var i = way; i < _whole; i++)
            (_left[i], _right[i]) = (_left[i] + _right[i - way] * share, _right[i] + _left[i - way] * share);
    }

    private void AddRoom()
    {
        const int BeforeTheWalls = Rate / 80;
        var room = new Room();
        var onTheWay = new float[BeforeTheWalls];
        for (var i = 0; i < _whole; i++)
        {
            // A ring of 551 samples, or 12.5 ms: the slot is read before it is filled again. It
            // must be filled before the room's answer is added below, or the room would hear
            // itself twice.
            ref var sample = ref onTheWay[i % BeforeTheWalls];
            var (left, right) = room.Pass(sample);
            sample = (_left[i] + _right[i]) / 2;
            _left[i] += left * _recipe.Room;
            _right[i] += right * _recipe.Room;
        }
    }

    private void FoldEnd()
    {
        for (var i = _length; i < _whole; i++)
        {
            // What rings past the loop's end is laid over its beginning, fading to nothing over
            // the extra three seconds so that it doesn't break off.
            var fade = (float)(_whole - i) / (_whole - _length);
            _left[i - _length] += _left[i] * fade;
            _right[i - _length] += _right[i] * fade;
        }
    }

    private void FadeEnd()
    {
        // At most a tenth of a second, and no more than a quarter of a short sound. The last
        // sample becomes 0, so the end doesn't click.
        var fade = Math.Min(_length / 4, Rate / 10);
        for (var i = 0; i < fade; i++)
        {
            _left[_length - 1 - i] *= (float)i / fade;
            _right[_length - 1 - i] *= (float)i / fade;
        }
    }

    private short[] Finish()
    {
        const float LoudestPeak = 0.89f;
        // Keeps the division below from dividing by 0 when all is silent.
        var peak = 1e-6f;
        for (var i = 0; i < _length; i++)
            peak = Math.Max(peak, Math.Max(MathF.Abs(_left[i]), MathF.Abs(_right[i])));
        // The level gives way where the loudest sample would pass 0.89: a peak of 1.78 allows a
        // gain of 0.5 at most. That also keeps the results within a short.
        var gain = Math.Min(_recipe.Level * Loudness.GainFor(new(_left, _length), new(_right, _length),
            isMusic: _recipe.LoopLength > 0), LoudestPeak / peak);

        // Two samples take the place of one, so that the memory of the right side is free for the result.
        var samples = new Span<short>(_left, _length * 2);
        for (var i = 0; i < _length; i++)
        {
            // Both sides are read before anything is written, since the two shorts cover just the
            // float at i. Later floats are still whole.
            var (left, right) = (_left[i], _right[i]);
            samples[2 * i] = (short)MathF.Round(left * gain * short.MaxValue);
            samples[2 * i + 1] = (short)MathF.Round(right * gain * short.MaxValue);
        }

        NativeMemory.Free(_right);
        _right = null;
        // The copy must be made before Dispose frees the left side.
        return samples.ToArray();
    }
}
