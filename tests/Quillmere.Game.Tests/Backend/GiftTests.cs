using System.Linq;
using NUnit.Framework;
using Quillmere.Backend.Crm;
using Quillmere.Backend.Crm.Redeeming;
using Quillmere.Economy;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Errors;
using Quillmere.StandIns;
using Quillmere.Tests.Saves;

namespace Quillmere.Tests.Backend;

public static class GiftSamples
{
    [Sample]
    public static void Code(ScreenStage stage) => GiftTests.Type(stage, "MOONTEA1");

    [Sample]
    public static void CodeRefused(ScreenStage stage)
    {
        GiftTests.Type(stage, "MOON-TEA");
        stage.Tap("OKButton");
    }

    [Sample(Place.Camp)]
    public static void Items(ScreenStage stage)
    {
        var queue = new CRMRedeemPopupQueue();
        (string, int)[] gifts =
            [("Treasure_Chest_3", 5), ("Dragon_Butterfly_Nest", 1), ("Treasure_Chest_3", 7), ("MonsterHouse_2", 2), ("Dreamflower_4", 3)];
        foreach (var (id, amount) in gifts)
            queue.Add(new RedeemGiftData { ID = id, Amount = amount });
        // Called by hand because the stage is already in the camp; the queued gifts are shown from
        // here on.
        queue.OnEnterCamp();
        stage.Settle();
    }
}

public class GiftTests
{
    /// <summary>
    /// Reads the current balance at each use, so a test must copy it before the step that it
    /// measures.
    /// </summary>
    private static int Gems => Currencies.GetCurrencyAmount(CurrencyID.Premium);

    [Test]
    public void ACodeIsGoodOnceAndOnlyWithTheServersSignature()
    {
        var server = new CrmServer();
        using var world = new OutsideWorld(null, server);
        using var stage = Start(world);
        // Taken after Start, which loads the player's state.
        var before = Gems;

        Assert.That(Redeem(stage, "moontea1", byKey: true), Is.True);
        Assert.That(HWSaveLoad.LoadPlayerData(), Is.Not.Null);
        Assert.That(Redeem(stage, "MOONTEA1"), Is.False, "used");
        // These codes share the entry of MOONTEA1, so the server knows them all. What sets the
        // first three apart is their form: seven characters, nine characters, and eight with a
        // letter outside ASCII.
        server.Codes["SHORT12"] =
            server.Codes["TOOLONG12"] = server.Codes["CAFÉTEA1"] = server.Codes["FORGED12"] = server.Codes["MOONTEA1"];
        foreach (var unfit in new[] { "SHORT12", "TOOLONG12", "CAFÉTEA1" })
            Assert.That(Redeem(stage, unfit), Is.False, unfit);
        // Set only now, so that the unfit codes above are not refused for a wrong signature.
        // FORGED12 has the right form and a known entry, which leaves the signature as the reason.
        server.OtherSecret = "guessed";
        Assert.That(Redeem(stage, "FORGED12"), Is.False);

        // Six attempts were made and one has paid: 50 gems, not a multiple of it.
        Assert.That(Gems, Is.EqualTo(before + 50));
        RedeemedCodeData code = new() { Amount = 2, AppID = "app", Platform = "pc", Product = "gem", Code = "tea" };
        // The signed text is timestamp, amount, app, platform, product, code and secret in this
        // order, joined by hyphens.
        Assert.That(new RedeemCodeRESTResponse { ResponseTimestamp = 1, RedeemedCode = code }.CreateValidationString("secret"),
            Is.EqualTo("1-2-app-pc-gem-tea-secret"), "our server signs with the game's own method");
    }

    [Test]
    public void ACodeWhoseAnswerWasLostPaysAtTheNextTryAndMayHaveASpaceBehindIt()
    {
        var server = new CrmServer { LosesAnswers = true };
        using var world = new OutsideWorld(null, server);
        using var stage = Start(world);
        var before = Gems;
        Assert.That(Redeem(stage, "MOONTEA1"), Is.False);

        server.LosesAnswers = false;
        // The tuple is evaluated from left to right: the try with the trailing space pays, the
        // next one finds the code used, and only then is the balance read. Another order would
        // change the result.
        Assert.That((Redeem(stage, "MOONTEA1 "), Redeem(stage, "MOONTEA1"), Gems - before), Is.EqualTo((true, false, 50)));
    }

    /// <summary>
    /// The try in the middle meets an error that says nothing final about the code. It must not
    /// make the game forget that an earlier answer is still owed, or the third try would be refused
    /// as used.
    /// </summary>
    [Test]
    public void ACodeWhoseAnswerWasLostPaysAlsoAfterAnErrorThatPasses([Values(401, 408, 425, 429, 500, 599)] int error)
    {
        var server = new CrmServer { LosesAnswers = true };
        using var world = new OutsideWorld(null, server);
        using var stage = Start(world);
        Assert.That(Redeem(stage, "MOONTEA1"), Is.False);

        (server.LosesAnswers, server.PassingError) = (false, error);
        Assert.That(Redeem(stage, "MOONTEA1"), Is.False);

        server.PassingError = null;
        Assert.That(Redeem(stage, "MOONTEA1"), Is.True);
    }

    /// <summary>
    /// A refusal must not be remembered on the player's side: the same code is asked about again
    /// and pays once the server has an entry for it.
    /// </summary>
    [Test]
    public void ACodeThatWasRefusedIsGoodAsSoonAsTheServerSaysSo()
    {
        var server = new CrmServer();
        using var world = new OutsideWorld(null, server);
        using var stage = Start(world);
        Assert.That(Redeem(stage, "TOMORROW"), Is.False);

        server.Codes["TOMORROW"] = server.Codes["MOONTEA1"];
        Assert.That(Redeem(stage, "TOMORROW"), Is.True);
    }

    /// <summary>
    /// A lost answer belongs to the user id under which the code was sent. Entered by "ada", it
    /// does not pay "bo"; entered with no id, it still pays whoever is signed in later, here "ada".
    /// </summary>
    [TestCase("ada", "ada", true)]
    [TestCase("ada", "bo", false)]
    [TestCase("", "ada", true)]
    public void ACodeWhoseAnswerWasLostIsThePlayersWhoHasEnteredIt(string whoEnters, string whoTriesAgain, bool pays)
    {
        var server = new CrmServer { LosesAnswers = true };
        using var world = new OutsideWorld(null, server);
        using var stage = Start(world);
        LoginManager.UserId = whoEnters;
        Assert.That(Redeem(stage, "MOONTEA1"), Is.False);

        server.LosesAnswers = false;
        LoginManager.UserId = whoTriesAgain;
        Assert.That(Redeem(stage, "MOONTEA1"), Is.EqualTo(pays));
    }

    [Test]
    public void ACodeIsStillGoodWhenTheGameWasKilledInTheMomentInWhichItWasSent()
    {
        using var world = new OutsideWorld(null, new CrmServer());
        DiskImage disk;
        using (Start(world))
        {
            // The stage is not run after this call, so the disk image is taken before any answer
            // has been handled. It holds only what the game wrote on sending.
            HWServices.GetCRMService().RedeemPromoCode("MOONTEA1", static () => { }, Assert.Fail);
            disk = DiskImage.Take();
        }

        // The same world goes on, so the server keeps what it knows while the player's disk
        // returns to the moment of the kill.
        using var stage = Start(world, disk.Open());
        Assert.That(Redeem(stage, "MOONTEA1"), Is.True);
    }

    [Test]
    public void ACodeThatIsEnteredAgainBeforeItsAnswerHasComePaysOnce()
    {
        using var world = new OutsideWorld(null, new CrmServer());
        using var stage = Start(world);
        var (before, answers) = (Gems, 0);
        // Both calls are made before the stage settles, so the second meets the first still
        // unanswered. Each caller hears of success, yet the gems come once.
        for (var i = 0; i < 2; i++)
            HWServices.GetCRMService().RedeemPromoCode("MOONTEA1", () => answers++, Assert.Fail);
        stage.Settle();

        Assert.That((answers, Gems - before), Is.EqualTo((2, 50)));
    }

    [Test]
    public void OnlyWaitingGiftsCountAndNobodyPaysBackMoreThanTheyHave()
    {
        var server = new CrmServer();
        using var world = new OutsideWorld(null, server);
        using var stage = Start(world);
        var (before, outcome) = (Gems, "");
        // Only the waiting 7 are granted and the redeemed 100 are ignored. The return of 2 is
        // taken, which leaves 7 - 2 = 5; the return of 9999 exceeds the balance, takes nothing and
        // turns the outcome into "failed".
        server.Gifts.AddRange(
            new() { Product = "emberfold_gem", Amount = 7, Status = "WAITING" },
            new() { Product = "emberfold_gem", Amount = 100, Status = "REDEEMED" },
            new() { Product = "emberfold_gem_return", Amount = 2, Status = "WAITING" },
            new() { Product = "emberfold_gem_return", Amount = 9999, Status = "WAITING" });

        HWServices.GetCRMService().RedeemGift(() => outcome = "granted", () => outcome = "failed");
        stage.Settle();

        Assert.That((Gems - before, outcome), Is.EqualTo((5, "failed")));
        Assert.That(HWServices.GetCRMUserSegmentationService().GetUserSegments(), Is.EqualTo(server.Segments));
        // A missing failure callback is refused at the call itself, before any answer could need
        // it.
        Assert.Throws<HWException>(static () => new CRMService().RedeemGift(static () => { }, null));
    }

    /// <summary>
    /// The two chest gifts of 5 and 7 become one card of 12. With 1 and 2 the first page is full,
    /// so the 3 stands alone on the second, which has no further page.
    /// </summary>
    [Test]
    public void GiftsOfOneKindShareACardAndTheRestIsOnTheNextPage()
    {
        using var stage = new ScreenStage(Place.Camp);
        GiftSamples.Items(stage);
        var cards = stage.Find<CRMRedeemItemModal>()!.View_MenuItems;
        Assert.That(Shown(), Is.EqualTo("12 1 2"));

        stage.Tap("RightButton");

        Assert.That((Shown(), stage.Shows("RightButton")), Is.EqualTo(("3", false)));

        // Cards without a gift on the current page are inactive and are left out, so the same list
        // serves both pages.
        string Shown() => string.Join(' ', cards.Where(static card => card.SceneObject.Active).Select(static card => card.ItemCount.Text));
    }

    /// <summary>
    /// Needs the map, whose event handler opens the popup. It leaves the code typed but not
    /// submitted, so the caller chooses between the key and the button.
    /// </summary>
    internal static void Type(ScreenStage stage, string code)
    {
        WorldMap_UIEventHandler.Instance.ShowCRMCodeRedeemPopup();
        stage.Settle();
        stage.Type(code);
        stage.Step();
    }

    /// <summary>
    /// A given stage, such as one opened from a disk image, is used as it is; otherwise a new one
    /// is made. The world is connected before the game begins, so that the first requests already
    /// reach it, and the tutorial is off before the map opens.
    /// </summary>
    private static ScreenStage Start(OutsideWorld world, ScreenStage? stage = null)
    {
        stage ??= new ScreenStage(place: null);
        Preferences.Current = HWSaveLoad.OpenPreferences(); // in the player's folder
        world.Connect(stage);
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Map);
        return stage;
    }

    private static bool Redeem(ScreenStage stage, string code, bool byKey = false)
    {
        Type(stage, code);
        if (byKey)
            stage.Strike(Key.Enter);
        else
            stage.Tap("OKButton");
        stage.Settle();
        // Compares with the localized text, so the check holds in whatever language the stage
        // runs.
        var isRedeemed = stage.Read("StatusLabel") == ScriptLocalization.Get("Script/SuccessExclamation");
        // Closes the popup, so that Redeem can be called again on the same stage.
        stage.Tap("Done");
        return isRedeemed;
    }
}
