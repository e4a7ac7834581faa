/*
 * Plays one account on two devices in turn and checks when the player is asked which game shall
 * stay, and what goes along with it. RegisterAndSwitch puts a game into the cloud and hands over
 * the second device; SwitchDevice changes between them, while BeginAgain restarts the current one.
 * The server remembers the time and the uploader of the last upload, and tests change these
 * directly to imitate another device. Upload sends the current game and waits, whereas
 * UploadWithoutReceipt lets it arrive without the device learning of it. Most checks compare the
 * gems, the packets in the cloud and whether Question is on the screen.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Features.EventOffer;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Market;
using Quillmere.Market.Receipts;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Social;
using Quillmere.StandIns;
using Quillmere.Tests.Economy;

namespace Quillmere.Tests.Online;

/// <summary>One account, two devices, and neither is ever logged out.</summary>
public class TwoDevicesTests : CloudSaveFixture
{
    /// <summary>
    /// The dialog that asks whether to keep this device's game or to fetch the one in the cloud.
    /// </summary>
    private const string Question = "ModalCloudSaveFound";

    [Test]
    public void ADeviceThatHasFallenBehindAsksAndTheAnswerHoldsForTheWholeGame([Values] bool keepsItsOwn)
    {
        using var stage = RegisterAndSwitch(gems: 100);
        stage.LogIn();
        stage.FetchCloudSave();
        Assert.That(Gems, Is.EqualTo(100));
        stage.Go(Place.Camp);
        // The second device goes from 100 to 1000 gems and uploads, while the first still has the
        // 100 it registered with.
        Currencies.Credit(CurrencyID.Premium, 900);
        Upload(stage);
        var newer = InTheCloud;

        stage.SwitchDevice();
        Assert.That((Gems, InTheCloud == newer, stage.Shows(Question)), Is.EqualTo((100, true, true)));
        // One gem tells the two answers apart: keeping gives 101, whereas fetching gives 1000,
        // because the gem is lost with the game it belonged to.
        Currencies.Credit(CurrencyID.Premium, 1);
        if (keepsItsOwn)
            stage.UploadThisGame();
        else
            stage.FetchCloudSave();

        Assert.That(Gems, Is.EqualTo(keepsItsOwn ? 101 : 1000));
        Upload(stage);
        Assert.That(Accounts.FilesOf(Ada), Is.SupersetOf(Accounts.Files()));

        stage.SwitchDevice();
        // Whichever answer was given, the first device has uploaded since, so the second no longer
        // knows the latest save.
        Assert.That(stage.Shows(Question), "now the other one is behind");
    }

    [Test]
    public void AnUploadIsRefusedWhenAnotherDeviceWasFasterAndThenThePlayerIsAsked()
    {
        using var stage = new OnlineStage(Place.Map, World);
        stage.Register();
        stage.Tap("Dialogs/Okay");
        var before = InTheCloud;
        // The other upload is made to arrive just as this one begins. The device has checked the
        // cloud earlier and can learn of it from the refusal alone.
        Server.Mood = call =>
        {
            if (call.Operation == APIType.SendPack)
                (Ada.LastUpload, Ada.Uploader) = (Ada.LastUpload.AddHours(1), "another");
            return Trouble.None;
        };

        Currencies.Credit(CurrencyID.Premium, 1);
        stage.Tap("CloudButton");
        stage.AwaitUpload();
        stage.AwaitAnswers();
        stage.Settle();

        // The last SendPack was a first packet, so the upload stopped there and sent nothing
        // further into the newer save.
        Assert.That((InTheCloud == before, stage.Shows(Question), Server.Heard(APIType.SendPack).Last()["FirstPack"]),
            Is.EqualTo((true, true, "true")));
    }

    [Test]
    public void TheQuestionComesBeforeTheSettingsThatWouldSayThatAllIsWell()
    {
        using var stage = RegisterAndSwitch(gems: 100);
        stage.LogIn();
        stage.Tap("Fetch");
        stage.Strike(Key.Back); // which decides nothing
        stage.Settle();

        // The notice comes to lie on the screen while the settings are waiting and the cloud
        // button is pressed. Once it is closed, the undecided question must come before the
        // settings.
        Notices.Tell("Send", "NotFindEmail");
        stage.Settle();
        PopupManager.Show("ModalCloudSettings", PopupAdditionMode.ENQUEUE);
        LoginManager.CloudButtonOnClick();
        stage.Tap("Dialogs/Okay");

        Assert.That(stage.Shows(Question));
    }

    [Test]
    public void AnUploadWhoseReceiptWasLostIsNoOtherDevices()
    {
        using var stage = new OnlineStage(Place.Map, World);
        stage.Register();
        stage.Tap("Dialogs/Okay");
        UploadWithoutReceipt(stage);
        // The device restarts knowing that it began an upload but not that it ended. It must
        // recognise the save as its own, without a question and without losing the session.
        stage.BeginAgain();
        stage.AwaitUpload();

        Assert.That((stage.Shows(Question), LoginManager.IsAutorized), Is.EqualTo((false, true)));
        Assert.That(Accounts.FilesOf(Ada), Is.SupersetOf(Accounts.Files()));
    }

    /// <summary>The last upload of the evening arrives, and nobody hears of it. Then the player makes a copy of the folder.</summary>
    [Test]
    public void AFolderAsksOnlyWhenTheCloudHasMoreThanWhatItHasSentItself([Values] bool isOlderCopy, [Values] bool hasServerAllCalls)
    {
        using var stage = new OnlineStage(Place.Map, World);
        stage.Register();
        stage.Tap("Dialogs/Okay");
        UploadWithoutReceipt(stage);
        var saves = HWSaveLoad.localManager!;
        stage.Restart();
        // Both halves of the folder are copied after the upload that got no answer, so the copy
        // too lacks the receipt.
        var (copy, preferences) = (saves.LoadAllBinaryData(), CopyPreferences());
        if (isOlderCopy)
        {
            stage.BeginAgain();
            // The game now plays on and uploads 5000 gems more, of which the copy knows nothing.
            // Putting the copy back makes the cloud newer than the folder.
            Currencies.Credit(CurrencyID.Premium, 5000);
            Upload(stage);
            stage.Restart();
            // Deleting comes first, or files that the copy doesn't contain would survive from the
            // newer game.
            saves.DeleteAllBinaryFiles();
            saves.SaveDictioneryToFiles(copy);
            Preferences.Current = preferences;
        }

        var kept = InTheCloud;
        // In the false case the device gets no answer from GetSyncedAccount, neither at the start
        // nor later.
        Server.Mood = call => !hasServerAllCalls && call.Operation == APIType.GetSyncedAccount ? Trouble.Unknown : Trouble.None;
        stage.BeginAgain();
        Currencies.Credit(CurrencyID.Premium, 1);
        Upload(stage);

        // A folder that isn't older uploads without a question. An older one leaves the cloud as
        // it is in both cases, but the question appears just when GetSyncedAccount answers.
        Assert.That((InTheCloud == kept, stage.Shows(Question)), Is.EqualTo((isOlderCopy, isOlderCopy && hasServerAllCalls)));
    }

    /// <summary>It knew only that an upload had begun, and the server only from which device the last one had come.</summary>
    [TestCase(0, false)]
    [TestCase(1, true)]
    public void AnUploadOfAnEarlierVersionIsKnownUnlessTheCloudIsAhead(int moreStarsInTheCloud, bool asks)
    {
        using var stage = new OnlineStage(Place.Map, World);
        stage.Register();
        stage.Tap("Dialogs/Okay");
        UploadWithoutReceipt(stage);
        stage.Restart();
        // The preference is reduced to a bare "1" and the uploader to the account's latest
        // session, so what remains for a comparison is how far each game has come.
        Preferences.Current.SetText("cloudSaveUnconfirmed", "1");
        (Ada.Uploader, Ada.Stars) = (Ada.Sessions[^1], Ada.Stars + moreStarsInTheCloud);
        var kept = InTheCloud;

        stage.BeginAgain();
        Currencies.Credit(CurrencyID.Premium, 1);
        Upload(stage);

        // With equal stars the upload goes ahead unasked. One star more in the cloud stops it and
        // brings the question.
        Assert.That((InTheCloud == kept, stage.Shows(Question)), Is.EqualTo((asks, asks)));
    }

    [Test]
    public void WhoLogsOutOnADeviceThatHasFallenBehindIsAskedAtTheNextLogIn([Values] bool isQuestionWaiting)
    {
        using var stage = new OnlineStage(Place.Map, World);
        stage.Register();
        // Taken before the next 7 gems, so this is the sum that lies in the cloud and that the
        // final download must restore.
        var sent = Gems;
        Currencies.Credit(CurrencyID.Premium, 7);
        (Ada.LastUpload, Ada.Uploader) = (Ada.LastUpload.AddHours(1), "another");

        stage.Tap("ButtonDisconect");
        // With the dialog about logging out still open, an upload is tried, so that the question
        // lines up behind it.
        if (isQuestionWaiting)
            Upload(stage);
        stage.Tap("Dialogs/Okay");
        stage.Await(static () => !LoginManager.IsAutorized);
        stage.AwaitAnswers();
        Assert.That(stage.Read("Dialogs/Title"), Is.EqualTo("Logged out"));
        stage.Tap("Dialogs/Okay");
        // Nothing may stay behind after the logout, neither the question nor another dialog. It
        // returns at the next log-in.
        Assert.That(PopupManager.ModalDialogs, Is.Empty);

        stage.LogIn();
        stage.FetchCloudSave();
        Assert.That(Gems, Is.EqualTo(sent));
    }

    [Test]
    public void WhatWasPlayedSinceTheLastUploadIsSentWhenThePlayerLeaves([Values] bool logsOut)
    {
        using var stage = new OnlineStage(Place.Map, World);
        stage.RepeatExactly(); // or the game's patience may be over before the upload is packed
        stage.Register();
        Currencies.Credit(CurrencyID.Premium, 900);
        var gems = Gems;
        if (logsOut)
        {
            stage.Tap("ButtonDisconect");
            stage.Tap("Dialogs/Okay");
            stage.Await(static () => !LoginManager.IsAutorized);
        }
        else
        {
            stage.Tap("Dialogs/Okay");
            // The first packet breaks and later ones pass, so the farewell has to try again. The
            // count falls with SendPack calls alone.
            var losses = 1;
            Server.Mood = call => call.Operation == APIType.SendPack && losses-- > 0 ? Trouble.Break : Trouble.None;
            var farewell = stage.Leaving!();
            // The wait is bounded, so a farewell that never ends makes the test fail instead of
            // hang. Steps of zero let the network go on without game time passing.
            for (var steps = 0; !farewell.IsCompleted && steps < 1000; steps++)
                stage.Step(0); // the game itself stands still meanwhile
        }

        stage.SwitchDevice();
        stage.LogIn();
        stage.FetchCloudSave();
        // The second device has never had these 900 gems, so they can have come from the cloud
        // alone.
        Assert.That(Gems, Is.EqualTo(gems));
    }

    [Test]
    public void AnUploadThatTheEndOfTheGameCutOffHoldsUpNoOther()
    {
        using var stage = new OnlineStage(Place.Camp, World);
        stage.Go(Place.Map);
        stage.Register();
        stage.Tap("Dialogs/Okay");
        stage.Go(Place.Camp);
        // Stopping the traffic before PrepareData ensures that this upload is still under way when
        // the game ends.
        stage.Http.HoldBack();
        LoginManager.PrepareData();
        stage.Restart();
        stage.Http.LetGo();
        World.Connect(stage);
        stage.Begin();
        var before = InTheCloud;
        Currencies.Credit(CurrencyID.Premium, 900);

        var farewell = stage.Leaving!();
        // Read directly after the call and before the farewell is awaited: the local save must not
        // depend on the network.
        Assert.That(HWSaveLoad.LoadPlayerData()!.m_premium, Is.EqualTo(Gems), "whatever the server does");
        stage.Await(() => farewell.IsCompleted);
        // The player never left the camp, so the upload was made from there and needed no way to
        // the map.
        Assert.That((Game.InAHomeArea, InTheCloud == before), Is.EqualTo((true, false)));
    }

    /// <summary>
    /// Says what is missing after the restart. The two cases of all saves end with no files and
    /// differ in whether the camp was visited before; the two of newest saves get older files back,
    /// the last one with the older preferences too.
    /// </summary>
    public enum Loss { AllSaves, AllSavesBeforeTheFirstLevel, NewestSaves, NewestSavesAndPreferences }

    [Test]
    public void ADeviceThatHasLostItsGameAsksBeforeItUploadsAnother([Values] Loss loss, [Values] bool hasReceipt)
    {
        using var stage = new OnlineStage(Place.Map, World);
        stage.Register();
        stage.Tap("Dialogs/Okay");
        var (saves, preferences) = (HWSaveLoad.localManager!, CopyPreferences());
        // Copied before the 5000 gems and the plant in the camp, so that putting these files back
        // sets the game to an earlier state.
        var older = saves.LoadAllBinaryData();
        if (loss != Loss.AllSavesBeforeTheFirstLevel)
        {
            stage.Go(Place.Camp);
            stage.Put("LifeTree_2");
        }

        Currencies.Credit(CurrencyID.Premium, 5000);
        // With a receipt the device knows that the upload ended; without one it knows just that it
        // began. Neither may lead it to overwrite the cloud.
        if (hasReceipt)
            Upload(stage);
        else
            UploadWithoutReceipt(stage);
        var kept = InTheCloud;

        stage.Restart();
        saves.DeleteAllBinaryFiles();
        if (loss is Loss.NewestSaves or Loss.NewestSavesAndPreferences)
            saves.SaveDictioneryToFiles(older);
        if (loss == Loss.NewestSavesAndPreferences)
            Preferences.Current = preferences;
        stage.BeginAgain();
        stage.AwaitUpload();

        Assert.That((InTheCloud == kept, stage.Shows(Question)), Is.EqualTo((true, true)));
    }

    [Test]
    public void ADownloadIsMadeAnewWhenTheOtherDeviceUploadsMeanwhile([Values] bool isLineBad)
    {
        using var stage = RegisterAndSwitch(gems: 100);
        // The lists are copied, since the next upload changes the account's packets and these are
        // needed again below.
        var (camp, game) = (Ada.CampPackets.ToList(), Ada.GamePackets.ToList());
        stage.SwitchDevice();
        stage.Go(Place.Camp);
        stage.Go(Place.Map);
        Currencies.Credit(CurrencyID.Premium, 900);
        Upload(stage);
        // The newer save is set aside and the older one put back with an earlier time, so the
        // second device starts its download from the old state.
        var (newerCamp, newerGame, time) = (Ada.CampPackets, Ada.GamePackets, Ada.LastUpload);
        (Ada.CampPackets, Ada.GamePackets, Ada.LastUpload) = (camp, game, time.AddHours(-1));

        stage.SwitchDevice();
        stage.LogIn();
        // On a bad line the first two answers to GetSyncedAccount are lost, so noticing the change
        // must not hang on a single try.
        var lost = isLineBad ? 2 : 0;
        Server.Mood = call =>
        {
            // The newer save takes its place when a "Level" packet is asked for, in the middle of
            // the download. What was fetched before then belongs to the older save.
            if (call.Operation == APIType.GetPack && call["Type"] == "Level")
                (Ada.CampPackets, Ada.GamePackets, Ada.LastUpload) = (newerCamp, newerGame, time);
            return call.Operation == APIType.GetSyncedAccount && lost-- > 0 ? Trouble.LoseAnswer : Trouble.None;
        };
        stage.FetchCloudSave();

        Assert.That(Gems, Is.EqualTo(1000));
        // The gems and the camp are both compared with the newer save, because a mixture could
        // have one of them right.
        Assert.That(HWSaveLoad.localManager!.LoadBinaryData(Globals.k_homeLevelID), Is.EqualTo(Accounts.Unpack(newerCamp)[Globals.k_homeLevelID]));
    }

    [Test]
    public void ARefusedGameLeavesNothingBehindAndAnAcceptedOneNothingOfTheGameBefore()
    {
        using var stage = new OnlineStage(Place.Camp, World);
        stage.Go(Place.Map);
        var kind = MatchObjectDefinition.Definitions.Values.First(static kind => kind.HasChain && !kind.IsKnown);
        // The accepted game is this snapshot, taken before the changes below, so none of them may
        // survive once it is applied.
        var other = stage.Await(HWSaveLoad.ReadAllFiles(saveEssentials: true));

        // From here each call touches a different part of the progress, such as eggs, purchases,
        // chests, discoveries and the season, so that a part which isn't put back shows up in
        // State.
        HWEggBankManager.AddEgg(updateInstantly: true);
        PurchaseHistoryManager.IncPurchaseCount("Hut");
        PermaCostIncManager.ItemPurchasedWithIncrementTag("huts", 5);
        VictoryChestManager.AddNewChestToInventory("Hamper_T1");
        kind.m_discoveryState = DiscoveryItemStateID.Discovered;
        SaveLoad.AddItemToSavedBringHomeRewards(kind.PrefabName);
        SeasonManager.Instance.PlayerSeasonData.IsRoyalActive = true;
        var mine = State();

        // The one damaged record stands among whole ones. Applying the others before noticing it
        // would leave half of each game, which the comparison with mine would reveal.
        Assert.That(LoginManager.ApplyPlayerData(new Dictionary<string, byte[]>(other) { [HWSaveLoad.DRAGON_BOOK] = [1] }), Is.False);
        Assert.That(State(), Is.EqualTo(mine));

        Assert.That(LoginManager.ApplyPlayerData(other));
        Assert.That(State(), Is.Not.EqualTo(mine));
        Assert.That((SeasonManager.Instance.PlayerSeasonData.IsRoyalActive, Component_View_LevelLootWorldButton.CurrentLevelRewardCount),
            Is.EqualTo((false, 0)));
        // The records in memory must give the very bytes that were applied, so it is not enough
        // that the files were replaced.
        foreach (var (fileId, record) in HWSaveLoad.GetEssentialSaveObjects())
            Assert.That(HWSaveLoad.Serialize(record), Is.EqualTo(other[fileId]), fileId);

        stage.HoldEvent(); // which the other game has never met
        // The snapshot holds nothing about this event. Its progress must go back to zero and not
        // stay at 50.
        HWEventManager.GetEventSaveDataForCurrentEvent()!.m_eventProgress = 50;
        Assert.That(LoginManager.ApplyPlayerData(other));
        Assert.That(HWEventManager.GetEventSaveDataForCurrentEvent()!.m_eventProgress, Is.Zero);

        // Turns each record into its name and its bytes as text, so that two states can be
        // compared as plain lists.
        static string[] State() => [.. HWSaveLoad.GetEssentialSaveObjects().Select(
            static record => $"{record.Key} {Convert.ToBase64String(HWSaveLoad.Serialize(record.Value)!)}")];
    }

    [Test]
    public void WhatWasPaidForAndClaimedGoesWithTheGame()
    {
        using var stage = new OnlineStage(Place.Map, World);
        SeasonManager.Instance.ActivateSeasonPass(setPanelPos: false);
        stage.Settle();
        stage.Tap("Book/Close");
        UIEventOffer.BoughtOfferId = "Level_Event";
        Preferences.Current.SetText("ClaimedMessagesKey", """["3f2504e0-4f89-11d3-9a0c-0305e82c3301"]""");
        Game.Instance!.SetPremiumLandsToOpen("Island_2");
        stage.Register();
        stage.SwitchDevice();
        // A leftover of the second device's own game. The downloaded game has no such entry, so it
        // must be gone afterwards.
        Preferences.Current.SetText("LastEvent", "another game's");

        stage.LogIn();
        stage.FetchCloudSave();

        Assert.That((SeasonManager.Instance.PlayerSeasonData.IsRoyalActive, UIEventOffer.BoughtOfferId), Is.EqualTo((true, "Level_Event")));
        Assert.That((Game.Instance.PremiumLandsToOpen, Preferences.Current.Has("LastEvent")), Is.EqualTo((new[] { "Island_2" }, false)));
        Assert.That(Preferences.Current.GetText("ClaimedMessagesKey"), Does.Contain("3f2504e0"));

        // An older version has sent none of this: what there is stays. And nobody's server changes anything else.
        var files = stage.Await(HWSaveLoad.ReadAllFiles(saveEssentials: true));
        // Taking the preferences out imitates a save that never had them. Applying it must leave
        // the season pass as it is.
        files.Remove("_Preferences", out var preferences);
        Assert.That(System.Text.Encoding.UTF8.GetString(preferences!), Does.Not.Contain("NETWORK").And.Not.Contain("_username"));
        Assert.That((LoginManager.ApplyPlayerData(files), SeasonManager.Instance.PlayerSeasonData.IsRoyalActive), Is.EqualTo((true, true)));
        // The player's name is not among the preferences that a save may set, so the game is
        // accepted but the name stays "Ada".
        files["_Preferences"] = """{"_usernameAsli":"Eve"}"""u8.ToArray();
        Assert.That((LoginManager.ApplyPlayerData(files), LoginManager.UserName), Is.EqualTo((true, "Ada")));
    }

    [TestCase(false, "The game on this device will be gone for good.")]
    [TestCase(true, "The game on this device will be gone for good, with all that was paid for in it.")]
    public void WhoTakesTheCloudsGameIsToldOfWhatWasPaidForInThisOne(bool hasPaid, string body)
    {
        using var stage = RegisterAndSwitch(gems: 100);
        // The payment is noted on the second device after the upload, so the game in the cloud
        // can't contain it.
        if (hasPaid)
            HandoutNotes.Add("a payment");
        stage.LogIn();
        stage.Tap("Fetch");
        Assert.That(stage.Read("Dialogs/Body"), Is.EqualTo(body));
    }

    /// <summary>
    /// Two devices in turn, A first, on which Ada has registered. In the end she is about to take a game that A doesn't know.
    /// </summary>
    [TestCase("buys sends | keeps", true, Description = "B has put its own game in the place of the payment")]
    [TestCase("buys sends | fetches sends", false, Description = "B has played on with it")]
    [TestCase("| fetches | buys sends | keeps", true, Description = "B has the same game, but from before the payment")]
    [TestCase("| fetches | sends buys | sends keeps", true, Description = "nobody has ever sent the payment")]
    [TestCase("buys sends | keeps | fetches | sends", false, Description = "that payment is lost since A took the cloud's game before")]
    [TestCase("buys sends | keeps | fetches buys sends | keeps", true, Description = "and this one is about to be")]
    [TestCase("buys sends | fetches sends | keeps | fetches sends", false, Description = "A has kept its own, and B plays on with that")]
    [TestCase("buys sends leaves | keeps", true, Description = "the log-in tells, too")]
    [TestCase("buys sends leaves | fetches sends", false)]
    [TestCase("buys sends | keeps isOlder", false, Description = "an older version doesn't say whose game it sends")]
    [TestCase("buys sends isOlder | keeps", false, Description = "nor does it know its own")]
    public void WhoTakesTheCloudsGameIsToldOfAPaymentThatIsNotInIt(string turns, bool isTold)
    {
        using var stage = new OnlineStage(Place.Map, World);
        stage.Register();
        stage.Tap("Dialogs/Okay");
        // The added bar makes an empty last turn, so that the device is switched once more. "buys
        // sends | keeps" becomes three turns: A buys and sends, B keeps its own, and A is then
        // asked.
        foreach (var turn in $"{turns} |".Split('|').Index())
        {
            if (turn.Index > 0)
                stage.SwitchDevice();
            // B needs this on its first turn, and so does a device that "leaves" has logged out.
            if (!LoginManager.IsAutorized)
                stage.LogIn();
            foreach (var deed in turn.Item.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                Do(deed);
        }

        stage.Tap("Fetch");
        Assert.That(stage.Read("Dialogs/Body"), isTold ? Does.Contain("paid for") : Does.Not.Contain("paid for"));

        void Do(string deed)
        {
            // A gem before each deed changes the game, so that an upload has something to send.
            Currencies.Credit(CurrencyID.Premium, 1);
            switch (deed)
            {
                // A new text each time keeps two payments in one row of turns apart.
                case "buys": HandoutNotes.Add($"{Guid.NewGuid()}"); break;
                case "sends": Upload(stage); break;
                case "keeps": stage.UploadThisGame(); break;
                case "fetches": stage.FetchCloudSave(); break;
                case "leaves": LoginManager.LogOutWithoutPayam(); stage.AwaitAnswers(); break;
                // The uploader becomes one that no device knows, and this device forgets which
                // game it has, so neither side can be matched with the other.
                case "isOlder": Ada.Uploader = $"{Guid.NewGuid():N}"; Preferences.Current.Delete("cloudSaveGame"); break;
            }
        }
    }

    /// <summary>Two players share a device, and each takes their own game out of the cloud.</summary>
    [Test]
    public void WhoLogsInAfterAnotherPlayerIsToldOfNoPaymentThatLiesInTheCloudOfThatOne()
    {
        using var stage = new OnlineStage(Place.Map, World);
        stage.Register("Bob");
        stage.SwitchDevice();
        stage.Register();
        stage.Tap("Dialogs/Okay");
        HandoutNotes.Add("a payment");
        Currencies.Credit(CurrencyID.Premium, 900);
        Upload(stage);

        // Someone is logged in at the start of each round, hence the logout first. In the last
        // round the device holds Ada's game with her payment, but that also lies in her cloud, so
        // Bob destroys nothing by taking his own.
        foreach (var name in (string[])["Bob", "Ada", "Bob"])
        {
            LoginManager.LogOutWithoutPayam();
            stage.AwaitAnswers();
            stage.LogIn(name);
            stage.Tap("Fetch");
            Assert.That(stage.Read("Dialogs/Body"), Does.Not.Contain("paid for"), name);
            stage.Tap("Confirm");
            stage.AwaitDownload();
        }
    }

    [Test]
    public void OffersGoWithTheGameSoThatNoneIsSoldAgainOnTheOtherDevice()
    {
        using var stage = new OnlineStage(Place.Map, World);
        HWServices.GetCRMOfferService().OnOfferPurchased("picnic");
        HWServices.GetBundleService().StartBundleTimer("timedbundlechest_6", listen: false);
        BundleService.Mark(BundleService.BabyDragons, BundleStatus.EXPIRED);
        stage.Register();
        stage.SwitchDevice();
        // These belong to the second device's own game and must give way to the downloaded ones,
        // not be mixed with them.
        HWServices.GetCRMOfferService().OnOfferPurchased("of another game");
        HWServices.GetBundleService().StartBundleTimer("timedbundlechest_2", listen: false);

        stage.LogIn();
        stage.FetchCloudSave();
        // The first check sees what the running services hold after the download, the second what
        // they read back from storage.
        Check("at once");
        stage.BeginAgain();
        Check("after a restart");

        static void Check(string when)
        {
            // Offers are made first, so that the missing "picnic" comes from its purchase and not
            // from an empty list.
            OfferSamples.MakeOffer("gem");
            Assert.That(HWServices.GetCRMOfferService().GetOfferWithID("picnic"), Is.Null, when);
            Assert.That(HWServices.GetTimerService().GetTimerIDList(), Is.EqualTo(new[] { "timedbundlechest_6" }), when);
            Assert.That(BundleService.MarkOf(BundleService.BabyDragons, BundleStatus.ACTIVE), Is.EqualTo(BundleStatus.EXPIRED), when);
        }
    }

    /// <summary>
    /// Without an entry the timer that runs here stays. An entry that is null or can't be read
    /// leaves no timer at all, hence the empty list of names.
    /// </summary>
    [TestCase("{}", "timedbundlechest_6")]
    [TestCase("""{"ef__timermanager":null}""")]
    [TestCase("""{"ef__timermanager":"5"}""")]
    [Expects("can't be read")]
    public void ACloudSaveOfAnOlderVersionLeavesTheTimersAndNonsenseBreaksThemForOnce(string preferences, params string[] left)
    {
        using var stage = new OnlineStage(Place.Map, World);
        HWServices.GetBundleService().StartBundleTimer("timedbundlechest_6", listen: false);
        var files = stage.Await(HWSaveLoad.ReadAllFiles(saveEssentials: true));
        files["_Preferences"] = System.Text.Encoding.UTF8.GetBytes(preferences);

        Assert.That(LoginManager.ApplyPlayerData(files));
        Assert.That(HWServices.GetTimerService().GetTimerIDList() ?? [], Is.EqualTo(left));

        // A timer started afterwards must outlast a restart, which shows that the unreadable entry
        // has not stayed in storage.
        HWServices.GetBundleService().StartBundleTimer("timedbundlechest_2", listen: false);
        stage.BeginAgain();
        Assert.That(HWServices.GetTimerService().GetTimerIDList(), Is.EqualTo((string[])[.. left, "timedbundlechest_2"]));
    }

    [Test]
    public void WhatIsPaidForDuringADownloadComesAfterIt()
    {
        using var stage = RegisterAndSwitch(gems: 100);
        stage.LogIn();
        stage.Tap("Fetch");
        stage.Http.HoldBack();
        stage.Tap("Confirm");
        // The delivery is started while the download hangs and has to wait for it. Credited at
        // once, the 900 gems would be replaced by the downloaded game.
        var delivery = ShopsManager.instance!.Deliver(static () => Currencies.Credit(CurrencyID.Premium, 900) == 0);
        stage.Settle();
        Assert.That(delivery.IsCompleted, Is.False);

        stage.Http.LetGo();
        stage.AwaitDownload();
        // The 100 gems of the download and the 900 delivered after it make 1000.
        Assert.That((stage.Await(delivery), Gems), Is.EqualTo((true, 1000)));
    }

    [Test]
    public void WhatTheServerGivesOnlyOnceDuringADownloadComesAfterIt()
    {
        using var stage = RegisterAndSwitch(gems: 100);
        stage.LogIn();
        stage.Tap("Fetch");
        // Refusing just the packets keeps the download trying while other calls are answered.
        // HoldBack would stop those as well.
        Server.Mood = static call => call.Operation == APIType.GetPack ? Trouble.Refuse : Trouble.None;
        Server.Tamper = static (call, text) =>
            call.Operation == APIType.GetMessages ? Json.Write(new InboxMessage[] { new("Reward", "patience", 900) }) : text;
        stage.Tap("Confirm");

        HWServices.GetCRMService().RedeemPromoCode("MOONTEA1", static () => { }, Assert.Fail);
        ServerCvlManager.instance!.GetMessages();
        var letter = new Letter(77, "a friend", Ada.Id, "Dreamflower_1", Ada.LastUpload);
        Server.State.Letters.Add(letter);
        var gift = new HWGiftModel(PlayerId: null, letter.GiftId, $"{letter.Id}");
        FriendManager.RespondGiftRequestBulk(
            [gift.GiftRequestKey!], HWBaseRequestModelV3.Accept, _ => FriendManager.TakeGifts([gift]), Assert.Fail);
        // The server has now parted with the letter and been asked for messages, so what it gave
        // exists on the device alone.
        stage.Await(() => !Server.State.Letters.Contains(letter) && Server.Heard(APIType.GetMessages).Count > 0);
        // Gives the game time to handle these answers while the download is still unfinished,
        // which is the case under test.
        stage.Run(seconds: 1);
        (Server.Mood, Server.Tamper) = (static _ => Trouble.None, static (_, text) => text);
        stage.AwaitDownload();

        // 100 gems from the download, 900 from the message and the remaining 50 from the promo
        // code make 1050. The letter's gift is the one drawn object.
        Assert.That((Gems, HWSaveLoad.LoadBringHomeData()?.m_drawnObjectsData.Count), Is.EqualTo((1050, 1)));
    }

    [Test]
    public void GemsThatWaitForADownloadWaitForTheNextOneWhenTheGameEndsFirst()
    {
        using var stage = RegisterAndSwitch(gems: 100);
        stage.LogIn();
        stage.Tap("Fetch");
        Server.Mood = static call => call.Operation == APIType.GetPack ? Trouble.Refuse : Trouble.None;
        stage.Tap("Confirm");
        Ada.Messages.Add(new("Reward", "patience", 900));
        ServerCvlManager.instance!.GetMessages();
        // An empty list means that the server has handed the reward over and won't give it again.
        stage.Await(() => Ada.Messages.Count == 0);
        stage.Run(seconds: 1);

        Server.Mood = static _ => Trouble.None;
        // The restart comes before the download could finish, so the 900 gems must have been
        // stored to be credited after the next one.
        stage.BeginAgain();
        stage.FetchCloudSave();
        stage.AwaitAnswers();

        Assert.That(Gems, Is.EqualTo(1000));
    }

    /// <summary>
    /// Copies entry by entry into a new object, so that later changes to the current preferences
    /// don't reach the copy.
    /// </summary>
    private static Preferences CopyPreferences()
    {
        var copy = new Preferences();
        foreach (var key in Preferences.Current.Keys)
            copy.SetText(key, Preferences.Current.GetText(key));
        return copy;
    }

    private static void Upload(OnlineStage stage)
    {
        // An upload that is still running must end first, so that the one started next sends the
        // game as it is now.
        stage.AwaitUpload(); // that of the start
        LoginManager.PrepareData();
        stage.AwaitUpload();
    }

    private void UploadWithoutReceipt(OnlineStage stage)
    {
        var (before, isLost) = (Ada.LastUpload, false);
        // Once the packet that ends the upload has been sent, isLost stays true and further
        // answers are lost too, so trying again brings no receipt either.
        Server.Mood = call =>
            (isLost |= call.Operation == APIType.SendPack && call["EndsUpload"] == "true") ? Trouble.LoseAnswer : Trouble.None;
        Currencies.Credit(CurrencyID.Premium, 1);
        LoginManager.PrepareData();
        // A later time shows that the server has taken the save. The callers then end the game,
        // before the device can learn of it.
        stage.Await(() => Ada.LastUpload > before);
        Server.Mood = static _ => Trouble.None;
    }

    /// <summary>Ada's game lies in the cloud, and she has a second device in her hands, on which she has never played.</summary>
    private OnlineStage RegisterAndSwitch(int gems)
    {
        var stage = new OnlineStage(Place.Camp, World);
        stage.Go(Place.Map);
        // Crediting the difference makes the sum exact. It has to happen before Register, which
        // puts the game into the cloud.
        Currencies.Credit(CurrencyID.Premium, gems - Gems);
        stage.Register();
        stage.SwitchDevice();
        return stage;
    }
}
