using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Sounds;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>
/// Plays the music of the place where the player is, one track at a time. The next one begins when the last has faded away.
/// </summary>
public sealed class MusicManager : Singleton<MusicManager>
{
    // What the template fills: the tracks of each place, and how loud each of them is.
    public SoundClip[] MUSIC_Home = [];
    public SoundClip[] MUSIC_Level = [];
    public SoundClip[] MUSIC_World = [];
    public float[] VOLUME_Home = [];
    public float[] VOLUME_Level = [];
    public float[] VOLUME_World = [];
    public Component_PlayingAudio m_audioPlayer = null!;

    private NextTrack? _next;

    /// <summary>Others fade the music through it.</summary>
    public static Component_PlayingAudio AudioPlayer => Instance.m_audioPlayer;

    /// <summary>The player's switch.</summary>
    public bool IsMusicOn { get; set; } = true;

    public bool IsMusicOff => !IsMusicOn;

    public SoundSource CurrentMusicSource => m_audioPlayer.m_source;

    /// <summary>What plays or is about to begin.</summary>
    public SoundClip? CurrentMusicTrack { get; private set; }

    public static bool Is(AudioStateID state) => AudioPlayer.AudioState == state;

    /// <summary>For the content check.</summary>
    internal static void Check(ContentCheck check)
    {
        if (Stage.Current.Templates.Find(nameof(AudioManager))?.Model.Get<MusicManager>() is not { } music)
            return;

        Require("Home", music.MUSIC_Home, music.VOLUME_Home);
        Require("Level", music.MUSIC_Level, music.VOLUME_Level);
        Require("World", music.MUSIC_World, music.VOLUME_World);

        void Require(string place, SoundClip[] tracks, float[] volumes)
        {
            if (tracks.Length != volumes.Length)
                check.Add(ContentKind.Templates, nameof(AudioManager),
                    $"VOLUME_{place} must have a volume for each piece of MUSIC_{place}.");
        }
    }

    public void MusicToggled(bool isOn)
    {
        IsMusicOn = isOn;
        UpdateMute();
    }

    public void UpdateMute() => CurrentMusicSource.Mute = IsMusicOff;

    /// <summary>Begins the music of the place, unless it plays already.</summary>
    public void StartTrack()
    {
        _next = null; // what still waits was meant for a place that the player has left again
        if ((Game.InAHomeArea || Game.InCampOther) && MUSIC_Home.Length > 0)
        {
            // From a friend's camp to the own one the piece goes on: it has begun on the way.
            var track = Array.IndexOf(MUSIC_Home, CurrentMusicTrack);
            if (track < 0)
                track = Globals.RandomInt(0, MUSIC_Home.Length - 1);
            RequestTrack(MUSIC_Home[track], Monster.ActiveMonsters.Count > 0 || Game.InCampOther ? VOLUME_Home[track] : 0);
        }
        else if (Game.InAwayLevel && MUSIC_Level.Length > 0)
        {
            var track = TrackOf(Game.Instance!.CurrentLevel!.Data.MusicTrackIndex);
            RequestTrack(MUSIC_Level[track], VOLUME_Level[track]);
        }
        else if (Game.InWorld && MUSIC_World.Length > 0)
        {
            var track = Globals.RandomInt(0, MUSIC_World.Length - 1);
            RequestTrack(MUSIC_World[track], VOLUME_World[track], pauseBetweenTracks: 0, fadeInNextTrack: true, fadeInTime: 3);
        }
        else
        {
            ErrorSink.Report("Trying to start a music track from an unhandled scene in MusicManager.");
        }
    }

    public void RequestTrack(SoundClip? requestedMusicTrack, float volume, bool fadeOutCurrentTrack = true, float fadeOutTime = 1,
        float pauseBetweenTracks = 3, bool fadeInNextTrack = false, float fadeInTime = 1)
    {
        if (requestedMusicTrack is null)
            return;

        if (requestedMusicTrack == CurrentMusicTrack)
        {
            if (_next is not null)
                return;

            m_audioPlayer.SetBaseVolume(volume);
            m_audioPlayer.FadeIn(); // the end of the last level may have faded it out
            GiveBackOthers();
            return;
        }

        Stage.Sounds.Prepare(requestedMusicTrack);
        _next = new NextTrack(requestedMusicTrack, volume, pauseBetweenTracks, fadeInNextTrack, fadeInTime);
        if (fadeOutCurrentTrack && CurrentMusicTrack is not null)
        {
            m_audioPlayer.FadeOut(fadeOutTime);
            return;
        }

        if (CurrentMusicTrack is not null)
            m_audioPlayer.KillAudioManually();
        BeginNextTrack(fadeInNextTrack, fadeInTime);
    }

    /// <summary>Makes sure that music is heard, also in a camp that is silent because nobody was awake.</summary>
    public void TryStartOrContinueTrack()
    {
        if (_next is { } next)
        {
            if (next.Volume <= 0)
                _next = next with { Volume = VolumeInCamp(next.Track) };
            return; // it begins by itself, but not if the last one came back
        }

        if (m_audioPlayer.m_baselineVolume <= 0)
            m_audioPlayer.SetBaseVolume(VolumeInCamp(CurrentMusicTrack));
        switch (m_audioPlayer.AudioState)
        {
            case AudioStateID.Paused:
                m_audioPlayer.UnPause(fadeIn: true);
                break;
            case AudioStateID.NotStarted:
                StartTrack();
                break;
            case AudioStateID.FadingOut:
            case AudioStateID.PlayingNormally when m_audioPlayer.m_source.Volume < m_audioPlayer.m_baselineVolume:
                m_audioPlayer.FadeIn();
                break;
        }
    }

    /// <summary>The same track can be asked for again, and then begins anew.</summary>
    public void StopTrack()
    {
        m_audioPlayer.FadeOut();
        CurrentMusicTrack = null;
    }

    public void BeginNextTrack(bool fadeIn = false, float fadeInTime = 1)
    {
        CurrentMusicTrack = null;
        if (_next is not { } next)
        {
            ErrorSink.Report("BeginNextTrack() in MusicManager cannot play next track because m_nextTrack is null.");
            return;
        }

        m_audioPlayer.InitMusic(next.Track, next.Volume, next.Pause, fadeIn, fadeInTime);
        (CurrentMusicTrack, _next) = (next.Track, null);
        GiveBackOthers();
    }

    /// <summary>Something has faded away: the next track may begin.</summary>
    public void Event_FadeOutComplete()
    {
        if (_next is { } next)
            BeginNextTrack(next.FadesIn, next.FadeInTime);
    }

    /// <summary>Each would keep some 16 MB.</summary>
    private void GiveBackOthers()
    {
        foreach (var tracks in (ReadOnlySpan<SoundClip[]>)[MUSIC_Home, MUSIC_Level, MUSIC_World])
            foreach (var track in tracks)
                if (track != CurrentMusicTrack)
                    track.GiveBack();
    }

    private float VolumeInCamp(SoundClip? track) => Array.IndexOf(MUSIC_Home, track) is >= 0 and var place ? VOLUME_Home[place] : 0;

    /// <summary>A level without a number of its own has the first track.</summary>
    private int TrackOf(int number) => number >= 0 && number < MUSIC_Level.Length ? number : 0;

    private sealed record NextTrack(SoundClip Track, float Volume, float Pause, bool FadesIn, float FadeInTime);
}
