/*
 * Plays the world map from level 12 to the last place that is no camp, once in English without
 * towers and once in Persian with them. For a place, Enter pays for the level and starts it from
 * the panel, the stage then returns to the map as if it were won, and Watch clears away what the
 * win brings. Tutorials are on from the win until Watch returns, so that tips come then and not in
 * the way of Enter.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using static Quillmere.Tests.Levels.MapPlay;

namespace Quillmere.Tests.Levels;

/// <summary>From the lighthouse to the last place: each is found, tapped, paid for and entered, and its win opens the next.</summary>
[Category("Long")]
public class RoadTests
{
    [TestCase("en", false)]
    [TestCase("fa", true)]
    public void EveryLaterPlaceCanBeReachedAndEntered(string language, bool withTowers)
    {
        using var stage = new ScreenStage(Place.Map, language);
        stage.Reach(11, withTowers);
        Game.Instance!.NotificationPermissionPromptShown_1 = true; // it would come on the way
        for (var number = 12; number <= Map.worldMapLocations.Count(static place => !place.IsCamp); number++)
        {
            // A challenge stands in for the regular level until it has been won three times, so
            // such a place takes four rounds here: three for the challenge and one for its level.
            while (PlaceOf(number).ActiveLevelData is { EverCompleted: false } or { IsChallenge: true })
            {
                var level = PlaceOf(number).ActiveLevelData;
                // The wins so far keep the pictures of a challenge apart, as in Road-en-17-0,
                // Road-en-17-1, Road-en-17-2 and then Road-en-17.
                Enter(stage, number, picture: $"Road-{language}-{number}{(level.IsChallenge ? $"-{level.TimesWon}" : "")}");
                Game.TutorialOn = true;
                stage.ReturnFromWinning(level);
                Watch(stage);
                Game.TutorialOn = false;
            }
        }

        Assert.That((Map.HasCompletedLevelPath(), WorldMapManager.IsRivuRescued), Is.EqualTo((true, withTowers)));
        Assert.That(TomeTip.TipsShownBefore, Is.SupersetOf(["Tip_Margins", "Tip_Wood", "Tip_Moon"]));
    }

    private static void Enter(ScreenStage stage, int number, string picture)
    {
        var level = PlaceOf(number).ActiveLevelData;
        Currencies.Energy = 5;
        Currencies.s_nextEnergyTime = new TimeStamp(Currencies.k_energyEveryNSeconds = 24 * 60 * 60); // or some comes back on the way
        if (level.IsSecret)
            stage.Revisit(); // the win that opens it doesn't give it away
        // After a win the panel may have opened for this level by itself.
        if (!Panel.IsShowingFor(level.LevelID))
            stage.Choose(PlaceOf(number));
        stage.Run(seconds: 1.5f);
        Assert.That(Panel.IsShowingFor(level.LevelID), level.LevelID);
        Assert.That(Map.IsPawnAtLocation(PlaceOf(number)), level.LevelID);
        stage.Picture(picture);

        stage.Tap("LevelInfo/Play");
        stage.WaitUntil(() => Game.Instance!.CurrentLevel?.Data == level && !Game.IsChangingScenes);
        Assert.That(Currencies.Energy, Is.EqualTo(5 - level.EnergyCost), level.LevelID);
    }

    /// <summary>Reads, watches and fells whatever the win has brought.</summary>
    private static void Watch(ScreenStage stage)
    {
        // Gives the win time to start something; a look too early would find nothing and return.
        stage.Run(seconds: 2);
        while (true)
        {
            // One thing is dealt with per round, because closing it may bring the next.
            stage.WaitUntil(static () => !Hud.HWCinematicController.IsInCinematic());
            stage.Settle();
            if (Hud.TomeTipWindowComponent.IsShowing)
                stage.Tap("Tip/Anywhere");
            else if (Hud.HWCinematicController.ScreenTakeoverUI.IsActiveInScene)
                stage.Tap("Cinematics/Takeover");
            else if (Hud.victoryPopup.SceneObject.Active)
                stage.Tap(new Vector2(640, 200));
            else if (Map.rivuRivedirTowers.FirstOrDefault(static tower => tower.isActive) is { } charged)
            {
                stage.Knock(charged, times: 3);
                stage.Run(seconds: 16);
            }
            else
                return;
        }
    }
}
