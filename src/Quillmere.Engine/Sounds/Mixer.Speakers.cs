namespace Quillmere.Engine.Sounds;

/// <summary>The side of the speakers, on a thread of their own.</summary>
public sealed partial class Mixer
{
    private readonly Heard[] _heard = new Heard[MostHeard];
    private int _heardCount;
    private volatile bool _isListenedTo;

    // Only the speakers' thread touches these.
    private readonly Heard[] _now = new Heard[MostHeard];
    private readonly Track[] _tracks = new Track[2 * MostHeard];
    private bool _isSilent;

    /// <summary>Fills a buffer with left and right in turn. May be called on any one thread, while the frame goes on.</summary>
    /// <param name="stereo">Gets samples from -1 to 1.</param>
    /// <param name="rate">Pairs of samples a second.</param>
    public void Read(Span<float> stereo, int rate)
    {
        int count;
        bool isPaused;
        lock (_gate)
        {
            _isListenedTo = true;
            isPaused = IsPaused;
            count = _heardCount;
            _heard.AsSpan(0, count).CopyTo(_now);
        }

        // In a pause all sounds fade, and then wait where they are.
        stereo.Clear();
        if (!isPaused || !_isSilent)
        {
            Assign(_now.AsSpan(0, count));
            foreach (ref var track in _tracks.AsSpan())
                if (track.Samples is not null)
                    track.Mix(stereo, rate, isPaused);
        }

        _now.AsSpan(0, count).Clear(); // or it would keep music in memory
        _isSilent = isPaused;
        foreach (ref var sample in stereo)
            sample = Soften(sample);
    }

    /// <summary>Has a clip ready for the moment in which it begins, if there is anybody to hear it.</summary>
    public void Prepare(SoundClip clip)
    {
        if (_isListenedTo)
            clip.Prepare();
    }

    /// <summary>Tells the speakers what is to be heard from now on.</summary>
    private void Note()
    {
        lock (_gate)
        {
            _heard.AsSpan(0, _heardCount).Clear();
            _heardCount = 0;
            if (!_isListenedTo)
                return;

            foreach (var voice in _voices)
            {
                if (voice.HasGivenWay || voice.Clip is not { } clip)
                    continue;
                if (!clip.IsReady)
                    clip.Prepare();
                else if (voice.Delay <= 0 && _heardCount < MostHeard)
                    _heard[_heardCount++] = new Heard(voice.Number, clip.Array, voice.Start,
                        voice.Mute ? 0 : voice.Volume * (voice.Group == SoundGroup.Music ? MusicVolume : SoundVolume), voice.Pitch,
                        voice.Loop);
            }
        }
    }

    /// <summary>Gives each new sound a track; those that are no longer wanted fade.</summary>
    private void Assign(ReadOnlySpan<Heard> heard)
    {
        foreach (ref var track in _tracks.AsSpan())
            track.IsWanted = false;

        foreach (ref readonly var wanted in heard)
        {
            var place = -1;
            for (var i = 0; i < _tracks.Length; i++)
            {
                if (_tracks[i].Samples is not null && _tracks[i].Number == wanted.Number)
                {
                    place = i;
                    break;
                }

                if (_tracks[i].Samples is null)
                    place = i;
            }

            if (place >= 0)
                _tracks[place].Follow(wanted);
        }
    }

    /// <summary>Many sounds together press against a soft ceiling instead of breaking off at a hard one.</summary>
    private static float Soften(float sample)
    {
        const float Free = 0.7f;
        var size = MathF.Abs(sample);
        return size <= Free ? sample : MathF.CopySign(Free + (1 - Free) * MathF.Tanh((size - Free) / (1 - Free)), sample);
    }

    private readonly record struct Heard(long Number, short[] Samples, double Start, float Volume, float Pitch, bool Loop);

    /// <summary>Where the speakers are in one sound.</summary>
    private struct Track
    {
        public short[]? Samples;
        public long Number;
        public bool IsWanted;

        private double _place;
        private float _volume;
        private float _target;
        private float _pitch;
        private bool _loop;
        private bool _isOver;

        public void Follow(in Heard wanted)
        {
            if (Samples is null)
            {
                // Begun in the middle it fades in, and so does a loop, whose end rings on over its beginning. Others begin silently enough.
                (Samples, Number, _place, _isOver) = (wanted.Samples, wanted.Number, wanted.Start * SoundClip.Rate, false);
                _volume = wanted.Start > 0 || wanted.Loop ? 0 : wanted.Volume;
            }

            (IsWanted, _target, _pitch, _loop) = (true, wanted.Volume, wanted.Pitch, wanted.Loop);
        }

        /// <summary>Changes of volume spread over the buffer, so that nothing clicks.</summary>
        public void Mix(Span<float> stereo, int rate, bool isPaused)
        {
            var frames = Samples!.Length / 2;
            var step = (double)_pitch * SoundClip.Rate / rate;
            var target = IsWanted && !isPaused ? _target : 0;
            var change = (target - _volume) / (stereo.Length / 2);
            for (var i = 0; i + 1 < stereo.Length && !_isOver; i += 2)
            {
                if (_place >= frames)
                {
                    _isOver = !_loop || frames == 0;
                    if (_isOver)
                        break;
                    _place %= frames;
                }

                var here = (int)_place;
                var next = here + 1 < frames ? here + 1 : _loop ? 0 : here;
                var share = (float)(_place - here);
                var volume = _volume / short.MaxValue;
                stereo[i] += (Samples[2 * here] + (Samples[2 * next] - Samples[2 * here]) * share) * volume;
                stereo[i + 1] += (Samples[2 * here + 1] + (Samples[2 * next + 1] - Samples[2 * here + 1]) * share) * volume;
                _place += step;
                _volume += change;
            }

            _volume = target;
            if (!IsWanted)
                Samples = null;
        }
    }
}
