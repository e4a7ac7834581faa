using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Privacy;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Rest;
using Quillmere.Services.Utilities;
using Quillmere.StandIns;

namespace Quillmere.Tests.Privacy;

public partial class PrivacyDialogTests
{
    private readonly List<(RestPost Post, HarrowickGDPRClientAPIAdapter.Answer Answer)> _asked = [];
    private ScreenStage _stage = null!;
    private TestDevice _phone = null!;
    private GDPRClientService _service = null!;

    private DialogType Shown => _service.Dialogs!.CurrentDialogType;

    /// <summary>
    /// Parsed anew on each read, so it follows the newest request; keep the node in a local to go
    /// on checking an earlier one.
    /// </summary>
    private JsonNode LastRequest => JsonNode.Parse(_asked[^1].Post.Payload)!;

    [SetUp]
    public void Begin()
    {
        _stage = new ScreenStage();
        _phone = (TestDevice)Device.Current;
        _service = (GDPRClientService)HWServices.GetGDPRService();
        // NUnit by default runs all tests on one instance of the class, so requests of the
        // previous test would still be listed here.
        _asked.Clear();
        ((HarrowickGDPRClientAPIAdapter)_service.Adapter).Prepared += (post, answer) => _asked.Add((post, answer));
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void APlayerGetsTheDataWithAnAddressAndACode()
    {
        Open("ShowMyData");
        Enter("not an address");
        Assert.That(_stage.Shows("ErrorLine") && _asked.Count == 0);
        // Enter() types without clearing the field, so the rejected text has to go first.
        _stage.Widget("Input").Get<TextField>()!.Text = "";

        Enter("zeza@example.org");
        var request = LastRequest;
        Assert.That(_asked[^1].Post.Address, Does.EndWith("/v2/personal-data/show"));
        Assert.That((string?)request["Email"], Is.EqualTo("zeza@example.org"));
        // The header is a hash over these values, joined by dashes in exactly this order; another
        // order gives another hash.
        string[] signed = ["AppID", "AppVersion", "Language", "Platform", "RequestTimestamp", "SDKVersion", "UserID"];
        Assert.That((string?)request["Header"], Is.EqualTo(Hash(string.Join('-', signed.Select(name => request[name])))));
        Answer();
        Enter("4711");
        Assert.That((string?)LastRequest["EmailVerificationCode"], Is.EqualTo("4711"));
        Answer();

        Assert.That(Shown, Is.EqualTo(DialogType.Success));
        _stage.Tap("Ok");
        Assert.That(_service.Dialogs!.SceneObject.Active, Is.False);
    }

    /// <summary>
    /// The text is spliced in behind the userId, hence the leading comma. The blank at the end of
    /// the second case keeps its last quote apart from the closing quotes of the raw string. No
    /// address leads back to the question, an unverified one to the code, and a verified one
    /// straight to success.
    /// </summary>
    [TestCase("", DialogType.ShowMyData)]
    [TestCase(""","email":"a@b.org" """, DialogType.Confirmation)]
    [TestCase(""","email":"a@b.org","emailIsVerified":true""", DialogType.Success)]
    public void WithoutAnAddressTheServerSaysHowFarThePlayerCame(string known, DialogType next)
    {
        Open("ShowMyData", "Other");
        Answer(known);
        Assert.That(Shown, Is.EqualTo(next));
    }

    [Test]
    public void TheStandInServerAnswersAllRequests()
    {
        using var world = new OutsideWorld(folder: null, new DataPolicyServer());
        world.Connect(_stage);
        Open("ShowMyData");
        Enter("zeza@example.org");
        _stage.Settle();
        Enter("4711");
        _stage.Settle();
        Assert.That(Shown, Is.EqualTo(DialogType.Success));
        _stage.Tap("Ok");

        Open("DeleteMyData", "Yes", "Yes");
        _stage.Settle();
        Assert.That(Shown, Is.EqualTo(DialogType.DeletedData));
        // The whole exchange in order: the address asks for the data, the code verifies it, and
        // the second visit deletes.
        Assert.That(world.Get<DataPolicyServer>().Asked, Is.EqualTo(["show", "verify-email", "delete"]));
    }

    /// <summary>
    /// Either 20 seconds without an answer or a header that doesn't match the content must end in
    /// the error dialog.
    /// </summary>
    [TestCase(true)]
    [TestCase(false)]
    public void SilenceAndAForgedAnswerDeleteNothing(bool isSilent)
    {
        HWSaveLoad.SaveNow();
        var files = HWSaveLoad.localManager!.LoadAllFilenames();
        Open("DeleteMyData", "Yes", "Yes");
        if (isSilent)
            _stage.Run(seconds: 20);
        else
            Answer(header: Hash("something else"));

        Assert.That(Shown, Is.EqualTo(DialogType.Error));
        _stage.Tap("Ok");
        Answer(); // too late: the player was told that it has failed, and plays on
        // Longer than the 10 seconds in which a confirmed deletion ends the game, so a late effect
        // of the answer would show.
        _stage.Run(seconds: 25);
        Assert.That((_service.Dialogs!.SceneObject.Active, _stage.WantsToEnd), Is.EqualTo((false, false)));
        // New files may have appeared meanwhile, but none of the earlier ones may be missing.
        // Not.Empty keeps the check from passing on two empty lists.
        Assert.That(HWSaveLoad.localManager.LoadAllFilenames(), Is.SupersetOf(files).And.Not.Empty);
    }

    [Test]
    public void AConfirmedDeletionForgetsTheConsentAndEndsTheGame()
    {
        HWServices.GetDB().SetInt("data_policy_consent_status", 1, flush: false);
        Open("DeleteMyData", "Yes", "Yes");
        Answer();
        Assert.That((Shown, _service.GetConsentStatus(), _stage.WantsToEnd),
            Is.EqualTo((DialogType.DeletedData, ConsentStatus.NO_RESPONSE, false)));

        // The game doesn't end with the answer itself; the player first sees the DeletedData
        // dialog.
        _stage.Run(seconds: 10);
        Assert.That(_stage.WantsToEnd);
    }

    [Test]
    public void OnlyWhoHasAnsweredCanChangeTheConsent()
    {
        Open();
        Assert.That(_stage.Shows("ChangeConsent"), Is.False);
        _stage.Tap("Close");

        HWServices.GetDB().SetInt("data_policy_consent_status", 1, flush: false);
        // Two switches lead back to the stored answer, so Ok sends nothing. The single switch
        // below turns 1 into a denial and sends one request.
        Open("ChangeConsent", "Switch", "Switch", "Ok");
        Assert.That(_asked, Is.Empty);
        Open("ChangeConsent", "Switch", "Ok");

        Assert.That(_service.GetConsentStatus(), Is.EqualTo(ConsentStatus.DENY));
        Assert.That(_asked.Single().Post.Address, Does.EndWith("/consent/deny"));
    }

    [Test]
    public void ALinkOpensItsPageAndWithoutAConnectionTheNoticeComesBackAfterTheError()
    {
        _service.BuildDialogQueue(hasAcceptedTerms: false);
        _service.Dialogs!.Dequeue();
        _stage.Settle();
        var links = _stage.Widget("Body").Get<TextLinks>()!;
        links.LinkTapped!("tosLink");
        Assert.That(_phone.Opened, Is.EqualTo(new[] { ServiceSettings.Current.TermsOfServicePage }));

        _phone.Online = false;
        // Offline, the tap must bring up the error and open no page, which is why the count of
        // opened pages is still 1 at the end.
        links.LinkTapped("privacyPolicyLink");
        _stage.Settle();
        Assert.That(_stage.Read("Title"), Is.EqualTo("Connection Error"));
        _stage.Tap("Ok");
        _stage.Tap("NoticeDialog/Ok");

        Assert.That(HWServices.GetDB().GetBool("data_policy_terms_of_services_status", false));
        Assert.That(_phone.Opened, Has.Count.EqualTo(1));
    }

    [TestCase("French", typeof(FR))]
    [TestCase("Chinese (Simplified)", typeof(CH))]
    [TestCase("Chinese (Traditional)", typeof(EN))]
    [TestCase("Portuguese", typeof(EN))]
    [TestCase("Dragonish", typeof(RU))]
    public void TheSystemsLanguageChoosesTheTable(string language, Type table)
    {
        // Starting from Russian shows the difference between a language without a table of its
        // own, which goes to English, and an unknown name such as Dragonish, which leaves the
        // current table in place.
        Translator.SwitchTranslation(SupportedLanguage.RU);
        Translator.SwitchTranslationViaSystemLanguageString(language);
        Assert.That(Translator.Instance, Is.TypeOf(table));
    }

    [Test]
    public void EveryTableHasEveryPhraseWithTheMarkupOfTheEnglishOne()
    {
        var english = new EN();
        Translator[] tables = [new DE(), new ES(), new FR(), new IT(), new JP(), new KR(), new RU(), new CH(), new CH_TW()];
        // The keys are the field names of Phrase, so a new field is checked in each listed table
        // at once. Order is ignored, since a translation may move its markup. The key in braces is
        // refused because it would mean that the phrase itself is missing.
        foreach (var table in tables)
            foreach (var key in typeof(Phrase).GetFields().Select(static field => field.Name))
                Assert.That(MarkupOf(table, key), Is.EquivalentTo(MarkupOf(english, key)).And.Not.Contain($"{{{key}}}"), $"{table} {key}");

        static string[] MarkupOf(Translator table, string key) => [.. Markup().Matches(table.GetPhrase(key)).Select(static m => m.Value)];
    }

    /// <summary>
    /// Finds tags and placeholders: "&lt;b&gt;Hi {name}&lt;/b&gt;" gives "&lt;b&gt;", "{name}" and
    /// "&lt;/b&gt;".
    /// </summary>
    [GeneratedRegex(@"<[^>]*>|\{\w*\}")]
    private static partial Regex Markup();

    /// <summary>
    /// Base64 is taken of the hash as text, not of its raw bytes, and the secret is joined on with
    /// one more dash.
    /// </summary>
    private static string Hash(string text) =>
        Convert.ToBase64String(Encoding.UTF8.GetBytes(MD5Tool.CalculateMD5Hash($"{text}-{ServiceSettings.Current.DataPolicySecret}")));

    private void Open(params string[] buttons)
    {
        Assert.That(_service.ShowPrivacyPolicySettings());
        _stage.Settle();
        foreach (var button in buttons)
            _stage.Tap(button);
    }

    private void Enter(string text)
    {
        _stage.Tap("Input");
        _stage.Type(text);
        _stage.Tap("Submit");
    }

    /// <summary>
    /// Replies to the newest request. The default header signs the values below in the order of the
    /// request's header, with the response's timestamp 5 between platform p and SDK version s:
    /// a-1-English-p-5-s-u. Whoever changes one of these values must change that string too, or the
    /// answer counts as forged. What is passed as more isn't part of the signature.
    /// </summary>
    private void Answer(string more = "", string? header = null)
    {
        _asked[^1].Answer($$"""
            {"status":"ok","responseTimestamp":5,"header":"{{header ?? Hash("a-1-English-p-5-s-u")}}",
             "userdata":{"appId":"a","appVersion":1,"language":"English","platform":"p","sdkVersion":"s","userId":"u"{{more}} } }
            """);
        _stage.Settle();
    }
}
