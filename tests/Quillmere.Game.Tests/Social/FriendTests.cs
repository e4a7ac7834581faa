/*
 * Plays the friend features as a player would: invitations, gifts, visits, search, reports,
 * sharing and referral codes. Arrive starts a stage in the camp and logs in; the tests then press
 * buttons and compare what the screen, the managers and the server's own state say. Server.Mood
 * decides for each call whether it goes wrong, and is set back to Trouble.None where a retry
 * should succeed. Stages that share an OutsideWorld share its server, which is how two players
 * meet.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.Social;
using Quillmere.StandIns;

namespace Quillmere.Tests.Social;

/// <summary>The hub against the stand-in server, over a real socket.</summary>
[Category("Long")]
public class FriendTests
{
    /// <summary>
    /// Each player gets a stage of their own, closed before the next begins, because LoginManager
    /// holds its user in static members and so knows only one at a time.
    /// </summary>
    [Test]
    public void TwoPlayersBecomeFriendsSendAGiftAndVisitEachOther()
    {
        using var world = new OutsideWorld(folder: null, new GameServer());
        using (var bo = Arrive(world, "Bo"))
            Upload(bo);

        using (var ada = Arrive(world, "Ada"))
        {
            Upload(ada);
            ada.Tap("FriendHubButton");
            ada.Press("ToFind");
            // The spaces must not keep the search from finding Bo.
            ada.Find<Component_View_FindFriendsTab>()!.FriendTagInput.Text = " B o ";
            ada.Press("Search");
            ada.Press("Bo", "AddButton");
        }

        using (var bo = Arrive(world, "Bo"))
        {
            bo.OpenHub("ToInbox");
            bo.Press("Ada", "Accept");
            bo.Press("ToFriends");
            bo.Press("Ada", "GiftAvailableContainer");
            Assert.That(bo.Read("GiftsLeftLabel"), Is.EqualTo("4"));
            bo.Press("Ada", "ButtonVisit");
            Assert.That(bo.AwaitVisit().user.UserName, Is.EqualTo("Ada"));
        }

        using var again = Arrive(world, "Ada");
        again.OpenHub("ToInbox");
        again.Press("Bo", "Open");
        Assert.That(again.GiftsInOrbs(), Is.EqualTo(new[] { HWGiftManager.FriendDragon }), "the first gift is the egg");
        again.OpenHub();
        again.Press("Bo", "ButtonVisit");
        // The wanderer is the dragon that Join put into Bo's camp before the upload.
        Assert.That(again.AwaitVisit().things.GetAllBelow<HWWanderer>(), Has.Count.EqualTo(1));

        // Others can visit only a camp that the server holds, so this waits until packets have
        // arrived and the sending is over.
        static void Upload(OnlineStage stage)
        {
            stage.Server.AccountNamed(LoginManager.UserName)!.IsWelcomed = true;
            LoginManager.PrepareData();
            stage.Await(() => stage.Server.AccountNamed(LoginManager.UserName)!.CampPackets.Count > 0 && !LoginManager.IsBusySetPacks);
            PopupManager.SceneExitCleanup();
            stage.Hear(seconds: 1.5f);
        }
    }

    /// <summary>
    /// One gift is refused, which leaves three. The first attempt to collect them fails on the
    /// server; had it used up the egg, the second would bring only flowers. The two invitations
    /// stay, since collecting leaves them alone.
    /// </summary>
    [Test]
    public void ADeclinedGiftIsNotCollectedAndAFailureDoesNotSpendTheEgg()
    {
        using var stage = Arrive();
        stage.OpenHub("ToInbox");
        stage.Press("ninepebbles", "Refuse");

        stage.Server.Mood = static call => call.Operation == APIType.RespondGiftRequest ? Trouble.Refuse : Trouble.None;
        stage.Press("CollectAllButton");
        stage.Server.Mood = static _ => Trouble.None;
        stage.Press("Okay");
        stage.Press("ToInbox");
        stage.Press("CollectAllButton");

        Assert.That(stage.GiftsInOrbs(), Is.EquivalentTo(new[] { HWGiftManager.FriendDragon, "Dreamflower_2", "Dreamflower_2" }));
        Assert.That(stage.Shows("FriendHub"), Is.False);
        Assert.That(FriendManager.GetRequestCount(), Is.EqualTo(2), "the badge counts only the invitations that still wait");
    }

    /// <summary>
    /// The first answer hangs, so it is still under way when the second tap comes. Opening the hub
    /// again shows the sender's row once more, and that row must know of the answer too, so the
    /// last tap also sends nothing.
    /// </summary>
    [TestCase("golabkhatun", "Refuse", "Refuse")]
    [TestCase("golabkhatun", "Open", "Refuse")]
    [TestCase("golabkhatun", "Refuse", "Open")]
    [TestCase("oddsock", "Accept", "Accept")]
    [TestCase("oddsock", "Decline", "Block")]
    public void WhatIsBeingAnsweredTakesNoOtherAnswer(string sender, string first, string second)
    {
        using var stage = Arrive();
        stage.OpenHub("ToInbox");
        stage.Server.Mood = static call => call.Operation == APIType.RespondFriendRequest ? Trouble.Silent : Trouble.None;
        Tap(first);
        Tap(second);

        stage.Tap("FriendHub/Close");
        stage.Settle();
        stage.Find<Component_View_FriendHubButton>()!.OnFriendButtonClicked();
        stage.Settle();
        stage.Tap("ToInbox");
        stage.WaitUntil(() => stage.Rows().Exists(row => row.User.UserName == sender));
        Tap(second);
        stage.WaitUntil(() => Answers() > 0);
        stage.Run(seconds: 1);

        Assert.That(Answers(), Is.EqualTo(1));

        // Taps without Hear, which waits until no request is open and so would not return while
        // the answer hangs.
        void Tap(string button) => stage.Tap(stage.RowOf(sender).SceneObject.Find(button)!);

        int Answers() => stage.Server.Heard(APIType.RespondFriendRequest).Count;
    }

    /// <summary>
    /// After a refused answer the row must be usable again. Letters on the server and rows in the
    /// inbox must both fall by exactly one, so the failed attempt may have removed nothing on
    /// either side.
    /// </summary>
    [TestCase("ninepebbles", "Refuse")]
    [TestCase("oddsock", "Decline")]
    public void AnAnswerThatFailedCanBeGivenAgain(string sender, string button)
    {
        using var stage = Arrive();
        stage.OpenHub("ToInbox");
        var letters = stage.Server.State.Letters.Count;
        stage.Server.Mood = static call => call.Operation == APIType.RespondFriendRequest ? Trouble.Refuse : Trouble.None;
        stage.Press(sender, button);
        stage.Server.Mood = static _ => Trouble.None;
        stage.Press("Okay");
        stage.Press("ToInbox");

        stage.Press(sender, button);

        Assert.That((stage.Server.State.Letters.Count, stage.Rows().Count), Is.EqualTo((letters - 1, letters - 1)));
    }

    /// <summary>The server takes the oldest whichever was meant, so the newest is still there, under its own key.</summary>
    [Test]
    public void OfOneFriendsGiftsEachCanBeRefused()
    {
        using var stage = Arrive();
        stage.OpenHub("ToInbox");
        Refuse(Gifts()[^1]);
        stage.Hear();
        // Leaving the tab and coming back shows what the server still holds, which isn't what the
        // tapped row suggests.
        stage.Press("ToFriends");
        stage.Press("ToInbox");

        // The rows are listed once and then refused without a pause, so several answers are under
        // way together.
        Gifts().ForEach(Refuse);
        stage.Hear();

        var friend = stage.Server.AccountNamed("golabkhatun")!.Id;
        Assert.That(stage.Server.State.Letters.Count(letter => letter.From == friend), Is.Zero);

        List<Component_View_FriendScrollItem> Gifts() => stage.Rows().FindAll(static row => row.User.UserName == "golabkhatun");

        void Refuse(Component_View_FriendScrollItem row) => stage.Tap(row.SceneObject.Find("Refuse")!);
    }

    /// <summary>
    /// Part of a name is enough: inepebble finds ninepebbles. A server error must not pass for a
    /// player who doesn't exist, so the name Nobody gives another note once the call is refused.
    /// </summary>
    [TestCase("Nobody", Trouble.None, "FriendNotFoundLabel")]
    [TestCase("justarrived", Trouble.None, "FriendNotFoundLabel")]
    [TestCase("inepebble", Trouble.None, "SearchResultsLabel")]
    [TestCase("Nobody", Trouble.Refuse, "ErrorMessage")]
    public void ASearchSaysWhatHappenedAndStaysWithIt(string name, Trouble trouble, string note)
    {
        using var stage = Arrive();
        stage.OpenHub("ToFind");
        stage.Find<Component_View_FindFriendsTab>()!.FriendTagInput.Text = name;
        stage.Server.Mood = call => call.Operation == APIType.SearchPlayer ? trouble : Trouble.None;

        stage.Press("Search");

        Assert.That(Notes(), Is.EqualTo([note]));
        stage.Run(seconds: 61);
        Assert.That(Notes(), Is.EqualTo([note]));

        // Lists whichever of the four notes can be seen, so the comparisons also fail if two show
        // at once.
        List<string> Notes() => [.. new[] { "FriendNotFoundLabel", "SearchResultsLabel", "ErrorMessage", "ComebackSoonContainer" }
            .Where(stage.Shows)];
    }

    [Test]
    public void WhoeverIsFlaggedInThePostIsReportedAndNobodyElse()
    {
        using var stage = Arrive();
        stage.OpenHub();
        stage.Press("slowkettle", "GiftAvailableContainer"); // which puts the player's own gift into the post
        stage.Press("ToInbox");
        var post = stage.Find<Component_View_InboxTab>()!.SceneObject.GetAllBelow<Component_View_FriendScrollItem>();
        post.ForEach(static row => row.OnReportClicked());
        stage.Hear();

        // Ada must be missing here although her own gift lies in the post. Accounts are listed,
        // not letters, so a friend with several gifts appears once.
        Assert.That(stage.Server.State.Accounts.Where(static account => account.ReportedBy.Count > 0).Select(static account => account.Name),
            Is.EquivalentTo(["slowkettle", "ninepebbles", "golabkhatun", "oddsock", "fivesonly"]));
    }

    /// <summary>
    /// The hub button appears only some time after the camp does. The hampers are measured before
    /// and after that and may not move, or a tap meant for them could hit something else.
    /// </summary>
    [Test]
    public void TheButtonThatComesLaterPushesNoOtherFromUnderAFinger()
    {
        using var stage = Arrive();
        stage.Go(Place.Map);
        stage.Go(Place.Camp);
        var hampers = stage.Find<Component_View_FriendHubButton>()!.SceneObject.Find("VictoryChests")!;
        hampers.Active = true;
        stage.Step();
        var (place, wasThere) = (hampers.Position, stage.Shows("FriendHubButton"));

        stage.Hear(seconds: 1.5f);

        Assert.That((wasThere, stage.Shows("FriendHubButton"), hampers.Position), Is.EqualTo((false, true, place)));
    }

    /// <summary>
    /// Without Place.Camp the player has no camp of their own, so going home must lead to the map.
    /// </summary>
    [Test]
    public void AVisitorWithoutACampOfTheirOwnGetsBackToTheMap()
    {
        using var stage = new OnlineStage();
        stage.Join(stage.Server);
        stage.Visit(stage.Server, "slowkettle");

        stage.Tap("GoHome");

        stage.WaitUntil(static () => Game.GameState == GameStateID.WorldMap);
    }

    [Test]
    public void AVisitThatLosesTheServerSaysSoAndGivesTheRowBack()
    {
        using var stage = Arrive();
        stage.OpenHub();
        var row = stage.RowOf("ninepebbles");
        stage.Server.Mood = static _ => Trouble.Break;

        row.OnVisitClicked();

        stage.WaitUntil(() => row.CheckedErrorInProgress, seconds: 40);
        stage.Hear(seconds: 2);
        // An active row and a manager that isn't busy mean that the visit can be tried again.
        Assert.That((row._rootWidget!.Active, FriendManager.IsBisy), Is.EqualTo((true, false)));
    }

    [Test]
    public void AGiftThatArrivesUnderTheHubIsSavedAtOnceAndInSight()
    {
        using var stage = Arrive();
        stage.OpenHub();
        HWSaveLoad.SaveNow(); // a save that is still being written would hold the next one up

        FriendManager.DropGiftsInCamp([HWGiftManager.FriendDragon]);
        // One step is all the time the saving gets, so the gift must be in the saved camp right
        // after it drops.
        stage.Step();

        // Single throws unless exactly one saved orb holds just one egg. Its distance shows that
        // it landed within 2 units of the camera's centre.
        var orb = HWSaveLoad.LoadLevelData(Globals.k_homeLevelID)!.m_drawnObjectsData!.Single(
            static thing => thing.m_customLootData?.m_instanceLoot is [{ m_prefabName: HWGiftManager.FriendDragon }]);
        Assert.That((Globals.Vec2(orb.m_position) - CameraManager.Position2D).Length(), Is.LessThan(2));
    }

    [Test]
    public void AGiftThatArrivesWhileTheCampIsLeftIsNotLost()
    {
        using var stage = Arrive();
        // The camp is already being left when the gift drops, so the gift has to turn up after the
        // return.
        Game.Instance!.Request_LoadWorldMap();
        FriendManager.DropGiftsInCamp([HWGiftManager.FriendDragon]);

        stage.Go(Place.Map);
        stage.Go(Place.Camp);
        stage.Run(seconds: 5);

        Assert.That(stage.GiftsInOrbs(), Does.Contain(HWGiftManager.FriendDragon));
    }

    [Test]
    public void AHiddenFriendLeavesNoGapAndTheFifthGiftBeginsADayOfWaiting()
    {
        using var stage = Arrive();
        // Four of the day's five gifts count as spent, so the next one begins the waiting.
        FriendManager.giftsSent = 4;
        stage.OpenHub("Edit");
        stage.Press("golabkhatun", "ShowHideButton");
        stage.Press("SaveButton");
        // The rows stand 152 apart (245, 93, -59), which shows that the hidden friend's place was
        // closed up.
        Assert.That(stage.Rows().Select(static row => (row.User.UserName, row.SceneObject.LocalPosition.Y)),
            Is.EqualTo(new[] { ("Ada", 245f), ("ninepebbles", 93f), ("slowkettle", -59f) }));

        stage.Press("ninepebbles", "GiftAvailableContainer");
        Assert.That(stage.RowOf("slowkettle").GiftDisabledContainer!.Active && FriendManager.IsGiftingInCooldown());

        // Moving the last sync back by a day has the effect of a day going by, without running the
        // stage that long.
        FriendManager.lastSuccessfullSync -= TimeSpan.FromDays(1);
        stage.Hear(seconds: 1.1f);
        Assert.That(stage.Read("GiftsLeftLabel"), Is.EqualTo("5"));
    }

    [Test]
    public void TheFourthInvitationBringsOneEggAndRefusalsSayNothing()
    {
        using var stage = Arrive();
        stage.OpenHub("ToFind");
        // An added row goes away and the next moves up, so index 0 is a new player each time. The
        // hub must still be open at each turn: an invitation that brings no egg may not close it.
        for (var i = 0; i < 4; i++)
        {
            Assert.That(stage.Shows("FriendHub"));
            var row = stage.Rows()[0];
            stage.Press(row.User.UserName!, "AddButton");
            stage.WaitUntil(() => row.IsDestroyed);
            stage.Hear(); // the others move up
        }

        Assert.That(stage.GiftsInOrbs(), Is.EqualTo(new[] { HWGiftManager.FriendDragon }));
    }

    [Test]
    public void FourEggsComeInOneRunAndNineInAll()
    {
        using var world = new OutsideWorld(folder: null, new GameServer());
        using var stage = Arrive(world);
        var account = stage.Server.AccountNamed("Ada")!;
        account.Invited.UnionWith(Enumerable.Range(0, 50).Select(static number => $"friend {number}"));

        // With fifty invitations only the limits count: 4 eggs in a run and 9 in all. Opening the
        // hub again in the same run leaves 4; the restarts give 4 + 4 = 8 and then 9, not 12. The
        // order matters, since each call goes on from the state the last one left.
        Assert.That((EggsAfterOpening(), EggsAfterOpening(), EggsAfterRestart(), EggsAfterRestart()), Is.EqualTo((4, 4, 8, 9)));
        Assert.That(stage.Shows("DragonsLeft"), Is.False);

        int EggsAfterRestart()
        {
            stage.BeginAgain();
            stage.Go(Place.Camp);
            return EggsAfterOpening();
        }

        int EggsAfterOpening()
        {
            stage.OpenHub();
            // Nine rounds leave room for more than four eggs, so a missing limit would show.
            for (var i = 0; i < 9; i++)
            {
                if (stage.Shows("Okay"))
                    stage.Press("Okay");
                stage.Hear();
            }

            return account.SocialDragons;
        }
    }

    /// <summary>
    /// Unknown and Deny only mean that no egg is due, so no dialog may come up; Break is a real
    /// failure and shows one. In each case the claim is sent just once.
    /// </summary>
    [TestCase(Trouble.Unknown, false)]
    [TestCase(Trouble.Deny, false)]
    [TestCase(Trouble.Break, true)]
    public void ThatThereIsNoEggYetIsNoFailure(Trouble trouble, bool isShown)
    {
        using var stage = Arrive();
        stage.Server.Mood = call => call.Operation == APIType.ClaimSocialDragon ? trouble : Trouble.None;

        stage.OpenHub();

        Assert.That((stage.Server.Heard(APIType.ClaimSocialDragon).Count, stage.Shows("Okay")), Is.EqualTo((1, isShown)));
    }

    [Test]
    public void AVisitSurvivesALostPacketAndLeavesTheOwnCampAsItWas()
    {
        using var stage = Arrive();
        var before = Things();
        var losses = 2;
        // Because && stops early, losses falls only on packet requests: the first two of them fail
        // and the later ones succeed.
        stage.Server.Mood = call => call.Operation == APIType.GetPackUser && losses-- > 0 ? Trouble.Refuse : Trouble.None;

        var camp = stage.Visit(stage.Server, "fivesonly");
        var dragon = camp.things.FindBelow<HWWanderer>()!.SceneObject;
        var place = dragon.Position;
        stage.Run(seconds: 8);
        stage.Pause(true);
        stage.Step();
        stage.Pause(false);
        Assert.That(dragon.Position, Is.Not.EqualTo(place));
        Assert.That(camp.foggedIndices, Is.Not.Empty);
        Assert.That(camp.things.GetAllBelow<DrawnObject>(), Is.Empty);

        stage.Tap("GoHome");
        stage.Go(Place.Camp);
        // The player's own camp may have gained things meanwhile, but none may be missing.
        Assert.That(Things(), Is.SupersetOf(before));

        static List<string> Things() =>
            [.. Game.Instance!.CurrentLevel!.GetSaveDataObject().m_drawnObjectsData!.Select(static thing => thing.m_prefabName).Order()];
    }

    /// <summary>
    /// A refusal before the whole camp has come ends the visit with a message and without a retry,
    /// so the call is heard once. EndGetPackCamps follows when the packets are already here; its
    /// failure is passed over, and the null word stands for a visit that succeeds.
    /// </summary>
    [TestCase(APIType.StartGetPackCamps, Trouble.Forbid, "This player hasn't pitched a camp yet.")]
    [TestCase(APIType.StartGetPackCamps, Trouble.Unknown, "This player hasn't pitched a camp yet.")]
    [TestCase(APIType.StartGetPackCamps, Trouble.Deny, "This player hasn't pitched a camp yet.")]
    [TestCase(APIType.StartGetPackCamps, Trouble.Forget, "This player hasn't pitched a camp yet.")]
    [TestCase(APIType.GetPackUser, Trouble.Forbid, "This player hasn't pitched a camp yet.")]
    [TestCase(APIType.EndGetPackCamps, Trouble.Forbid, null)]
    public void AVisitThatTheServerForbidsEndsThereUnlessTheWholeCampHasCome(APIType forbidden, Trouble trouble, string? word)
    {
        using var stage = Arrive();
        stage.OpenHub();
        stage.Server.Mood = call => call.Operation == forbidden ? trouble : Trouble.None;

        stage.Press("ninepebbles", "ButtonVisit");

        stage.WaitUntil(() => word is null ? Game.GameState == GameStateID.InFriendCamp : stage.Shows("Okay"));
        Assert.That(word is null || stage.Read("Dialogs/Body") == word);
        Assert.That((FriendManager.IsBisy, stage.Server.Heard(forbidden).Count), Is.EqualTo((false, 1)));
    }

    [Test]
    public void APlayerWithoutACampLeavesNothingWaiting()
    {
        using var stage = Arrive();
        stage.OpenHub();
        stage.Server.AccountNamed("ninepebbles")!.CampPackets = [];
        stage.Press("ninepebbles", "ButtonVisit");
        Assert.That(FriendManager.IsBisy, Is.False);
        stage.Press("Okay");
        Assert.That(stage.RowOf("ninepebbles")._rootWidget!.Active);
    }

    [Test]
    public void APlayerWhoseNameHasCapitalsIsMarkedOnTheLeaderboard()
    {
        using var stage = Arrive(name: "ada");
        // The account is called ada and the game now says Ada, so the player's row is found only
        // if case is ignored.
        LoginManager.UserName = "Ada";

        stage.OpenHub("WorldRanks");

        var rows = HWCompetitionLeaderboardModal.Instance!.SceneObject.GetAllBelow<HWCompetitionLeaderboardItem_View>();
        Assert.That(rows.Count(static row => row.bgPlayer.Active), Is.EqualTo(1));
    }

    /// <summary>
    /// The 15 gems come once although Share/Other is tapped twice. Confirming the win while the
    /// pages are open has no effect; the flag is set only after they are closed and Okay is tapped.
    /// </summary>
    [Test]
    public void SharingAfterAWinPaysOnceAndTheLevelWaitsUntilItsPagesAreClosed()
    {
        using var stage = new OnlineStage(Place.Level);
        stage.Join(stage.Server);
        stage.WinUpToTally();
        stage.Settle();
        var gems = Currencies.Premium;

        foreach (var button in (string[])["ShareButton", "Introduction/Okay", "Share/Other", "Share/Other"])
            stage.Tap(button);
        stage.Find<ManagerWinUI>()!.UI_Ok();
        Assert.That((Currencies.Premium, ManagerWinUI.Win_UI_Ok), Is.EqualTo((gems + 15, false)));

        foreach (var button in (string[])["Share/Close", "Introduction/Close", "Win_AllScoreContainer/Okay"])
            stage.Tap(button);
        Assert.That(ManagerWinUI.Win_UI_Ok);
    }

    [Test]
    public void WhileTheGameIsUploadedThePlayerHasTheirCodeAndCanEnterAnother()
    {
        using var stage = Arrive();
        // The spinner must still be there at the end, so neither showing the player's code nor
        // entering another may wait for the upload.
        LoginManager.StateInternet = LoginManager.EnumStateInternet.Spinner;

        stage.Go(Place.Map);
        stage.Hear();
        stage.Tap("ReferralButton");
        stage.Tap("ToInvite");
        Assert.That(stage.Read("Label_InvitationCode"), Is.EqualTo(stage.Server.AccountNamed("Ada")!.ReferralCode));

        var gems = Currencies.Premium;
        stage.Tap("Invite/Close");
        stage.Tap("ToEnter");
        stage.Type("CAMPAA");
        stage.Press("Enter/Okay");
        Assert.That((Currencies.Premium - gems, LoginManager.IsStateSpinner), Is.EqualTo((25, true)));
    }

    [Test]
    public void ACodePaysOnce([Values] bool isAnswerLost)
    {
        using var stage = new OnlineStage();
        stage.Join(stage.Server);
        var gems = Currencies.Premium;
        // The code is first sent with its answer lost, so nothing is paid yet. The retry below
        // must then still pay, and only once.
        if (isAnswerLost)
        {
            stage.Server.Mood = static call => call.Operation == APIType.UseReferralCode ? Trouble.LoseAnswer : Trouble.None;
            Errand.Start(ReferralManager.SubmitInvitationCode("CampAa"));
            stage.Hear();
            Assert.That(Currencies.Premium, Is.EqualTo(gems));
            stage.Server.Mood = static _ => Trouble.None;
        }

        // The codes are started without waiting for one another. An unknown code, a good one, its
        // repeat and another one may bring 25 gems together, not more.
        foreach (var code in (string[])["NOBODY", "CAMPAA", "CAMPAA", "CAMPBB"])
            Errand.Start(ReferralManager.SubmitInvitationCode(code));
        stage.Hear();
        Assert.That(Currencies.Premium, Is.EqualTo(gems + 25));
    }

    /// <summary>
    /// Only InvalidDataException counts as a refusal; anything else that Unpack throws fails the
    /// test. Camps that can still be read are kept, and twenty of them are visited to see whether
    /// building copes with what is wrong in them.
    /// </summary>
    [Test, Expects("Found invalid monster save data", "was not found", "[FogGroupID]", "NaN or Infinity", "is null!")]
    public void AThousandDamagedCampsAreRefusedOrShown()
    {
        using var stage = Arrive();
        var random = Engine.Chance.Current.NewGenerator();
        var packets = stage.Server.AccountNamed("inkblot")!.CampPackets;
        var whole = Json.Read<Dictionary<string, byte[]>>(GzipClass.UnZip(string.Concat(packets)))!;
        var readable = new List<HWFriendCamp>();
        for (var i = 0; i < 1000; i++)
        {
            // Damages the first two parts in turn, in a copy, so whole stays intact. In every
            // tenth round the packed text is also cut at a random place.
            var damaged = whole.Keys.ElementAt(i % 2);
            var packed = SeededCamp.Pack(new(whole) { [damaged] = Damage(whole[damaged], random) });
            // Measures what this thread allocates, so that a damaged length which makes Unpack
            // claim a huge buffer is noticed.
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                readable.Add(HWFriendCamp.Unpack(i % 10 == 0 ? packed[..random.Next(packed.Length)] : packed)!);
            }
            catch (System.IO.InvalidDataException)
            {
                // The one way to refuse.
            }

            Assert.That(GC.GetAllocatedBytesForCurrentThread() - allocated, Is.LessThan(GzipClass.MostBytes));
        }

        // Adds damage that chance may miss: prefab names that don't belong in a camp, a position
        // that is no number, a negative fog group and fog rows of unequal length.
        var things = readable[0].level.m_drawnObjectsData!;
        (things[0].m_prefabName, things[1].m_prefabName, things[2].m_position) = ("Scene_Level", "../Newer", new(float.NaN));
        readable[0].level.m_boardData!.m_fogMapData!.m_fogGroupIDMap = [[(FogGroupID)(-7), FogGroupID.Z], []];
        // The visits below need 20 readable camps, and at least 100 of the 1000 must have been
        // refused, or the damage was too weak to show anything.
        Assert.That(readable, Has.Count.InRange(20, 900));
        foreach (var camp in readable.Take(20))
        {
            Game.Instance!.LoadFriendCamp(
                new HWUserModel { CampName = "[c][ff0000]" + new string('W', 9999), ProfilePicUrl = "/etc" }, camp);
            Assert.That(stage.AwaitVisit().Enabled, "it was built to its end");
        }
    }

    [Test, Expects("No font of this system has the character")]
    public void DamagedAnswersBreakNoTab()
    {
        using var stage = Arrive();
        var random = Engine.Chance.Current.NewGenerator();
        string[] nonsense =
            ["null", "[null]", "[{}]", "{}", """[{"DragonPower":9,"Score":-2147483648,"GiftId":null},{"Score":2147483647}]"""];
        // About half of the answers are replaced by odd JSON, the others have their bytes damaged.
        // Broken bytes can turn into characters that no font has, hence the expected message.
        stage.Server.Tamper = (_, answer) => random.Next(2) == 0
            ? nonsense[random.Next(nonsense.Length)]
            : System.Text.Encoding.UTF8.GetString(Damage(System.Text.Encoding.UTF8.GetBytes(answer), random));
        stage.OpenHub();
        var hub = stage.Find<Component_View_FriendHub>()!;
        Action[] steps = [hub.OnInboxTabClicked, hub.OnFindFriendsTabClicked, hub.OnFriendsTabClicked, hub.OnLeaderboardClicked];
        for (var i = 0; i < 200; i++)
        {
            hub._leaderboard.Hide();
            steps[i % steps.Length]();
            stage.Hear(seconds: 0.05f);
            // Hear has waited for the answers, so a spinner here would mean that a tab got stuck
            // on a bad one.
            Assert.That(stage.Shows("Spinner"), Is.False);
        }
    }

    /// <summary>
    /// Returns a damaged copy: cut short, with one bit flipped, or with four bytes overwritten by
    /// the largest int, which matters most where a length is stored. The place is at most Length -
    /// 5, so four bytes fit behind it: with 10 bytes it is 0 to 5. The input needs at least four
    /// bytes, as Random.Next takes no negative bound.
    /// </summary>
    private static byte[] Damage(byte[] whole, Random random)
    {
        byte[] bytes = [.. whole];
        var at = random.Next(bytes.Length - sizeof(int));
        switch (random.Next(3))
        {
            case 0:
                return bytes[..at];
            case 1:
                bytes[at] ^= (byte)(1 << random.Next(8));
                return bytes;
            default:
                BitConverter.TryWriteBytes(bytes.AsSpan(at), int.MaxValue);
                return bytes;
        }
    }

    /// <summary>
    /// Tests with several stages pass one world to each, so that accounts and camps outlive a
    /// stage.
    /// </summary>
    private static OnlineStage Arrive(OutsideWorld? world = null, string name = "Ada")
    {
        var stage = new OnlineStage(Place.Camp, world);
        stage.Join(stage.Server, name);
        return stage;
    }
}
