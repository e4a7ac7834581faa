/*
 * Plays through the settings and the dialogs near them as a player would, by tapping and typing on
 * a stage, and then checks both what the screen shows and what the game has stored. Most tests
 * need only a stage at some place. Those about privacy and gift codes use an online stage, and the
 * help desk test connects an outside world before the game begins. Dialogs lie on top of one
 * another, so the order of taps matters: each tap needs the button of the dialog that is open by
 * then.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Analytics.Vendors;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.Effects;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Services.Rest;
using Quillmere.StandIns;
using Quillmere.Tests.Social;

namespace Quillmere.Tests.Interface;

public class SettingsTests
{
    [Test]
    public void SwitchesShowWhatHoldsAndOutlastARestart()
    {
        using var stage = new ScreenStage(Place.Map);
        stage.Tap("SettingsButton");
        Assert.That(stage.Shows("Chains/On"), "it is on for a new player, who has no preference yet");
        Assert.That(
            stage.Shows("SupportButton") || stage.Shows("EmailButton") || stage.Shows("WebSiteButton"), Is.False, "nobody is there");
        // One tip is marked as seen so that the reset has something to clear, and the count can
        // fall from 1 to 0.
        TomeTip.TipsShownBefore.Add("Tip_CoinsFull");
        stage.Tap("ResetTips");
        stage.Tap("ModalDialogGeneric2Button/Decline");
        stage.Tap("Okay");
        Assert.That((TomeTip.TipsShownBefore.Count, Game.TutorialOn, stage.Shows("Tips/On")), Is.EqualTo((0, true, true)));
        // Each row is tapped once, so what is expected after the restart is the opposite of the
        // starting value: Tips, just seen on, must come back as false.
        foreach (var row in new[] { "Music", "Sounds", "Tips", "Confirm", "Notices", "Autonomy", "Overlap", "Five" })
            stage.Tap($"{row}/Switch");
        stage.Tap("Battery");
        stage.Tap("ModalBattery/Switch");
        Assert.That(stage.Screen.FrameRate, Is.EqualTo(60), "not before the player agrees");
        stage.Tap("Okay");
        stage.Tap("ModalSettings/Close");

        stage.Restart();
        // The rate is set back to 60 before the game begins again, so the 30 at the end can only
        // come from the stored choice being applied at the start.
        stage.Screen.FrameRate = 60;
        stage.Begin();
        Assert.That((MusicManager.Instance.IsMusicOn, AudioManager.Instance.IsSoundOn, NativeRefral.IsNotification),
            Is.EqualTo((false, false, false)));
        Assert.That((Game.TutorialOn, Game.TapConfirmSettingOn, Game.CampAutonomyOn), Is.EqualTo((false, true, false)));
        Assert.That((Game.CampMergeRequiresOverlapToInitiate, Game.PreferDragonMerge5), Is.EqualTo((true, true)));
        Assert.That(stage.Screen.FrameRate, Is.EqualTo(30));
    }

    [Test]
    public void StatisticsAreSwitchedOffInTheirOwnDialog()
    {
        using var stage = new ScreenStage(Place.Map);
        stage.Tap("SettingsButton");
        stage.Tap("Metrics/Switch");
        // Confirm keeps the statistics and closes the matter, whereas Decline further down leads
        // to a second dialog that needs its own Okay.
        stage.Tap("Confirm");
        Assert.That(stage.Shows("Metrics/On"), "keeping them needs no second dialog");
        stage.Tap("Metrics/Switch");
        stage.Tap("Decline");
        stage.Tap("Okay");
        Assert.That((Track.Enabled, stage.Shows("Metrics/Off")), Is.EqualTo((false, true)));

        stage.Tap("Metrics/Switch");
        stage.Tap("Confirm");
        stage.Tap("Okay");
        Assert.That((Track.Enabled, stage.Shows("Metrics/On"), stage.Shows("Decline")), Is.EqualTo((true, true, false)),
            "what has been answered is not asked again");
    }

    [Test]
    public void EverythingOnTheScreenFollowsTheLanguage([Values] Place place)
    {
        using var stage = new ScreenStage(place, "fa");
        // Points and, below, a selected object put texts on the screen before the language
        // changes, so that they have to be rewritten and not merely written for the first time.
        // Outside a level there is no current level and this does nothing.
        Game.Instance!.CurrentLevel?.UpdatePointsCount(120);
        TapWhatWins(times: 2);
        stage.Run(seconds: 3);
        DrawnObject.GetAllDrawnObjects().FirstOrDefault(static thing => thing.Definition.HasChain && !thing.Dead)?.Select();
        stage.Tap("SettingsButton");
        stage.Tap("Language");
        var rows = stage.Find<Modal_LanguageSelector>()!.GridChildren;
        Assert.That(rows.Select(static row => row.LanguageCode), Is.EqualTo(new[] { "en", "frs" }));
        stage.Tap(rows[0]);
        stage.Tap("Okay");
        Assert.That(stage.Read("ModalSettings/Title"), Is.EqualTo("Settings"));
        stage.Tap("ModalSettings/Close");
        TapWhatWins(times: 1);

        // Texts drawn in the world are not widgets, so they are gathered separately and joined to
        // the visible labels.
        var inWorld = new List<TextRenderer>();
        stage.FindAll(inWorld);
        var texts = WidgetCheck.Visible<Label>(stage).Select(static label => (label.Text, label.SceneObject))
            .Concat(inWorld.Select(static text => (text.Text, text.SceneObject)));
        // A text is left over if isFR recognises it or if it holds a digit outside 0 to 9; the
        // second test catches a bare number, which has no letters to give it away. Paths are
        // compared with an empty list so that a failure names the places.
        Assert.That(
            texts.Where(static text => CPRConverter.isFR(text.Text) || text.Text.Any(static c => char.IsDigit(c) && !char.IsAsciiDigit(c)))
                .Select(static text => WidgetCheck.PathOf(text.SceneObject)),
            Is.Empty);

        void TapWhatWins(int times)
        {
            // The place is part of the loop condition, so outside a level nothing is toggled. Each
            // toggle is settled before the next.
            for (var i = 0; i < times && place == Place.Level; i++, stage.Settle())
                InLevel_UIEventHandler.Instance.ToWinGoal_InfoPanelToggle();
        }
    }

    [Test]
    public void ThePrivacyButtonLeadsToThePrivacySettings([Values(Place.Map, Place.Camp)] Place place)
    {
        using var stage = new OnlineStage(place);
        stage.Tap("SettingsButton");
        Assert.That(stage.Shows("PrivacyButton"), Is.False, "Nobody is at the made-up addresses of its texts.");

        stage.Find<Modal_Settings>()!.privacyButton.Active = true; // as with addresses of our own
        stage.Settle();
        var button = stage.Widget("PrivacyButton");
        // The button may lie outside the visible part of the list, where a tap would miss it, so
        // it is scrolled to the middle first.
        button.FindAbove<ScrollView>()?.CentreOn(button);
        stage.Settle();
        stage.Tap("PrivacyButton");
        Assert.That((stage.Shows("ModalSettings"), stage.Shows("ShowMyData")), Is.EqualTo((false, true)));
    }

    [Test]
    public void GiftCodesAreAskedForOnlyWhereSomebodyMayAnswer([Values] bool hasLine)
    {
        using var stage = new OnlineStage();
        stage.Join(stage.Server);
        // A line that answers null is enough, since the button depends on a line being there and
        // not on its reply. It has to be added before the settings open.
        if (hasLine)
            RestLines.Add(static _ => null);
        stage.Tap("SettingsButton");
        Assert.That(stage.Shows("RedeemButton"), Is.EqualTo(hasLine));
        stage.Tap("ProfileButton");
        Assert.That(stage.Shows("ModalEditCamp"));
    }

    [TestCase("0123456789")]
    [TestCase("۰۱۲۳۴۵۶۷۸۹", Description = "as a Persian keyboard types them")]
    [TestCase("٠1۲3४5६7۸9")]
    public void OnlyTheSpelledCodeLocksPurchasesInAnyDigits(string digits)
    {
        using var stage = new ScreenStage(Place.Map);
        stage.Open("ModalChildMode");
        stage.Tap("Okay");
        var first = Code();
        stage.Type("12345");
        stage.Tap("Okay");
        // A wrong entry leaves purchases open, empties the input and brings a new code, which is
        // why the code is read again below.
        Assert.That((Game.NoPurchaseModeOn, stage.Read("InputLabel")), Is.EqualTo((false, "")));
        Assert.That(Code(), Is.Not.EqualTo(first));

        var code = Code();
        // Three digits are typed in the script of the test case, with a space among them, and the
        // fourth comes from the keypad. For the code 4071 and plain digits this types "40 7" and
        // then taps Key1, so both ways of entry must feed one input and the space must not count.
        stage.Type($"{digits[code[0] - '0']}{digits[code[1] - '0']} {digits[code[2] - '0']}");
        stage.Tap($"Key{code[3]}");
        stage.Tap("Okay");
        Assert.That((Game.CanMakePurchase, stage.Read("Title")), Is.EqualTo((false, "Locked")));

        // The label spells the code in words, one for each digit. Each word is looked up among the
        // ten number texts of the current language, and Single fails if none or more than one of
        // them fits.
        string Code() => string.Concat(stage.Read("CodeLabel").Split(' ')
            .Select(static word => Enumerable.Range(0, 10).Single(digit => ScriptLocalization.Get($"Script/Number_{digit}") == word)));
    }

    /// <summary>
    /// A plain name is wrapped in quotes, one that has quotes keeps them, and a square bracket
    /// becomes a round one. Empty, blank and unsupported input is refused and the dialog stays for
    /// another try; the last name is refused as well, but its dialog closes.
    /// </summary>
    [TestCase("Nova", "\"Nova\"")]
    [TestCase("„Nova“", "„Nova“")]
    [TestCase("R2 [ff0000", "\"R2 (ff0000\"")]
    [TestCase("", null, true)]
    [TestCase("  ", null, true)]
    [TestCase("Nova €", null, true)]
    [TestCase("5h1t", null)]
    public void ADragonTakesOnlyAFitName(string typed, string? name, bool asksAgain = false)
    {
        using var stage = new ScreenStage(Place.Camp);
        var dragon = SettingsSamples.Hatch(stage);
        dragon.FirstName = "Pip";
        string? told = null;
        stage.Open(new SetDragonNamePopupDefinition(isFirstDragon: false, dragon, given => told = given));
        stage.Find<Modal_SetDragonName>()!.NameInputText.Text = typed;
        stage.Tap("Okay");
        // A refusal may put a notice on top, which has to go before the dialog below can be
        // judged.
        if (stage.Shows("ModalDialogGeneric1Button"))
            stage.Tap("Okay");

        // A refused name leaves the dragon as Pip and never reaches the callback, so told stays
        // null.
        Assert.That((dragon.FirstName, told), Is.EqualTo((name ?? "Pip", name)));
        Assert.That(stage.Shows("ModalSetDragonName"), Is.EqualTo(asksAgain));
    }

    [Test]
    public void TheFirstDragonIsShownAndThenNamed()
    {
        using var stage = new ScreenStage(Place.Camp, "fa");
        SettingsSamples.FirstDragon(stage);
        var dragon = Monster.Monsters[0];
        // The name is stored in its shaped form. Typing adds to its end, and the result must equal
        // both halves shaped as one word, not two shaped pieces side by side.
        dragon.FirstName = PlayerText.Shape("گلابی");
        stage.WaitUntil(() => stage.Shows("FirstDragonLabel"));
        stage.Settle();
        stage.Type("جان");
        stage.Strike(Key.Enter);
        Assert.That(dragon.FirstName, Is.EqualTo($"\"{PlayerText.Shape("گلابیجان")}\""), "editing must not turn a stored name round");
    }

    [Test]
    public void ThePlayerIsAskedAboutRemindersAtTwentyFiveWinsAndAtForty()
    {
        using var stage = new ScreenStage(Place.Map);
        var asked = new List<int>();
        for (var wins = 1; wins <= 45; wins++)
        {
            // Each pass adds one level won once, so the loop counter is also the number of added
            // wins.
            LevelDataManager.LevelData.Add($"Won{wins}", new LevelData { LevelID = $"Won{wins}", TimesWon = 1 });
            Game.Instance!.TryAskForNotificationPermission();
            Assert.That(Game.Instance.TryShowRatingDialog(), Is.False, "there is no store");
            if (PopupManager.ModalDialogs.Count > 0)
                asked.Add(wins);
            // Without this the dialog of win 25 would still be open at 26 and be counted again.
            PopupManager.ModalDialogs.Clear();
        }

        Assert.That(asked, Is.EqualTo(new[] { 25, 40 }));
    }

    [Test]
    public void ARatingCountsOnlyWithANetwork([Values] bool isOnline)
    {
        using var stage = new ScreenStage(Place.Map);
        Device.Current = new TestDevice { Online = isOnline };
        WorldMap_UIEventHandler.Instance.Modal_RateApp!.Show();
        stage.Settle();
        stage.Tap("Rate");
        // Offline, neither the thanks nor the stored mark may appear; online, both must.
        Assert.That((stage.Shows("Okay"), Preferences.Current.GetInt("IsUserRated") == 1), Is.EqualTo((isOnline, isOnline)));
    }

    [Test]
    public void TheHelpDeskHearsOfThePlayerAndAnswersWithItsUnreadCount()
    {
        var desk = new HelpDeskStandIn { UnreadCount = 3 };
        using var world = new OutsideWorld(folder: null, desk);
        using var stage = new ScreenStage(place: null);
        // The stage is made without a place so that the desk is connected before the game begins.
        world.Connect(stage);
        stage.Begin();
        Device.Current = new TestDevice();
        stage.Tap("SettingsButton");
        Assert.That(stage.Shows("HelpButton/MailPip"), "it is where the answers are");
        var counts = new List<int>();
        HWHelpshiftDelegate.Instance.SubscribeToNotificationCountChange(counts.Add);
        HWHelpshiftUtils.Desk.RequestUnreadMessagesCount(fromServer: true);
        stage.Tap("HelpButton");
        Assert.That(stage.Shows("HelpButton/MailPip"), Is.False);
        HWHelpshiftDelegate.Instance.didReceiveUnreadMessagesCount("abc");

        // The subscription starts after the first count has come in, so it hears three things: 3
        // from the request, 0 when the help is opened, and -1 for "abc", which is no number.
        Assert.That(counts, Is.EqualTo(new[] { 3, 0, -1 }));
        Assert.That((desk.Metadata["gems_amount"], desk.Metadata["sync_error_code"]), Is.EqualTo((200, "none")));
        // Without a purchase the key is absent altogether, not present with an empty value.
        Assert.That(desk.Metadata.Keys, Has.Member("engage_days_played").And.No.Member("iap_most_recent_purchase"));
    }
}
