/*
 * Plays the game from its first start through six levels to the first dragon in the camp, by way
 * of the map and its buttons. Each round chooses a level, wins it by blind merging, returns to the
 * map and clears the tips there. After levels 3 and 6 the game is restarted, and the player's
 * wealth must come back unchanged. All of it happens on one stage, so each step relies on the
 * state the last one left.
 */
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using static Quillmere.Tests.Levels.MapPlay;

namespace Quillmere.Tests.Levels;

/// <summary>A new player's first half hour, with nothing but a finger.</summary>
[Category("Long")]
public class JourneyTests
{
    private static (int Stars, int Coins, int Energy) Wealth => (
        LevelDataManager.TotalStarsEarned, Currencies.GetCurrencyAmount(CurrencyID.Emblems),
            Currencies.GetCurrencyAmount(CurrencyID.Energy));

    [Test]
    public void FromTheFirstStartToTheFirstDragonInTheCamp([Values("en", "fa")] string language, [Values] bool withTowers)
    {
        using var stage = new LevelPlay(language);
        stage.Begin();
        stage.Reach(0, withTowers);
        for (var number = 1; number <= 6; number++)
        {
            PlayLevel(stage, number);
            // There is no tower for level 1, so level 2 belongs to index 0 and level 6 to index 4.
            if (withTowers && number > 1)
                stage.Knock(Map.campRivedirTowers[number - 2], times: 3);
            WatchTheMap(stage);
            if (number is 3 or 6)
                CloseAndComeBack(stage, withTowers);
        }

        stage.Tap("CampButton");
        stage.Tap("LevelInfo/Play");
        stage.WaitUntil(static () => Game.InHomeCampArea);
        stage.Run(seconds: 3);
        stage.Play("make d");
        stage.Run(seconds: 10);
        Assert.That(OwnedMonsterManager.GetOwnedMonstersCount(), Is.EqualTo(1));
        Assert.That(InLevel_UIEventHandler.Instance.HWCinematicController!.IsInCinematic(), Is.False);
        stage.Picture($"Journey-{language}-{(withTowers ? "towers" : "plain")}");
    }

    private static void PlayLevel(LevelPlay stage, int number)
    {
        var level = LevelOf(number);
        // The panel may already be open for this level, and choosing the place would hide it
        // first.
        if (!Panel.IsShowingFor(level.LevelID))
            stage.Choose(PlaceOf(number));
        stage.Settle();
        stage.Tap("LevelInfo/Play");
        stage.WaitUntil(() => Game.Instance!.CurrentLevel?.Data == level);
        stage.Run(seconds: 7);
        stage.PlayBlindly();
        stage.WaitUntil(static () => LevelPlay.Level.m_pointsTallyState == PointsTallyStateID.WaitForContinueTap, seconds: 120);
        stage.Tap("Win_AllScoreContainer/Okay");
        stage.WaitUntil(static () => Game.InWorld);
        WatchTheMap(stage);
        // Each level is won just once on this journey, so a higher count would mean that a win was
        // booked twice.
        Assert.That(level.TimesWon, Is.EqualTo(1));
    }

    private static void WatchTheMap(LevelPlay stage)
    {
        stage.Run(seconds: 11);
        // One tip can follow another, so tapping goes on until none is showing.
        while (Hud.TomeTipWindowComponent.IsShowing)
            stage.Tap("Tip/Anywhere");
    }

    private static void CloseAndComeBack(LevelPlay stage, bool withTowers)
    {
        // Has to be taken before the restart, as it is what the loaded game is compared with.
        var before = Wealth;
        stage.Restart();
        stage.AddObject("Reader").Add<TipReader>();
        stage.Begin();
        stage.Settle();

        // Without a star, losing the save and loading it could look the same.
        Assert.That(before.Stars, Is.Positive);
        Assert.That((Game.InWorld, Game.WorldMapV2, Wealth), Is.EqualTo((true, withTowers, before)));
    }
}
