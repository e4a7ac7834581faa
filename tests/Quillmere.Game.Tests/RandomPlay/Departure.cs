using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.StandIns;
using Quillmere.Tests.Levels;
using Quillmere.Tests.Saves;

namespace Quillmere.Tests.RandomPlay;

public enum WayOut { ToTheMap, Closing, MinimisingThenKilled, KilledAfterASave }

/// <summary>
/// A game in which the random player has been stopped, be it in the midst of a drag, a merge or a change of scene. The same start, way and
/// seed give the same game again, so one can be left and the other not.
/// </summary>
internal sealed class Departure : IDisposable
{
    private const int MostFramesWithoutSave = 200;
    private const int FramesToNoticeATap = 3;
    private const int ActionsShown = 12;

    private readonly Start _start;
    private readonly WayOut _way;
    private readonly int _seed;
    private readonly OutsideWorld? _world;
    private ScreenStage _stage;
    private string? _place;

    public Departure(Start start, WayOut way, int seed)
    {
        (_start, _way, _seed) = (start, way, seed);
        _world = start.NeedsWorld ? new OutsideWorld() : null;
        _world?.Get<Store>().Answer = Store.Outcome.Buy; // a late payment is delivered with the next start: only one game has that
        _stage = new LevelPlay(seed);
        _stage.RepeatExactly();
    }

    private static bool CanGoToTheMap =>
        ScreenStage.HasArrived && Game.Instance is { CurrentLevel: null or { m_state: LevelStateID.Playing } };

    public string Story { get; private set; } = "";

    public void Play()
    {
        _stage.Expect(""); // other tests see to what is reported
        Preferences.Current = HWSaveLoad.OpenPreferences(); // in the player's folder, so that a kill leaves what it has written
        _world?.Connect(_stage);
        _stage.Begin();
        Game.TutorialOn = false;
        _start.Arrange(_stage, _world);
        var dice = new Random(_seed);
        if (_start.Play is { } play)
            play(_stage, dice);
        else
            PlayAtRandom(dice);
        for (; TomeTip.AnyTutorialShowing(); _stage.Step()) // a page that has just been turned takes no tap yet
            InLevel_UIEventHandler.Instance.TomeTipWindowComponent.Tapped(); // the last page of a letter may win the level
        DEBUG.EnemiesOff = true; // dice lead sparks to them instead of to land
        foreach (var thing in DrawnObject.GetAllDrawnObjects())
            if (thing.IsAnEnemy || thing.SceneObject.Has<EnemySpawnNexus>() || thing.SceneObject.Has<Component_WindCarried>())
                thing.DestroyDrawnObject(); // what the wind carries is nobody's yet
        for (var frames = 0; frames < FramesToNoticeATap; frames++)
            _stage.Step();
        _stage.WaitUntil(() => !DrawnObject.GetAllDrawnObjects().Exists(IsOnItsWayToRivu)); // it counts once it is there
        if (_way == WayOut.ToTheMap)
            _stage.WaitUntil(static () => ScreenStage.HasArrived); // the last tap may lead into a level
        if (_way == WayOut.KilledAfterASave)
            WaitForASave();
        _place = Game.IsChangingScenes ? Game.Instance!.Destination : Game.Instance?.CurrentLevel?.ID;
        Story += $"\nLeft in frame {_stage.Frame}.";
    }

    public void Dispose()
    {
        _stage.Dispose();
        _world?.Dispose();
    }

    public Belongings Stay()
    {
        if (Game.InLevelOrHome && Game.Instance!.CurrentLevel is
            { m_state: LevelStateID.Complete, m_completedState: < LevelCompleteStateID.BringHomeMenu, Data.IsChallenge: false } level)
        {
            // The menu would offer something else than what goes home without it, and a star's coin would drop on a board that ends.
            HWSaveLoad.SaveNow();
            level.BringHomeMenuDone();
        }

        return Rest();
    }

    public Belongings LeaveAndComeBack()
    {
        switch (_way)
        {
            case WayOut.ToTheMap:
                Game.Instance!.Request_LoadWorldMap();
                _stage.WaitUntil(static () => Game.InWorld && !Game.IsChangingScenes);
                break;
            case WayOut.Closing:
                _stage.Restart();
                Begin();
                break;
            case WayOut.MinimisingThenKilled:
                _stage.Focus(false);
                _stage.Pause(true);
                _stage.Step(seconds: 0);
                Kill();
                break;
            default:
                Kill();
                break;
        }

        if (_place is not null && HWSaveLoad.localManager!.HasBinaryFile(_place))
        {
            if (LevelDataManager.LevelData[_place]!.IsEventLevel && _world is null)
                _stage.HoldEvent();
            _stage.Enter(_place);
        }

        return Rest();
    }

    private Belongings Rest()
    {
        _stage.ComeToRest();
        return new Belongings();
    }

    /// <summary>Often until just after something was paid, merged or used up, for then the most is on its way.</summary>
    private void PlayAtRandom(Random dice)
    {
        using var player = new RandomPlayer(_stage, _seed, _start.Name, _world);
        var (earliest, delay, waits) = (_stage.Frame + dice.Next(100, 2500), dice.Next(150), dice.Next(3) > 0);
        player.PlayUntil(() => _stage.Frame >= earliest);
        var moment = _stage.Frame + (waits ? 600 : 0);
        Currencies.Booked += Shorten;
        DrawnObject.OnObjectDestroy += ShortenFor;
        player.PlayUntil(() => _stage.Frame >= moment && (_way != WayOut.ToTheMap || CanGoToTheMap));
        Currencies.Booked -= Shorten;
        DrawnObject.OnObjectDestroy -= ShortenFor;
        Story = string.Join('\n', player.Diary.TakeLast(ActionsShown));

        void Shorten(Booking booking) => moment = Math.Min(moment, _stage.Frame + delay);
        void ShortenFor(DrawnObject thing) => moment = Math.Min(moment, _stage.Frame + delay);
    }

    /// <summary>Whatever has changed is saved soon. Where nothing has, any save will do.</summary>
    private void WaitForASave()
    {
        var (saves, giveUpAt) = (0, _stage.Frame + MostFramesWithoutSave);
        HWFileHandler.Changing = _ => saves++;
        while (saves == 0 && _stage.Frame < giveUpAt)
            _stage.Step();
        HWFileHandler.Changing = null;
        if (saves == 0)
            HWSaveLoad.SaveNow();
    }

    private bool IsOnItsWayToRivu(DrawnObject thing) =>
        thing.MatchState == MatchStateID.ReservedByEnemy && _stage.Motions.Count(thing.m_root) > 0;

    /// <summary>All that is left is the disk.</summary>
    private void Kill()
    {
        var (disk, now) = (DiskImage.Take(), _stage.Clock.UtcNow);
        _stage.Dispose();
        _stage = disk.Open();
        _stage.RepeatExactly();
        _stage.Expect("");
        _stage.Clock.SetUtcNow(now);
        Preferences.Current = HWSaveLoad.OpenPreferences();
        Begin();
    }

    private void Begin()
    {
        _world?.Connect(_stage);
        _stage.Begin();
        (Game.TutorialOn, DEBUG.EnemiesOff) = (false, true);
    }
}

/// <summary>Where the random player is let loose.</summary>
/// <param name="Name">For the name of the test.</param>
/// <param name="Arrange">From the map.</param>
/// <param name="Play">Somebody with a plan, in place of the random player.</param>
/// <param name="NeedsWorld">The player is online, and servers, store and all else are pretended.</param>
public sealed record Start(
    string Name, Action<ScreenStage, OutsideWorld?> Arrange, Action<ScreenStage, Random>? Play = null, bool NeedsWorld = false)
{
    public override string ToString() => Name;
}
