/*
 * Checks what the privacy service tells its server at the start, what it reports when it has
 * booted, and how it keeps track of the language. Each test builds a GameStage and a Phone, then
 * calls the local Start(), which initialises the services and returns the privacy one. The stage
 * and the phone must be there first, since the service takes its locale from the phone. Where
 * requests matter, a recording Server replaces the adapter before service.Start() runs.
 */
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Engine.Storage;
using Quillmere.Privacy;
using Quillmere.Services;
using Quillmere.Services.Events;
using Quillmere.Services.Rest;

namespace Quillmere.Tests.Privacy;

public class GDPRClientServiceTests
{
    private GameStage _stage = null!;
    private Phone _phone = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        Device.Current = _phone = new Phone();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// A phone that is offline sends nothing. Online, the terms go first, and a stored consent of 1
    /// or 2 adds an acceptance or a denial, while 0 adds nothing.
    /// </summary>
    [TestCase(true, 0, "terms 100 Persian")]
    [TestCase(false, 0, "")]
    [TestCase(true, 1, "terms 100 Persian, accepted fa_IR")]
    [TestCase(true, 2, "terms 100 Persian, denied fa_IR")]
    public void TheServerHearsOfTheTermsAndThenOfTheAnswer(bool isOnline, int consent, string told)
    {
        _phone.Online = isOnline;
        var service = Start();
        HWServices.GetDB().SetInt("data_policy_consent_status", consent, flush: false);
        var server = new Server();
        service.Adapter = server;

        service.Start();
        Assert.That(string.Join(", ", server.Told), Is.EqualTo(told));

        server.Told.Clear();
        service.Start();
        Assert.That(server.Told, Is.Empty, "what the server has confirmed isn't told again");
    }

    [Test]
    public void TheReportCarriesTheStoredAnswer()
    {
        // Written straight into the preferences before Start(), along with an entry naming the
        // key, so the reported 2 has to come from storage.
        Preferences.Current.SetInt("data_policy_consent_status", 2);
        Preferences.Current.SetText("database_int_Keys", "data_policy_consent_status");
        object? reported = null;
        // Without the event, reported stays null and the comparison with 2 fails.
        EventDispatcher.AddEventListener("gdpr-boot-complete",
            (_, payload) => reported = payload!["gdpr-boot-complete-payload-concent-status"], dispatchOnce: true);

        Start();
        _stage.Run(seconds: 0.3f);

        Assert.That(reported, Is.EqualTo(2));
    }

    [Test]
    public void ALanguageChangedWhileTheGameWasPausedIsRemembered()
    {
        Start();
        _phone.Language = "en_US";
        _stage.Pause(true);
        // A step while paused must leave the stored locale alone; the change is picked up after
        // resuming, and the original locale stays fa_IR even then.
        _stage.Step();
        Assert.That(HWServices.GetDB().GetString("data_policy_last_locale", null), Is.EqualTo("fa_IR"));

        _stage.Pause(false);
        _stage.Step();

        Assert.That(HWServices.GetDB().GetString("data_policy_last_locale", null), Is.EqualTo("en_US"));
        Assert.That(HWServices.GetDB().GetString("data_policy_original_locale", null), Is.EqualTo("fa_IR"));
    }

    private static GDPRClientService Start()
    {
        HWServices.Init(() => true);
        return (GDPRClientService)HWServices.GetGDPRService();
    }

    private sealed class Phone : Device
    {
        public bool Online = true;
        public string Language = "fa_IR";

        public override bool IsOnline => Online;

        public override string Locale => Language;

        public override string LanguageName => "Persian";
    }

    /// <summary>
    /// Naming the interface again makes calls through it reach the new methods below instead of the
    /// inherited ones. Each method reports success before it returns, so the service has its
    /// confirmation by the time it is started again.
    /// </summary>
    private sealed class Server : HarrowickGDPRClientAPIAdapter, IGDPRClientAPIAdapter
    {
        public readonly List<string> Told = [];

        public new void AcceptToS(AcceptToSRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error)
        {
            Assert.That(request.Validate(), Is.True);
            Told.Add($"terms {request.AppVersion} {request.Language}");
            success(new HWRESTErrorResponse(), "");
        }

        public new void AcceptConsent(AcceptConsentRESTRequest request, InternalPostStatusSuccessHandler success,
            InternalAPIErrorHandler error)
        {
            Told.Add($"accepted {request.Locale}");
            success(new HWRESTErrorResponse(), "");
        }

        public new void DenyConsent(DenyConsentRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error)
        {
            Told.Add($"denied {request.Locale}");
            success(new HWRESTErrorResponse(), "");
        }
    }
}
