/*
 * Follows the event from its teaser until it is forgotten, with a test server and store behind the
 * game. Both tests share PlayTheFirstDays and then part by the points they collect: all prizes
 * lead to the doubling spins, too few to the offer of a missed prize. The world is built before
 * the stage and outlives each restart in ComeBack, so what is checked after that call has survived
 * closing the game.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.DevTools;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Services;
using Quillmere.StandIns;
using Quillmere.Tests.Features;
using Quillmere.Tests.Online;

namespace Quillmere.Tests.Progress;

/// <summary>A player with an account and a store goes through the server's event, and closes the game between its days.</summary>
[Category("Long")]
public class WholeEventTests
{
    private OutsideWorld _world = null!;
    private OnlineStage _stage = null!;

    private static int Points => HWEventManager.GetCurrentEventCurrency();

    /// <summary>The event's prizes that lie in the camp, loose or in bubbles.</summary>
    private static List<string> InCamp =>
    [
        .. DrawnObjectCalculator.LevelDrawnObjects.Where(static thing => thing.State != MatchStateID.Icon)
            .SelectMany(static thing => thing.HasCustomLoot ? thing.Contents() : [thing.Definition.PrefabName])
            .Where(HWEventManager.GetEventRewards().Contains),
    ];

    [SetUp]
    public void Begin()
    {
        _world = new OutsideWorld(
            folder: null, new GameServer { EventIs = EventPhase.Announced }, new Store { Answer = Store.Outcome.Buy });
        _stage = new OnlineStage(Place.Map, _world);
        _stage.Server.EventIs = null; // from now on only time moves it
    }

    [TearDown]
    public void End()
    {
        _stage.Dispose();
        _world.Dispose();
    }

    [Test]
    public void WhoWinsEveryPrizeMaySpinForMore()
    {
        PlayTheFirstDays();
        // One point more than the last threshold of 3800, because the last prize comes only with
        // the point after it.
        CollectUntil(3801);
        _stage.Go(Place.Camp);
        _stage.Run(seconds: 3);
        // NUnit counts duplicates in a subset, so appending the dragon asks for one more of it
        // than the prize list names.
        Assert.That(HWEventManager.GetEventRewards().Append(Sneezing.Dragon), Is.SubsetOf(InCamp));

        ComeBackWhenItIsOver();
        var (gems, things) = (Currencies.Premium, InCamp.Count);
        TapOffered("SpinDoubleRewardPopup/Spin");
        _stage.WaitUntil(() => _stage.Shows("Collect"));
        _stage.Run(seconds: 3);
        _stage.Tap("Collect");
        ComeBack(days: 0.1, Place.Camp);

        Assert.That((Currencies.Premium, InCamp.Count, _stage.Shows("Spin")), Is.EqualTo((gems - 20, things + 3, false)));

        // With the server's time there is one more offer.
        HWServices.GetTimerService().MarkRemoteTimeClear();
        TapOffered("Spin");
        _stage.Run(seconds: 4);
        _stage.Tap("CollectButton");
        ReadAll();
        ComeBack(days: 0.1, Place.Camp);
        HWServices.GetTimerService().MarkRemoteTimeClear();
        _stage.Run(seconds: 3);

        // The second spin costs 170 gems, 190 with the first, and brings three more prizes. The
        // server's time is marked clear again first, or the missing offer would prove nothing.
        Assert.That((Currencies.Premium, InCamp.Count, _stage.Shows("Spin")), Is.EqualTo((gems - 190, things + 6, false)));
        ForgetTheEvent();
    }

    /// <summary>
    /// 1250 points win the nest but not Treasure_Chest_3. Buying brings exactly one, and after a
    /// restart the offer does not return.
    /// </summary>
    [Test]
    public void WhoFallsShortMayBuyTheMissedPrize()
    {
        PlayTheFirstDays();
        CollectUntil(1250);

        ComeBackWhenItIsOver();
        Assert.That(InCamp, Does.Contain("Dragon_Butterfly_Nest").And.Not.Contain("Treasure_Chest_3"));
        TapOffered("EventEndOfferPopup/Buy");
        ComeBack(days: 0.1, Place.Camp);

        Assert.That((InCamp.Count(static kind => kind == "Treasure_Chest_3"), _stage.Shows("Buy")), Is.EqualTo((1, false)));
        ForgetTheEvent();
    }

    private void TapOffered(string button)
    {
        _stage.WaitUntil(() => _stage.Shows(button));
        _stage.Settle();
        _stage.Tap(button);
    }

    /// <summary>From the teaser to the second day in the event's level, with the free tin and the timed offer.</summary>
    private void PlayTheFirstDays()
    {
        _stage.Register();
        _stage.Go(Place.Camp);
        _stage.Put("Dragon_Crimson_3_Root");
        _stage.WakeFeatures();
        _stage.CloseAllFor(seconds: 10);
        _stage.Tap("EventSideButton");
        Assert.That(_stage.Read("EventDescription"), Is.EqualTo("The Great Sneeze is on its way!"));
        _stage.Tap("Okay");

        ComeBack(days: 2.1, Place.Map);
        Play();
        CollectUntil(45);
        _stage.Tap("TimedOfferButton");
        _stage.Tap("EventTimedOfferModal/Buy");
        _stage.Await(static () => Points == 345);
        ReadAll();
        Assert.That(_stage.Shows("TimedOfferButton"), Is.False);

        ConsoleCommands.HealTiles(30);
        _stage.WaitUntil(() => _stage.Shows("ModalGachaShop"));
        _stage.Settle();
        _stage.Tap("Small/Buy");
        // Taking the free tin uses up the free turn; a day later the turn is back and the tin
        // still lies in the level.
        Assert.That((Camping.All("Event_Gacha_1").Count, HWGachaManager.IsGachaFree()), Is.EqualTo((1, false)));

        ComeBack(days: 1, Place.Map);
        Play();
        // The first three steps take 40 + 80 + 140 = 260 points, so 345 stand at 85 of the fourth
        // step's 220.
        Assert.That((Points, _stage.Read("EventProgressBar/Count")), Is.EqualTo((345, "85/220")));
        Assert.That((Camping.All("Event_Gacha_1").Count, HWGachaManager.IsGachaFree()), Is.EqualTo((1, true)));
    }

    private void Play()
    {
        _stage.Tap("EventSideButton");
        Assert.That(_stage.Read("Okay"), Is.EqualTo("Play"));
        _stage.Tap("Okay");
        _stage.WaitUntil(() => _stage.Shows("EventProgressBar") && !Game.IsChangingScenes);
        _stage.Run(seconds: 2);
    }

    /// <summary>
    /// Taps big dots while more than 422 points are missing and smaller ones after that, so as not
    /// to run far past the mark: WhoFallsShortMayBuyTheMissedPrize must stop before the next prize.
    /// </summary>
    private void CollectUntil(int points)
    {
        while (Points < points)
        {
            _stage.Put(points - Points > 422 ? "Event_Dot_6" : "Event_Dot_4").ConfirmedTap();
            ReadAll();
        }
    }

    /// <summary>
    /// Runs first so that a dialog can open, then presses Escape each second until none is left and
    /// the simulation goes on. Dialogs that follow one another are caught too.
    /// </summary>
    private void ReadAll()
    {
        for (_stage.Run(seconds: 2); PopupManager.ModalDialogs.Count > 0 || Game.IsSimulationPaused; _stage.Run(seconds: 1))
            _stage.Strike(Engine.Inputs.Key.Escape);
    }

    private void ComeBackWhenItIsOver()
    {
        ComeBack(days: 6.5, Place.Camp);
        Assert.That(_stage.Shows("EventSideButton"), Is.False);
    }

    /// <summary>
    /// Three days later the event's definition is gone, but the player's record of it is kept.
    /// </summary>
    private void ForgetTheEvent()
    {
        ComeBack(days: 3, Place.Camp);
        Assert.That((HWEventManager.eventDefinition, HWEventManager.userEventData.Count), Is.EqualTo(((HWEventDefinition?)null, 1)));
    }

    /// <summary>
    /// The clock moves while the game is closed, and the world is connected before the game begins,
    /// in time for its first requests. Login and answers must be in before the dialogs are sorted
    /// out.
    /// </summary>
    private void ComeBack(double days, Place place)
    {
        _stage.Restart();
        _stage.Http.LetGo();
        _stage.Clock.SetUtcNow(_stage.Clock.UtcNow.AddDays(days));
        _world.Connect(_stage);
        _stage.HasFeatures = true;
        _stage.Begin();
        Game.TutorialOn = false;
        _stage.Go(place);
        _stage.Await(static () => LoginManager.IsLoginedState);
        _stage.AwaitAnswers();
        _stage.Run(seconds: 3);
        // Leaves the two offers that follow an event open, because the tests tap those themselves.
        while (Visiting.OnTop is not (PopupType.None or PopupType.SpinDoubleReward or PopupType.EventEndOffer))
            _stage.Tap("Close"); // breakfast greets the player too
    }
}
