/*
 * Plays the account dialogs, the inbox, updates, support mail and purchase checks against a fake
 * server, mostly by tapping and typing as a player would. OnlineStage carries the game and its
 * server; Server.Mood makes requests fail, Server.Tamper rewrites answers, and Server.Heard lists
 * what arrived. The helpers in Accounts do the longer walks, such as Register and LogIn. Results
 * are read from the widgets and from the static LoginManager, Currencies and NetworkService, so a
 * test compares gems with a value taken beforehand.
 */
using System.IO;
using System.Linq;
using System.Text;
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.StandIns;
using Quillmere.Tests.Saves;

namespace Quillmere.Tests.Online;

public class AccountTests
{
    private static int Gems => Currencies.Premium;

    /// <summary>
    /// The addresses the game asked the device to open, in place of a browser. The cast holds only
    /// while a stage has its TestDevice in Device.Current.
    /// </summary>
    private static List<string> Opened => ((TestDevice)Device.Current).Opened;

    [Test]
    public void RegisteringAsksForWhatIsMissingAndSendsNothingUntilThen()
    {
        using var stage = new OnlineStage();
        stage.Tap("CloudButton");
        stage.Tap("NewAccount");
        (string Line, string Text, string Complaint)[] steps =
        [
            ("Register/Name", "  ", "FieldUsernameEmpty"), ("Register/Name", " www.ada", "Script/String_Not_Valid"),
            ("Register/Name", "Ada_L.", "FieldPasswordEmpty"), ("Password", "Sesame", "FieldRepeatPasswordEmpty"),
            ("Again", "sesame", "NotEqualPasswor_RepaetPassword"), ("Again", "Sesame", "EnteremailorTellphone"),
            ("Email", "ada@home", "inputEmailOrTellNumber"),
        ];
        // The form keeps what earlier steps wrote, so each step gets exactly one complaint
        // further. Blanks count as an empty name, and "sesame" does not repeat "Sesame", since the
        // two are compared with their case.
        foreach (var (line, text, complaint) in steps)
        {
            stage.Write((line, text));
            stage.Tap("Create");
            Assert.That(stage.Read(MessageTavin.instance!.ListPool.Single(static toast => toast.Active).Name),
                Is.EqualTo(ScriptLocalization.Get(complaint)));
            // Single throws when two toasts are active, so the toast of this step has to be gone
            // before the next one is read.
            stage.Settle();
        }

        Assert.That(stage.Server.Heard(APIType.Register), Is.Empty);
        stage.Tap("Choose");
        stage.Tap("Face4");
        stage.Write(("Email", "ada@example.org"));
        stage.Tap("Create");
        stage.AwaitAnswers();

        var sent = stage.Server.Heard(APIType.Register).Single();
        // Name and password travel in lower case, while the game goes on showing the name as it
        // was typed.
        Assert.That((sent["username"], sent["password"], LoginManager.UserName), Is.EqualTo(("ada_l.", "sesame", "Ada_L.")));
        // The fourth face was picked before the account existed, so it is sent by one SetProfile
        // call once the registration has gone through.
        Assert.That((LoginManager.PictureProfile, stage.Server.Heard(APIType.SetProfile).Count), Is.EqualTo(("Profile_picture_4", 1)));
    }

    [Test]
    public void TabGoesToTheNextLineOfAFormAndWithShiftBack()
    {
        using var stage = new ScreenStage();
        AccountSamples.Register(stage);
        stage.Settle();
        var form = ServerCvlManager.instance!.register;
        TextField[] lines =
            [form._nameInputField, form._passwordInpoutField, form._repeatPasswordInpoutField, form._tellEmail, form._tellInpoutField];

        // The focus starts on the first line, index 0. Five tabs visit the other four and wrap
        // around to it, which is also where the run with Shift begins.
        Assert.That(Visited(), Is.EqualTo([1, 2, 3, 4, 0]));
        stage.Input.FeedKey(Key.LeftShift, down: true);
        Assert.That(Visited(), Is.EqualTo([4, 3, 2, 1, 0]));

        // Not a plain query: it strikes Tab once for each line and notes where the focus went. The
        // lines only serve as a counter, and -1 would mean that none had the focus.
        List<int> Visited() => [.. lines.Select(_ =>
        {
            stage.Strike(Key.Tab);
            return Array.FindIndex(lines, static line => line.IsFocused);
        })];
    }

    [Test]
    public void ALogInThatFailsSaysWhyAndBringsTheDialogBack()
    {
        using var stage = new OnlineStage();
        // Stored in lower case, as the client sends it. That is why Accounts.Password, "Open
        // Sesame", fits this account at the end of the test.
        stage.Server.AddAccount("ada", "open sesame");
        (string Name, Trouble Trouble, string Reason)[] tries =
        [
            ("Bob", Trouble.None, "UserNameNotFound"), ("Ada", Trouble.None, "Passworddoesnotexit"),
            ("Ada", Trouble.Nonsense, "Script/Cloud_Modal_RetrieveSaveFailed_Body"),
            ("Ada", Trouble.Silent, "Script/Cloud_Modal_RetrieveSaveFailed_Body"),
        ];
        foreach (var (name, trouble, reason) in tries)
        {
            // A silent server is only noticed by the timeout, so that try gets 1 second instead of
            // 30.
            NetworkService.Config!.TimeoutSeconds = trouble == Trouble.Silent ? 1 : 30;
            stage.Server.Mood = _ => trouble;
            stage.LogIn(name, "wrong");
            Assert.That((stage.Read("Dialogs/Body"), LoginManager.IsAutorized), Is.EqualTo((ScriptLocalization.Get(reason), false)));
            stage.Tap("Dialogs/Okay");
        }

        NetworkService.Config!.TimeoutSeconds = 30;
        // Slow answers keep the log-in under way long enough for the second click below to fall
        // into it.
        stage.Server.Mood = static _ => Trouble.Slow;
        // Nothing is tapped here: the text goes to the line with the focus. It works only if the
        // dialog came back with the name line focused, Tab leads to the password and Enter sends
        // the form.
        foreach (var (text, key) in new[] { ("Ada", Key.Tab), (Accounts.Password, Key.Enter) })
        {
            stage.Type(text);
            stage.Strike(key);
        }

        ServerCvlManager.instance!.login.OnLoginButtonClicked();
        stage.AwaitAnswers();
        // Four failed tries and one success make 5 requests, so the click during the running
        // log-in sent nothing.
        Assert.That((LoginManager.IsAutorized, stage.Server.Heard(APIType.Login).Count), Is.EqualTo((true, tries.Length + 1)));
    }

    [Test]
    public void TheCloudButtonFollowsTheLineAndTheLogOutKeepsTheId()
    {
        using var stage = new OnlineStage();
        Assert.That(stage.Shows("Container_SyncFailed"));
        stage.Register();
        var id = LoginManager.UserId;
        stage.Tap("ButtonDisconect");
        stage.Tap("Dialogs/Okay");
        // The log-out is not done with the tap on Okay, so the test waits for the flag before it
        // reads the dialog.
        stage.Await(static () => !LoginManager.IsAutorized);
        stage.AwaitAnswers();
        Assert.That(stage.Read("Dialogs/Title"), Is.EqualTo("Logged out"));
        // Only the name and the authorization go; the id stays with the device after the log-out.
        Assert.That((LoginManager.UserId, LoginManager.UserName, NetworkService.Player.IsAutorized), Is.EqualTo((id, "", false)));
        stage.Tap("Dialogs/Okay");

        ((TestDevice)Device.Current).Online = false;
        stage.Server.Mood = static _ => Trouble.Break;
        stage.Await(static () => LoginManager.IsStateOffSprite);
        // Losing the line opens no dialog by itself. The player hears of it only on tapping the
        // cloud button.
        Assert.That(PopupManager.ModalDialogs, Is.Empty);
        stage.Tap("CloudButton");
        Assert.That(stage.Read("Dialogs/Body"), Is.EqualTo(ScriptLocalization.Get("Dialogs/Online_Connection_Error")));
    }

    [Test]
    public void WhoLogsOutAndClosesTheWindowIsLoggedOutHoweverSlowTheServerIs()
    {
        using var stage = new OnlineStage();
        stage.Register();
        // From here no request is answered, so the log-out cannot finish by way of the server.
        stage.Server.Mood = static _ => Trouble.Silent;
        stage.Tap("ButtonDisconect");
        stage.Tap("Dialogs/Okay");
        Assert.That(LoginManager.IsAutorized, "what was played since is still to be sent");

        // Quitting has to complete the log-out that is still waiting for its upload; otherwise the
        // next run would begin logged in.
        stage.Quit();
        Assert.That(LoginManager.IsAutorized, Is.False);
    }

    [Test]
    public void ALetterForALostPasswordIsConfirmedWhenTheDialogWasLeft()
    {
        using var stage = new OnlineStage();
        stage.Server.AddAccount("ada", email: "ada@example.org");
        stage.Tap("CloudButton");
        stage.Tap("Forgot");
        stage.Write(("Address", "ada@example.org"));
        // Holds the request back, so that both the second tap and the hiding of the dialog happen
        // before the answer.
        stage.Http.HoldBack();
        stage.Tap("Recovery/Send");
        stage.Tap("Recovery/Send");
        ServerCvlManager.instance!.login.Hide();
        stage.Http.LetGo();
        stage.AwaitAnswers();
        stage.Settle();

        // Two taps on Send made one request, and its answer is still told although the dialog was
        // hidden meanwhile.
        Assert.That((stage.Read("Dialogs/Body"), stage.Server.Heard(APIType.ForgetPassword).Count), Is.EqualTo(("send to your email", 1)));
        stage.Tap("Dialogs/Okay");
        // Closing the message leads back to the log-in and not to the recovery the player had
        // left.
        Assert.That((stage.Shows("Login"), stage.Shows("Recovery")), Is.EqualTo((true, false)));
    }

    [Test]
    public void EveryGemOfABatchIsGivenAndToldOfAndTextsComeOneAtATime()
    {
        using var stage = new OnlineStage();
        var (map, before) = (ServerCvlManager.instance!, Gems);

        Fetch(new("refral", "", 10), new("Reward", "[b]patience", 50), null, new("Gift", "", 7));
        // 10 and 50 are given at once, although only the first news is on the screen. The null
        // entry is skipped without losing what follows it, and the 7 of the "Gift" are not
        // credited.
        Assert.That((Gems - before, stage.Read("News/Body")), Is.EqualTo((60, "10 gems have come from your friends!")));
        stage.Tap("News/Okay");
        // The brackets in the reason are shown as plain text and not taken for markup.
        Assert.That(stage.Read("News/Body"), Is.EqualTo("50 gems for [b]patience"));
        stage.Tap("News/Okay");

        Fetch(new("Message", "One", 0), new("Message", "Two", 0), new("Message", "One", 0));
        // "Two" is on the screen, and the repeated "One" is kept a single time. The text being
        // shown has left the list, so only "One" makes the round trip through the save below.
        Assert.That((stage.Read("News/Letter"), Gems - before), Is.EqualTo(("Two", 60)));
        map.SaveMessages();
        map.ListMessages.Clear();
        map.LoadMessages();
        Assert.That(map.ListMessages.Single()._message, Is.EqualTo("One"));

        void Fetch(params InboxMessage?[] batch)
        {
            // Replaces the text of GetMessages alone and lets other answers through. It stays in
            // force until the next Fetch sets another batch.
            stage.Server.Tamper = (call, text) => call.Operation == APIType.GetMessages ? Json.Write(batch) : text;
            map.GetMessages();
            stage.AwaitAnswers();
        }
    }

    [Test]
    public void GemsWhoseAnswerGetsLostComeWithTheNextOneAndOnlyOnce()
    {
        using var stage = new OnlineStage();
        stage.Register();
        var (before, lost) = (Gems, 0);
        stage.Server.AccountNamed("Ada")!.Messages.Add(new("Reward", "patience", 50));
        // The counter rises only for GetMessages, because && stops at other calls. So the first
        // such request reaches the server but loses its answer, and later ones go through.
        stage.Server.Mood = call => call.Operation == APIType.GetMessages && lost++ == 0 ? Trouble.LoseAnswer : Trouble.None;

        // Each number is the whole gain since the start: 0 for the lost answer, 50 when the gems
        // come with the second, and still 50 after the third because they are not given twice.
        int[] given = [Fetch(), Fetch(), Fetch()];
        Assert.That(given, Is.EqualTo(new[] { 0, 50, 50 }));

        int Fetch()
        {
            ServerCvlManager.instance!.GetMessages();
            stage.AwaitAnswers();
            return Gems - before;
        }
    }

    [Test]
    public void TheNextRunKnowsWhichMessagesWereAskedForLast()
    {
        // Without a place the game has not begun yet, which leaves time to put preferences on the
        // disk in place before anything reads them.
        using var stage = new OnlineStage(place: null);
        Directory.CreateDirectory(DataFolder.Path);
        Preferences.Current = HWSaveLoad.OpenPreferences();
        stage.RepeatExactly(); // or the disk may be slower than the game's seconds
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Map);
        foreach (var visit in (string[])["the first", "the next"])
        {
            stage.AwaitAnswers();
            stage.Run(seconds: 1);
            // Taken before the request goes out. The key sent in its header must already be in
            // this image, so a game that dies during the request still knows it in the next run.
            var disk = DiskImage.Take();
            ServerCvlManager.instance!.GetMessages();
            stage.AwaitAnswers();
            Assert.That(Encoding.UTF8.GetString(disk[Preferences.FileName]),
                Does.Contain(stage.Server.Heard(APIType.GetMessages)[^1].Header(Terminology.AnswerKey)), visit);
        }
    }

    /// <summary>
    /// The first case can be closed and opens its https address. The forced one has no close
    /// button, and its file address is not opened although Fetch is tapped just the same.
    /// </summary>
    [TestCase(UpdateType.update, "https://example.org/new", true, 1)]
    [TestCase(UpdateType.force, "file:///bin/sh", false, 0)]
    public void AnUpdateCanBePutOffUnlessItIsForcedAndLeadsOnlyToWebPages(UpdateType type, string address, bool canBeClosed, int opened)
    {
        using var stage = new OnlineStage();
        stage.Server.Version = new VersionModel(type, "2", TimeSpan.Zero, "More dragons.", address);
        VersionManager.CheckVersion();
        stage.AwaitAnswers();
        stage.Tap("Version/Fetch");

        Assert.That((stage.Read("Version/Message"), stage.Shows("Version/Close"), Opened.Count),
            Is.EqualTo(("More dragons.", canBeClosed, opened)));
    }

    [Test]
    public void WhatIsTypedForSupportCannotChangeTheAddress()
    {
        using var stage = new OnlineStage();
        stage.Open("ModalSupport");
        foreach (var (email, message) in
            new[] { ("a@.org", "Hi"), ("a.b@c.org", "Hi"), ("abc@d.", "Hi"), ("ab@c.org", ""), ("a&UserId=#@c.org", "Hi") })
        {
            stage.Write(("Email", email), ("Message", message));
            stage.Tap("ModalSupport/Send");
        }

        // Single shows that the first four entries opened nothing. In the fifth, & = and # become
        // %26 %3D and %23, so the typed "UserId=" stays inside the Email value and adds no
        // parameter of its own.
        Assert.That(Opened.Single(), Does.EndWith($"&DeviceId={Device.Current.UniqueId}&Email=a%26UserId%3D%23@c.org"));
    }

    [Test]
    public void TheLastHundredPurchasesAreVerifiedAndFalseOnesTakenBack()
    {
        using var stage = new OnlineStage();
        stage.Server.State.UsedTokens.UnionWith(["t29", "t31"]);
        // The slice cuts the brackets off the JSON array, so its content can be written twice into
        // a new one.
        stage.Server.Tamper = static (call, answer) =>
            call.Operation == APIType.VerifyPurchase ? $"[{answer[1..^1]},{answer[1..^1]}]" : answer; // each verdict twice
        // Purchase i has token "t" plus i and the gem entry -i, so the sum taken back tells which
        // purchases were hit.
        for (var i = 0; i < 130; i++)
        {
            LoginManager.purchaseLoginManager.ListPurshaseModel.Add(new PurchasePackage { Token = $"t{i}", Price = i });
            LoginManager.purchaseLoginManager.ListPurshaseGem.Add(-i);
        }

        LoginManager.SaveListPurshase();
        LoginManager.LoadListPurshase();
        // Covers more than any wrong sum the test could meet: 60 if t29 counted as well, 62 if t31
        // were taken twice.
        Currencies.Credit(CurrencyID.Premium, 100);
        var before = Gems;
        LoginManager.ValidatePurchase();
        stage.AwaitAnswers();

        // Of 130 purchases the last hundred are t30 to t129. The used token t29 lies outside and
        // t31 inside, and its doubled verdict counts once, which leaves 31.
        Assert.That(before - Gems, Is.EqualTo(31));
        var file = File.ReadAllBytes(Path.Combine(DataFolder.Path, "FileListMessageV3", "ListPurchase.txt"));
        // Read from the disk and not from memory, because purchases left in the file would be
        // checked again after a restart.
        Assert.That(LoginManager.Deserialize<LoginManager.PurchaseLoginManager>(file).ListPurshaseModel, Is.Empty);
    }

    /// <summary>
    /// A host of plain numbers passes, while an ending of six letters does not. The long host has a
    /// stray sign at its very end and must be refused as well.
    /// </summary>
    [TestCase("a@b2.org", true)]
    [TestCase("first.last@10.0.0.255", true)]
    [TestCase("ab@cd.museum", false)]
    [TestCase("ab@aaaaaaaaaa.aaaaaaaaaa.aaaaaaaaaa.aaaaaaaaaa.aaaaaaaaaa.aaaaaaaaaa.aaaaaaaaaa.aaaaaaaaaa.aaaaaaaaaa.aaaaaaaaaa.!", false)]
    public void AnAddressHasANameAndAHost(string text, bool isOne) => Assert.That(AccountForm.IsEmail(text), Is.EqualTo(isOne));

    /// <summary>
    /// Other signs are dropped first. "1 (555) 0123" gives 15550123, loses the leading 1 and is
    /// grouped as 3 and 4 digits. Eleven digits are grouped as 3, 3 and 4 with the last one set
    /// apart, and nineteen stay as they are.
    /// </summary>
    [TestCase("1 (555) 0123", "555-0123")]
    [TestCase("09120000000", "091-200-0000 0")]
    [TestCase("2222222222222222222", "2222222222222222222")]
    public void APhoneNumberIsGrouped(string typed, string shown) => Assert.That(AccountForm.PhoneNumber(typed), Is.EqualTo(shown));
}
