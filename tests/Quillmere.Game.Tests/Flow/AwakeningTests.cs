/*
 * Plays a night of eight hours during which the game was not told to pause, and checks that it
 * catches up properly. Wake moves the clock first and only then reports the return, so that the
 * game sees the time that has passed. Tests differ in where the player was: map, camp, level or
 * still loading.
 */
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Economy;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests.Flow;

/// <summary>The computer has slept with the game open: the game hears that it goes on, but never that it paused.</summary>
public class AwakeningTests
{
    private static readonly TimeSpan _night = TimeSpan.FromHours(8);

    [Test]
    public void EnergyIsBackBeforeTheMapSellsIt()
    {
        using var stage = new ScreenStage();
        // Leaves a single unit, so that full energy can only come from the night.
        Currencies.Charge(CurrencyID.Energy, Currencies.Energy - 1);
        Wake(stage);
        Assert.That(Currencies.IsFull(CurrencyID.Energy));
    }

    [Test]
    public void AllDragonsHaveHadTheirSleep()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.PutSleepers(6);
        Wake(stage);
        Assert.That(Monster.ActiveMonsters, Has.Count.EqualTo(6));
    }

    [Test]
    public void TheLevelHasNotBeenLeft()
    {
        using var stage = new ScreenStage(Place.Level);
        var level = Game.Instance!.CurrentLevel!;
        Wake(stage);
        // The same level object must still be current, and the return must not count as leaving it
        // early.
        Assert.That((Game.Instance.CurrentLevel, level.Data.TimesExitedWithoutEnd), Is.EqualTo((level, 0)));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void TheBackKeyStillLeadsToTheMapUnlessTheWindowWasMinimised(bool wasMinimised)
    {
        using var stage = new ScreenStage(Place.Camp);
        AndroidBackPathItem.AddWorldMap();
        // Only here does the game hear of a pause. After it the key no longer leads to the map but
        // opens one dialog in the camp.
        if (wasMinimised)
            stage.Pause(true);
        Wake(stage);
        stage.Strike(Key.Escape);
        stage.Settle();
        Assert.That((Game.InWorld, PopupManager.ModalDialogs.Count), Is.EqualTo(wasMinimised ? (false, 1) : (true, 0)));
    }

    [Test]
    public void ItMayComeInAnyFrameOfLoading()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.PutSleepers(6);
        // The sleepers are placed before the restart and the night falls before the launch, so
        // they can only wake through what was saved.
        stage.Restart();
        stage.Clock.SetUtcNow(stage.Clock.UtcNow + _night);
        Launch.Begin(stage, scene: null, "en");
        WakeUntil(static () => Game.IsLoaded && ScreenStage.HasArrived);
        Game.Instance!.LoadLevel(Globals.k_homeLevelID);
        WakeUntil(static () => ScreenStage.HasArrived && Game.InHomeCampArea);
        stage.Settle();
        Assert.That(Monster.ActiveMonsters, Has.Count.EqualTo(6));

        // The return is reported inside the condition, so it arrives at each check while the game
        // loads, not just once.
        void WakeUntil(Func<bool> condition) => stage.WaitUntil(() =>
        {
            stage.Pause(false);
            return condition();
        });
    }

    private static void Wake(ScreenStage stage)
    {
        stage.Clock.SetUtcNow(stage.Clock.UtcNow + _night);
        stage.Pause(false);
        stage.Step();
    }
}
