using System.Linq;
using System.Text.Json.Nodes;
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Features.Inbox;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.StandIns;
using Quillmere.Tests.Market;
using Quillmere.Tests.Screens;

namespace Quillmere.Tests.Features;

public class InboxTests
{
    /// <summary>
    /// Names of the things waiting to be brought to the camp, with an entry for each single thing,
    /// so an amount of 3 gives three equal names. Without saved data it is empty, not null.
    /// </summary>
    private static List<string> SentHome =>
        HWSaveLoad.LoadBringHomeData()?.m_drawnObjectsData.ConvertAll(static thing => thing.m_prefabName) ?? [];

    [Test, Category("Long")]
    public void ThePlainGameHasTwoLettersAndPaysEachOnce()
    {
        // No server is connected here, so these are the two letters the game brings along itself.
        using var stage = new ScreenStage(Place.Map);
        var gems = Currencies.Premium;
        stage.Tap("InboxButton");
        Assert.That(stage.Rows().Select(static row => row._titleLabel.Text), Is.EqualTo(["Found in the sofa", "Do not shake"]));

        stage.OpenLetter(1);
        Assert.That(stage.Read("Gems/AmountLabel"), Is.EqualTo("+20"));
        stage.Tap("ClaimButton");
        stage.Tap("GemClaimedPopup/Okay");
        // The marker of the first letter is off once it is claimed, while the second keeps its
        // own.
        Assert.That(stage.Rows().Select(static row => row._newMarkerGameObject.Active), Is.EqualTo([false, true]));
        stage.OpenLetter(2);
        Assert.That((stage.Read("Item1/AmountLabel"), stage.Shows("Gems/AmountLabel")), Is.EqualTo(("X3", false)));
        stage.Tap("ClaimButton");
        // Closing and opening the inbox must keep the same rows, so those from before are compared
        // with those after.
        var rows = stage.Rows();
        stage.Tap("InboxPopup/Close");
        stage.Tap("InboxButton");
        Assert.That(stage.Rows(), Is.EqualTo(rows));

        // A restart drops what was only in memory, so the claimed state seen below must come from
        // what was saved.
        stage.Restart();
        stage.Begin();
        stage.Go(Place.Map);
        stage.Tap("InboxButton");
        stage.OpenLetter(2);
        Assert.That((stage.Shows("ClaimButton"), stage.Shows("Claimed"), Currencies.Premium), Is.EqualTo((false, true, gems + 20)));
        // Claimed on the map, the presents go to the bring-home data: the X3 of the first item
        // becomes three entries, followed by a single tree.
        Assert.That(SentHome, Is.EqualTo(["Dragon_Grass_0", "Dragon_Grass_0", "Dragon_Grass_0", "LifeTree_2"]));
    }

    [Test, Category("Long")]
    public void AClaimWithoutAnAnswerCanBeMadeAgainAndPaysOnce()
    {
        using var stage = OpenInbox();
        var gems = Currencies.Premium;
        ((TestDevice)Device.Current).Online = false;
        // Offline, the player is told about the connection; the server troubles below give the
        // general error instead. Neither may pay or use up the letter.
        Fail("Dialogs/Friends_Connection_Error");
        ((TestDevice)Device.Current).Online = true;
        foreach (var trouble in (Trouble[])[Trouble.Refuse, Trouble.Deny, Trouble.LoseAnswer])
        {
            stage.Server.Mood = _ => trouble; // so the list is that of the last answer
            Fail("Script/Friend_Generic_Error");
        }

        // The same letter is claimed once more after four failures, and the gems rise by 20 just
        // once.
        stage.Server.Mood = static _ => Trouble.None;
        Claim(stage, letter: 1);
        stage.Tap("GemClaimedPopup/Okay");
        stage.OpenLetter(1);
        Assert.That((Currencies.Premium, stage.Shows("ClaimButton")), Is.EqualTo((gems + 20, false)));

        // Claims letter 1 and expects the error popup with this text and an unchanged balance.
        // Closing the popup brings the inbox back into view, which asks for letters again, so that
        // answer is awaited before the next attempt.
        void Fail(string term)
        {
            Claim(stage, letter: 1);
            Assert.That((stage.Read("ErrorPopup/Body"), Currencies.Premium), Is.EqualTo((ScriptLocalization.Get(term), gems)));
            stage.Tap("ErrorPopup/Okay");
            stage.AwaitAnswers();
        }
    }

    [Test, Category("Long")]
    public void ALetterThatTheServerRefusesCountsAsClaimedFromTheNextLookOn()
    {
        using var stage = OpenInbox();
        var (gems, letters) = (Currencies.Premium, stage.Server.Letters);
        // With its list emptied, the server no longer knows the letter that the player still sees,
        // and so answers the claim with an error.
        stage.Server.Letters = [];
        Claim(stage, letter: 1);
        Assert.That(stage.Read("ErrorPopup/Body"), Is.EqualTo(ScriptLocalization.Get("Script/Friend_Generic_Error")));

        stage.Server.Letters = letters; // the list below asks for them as soon as it is seen again
        stage.Tap("ErrorPopup/Okay");
        stage.Tap("InboxPopup/Close");
        stage.Tap("InboxButton");
        stage.AwaitAnswers();
        stage.OpenLetter(1);
        // The letter is back in the list but shows as claimed, and no gems were paid. This differs
        // from a lost or failed answer, after which the claim button stays.
        Assert.That((stage.Shows("ClaimButton"), stage.Shows("Claimed"), Currencies.Premium), Is.EqualTo((false, true, gems)));
    }

    [Test, Category("Long")]
    public void ALetterWhoseClaimIsOnItsWayIsNotPaidTwice()
    {
        using var stage = OpenInbox();
        var gems = Currencies.Premium;
        // The controller of the first letter is taken once before and once after a refresh, so the
        // guard against paying twice has to hold across refreshes and not just within one
        // controller.
        var before = (IClaimableMessageController)InboxController.Instance.Messages[0];
        var after = (IClaimableMessageController)stage.Await(InboxController.Instance.RefreshInbox())[0];

        // Both claims start without waiting in between, so the second meets the first while it is
        // under way. The third, after the answers, meets a letter that is already claimed.
        Errand.Start(before.Claim());
        Errand.Start(after.Claim());
        stage.AwaitAnswers();
        Errand.Start(after.Claim());
        stage.AwaitAnswers();

        // Counting the requests as well shows that the later claims never reached the server, not
        // merely that it declined to pay.
        Assert.That((Currencies.Premium, stage.Server.Heard(APIType.ClaimMessageReward).Count), Is.EqualTo((gems + 20, 1)));
    }

    [Test, Category("Long")]
    public void TheServersLettersGiveAPackAndAnIsletThatWaitsForTheCamp()
    {
        using var stage = OpenInbox();
        var gems = Currencies.Premium;
        Assert.That(stage.Rows().Select(static row => row.GetMessageId()), Is.EqualTo(Enumerable.Range(1, 6).Select(Post.IdOf)));
        // Opening this letter leaves the inbox on top and puts the text into its row, without a
        // popup of its own.
        stage.OpenLetter(6);
        Assert.That((Visiting.OnTop, stage.Rows()[5]._descriptionLabel.Text), Is.EqualTo((PopupType.Inbox, "Need to update you game!")));

        Claim(stage, letter: 3);
        Claim(stage, letter: 5);
        stage.Tap("Okay");
        Claim(stage, letter: 5);
        Assert.That(Currencies.Premium, Is.EqualTo(gems + 100));
        // The islet was claimed on the map and can open only in the camp, so the way leads through
        // a level first to show that it keeps waiting.
        stage.Go(Place.Level);
        stage.Go(Place.Camp);
        stage.Run(seconds: 10);
        // Closes the game and starts it again with no time passed, so the checks below rest on
        // saved state.
        stage.ComeBackAfter(TimeSpan.Zero);
        Assert.That(ShopSaveManager.DidPurchasePremiumLand);
        Assert.That(Quillmere.Boards.Board.Instance.m_fogMap!.GetPremiumFogArea(), Is.Null);
    }

    /// <summary>
    /// Eight rewards in one letter: an unknown kind, a null, five trees and an islet. The first two
    /// must be skipped, and the other six must be paid, which needs a claim button that can still
    /// be tapped. The trees give their kind as a number and the islet as a name, so both spellings
    /// are read.
    /// </summary>
    [Test, Category("Long"), Expects("Controller With Name : None")]
    public void UnknownKindsAndTooManyThingsHideNoButton()
    {
        const string Tree = """{ "RewardType": 2, "RewardName": "LifeTree_2", "Amount": 1 }""";
        using var stage = OpenInbox(static server => server.Letters = Json.Read<List<JsonNode>>($$"""
            [{ "Id": "{{Post.IdOf(1)}}", "MessageType": "Reward", "Title": "Odds and ends", "Rewards": [
              { "RewardType": "Hat" }, null, {{string.Join(',', Enumerable.Repeat(Tree, 5))}},
              { "RewardType": "Island", "RewardName": "premium_land_2b" }] }]
            """));

        Claim(stage, letter: 1);

        Assert.That(SentHome, Has.Count.EqualTo(5));
        // The reward names premium_land_2b, but the land is queued without its last letter.
        Assert.That(Game.Instance!.PremiumLandsToOpen, Is.EqualTo(["premium_land_2"]));
    }

    /// <summary>
    /// An amount of 2000000000 still fits an int, so it is read as it stands; the cap of 1000 then
    /// applies, with a logged message that the test expects.
    /// </summary>
    [Test, Category("Long"), Expects("Only 1000 are taken")]
    public void AThousandThingsAreEnoughForOneLetter()
    {
        using var stage = OpenInbox(static server => server.Letters = Json.Read<List<JsonNode>>($$"""
            [{ "Id": "{{Post.IdOf(1)}}", "MessageType": "Reward", "Title": "A few zeros too many", "Rewards": [
              { "RewardType": "Item", "RewardName": "LifeTree_2", "Amount": 2000000000 }] }]
            """));

        Claim(stage, letter: 1);

        Assert.That(SentHome, Has.Count.EqualTo(1000));
    }

    [Test, Category("Long")]
    public void TheLettersSurviveAHotelsPage()
    {
        using var stage = OpenInbox();
        var letters = stage.Rows().Count;
        // From here on the server's answers are unreadable, like the login page of a public
        // network. Opening the inbox asks again, and the letters already held must stay.
        stage.Server.Mood = static _ => Trouble.Nonsense;

        stage.Tap("InboxPopup/Close");
        stage.Tap("InboxButton");
        stage.AwaitAnswers();

        Assert.That(stage.Rows(), Has.Count.EqualTo(letters).And.Not.Empty);
    }

    [Test, Expects("letters can't be read")]
    public void AnAnswerIsKeptAsItCameAlsoWhenItHoldsNoLetters()
    {
        // The space before the colon is deliberate: text that was parsed and written anew would
        // lose it, and the comparison with the stored text would fail.
        const string Answer = """{ "Letters" : [] }""";
        using var stage = OpenInbox();
        // Only the answer with the letters is replaced; other calls pass through, so the stage
        // keeps working.
        stage.Server.Tamper = static (call, text) => call.Operation == APIType.GetGlobalMessages ? Answer : text;

        stage.Tap("InboxPopup/Close");
        stage.Tap("InboxButton");
        stage.AwaitAnswers();

        Assert.That((stage.Rows().Count, Preferences.Current.GetText("MessagesKey")), Is.EqualTo((0, Answer)));
    }

    [Test, Category("Long")]
    public void OfTwoOwedPassesThatAreClaimedAtOnceOneStaysInItsLetter()
    {
        using var stage = OpenInbox(static server => server.Letters = Json.Read<List<JsonNode>>($"[{Pass(1)}, {Pass(2)}]"));
        var letters = InboxController.Instance.Messages.Cast<IClaimableMessageController>().ToList();
        // Both claims start before either is answered, so the second cannot rely on the first
        // being finished.
        letters.ForEach(static letter => Errand.Start(letter.Claim()));
        stage.AwaitAnswers();

        // Which of the two wins is left open; exactly one must be claimed, and the other stays to
        // be claimed later.
        Assert.That(letters.ConvertAll(static letter => letter.IsClaimed), Is.EquivalentTo([true, false]));
        Assert.That(DailyPass.Instance!.DaysLeftToCollect, Is.EqualTo(29));

        static string Pass(int number) =>
            $$"""{ "Id": "{{Post.IdOf(number)}}", "MessageType": "PurchaseRecovery", "ShopPackId": "dailypass1" }""";
    }

    [Test, Category("Long")]
    public void WhatTheMarketOwesIsClaimedInTheCamp()
    {
        // The two debts are entered while the shopper is being prepared, so the game finds them
        // when it looks for what is owed.
        using var shopper = new Shopper(prepare: static shopper =>
            shopper.Server.State.Compensations.AddRange([new("1", "premium_land"), new("2", "tiny")]));
        var gems = Shopper.Gems;

        // The popups come one after the other: the land shows as a reward message, the pack as a
        // recovery. Resting after each claim lets the next one appear.
        foreach (var popup in (string[])["RewardMessagePopup", "PurchaseRecoveryPopup"])
        {
            shopper.Stage.Tap($"{popup}/ClaimButton");
            shopper.Rest();
        }

        Assert.That((ShopSaveManager.DidPurchasePremiumLand, Shopper.Gems), Is.EqualTo((true, gems + 100)));
        // The server must have dropped the debts too, or they would be paid again.
        Assert.That(shopper.Server.State.Compensations, Is.Empty);
    }

    /// <summary>
    /// Runs on two scenes that count presents in labels of different names; the place comes from
    /// the scene's own mark. The pattern is tied to the end of the text because a sign may stand
    /// before the number.
    /// </summary>
    [TestCase("Inbox-Presents", "AmountLabel")]
    [TestCase("Gift-Items", "ItemCount")]
    public void PresentsAreCountedInPersianDigits(string sample, string label)
    {
        using var stage = new ScreenStage(SampleTests.MarkOf(sample).Place, "fa");
        SampleTests.Open(sample, stage);
        Assert.That(stage.Read(label), Does.Match("[٠-٩]$"));
    }

    [Test]
    public void AGameWithAServerNeverAnswersItself()
    {
        using var stage = new GameStage();
        NetworkService.Config!.setserver("http://127.0.0.1:9");

        var refresh = InboxController.Instance.RefreshInbox();
        stage.Run(seconds: 1);

        // The refresh ends with an empty list instead of the two letters the game has without a
        // server, and the request below proves that it did ask.
        Assert.That(refresh.IsCompleted && InboxController.Instance.Messages.Count == 0);
        Assert.That(stage.Http.Requests.Select(static request => $"{request.Address}"), Has.Some.Contains("inbox/get-global-messages"));
    }

    [Test]
    public void TheTrialSceneShowsPresentsWrapped()
    {
        using var stage = new GameStage();
        Launch.Begin(stage, "Trial_Inbox", language: "en");
        stage.Step();
        stage.Find<InboxOpener>()!.Open();
        stage.Run(seconds: 1);

        stage.Find<UIMessage>()!.HandleButtonClick();
        Assert.That(stage.Find<RewardObject>()!.parcel.Active);
        // Calls the claim directly; in this scene it ends in an error popup instead of a payment.
        stage.Find<RewardMessagePopup>()!.Claim();
        Assert.That(stage.Find<ErrorPopup>(), Is.Not.Null);
    }

    /// <summary>
    /// The first case shows that letter case in names and kinds does not matter and that null
    /// rewards or an unknown property do not drop a letter. In the second, a numeric kind, an
    /// unknown kind, an empty object and a bare number are left out, and the last letter still gets
    /// through. Text without a list gives no letters and no exception.
    /// </summary>
    [TestCase("""[{ "messagetype": "reward", "rewards": null }, { "MessageType": "Update", "Hat": 1 }]""", "Reward Update")]
    [TestCase("""[{ "MessageType": 1 }, { "MessageType": "Poem" }, {}, 7, { "MessageType": "PurchaseRecovery" }]""", "PurchaseRecovery")]
    [TestCase("", "")]
    [TestCase("<html>", ""), Expects("can't be read")]
    public void OnlyLettersOfAKnownKindAreRead(string text, string kinds)
    {
        using var stage = new GameStage();
        Assert.That(string.Join(' ', MessageList.Parse(text).Select(static letter => letter.MessageType)), Is.EqualTo(kinds));
    }

    /// <summary>
    /// Local time is three hours ahead, and the text names the hour after the present UTC time.
    /// Without a zone it is local, so it lies two hours back; with Z it is an hour ahead; with
    /// +02:00 it is an hour back.
    /// </summary>
    [TestCase("", true)]
    [TestCase("Z", false)]
    [TestCase("+02:00", true)]
    public void AnEndIsLocalTimeUnlessItNamesAZone(string zone, bool hasExpired)
    {
        using var stage = new GameStage();
        stage.Clock.LocalOffset = TimeSpan.FromHours(3);
        var text = $$"""[{ "MessageType": "Update", "ExpireDate": "{{stage.Clock.UtcNow.AddHours(1):s}}{{zone}}" }]""";
        Assert.That(((IMessageData)MessageList.Parse(text)[0]).HasExpired, Is.EqualTo(hasExpired));
    }

    [Test]
    public void TextsInADictionaryAreReadAsTheirTypes()
    {
        using var stage = new GameStage();
        var texts = new Dictionary<string, string> { ["half"] = "0.5", ["list"] = "[1, 2]" };

        Assert.That(texts.TryGetValue("half", out float half) && half == 0.5f);
        Assert.That(texts.TryGetValue("list", out int[]? list) && list is [1, 2]);
        // A missing key and a text that does not fit the type both return false, but only the
        // second is logged, which is why exactly one error is found below.
        Assert.That(texts.TryGetValue("none", out Guid _) || texts.TryGetValue("half", out int _), Is.False);
        Assert.That(stage.Errors.Single(), Does.Contain("\"half\" , to type: \"Int32\""));
    }

    /// <summary>
    /// Runs prepare before the inbox is first opened, so the letters it sets are in the first
    /// answer. The caller owns the returned stage and must dispose it.
    /// </summary>
    private static OnlineStage OpenInbox(Action<GameServer>? prepare = null)
    {
        var stage = new OnlineStage();
        prepare?.Invoke(stage.Server);
        stage.Tap("InboxButton");
        stage.AwaitAnswers();
        return stage;
    }

    /// <summary>
    /// Needs the inbox open and a letter that still shows its claim button. It returns when the
    /// answers are in, leaving open whatever popup the claim brought.
    /// </summary>
    private static void Claim(OnlineStage stage, int letter)
    {
        stage.OpenLetter(letter);
        stage.Tap("ClaimButton");
        stage.AwaitAnswers();
    }
}
