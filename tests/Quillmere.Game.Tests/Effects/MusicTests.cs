/*
 * Checks which track is heard, how loud and from which position, while the game moves between
 * levels, the home camp and the map. GoTo sets the game state and the level and then asks the
 * music manager for a track; Run lets fades and delays pass, and Heard and Source show the result.
 * The old track fades for a second first; then map music rises over three seconds, while a level
 * or camp track waits three seconds and starts at full volume. Manager, game state and dragon list
 * are static, so each test sets up a new stage and clears the list afterwards.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Effects;
using Quillmere.Engine.Sounds;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Tests.Effects;

public class MusicTests
{
    private GameStage _stage = null!;
    private Game _game = null!;

    private static MusicManager Music => MusicManager.Instance;

    private static Component_PlayingAudio Player => MusicManager.AudioPlayer;

    private static SoundSource Source => Music.CurrentMusicSource;

    /// <summary>The track, and how loud it is heard beside its usual volume.</summary>
    private static (string?, double) Heard =>
        (Source.Clip?.Name, Source.IsPlaying ? Math.Round(Source.Volume / Player.m_baselineVolume, 1) : 0);

    [SetUp]
    public void Start()
    {
        _stage = new GameStage();
        Globals.CreateFromPrefab(nameof(AudioManager));
        // The game component is added disabled; the tests set its level by hand through GoTo.
        _game = _stage.AddObject("Game").Add<Game>(game => game.Enabled = false);
    }

    [TearDown]
    public void End()
    {
        // The list is static and outlives the stage. An entry left in it would give sound to the
        // camp that another test expects to be silent.
        Monster.ActiveMonsters.Clear();
        _stage.Dispose();
    }

    /// <summary>
    /// Volumes belong to tracks by index, so a list of another length would leave a track without
    /// its volume or shift the pairs.
    /// </summary>
    [Test]
    public void EveryTrackHasItsVolume() => Assert.That(
        new[] { Music.VOLUME_Home.Length, Music.VOLUME_Level.Length, Music.VOLUME_World.Length },
        Is.EqualTo(new[] { Music.MUSIC_Home.Length, Music.MUSIC_Level.Length, Music.MUSIC_World.Length }).And.All.Positive);

    [Test]
    public void EveryPlaceHasItsMusicAndTheLastOneFadesFirst()
    {
        GoTo("Level_Test");
        _stage.Run(3.5f);
        // The track waits three seconds, so after 3.5 it has played for 0.5 and is already at full
        // volume.
        Assert.That((Heard, Source.Time), Is.EqualTo((("MUSIC_Level1", 1), 0.5)).Within(0.02), "after three seconds");

        GoTo(null);
        _stage.Run(0.5f);
        Assert.That(Heard, Is.EqualTo(("MUSIC_Level1", 0.5)));
        // Of the 2.5 seconds since the change, one went on fading out the level track. The map
        // track has thus risen for 1.5 of its 3 seconds, which gives 0.5.
        _stage.Run(2);
        Assert.That(Heard, Is.EqualTo(("MUSIC_World1", 0.5)), "it rises for three seconds");

        // An entry in the list, even a null one, is enough for the camp to count as awake and have
        // its music heard.
        Monster.ActiveMonsters.Add(null!);
        GoTo(Globals.k_homeLevelID);
        _stage.Run(5);
        // Five seconds are one of fading, three of waiting and one of playing, hence the position
        // 1.
        Assert.That((Music.MUSIC_Home.Contains(Source.Clip), Heard.Item2, Source.Time), Is.EqualTo((true, 1, 1)).Within(0.02));
        Assert.That(_stage.Reported, Is.Empty);
    }

    [Test]
    public void CampAndMapHaveSeveralPiecesOfWhichOnlyTheOneThatIsHeardTakesMemory()
    {
        Monster.ActiveMonsters.Add(null!);
        var heard = new HashSet<SoundClip?>();
        for (var i = 0; i < 20; i++)
        {
            GoTo(i % 2 == 0 ? Globals.k_homeLevelID : null);
            // Just over the one-second fade, so the new clip is already in place when it is noted.
            // The ten visits to each place have to bring up every piece of its list.
            _stage.Run(1.1f);
            heard.Add(Source.Clip);
        }

        Assert.That(heard, Is.EquivalentTo(Music.MUSIC_Home.Concat(Music.MUSIC_World)));
        // Read for its effect alone: it gets the current clip loaded, so that the check below has
        // something that must have been released.
        _ = Source.Clip!.Samples;
        GoTo("Level_Test");
        _stage.Run(1.1f);
        Assert.That(heard.Where(static clip => clip!.IsReady), Is.Empty);
    }

    [Test]
    public void TheNextLevelBringsBackWhatTheEndOfTheLastOneFadedOut()
    {
        GoTo("Level_Test");
        _stage.Run(5);
        Player.FadeOut(5);
        _stage.Run(6);
        Assert.That(Heard, Is.EqualTo(("MUSIC_Level1", 0)));

        GoTo("Level_Next");
        _stage.Run(1.1f);
        // The track stood at 2 after the first five seconds and ran on silently for 6 more. With
        // 1.1 since the new level that makes 9.1, so it was neither restarted nor stopped.
        Assert.That((Heard, Source.Time), Is.EqualTo((("MUSIC_Level1", 1), 9.1)).Within(0.05), "it has gone on");
    }

    [Test]
    public void AChangeOfMusicIsNotHeldUp()
    {
        GoTo("Level_Test");
        _stage.Run(5);
        GoTo(null);
        _stage.Run(0.5f);

        Music.TryStartOrContinueTrack(); // a dragon wakes
        // Both requests come halfway through the fade to the map music. Neither may restart that
        // fade or replace the track to come, which is at full volume after 1 + 3 seconds, within
        // the 4.5 that pass.
        Music.RequestTrack(Music.MUSIC_Level[0], 1);
        _stage.Run(4);

        Assert.That(Heard, Is.EqualTo(("MUSIC_World1", 1)));
    }

    [Test]
    public void WhoComesBackWithinASecondDoesNotHearTheMusicOfTheMap()
    {
        GoTo("Level_Test");
        _stage.Run(5);
        GoTo(null);
        _stage.Run(0.5f);
        GoTo("Level_Test");
        _stage.Run(5);

        // 2 seconds played before leaving, 0.5 during the broken-off fade and 5 after the return
        // make 7.5.
        Assert.That((Heard, Source.Time), Is.EqualTo((("MUSIC_Level1", 1), 7.5)).Within(0.05), "it has gone on");
    }

    [Test]
    public void WhoComesHomeFromAFriendHearsThePieceThatBeganOnTheWay()
    {
        Monster.ActiveMonsters.Add(null!);
        for (var i = 0; i < 5; i++)
        {
            Game.InCampOther = true;
            Music.StopTrack();
            Music.StartTrack();
            _stage.Run(2);
            Game.InCampOther = false;
            GoTo(Globals.k_homeLevelID);
            _stage.Run(2);
            // Four seconds have passed since StartTrack, three of them spent waiting. A position
            // of 1 shows that coming home did not begin the wait or the piece again.
            Assert.That((Heard.Item2, Source.Time), Is.EqualTo((1, 1)).Within(0.05));
        }
    }

    [Test]
    public void AStoppedTrackBeginsAnew()
    {
        GoTo("Level_Test");
        _stage.Run(10);
        Music.StopTrack();
        Music.StartTrack();
        _stage.Run(4);

        Assert.That((Heard, Source.Time), Is.EqualTo((("MUSIC_Level1", 1), 1)).Within(0.02));
    }

    [Test]
    public void MusicThatWaitsForADragonGoesOnWhereItWas()
    {
        GoTo("Level_Test");
        _stage.Run(5);
        // The track goes on during the five-second fade, from 2 to 7, and pauses there. The long
        // wait adds nothing, so 1.1 seconds after resuming it stands at 8.1.
        Player.FadeOut(5, pauseAfterFade: true);
        _stage.Run(20);
        Assert.That((Heard, Player.AudioState), Is.EqualTo((("MUSIC_Level1", 0), AudioStateID.Paused)));

        Music.TryStartOrContinueTrack();
        _stage.Run(1.1f);
        Assert.That((Heard, Source.Time), Is.EqualTo((("MUSIC_Level1", 1), 8.1)).Within(0.05));
    }

    [Test]
    public void ACampIsSilentWhileAllDragonsSleep()
    {
        GoTo(Globals.k_homeLevelID);
        _stage.Run(5);
        // A camp track is chosen even while nobody is awake, but it stays at volume 0, and asking
        // again with StartTrack does not change that.
        Assert.That((Music.MUSIC_Home.Contains(Music.CurrentMusicTrack), Source.Volume), Is.EqualTo((true, 0)));

        Music.StartTrack();
        _stage.Run(5);
        Assert.That(Source.Volume, Is.Zero);
    }

    [TestCase(0.5f)]
    [TestCase(60)]
    public void ASilentCampGetsItsMusicWhenADragonWakes(float secondsAfterTheArrival)
    {
        GoTo(null);
        _stage.Run(5);
        GoTo(Globals.k_homeLevelID);
        _stage.Run(secondsAfterTheArrival);

        // The dragon wakes once while the map music is still fading out and once long after the
        // camp has settled; both must end at the volume listed for the chosen track.
        Music.TryStartOrContinueTrack();
        _stage.Run(5);
        Assert.That(Source.Volume, Is.EqualTo(Music.VOLUME_Home[Array.IndexOf(Music.MUSIC_Home, Music.CurrentMusicTrack)]));
    }

    [Test]
    public void TheSwitchSilencesWhatPlaysAndWhatComes()
    {
        Music.IsMusicOn = false;
        GoTo("Level_Test");
        _stage.Run(5);
        Assert.That((Source.Mute, Source.IsPlaying), Is.EqualTo((true, true)));

        Music.MusicToggled(isOn: true);
        Assert.That((Source.Mute, Source.Time), Is.EqualTo((false, 2)).Within(0.02), "it was only not heard");
        Music.MusicToggled(isOn: false);
        Assert.That(Source.Mute);
    }

    [Test]
    public void WhereThereIsNoMusicThatIsReported()
    {
        // No place has been entered with GoTo, so there is no list to choose from and no next
        // track. Both calls report this and return without throwing.
        Music.StartTrack();
        Music.BeginNextTrack();
        Assert.That(_stage.Reported, Is.EqualTo(new[]
        {
            "Trying to start a music track from an unhandled scene in MusicManager.",
            "BeginNextTrack() in MusicManager cannot play next track because m_nextTrack is null.",
        }));
    }

    /// <summary>Into a level or camp, or onto the map.</summary>
    private void GoTo(string? level)
    {
        // State and level are set before StartTrack, which chooses the track by them.
        Game.GameState = level is null ? GameStateID.WorldMap : GameStateID.InLevel;
        _game.SetLevel(
            level is null ? null : new Level { ID = level, Data = new LevelData { IsAHomeArea = level == Globals.k_homeLevelID } });
        Music.StartTrack();
    }
}
