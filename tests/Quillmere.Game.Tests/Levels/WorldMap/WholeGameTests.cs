using System.Linq;
using System.Numerics;
using System.Threading;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.StandIns;
using static Quillmere.Tests.Levels.MapPlay;

namespace Quillmere.Tests.Levels;

/// <summary>
/// One new player from the first start to the end of the road, with nothing but a finger: levels as long as the energy lasts, a
/// while in the camp, and the game is closed for some hours. It prints a diary, and where it fails it leaves a picture.
/// Other dice: <c>dotnet test ... -- 'TestRunParameters.Parameter(name="seed", value="2")'</c>.
/// </summary>
[Category("Long")]
public class WholeGameTests
{
    private const int MostTries = 8;
    private const int LeastSittings = 12;
    private const float SecondsInTheCamp = 150;

    /// <summary>After so many seconds the player gives a level up and begins it anew.</summary>
    private const float Patience = 15 * 60;

    private static readonly int[] _hoursAway = [5, 7, 12];

    private LevelPlay _stage = null!;
    private OutsideWorld? _world;
    private Camper _camper = null!;
    private Dictionary<string, int> _tries = [];

    private static IEnumerable<WorldMapLocation> Road => Map.worldMapLocations.Where(static place => !place.IsCamp);

    private static LevelData Camp => LevelDataManager.LevelData[Globals.k_homeLevelID]!;

    /// <summary>A challenge has to be won three times before its place shows the level.</summary>
    private static WorldMapLocation? Next => Road.FirstOrDefault(static place =>
        place is { Unlocked: true, SceneObject.Active: true, m_regularLevelData.EverCompleted: false });

    private static (string Name, int Count)[] Belongings =>
    [
        ("wins", LevelDataManager.GetNumLevelsWon()), ("stars", LevelDataManager.TotalStarsEarned), ("coins", Currencies.Emblems),
        ("stone", Currencies.Stone), ("gems", Currencies.Premium),
    ];

    [Test]
    public void ANewPlayerWinsEveryLevelAndKeepsACamp([Values] bool withStandIns)
    {
        using var world = _world = withStandIns ? new OutsideWorld() : null;
        using var stage = _stage = new LevelPlay(TestContext.Parameters.Get("seed", 1)) { HasFeatures = true };
        (_camper, _tries) = (new HandyCamper(stage), []);
        world?.Get<OfferPlatform>().IsOpen = true;
        try
        {
            Start();
            for (var sitting = 0; Next is not null || sitting < LeastSittings; sitting++)
            {
                Assert.That(sitting, Is.LessThan(4 * LeastSittings), "The road has an end.");
                while (Next is { } place && TryEnter(place))
                    PlayLevel();
                VisitCamp();
                CloseFor(_hoursAway[sitting % _hoursAway.Length]);
                GoToTheMap();
            }
        }
        catch (Exception)
        {
            stage.Picture($"WholeGame-{(withStandIns ? "stand-ins" : "plain")}-failure");
            throw;
        }
        finally
        {
            Note($"answered:\n{string.Join('\n', stage.Answered)}");
        }

        Assert.That(Road.Count(static place => place.m_regularLevelData.EverCompleted), Is.EqualTo(Road.Count()).And.AtLeast(27));
        Assert.That(OwnedMonsterManager.GetOwnedMonstersCount(), Is.GreaterThan(1));
        Assert.That(Camp.GoalsCompleteInAllChains, Is.GreaterThan(3));
        Assert.That(stage.Answered, Has.Some.Contains("DailyRewardPopup"), "The features have come.");
        Assert.That(stage.Answered.Any(static path => path.Contains("ModalCRMOffer")), Is.EqualTo(withStandIns));
    }

    private void Note(string news) => TestContext.Out.WriteLine($"{_stage.Clock.UtcNow:dd HH:mm} {news}");

    private void Start()
    {
        _world?.Connect(_stage);
        SceneCurtain.IsInstant = false;
        _stage.AddObject("Onlooker").Add<Onlooker>();
        _stage.Begin();
    }

    private void CloseFor(int hours)
    {
        var before = Belongings;
        _stage.Restart();
        _stage.Clock.SetUtcNow(_stage.Clock.UtcNow.AddHours(hours));
        Start();
        Note($"back after {hours} h in {Game.Instance!.CurrentLevel?.ID ?? "the map"} with "
            + string.Join(", ", Belongings.Select(static some => $"{some.Count} {some.Name}")));
        foreach (var (then, now) in before.Zip(Belongings))
            Assert.That(now.Count, Is.AtLeast(then.Count), now.Name); // more if some were still on their way
    }

    /// <summary>Something may come between the look and the touch, so the player keeps at it.</summary>
    private void Insist(string wish, Func<bool> isDone, Action attempt)
    {
        for (var tries = 0; !isDone(); tries++)
        {
            Assert.That(tries, Is.LessThan(MostTries), $"The player can't {wish}.");
            _stage.ClearTheWay(stopsFor: isDone);
            if (!isDone())
                attempt();
            _stage.Settle();
            _stage.WaitUntil(static () => ScreenStage.HasArrived);
        }
    }

    /// <summary>And watches what a win brings about there.</summary>
    private void GoToTheMap()
    {
        Insist("leave for the map", static () => Game.InWorld && ScreenStage.HasArrived, () =>
            _ = _stage.TryTap("Obj_HomeArea_ExitToWorldButton") || _stage.TryTap("Obj_NormalLevel_ExitButton"));
        _stage.Run(seconds: 3);
        _stage.ClearTheWay();
        while (Map.rivedirTowers.Values.SelectMany(static towers => towers)
            .FirstOrDefault(static tower => tower is { isActive: true, SceneObject.Active: true, tapCount: < 3 }) is { } tower)
        {
            Insist("fell a tower", () => tower.tapCount >= 3, () => TapOnTheMap(tower.SceneObject.Position + new Vector3(0, 0.5f, 0)));
            _stage.Run(seconds: 8);
            _stage.ClearTheWay();
        }

        _stage.FailForUnnoticed();
    }

    private void TapOnTheMap(Vector3 place)
    {
        _stage.TryTap("LevelInfo/Close");
        _stage.SwipeTo(Globals.Vec2(place) with { Y = CameraManager.Y }, within: 0.15f);
        _stage.Tap(CameraManager.Camera!.WorldToScreen(Globals.Vec2(place)));
    }

    /// <returns>False when the energy is spent; the game is asked all the same, and says so.</returns>
    private bool TryEnter(WorldMapLocation place)
    {
        var level = place.ActiveLevelData;
        var isRefused = false;
        Insist($"enter {level.LevelID}", () => isRefused || !Game.InWorld, () =>
        {
            if (!MapPlay.Panel.IsShowingFor(level.LevelID))
                TapOnTheMap(place.m_originalPosition);
            else if (_stage.TryTap("LevelInfo/Play"))
                isRefused = ScreenStage.HasArrived && Game.InWorld && Currencies.Energy < MapPlay.Panel.GetCost();
        });
        return !isRefused;
    }

    /// <summary>To its end, whichever that is. Now and then the game is closed in the middle of it, or over its tally.</summary>
    private void PlayLevel()
    {
        var (id, wins) = (LevelPlay.Level.ID, LevelPlay.Level.Data.TimesWon);
        var tries = _tries[$"{id} {wins}"] = _tries.GetValueOrDefault($"{id} {wins}") + 1;
        Assert.That(tries, Is.AtMost(MostTries), $"The player can't win {id}:\n{LevelPlay.Map}");
        var closesAt = _tries.Count % 7 == 3 && tries == 1 ? 8 : float.PositiveInfinity;
        var level = LevelPlay.Level;
        for (_stage.ClearTheWay(HasEnded); !HasEnded(); _stage.ClearTheWay(HasEnded))
        {
            if (level.PlayTime > closesAt)
            {
                CloseFor(hours: 1);
                if (Game.InAwayLevel)
                    PlayLevel();
                else
                    GoToTheMap();
                return;
            }

            if (level.PlayTime > Patience)
                _ = _stage.TryTap("Obj_NormalLevel_ExitButton") && _stage.TryTap("Reset/Go") && _stage.TryTap("Confirm");
            else
                _stage.MoveBlindly();
        }

        Note($"{id}: {level.m_state} after {level.PlayTime:0} s");
        if (level.LevelComplete)
            Celebrate(level, closes: _tries.Count % 11 == 6);
        _stage.WaitUntil(() =>
        {
            _stage.ClearTheWay();
            return !Game.InAwayLevel;
        }, seconds: 180);
        GoToTheMap();
        Assert.That(LevelDataManager.LevelData[id]!.TimesWon, Is.EqualTo(wins + (level.LevelComplete ? 1 : 0)), id);

        bool HasEnded() => level.LevelComplete || level.m_state is LevelStateID.Defeat or LevelStateID.Resetting;
    }

    private void Celebrate(Level level, bool closes)
    {
        _stage.WaitUntil(() =>
        {
            _stage.ClearTheWay();
            return level.m_pointsTallyState == PointsTallyStateID.WaitForContinueTap;
        }, seconds: 180);
        if (closes)
        {
            CloseFor(hours: 1);
            return;
        }

        Insist("leave the tally", () => level.m_completedState != LevelCompleteStateID.PointsTally,
            () => _stage.TryTap("Win_AllScoreContainer/Okay"));
        foreach (var item in Component_View_BringHomeMenu.View_MenuItems.ToList())
            if (Component_View_BringHomeMenu.IsOpen && item is { m_free: true, m_selected: false })
                _stage.TryTap(item.SceneObject);
    }

    private void VisitCamp()
    {
        _stage.ClearTheWay(); // without energy the game itself may lead there
        if (Game.InWorld && !Hud.Location_Home!.Unlocked)
            return;

        Insist("enter the camp", static () => Game.InHomeCampArea, () =>
            _ = MapPlay.Panel.IsShowingFor(Globals.k_homeLevelID) ? _stage.TryTap("LevelInfo/Play")
                : _stage.TryTap("CampButton") || _stage.TryTap("LevelInfo/Close"));
        var moves = _camper.Play(SecondsInTheCamp, secondsPerMove: 0.5f);
        _stage.Run(seconds: 15); // a person also just looks, and only then do the features speak up
        _stage.ClearTheWay();
        Note($"camp: {moves} moves, {Camp.GoalsCompleteInAllChains} goals, power {DrawnObject.TotalDragonPower}");
    }

    /// <summary>Looks over the player's shoulder in every frame, and lets a real server take its real time.</summary>
    private sealed class Onlooker : Component
    {
        private readonly HashSet<string> _told = [];
        private List<SceneObject> _open = [];

        protected override void OnCreate() => SceneObject.SurvivesScenes = true;

        protected override void OnLateStep()
        {
            SpinWait.SpinUntil(() => ((TestStage)Stage).Http.OnTheirWay == 0, TimeSpan.FromSeconds(10));
            if (!ScreenStage.HasArrived)
                return;

            var open = WidgetCheck.Visible<Widget>(Stage).Select(static widget => widget.SceneObject).Where(IsShowing).ToList();
            foreach (var late in open.Except(_open))
                if (open.Find(other => other != late && (!IsDialog(late) || IsTip(other))) is { } before && _told.Add(late.Name))
                    Reports.Error($"{late.Name} has come although {before.Name} is open.");
            _open = open;
        }

        /// <summary>A dialog, a tip, a banner or a cinematic that does not go already.</summary>
        private static bool IsShowing(SceneObject shown) => shown.Get<Component_View_UITransition>() is not { IsShowing: false }
            && (IsDialog(shown) || IsTip(shown) || shown.Has<Component_VictoryPopup>()
                || shown.Has<HWCinematicController>());

        private static bool IsTip(SceneObject shown) => shown.Has<View_TomeTipDialog>();

        /// <summary>Under a tip the player can't ask for one, but under a banner they may.</summary>
        private static bool IsDialog(SceneObject shown) => shown.Has<Component_View_IsModal>() || shown.Has<BasePopup>();
    }
}
