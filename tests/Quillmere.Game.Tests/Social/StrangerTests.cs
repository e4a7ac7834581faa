/*
 * Plays a camp against a server that loses, delays or falsifies its answers, then looks at what
 * really arrived. Most tests begin with Arrive, which joins as Ada; Mood then chooses the trouble
 * for a call by its operation, Delay goes with slow answers, and Tamper rewrites the text of an
 * answer. Tests usually set Mood back to Trouble.None before the step in which the game has to
 * recover. GiftsInOrbs is the usual measure: a gift or egg must come once, neither lost with its
 * answer nor doubled when the hub asks again.
 */
using System.IO;
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.Social;
using Quillmere.StandIns;

namespace Quillmere.Tests.Social;

/// <summary>Other players who lie, and lines that lose what was said.</summary>
[Category("Long")]
public class StrangerTests
{
    [TestCase(true)]
    [TestCase(false)]
    public void ACampOfRecordsThatNestWithoutEndIsDamaged(bool carries)
    {
        using var stage = new ScreenStage();
        var thing = new SaveData_DrawnObject { m_prefabName = "Dragon_Grass_2_Root" };
        // Builds from the inside out: each turn puts the thing so far into a new record, either as
        // the object a dragon carries or as the content of a loot bundle. After 3000 turns the
        // outermost record goes into the camp.
        for (var depth = 0; depth < 3000; depth++)
        {
            var outer = new SaveData_DrawnObject { m_prefabName = "Dragon_Grass_2_Root" };
            if (carries)
                (outer.m_exists_monsterData, outer.m_monsterData) = (true, new() { m_exists_carryObject = true, m_carryObject = thing });
            else
                (outer.m_exists_customLootBundle, outer.m_customLootData) =
                    (true, new() { m_lootPrefabNames = [], m_instanceLoot = [thing] });
            thing = outer;
        }

        var camp = new SeededCamp("", [], static _ => null).Files(SeededCamp.ReadMap());
        // Only the dragons of an otherwise ordinary camp are replaced, so the nesting alone can be
        // the reason for the refusal.
        camp[HWSaveLoad.MONSTERS] = HWSaveLoad.Serialize(new SaveData_OwnedMonsters { OwnedMonsters = { [1] = thing } })!;

        // The depth has to be noticed while unpacking. Running out of stack instead could not be
        // caught and would end the whole test run.
        Assert.That(() => HWFriendCamp.Unpack(SeededCamp.Pack(camp)), Throws.TypeOf<InvalidDataException>());
    }

    [Test, Expects("Tried to collect friend gift but definition does not exist: ")]
    public void OnlyWhatFriendsCanSendGetsIntoTheCamp()
    {
        using var stage = Arrive();

        // Only the last name may arrive; the null among them must be passed over without stopping
        // the rest.
        FriendManager.DropGiftsInCamp(["Cave_Enemy_1", "DailyQuest_Ship", null, "Dreamflower_1"]);

        Assert.That(stage.GiftsInOrbs(), Is.EqualTo(["Dreamflower_1"]));
    }

    /// <summary>
    /// The server carries out the request but its answer is lost, so the game has to learn from the
    /// list of requests that the gift was taken. With restarts, that list is refused too, and the
    /// knowledge has to survive until the next run.
    /// </summary>
    [TestCase("Open", false)]
    [TestCase("CollectAllButton", false)]
    [TestCase("Open", true)]
    public void AGiftWhoseAnswerWasLostComesOnce(string button, bool restarts)
    {
        using var world = new OutsideWorld(folder: null, new GameServer());
        using var stage = Arrive(world);
        Preferences.Current.SetInt("EF_FRIEND_GIFT_EVER", 1);
        stage.OpenHub("ToInbox");
        var before = stage.Server.State.Letters.Count(static letter => letter.GiftId.Length > 0);

        stage.Server.Mood = call => call.Operation switch
        {
            APIType.RespondFriendRequest or APIType.RespondGiftRequest => Trouble.LoseAnswer,
            APIType.GetFriendShipList when restarts => Trouble.Refuse,
            _ => Trouble.None,
        };
        stage.Press(button);
        stage.Hear();
        stage.Server.Mood = static _ => Trouble.None;
        if (restarts)
        {
            Assert.That(stage.GiftsInOrbs(), Is.Empty);
            // The world outlives the restart, so the server still knows which letters are gone.
            // The stage has to be connected again before it begins, and Ada has to join again
            // because the gift is hers.
            stage.Restart();
            world.Connect(stage);
            stage.Begin();
            stage.Go(Place.Camp);
            stage.Join(stage.Server, "Ada");
            stage.OpenHub("ToInbox");
        }

        // What was taken is counted on the server, as letters with a gift before minus those left,
        // so the same check serves one gift and all of them. Requiring a positive number keeps the
        // last comparison from passing as 0 equal to 0.
        var taken = before - stage.Server.State.Letters.Count(static letter => letter.GiftId.Length > 0);
        Assert.That(taken, Is.Positive);
        Assert.That(stage.GiftsInOrbs(), Has.Count.EqualTo(taken));
    }

    [Test]
    public void AnOlderListOfRequestsSaysNothingOfALaterGift()
    {
        using var stage = Arrive();
        stage.OpenHub("ToInbox");
        var listsBefore = Lists().Count;
        stage.Server.Mood = static call => call.Operation switch
        {
            APIType.GetFriendShipList => Trouble.Slow,
            APIType.RespondFriendRequest => Trouble.Break,
            _ => Trouble.None,
        };

        // This list is asked for before the gift is opened, and being slow it is answered later.
        // An empty list would then look as if the gift had been taken, though it tells nothing
        // about a request made after it.
        FriendManager.GetRequestsList(onSucces: null, fail: null);
        stage.WaitUntil(() => Lists().Count > listsBefore);
        var older = Lists()[^1]; // on a busy machine it may be answered after the next one
        // Only the older call is emptied; lists asked for later keep their true text.
        stage.Server.Tamper = (call, text) => call == older ? "[]" : text;
        stage.Press("Open");

        Assert.That(stage.GiftsInOrbs(), Is.Empty);

        List<Call> Lists() => stage.Server.Heard(APIType.GetFriendShipList);
    }

    [Test]
    public void TheEggWhoseAnswerWasLostComesOnceAndTheBarShowsWhatTheServerCounts()
    {
        using var world = new OutsideWorld(folder: null, new GameServer());
        using var stage = Arrive(world);
        var account = stage.Server.AccountNamed("Ada")!;
        // Six invitations make one egg at four and leave two of the four needed for the next,
        // hence the fill of 0.5 at the end.
        account.Invited.UnionWith(stage.Server.State.Accounts.Where(other => other != account).Take(6).Select(static other => other.Id));

        stage.Server.Mood = static call => call.Operation == APIType.ClaimSocialDragon ? Trouble.LoseAnswer : Trouble.None;
        stage.OpenHub();
        stage.Server.Mood = static _ => Trouble.None;
        // The server has counted the egg while the camp has none yet: the state from which the
        // game has to recover.
        Assert.That((account.SocialDragons, stage.GiftsInOrbs().Count), Is.EqualTo((1, 0)));
        stage.Press("Okay"); // then the hub asks again
        stage.Press("Okay");
        stage.OpenHub();

        Assert.That(stage.GiftsInOrbs(), Is.EqualTo([HWGiftManager.FriendDragon]));
        Assert.That(stage.Find<Component_View_SocialDragonProgress>()!.ProgressFill.Fill, Is.EqualTo(0.5f));
    }

    [Test]
    public void EggsOfEarlierRunsComeNoSecondTimeWhenTheServerWasAwayForAMoment()
    {
        using var stage = Arrive();
        // These two eggs were claimed before this run. While the server is away the game cannot
        // learn of them, and when the count of 2 appears later it must not be taken for claims
        // whose answers were lost.
        stage.Server.AccountNamed("Ada")!.SocialDragons = 2;
        stage.Server.Mood = static call =>
            call.Operation is APIType.GetUserModel or APIType.ClaimSocialDragon ? Trouble.Break : Trouble.None;
        stage.OpenHub();
        stage.Server.Mood = static _ => Trouble.None;
        stage.OpenHub();

        Assert.That(stage.GiftsInOrbs(), Is.Empty);
    }

    [Test]
    public void AnEggThatIsOnItsWayWhenTheHubIsOpenedAgainComesOnce()
    {
        using var stage = Arrive();
        stage.Server.AccountNamed("Ada")!.Invited.UnionWith(stage.Server.State.Accounts.Take(4).Select(static other => other.Id));
        stage.Server.Delay = TimeSpan.FromSeconds(2);
        stage.Server.Mood = static call => call.Operation == APIType.ClaimSocialDragon ? Trouble.Slow : Trouble.None;
        // From the moment the claim is heard, the user model already reports one reward, while the
        // answer to the claim is still under way. The game thus learns of the same egg from two
        // sides and may hand it out only once.
        stage.Server.Tamper = (call, text) => call.Operation == APIType.GetUserModel && HasClaimed() // the server is about to answer
            ? text.Replace("\"RewardsClaimed\":0", "\"RewardsClaimed\":1", StringComparison.Ordinal)
            : text;
        var hubs = stage.Find<Component_View_FriendHubButton>()!;
        // Clicks the button itself, because the hub has to be closed again while the claim is
        // still waiting.
        hubs.OnFriendButtonClicked();
        stage.WaitUntil(HasClaimed);
        stage.Tap("FriendHub/Close");
        stage.OpenHub();

        Assert.That(stage.GiftsInOrbs(), Is.EqualTo([HWGiftManager.FriendDragon]));

        bool HasClaimed() => stage.Server.Heard(APIType.ClaimSocialDragon).Count > 0;
    }

    [TestCase("Bo")]
    [TestCase("", Description = "nobody yet")]
    public void AnEggThatIsOnItsWayWaitsForItsPlayerWhoeverIsLoggedInThen(string other)
    {
        using var stage = Arrive();
        stage.OpenHub();
        // Added after the hub has opened, so that the claim is made by the explicit call below and
        // not by the opening.
        stage.Server.AccountNamed("Ada")!.Invited.UnionWith(stage.Server.State.Accounts.Take(4).Select(static other => other.Id));
        stage.Find<Component_View_SocialDragonProgress>()!.TryClaimDragon();
        // Kept so that Ada can be put back later. In the case with an empty name her ID stays and
        // only the name is gone, which has to count as nobody being logged in.
        var ada = (LoginManager.UserId, LoginManager.UserName);
        (LoginManager.UserId, LoginManager.UserName) = (other.Length > 0 ? other : ada.UserId, other);
        stage.Hear();
        Assert.That(stage.GiftsInOrbs(), Is.Empty);

        (LoginManager.UserId, LoginManager.UserName) = ada;
        // Opened twice, so that an egg handed over the first time would show up if it came again.
        stage.OpenHub();
        stage.OpenHub();
        Assert.That(stage.GiftsInOrbs(), Is.EqualTo([HWGiftManager.FriendDragon]));
    }

    [Test]
    public void WhatIsCountedForOnePlayerTakesNoEggFromTheNext()
    {
        using var stage = Arrive();
        var ada = stage.Server.AccountNamed("Ada")!;
        ada.Invited.UnionWith(stage.Server.State.Accounts.Take(4).Select(static other => other.Id));
        stage.Server.Mood = static call => call.Operation == APIType.ClaimSocialDragon ? Trouble.LoseAnswer : Trouble.None;
        stage.OpenHub();
        stage.Go(Place.Map);
        stage.Join(stage.Server, "Bo");
        // Bo's count is at the limit. If it were taken for Ada's, her egg with the lost answer
        // would seem to have been delivered long ago.
        stage.Server.AccountNamed("Bo")!.SocialDragons = Component_View_SocialDragonProgress.SocialDragonClaimLimit;
        FriendManager.CountInvitations(static _ => { });
        stage.Hear();
        // Asked for as Bo, but the login is switched to Ada before the answer is heard, so the
        // answer has to be credited to the player who asked.
        FriendManager.CountInvitations(static _ => { });
        (LoginManager.UserId, LoginManager.UserName) = (ada.Id, "Ada");
        stage.Hear();
        stage.Join(stage.Server, "Ada");
        stage.Go(Place.Camp);
        stage.OpenHub();

        Assert.That(stage.GiftsInOrbs(), Is.EqualTo([HWGiftManager.FriendDragon]));
    }

    [Test]
    public void PortraitsAreAskedForWhenTheirRowIsSeenAndNeverInThePlayersOwnNetwork()
    {
        using var world = new OutsideWorld(folder: null, new GameServer());
        using var stage = Arrive(world);
        // Even accounts get a portrait address in a private network, odd ones an address that the
        // test's own world serves.
        foreach (var (i, other) in stage.Server.State.Accounts.Index())
            other.Profile?.ProfilePicUrl = i % 2 == 0 ? $"http://192.168.1.1/{i}" : $"{world.Address}/portrait/{i}";
        stage.Http.Requests.Clear();

        stage.OpenHub("ToFind");

        var asked = stage.Http.Requests.FindAll(request => !request.Address.Contains("/api/", StringComparison.Ordinal));
        // At least one request shows that portraits are asked for at all; at most eight of twelve
        // shows that rows out of sight do not ask.
        Assert.That(asked.Select(static request => request.Address).Distinct().Count(), Is.InRange(1, 8), "of twelve neighbours");
        // StaysPublic has to be set on the requests to private addresses and unset on those to the
        // test's own world.
        Assert.That(asked, Has.All.Matches<HttpRequest>(request => request!.StaysPublic == request.Address.Contains("192.168", StringComparison.Ordinal)));
    }

    [Test, Expects("Failed to send gift")]
    public void AHotelsPageIsNoAnswer()
    {
        using var stage = Arrive();
        stage.OpenHub();
        // Set after the hub has loaded, so that the friend's row is there to press and only the
        // sending of the gift gets the nonsense.
        stage.Server.Mood = static _ => Trouble.Nonsense;

        stage.Press("ninepebbles", "GiftAvailableContainer");

        // The count has to stay at 0, or a gift that never left would use up one of those the
        // player may send.
        Assert.That((FriendManager.giftsSent, stage.Shows("Okay")), Is.EqualTo((0, true)));
    }

    /// <summary>
    /// A test passes its own world when it needs it later, to connect again after a restart or to
    /// use its address. The caller disposes of the stage; with the world declared first, using ends
    /// the stage before the world.
    /// </summary>
    private static OnlineStage Arrive(OutsideWorld? world = null)
    {
        var stage = new OnlineStage(Place.Camp, world);
        stage.Join(stage.Server, "Ada");
        return stage;
    }
}
