using System.Threading;

namespace Quillmere.Engine.Sounds;

/// <summary>
/// Plays all sounds. Like ones that begin together are heard as one, or they would be too loud; of too many the least gives way.
/// Each frame it notes which of them are to be heard; the speakers take that note and mix at their own speed, on their own thread.
/// Without a sound device nobody does, and everything passes as if somebody did.
/// </summary>
public sealed partial class Mixer(Stage stage) : IDisposable
{
    /// <summary>More at once are only noise.</summary>
    public const int MostHeard = 24;

    private readonly List<Voice> _voices = [];
    private readonly Lock _gate = new();
    private long _lastNumber;

    /// <summary>From 0 to 1, for all sounds but music.</summary>
    public float SoundVolume { get; set; } = 1;

    public float MusicVolume { get; set; } = 1;

    /// <summary>Holds all sounds still, as while the window is minimised.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Plays a sound once that nobody needs to stop.</summary>
    public void Play(SoundClip clip, float volume = 1, float pitch = 1) =>
        Begin(new Voice { Clip = clip, Volume = volume, Pitch = pitch }, 0, 0);

    public void Dispose()
    {
        _voices.Clear();
        lock (_gate)
            _heardCount = 0;
    }

    internal void Begin(Voice voice, double at, float delay)
    {
        (voice.Start, voice.Position, voice.Delay, voice.HasGivenWay, voice.IsPlaying) = (at, at, delay, false, true);
        voice.Number = ++_lastNumber;
        if (!_voices.Contains(voice))
            _voices.Add(voice);
    }

    internal void End(Voice voice)
    {
        voice.IsPlaying = false;
        _voices.Remove(voice);
    }

    internal void Step()
    {
        var seconds = stage.Clock.UnscaledDelta;
        var kept = 0;
        for (var i = 0; i < _voices.Count; i++)
            if (Advance(_voices[i], seconds))
                _voices[kept++] = _voices[i];
        _voices.RemoveRange(kept, _voices.Count - kept);

        ThinOut();
        Note();
    }

    /// <summary>False when the voice is over and the speakers have had time to finish it.</summary>
    private static bool Advance(Voice voice, float seconds)
    {
        const float SpeakersLag = 0.3f;
        if (voice.Delay > 0)
        {
            voice.Delay -= seconds;
            if (voice.Delay > 0)
                return true;
            seconds = -voice.Delay;
        }

        var length = voice.Clip?.Length ?? 0;
        voice.Position += seconds * voice.Pitch;
        if (voice.Position < length)
            return true;

        if (voice.Loop && length > 0)
        {
            voice.Position %= length;
            return true;
        }

        voice.IsPlaying = false;
        return voice.Position < length + SpeakersLag;
    }

    /// <summary>
    /// A clip that begins again at once only gets louder, as when coins are counted: one of them is enough. Of too many sounds the one that
    /// matters least gives way.
    /// </summary>
    private void ThinOut()
    {
        const float AtOnce = 0.045f;
        var heard = 0;
        for (var i = 0; i < _voices.Count; i++)
        {
            var voice = _voices[i];
            if (voice.HasGivenWay || voice.Delay > 0)
                continue;

            for (var k = 0; k < i && voice.Position - voice.Start < AtOnce && !voice.HasGivenWay; k++)
                voice.HasGivenWay = _voices[k].Clip == voice.Clip && !_voices[k].HasGivenWay && _voices[k].Delay <= 0
                    && _voices[k].Position - _voices[k].Start < AtOnce + voice.Position - voice.Start;
            if (!voice.HasGivenWay)
                heard++;
        }

        for (; heard > MostHeard; heard--)
        {
            Voice? least = null;
            foreach (var voice in _voices)
                if (!voice.HasGivenWay && voice.Delay <= 0 && (least is null || voice.Weight < least.Weight))
                    least = voice;
            least!.HasGivenWay = true;
        }
    }
}
