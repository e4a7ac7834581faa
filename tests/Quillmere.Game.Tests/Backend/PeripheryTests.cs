/*
 * Tests clients for the game backend, push messages, receipt verification, sanctions and live
 * events. Open selects the mock backend and starts the services; Add then creates a module by hand
 * and registers it with the backend. Callbacks write into the shared list _heard, through Done and
 * Failed or directly, so that one comparison checks both the results and their order.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Backend.GameServers;
using Quillmere.Backend.Messaging;
using Quillmere.Backend.Push;
using Quillmere.Backend.Verification;
using Quillmere.Devices;
using Quillmere.DevTools;
using Quillmere.Engine.Storage;
using Quillmere.Languages;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Events;
using Quillmere.Services.Rest;

namespace Quillmere.Tests.Backend;

/// <summary>The clients that the game carries without using them.</summary>
public class PeripheryTests
{
    /// <summary>
    /// NUnit by default runs a fixture's tests on one instance, so Open must clear this list or
    /// results would leak from test to test.
    /// </summary>
    private readonly List<string?> _heard = [];
    private GameStage _stage = null!;

    private static GameBackendService Backend => (GameBackendService)HWServices.GetGameBackendService();

    [SetUp]
    public void Open()
    {
        _heard.Clear();
        _stage = new GameStage();
        // Comes before the services start, since they choose the adapter from this context.
        ContextBuilder.Create().BeginContext("ctx/gamebackend").PutData("gameBackendAdapter", "gamesparks", true); // the mocks
        _stage.StartServices();
        GameBackend.Init(Backend);
    }

    [TearDown]
    public void Close() => _stage.Dispose();

    [Test]
    public void AModuleWorksOnlyBetweenSigningInAndItsEnd()
    {
        var (door, store) = (Add<AuthenticationGBSModule>(), Add<PersistencyGBSModule>());

        // Not signed in yet, so this fails with the first message in the expected list.
        store.ClearData("k", Done, Failed);
        door.Authenticate(Done, Failed);
        store.Namespace = "a";
        store.SetData("k", "v", null, Done, Failed);
        // Writing "k" in namespace "a" stores it as "a_k". Reading takes the key as given, so
        // "a_k" finds "v" and plain "k" finds null.
        store.GetData("a_k", (_, value) => _heard.Add(value), Failed);
        store.GetData("k", (_, value) => _heard.Add(value), Failed);
        // From here on the module has no adapter, and the last call reports that through the
        // failure callback.
        store.Destroy();
        store.ClearData("k", Done, Failed);

        Assert.That(_heard, Is.EqualTo(new[]
        {
            "You must authenticate to the backend service first", "done", "done", "v", null, "Persistency module adapter is not set.",
        }));
    }

    [Test]
    public void APushTokenWaitsForTheSignInAndReachesNoLog()
    {
        using var log = new Listening();
        var (door, push) = (Add<AuthenticationGBSModule>(), HWServices.GetPushNotification());
        Add<PushNotificationGBSModule>();
        var listener = _stage.Find<PushNotificationServicePlatformAndroidListener>()!;

        listener.onTokenRefresh("secret-1");
        ConsoleCommands.SendPushToken("secret-2");
        // Two tokens have come before the sign-in, yet only one listener waits for it. After
        // signing in, the later token is the one registered.
        Assert.That(
            (push.IsRegistered(), EventDispatcher.EventListenerCountByType(AuthenticationGBSModule.SuccessEvent)), Is.EqualTo((false, 1)));
        door.Authenticate(Done, Failed);
        Assert.That((push.IsRegistered(), push.GetToken()), Is.EqualTo((true, "secret-2")));

        Device.Current = new Phone();
        HWServices.GetDB().SetString("tellurant_tid", "42", flush: false);
        RestCall? sent = null;
        // The assignment inside the condition keeps the call for the checks below, while the
        // expression supplies the reply.
        RestLines.Add(call => (sent = call) is null ? null : new RestReply("ok"));
        new MessagingService().SavePushNotificationContact();
        _stage.Step();

        Assert.That(sent!.Address, Does.EndWith("/messaging/v1/app/1234567/channel/pn/id/42"));
        // The locale depends on the current language, so it is put in afterwards in place of XX.
        Assert.That(sent.Body,
            Is.EqualTo("""{"client_id":"3","device_id":"","locale":"XX","platform":"GCM","product_id":"123456789012","token":"secret-2"}"""
            .Replace("XX", LanguageManager.CurrentLangaugeCode)));
        // The shared beginning of both tokens is searched for, so neither may appear, while the
        // ordinary id may.
        Assert.That(log.Text, Does.Contain("TID: 42").And.Not.Contain("secret-"));
    }

    /// <summary>
    /// The status must be exactly "OK": lower case, a missing status and text that is not JSON all
    /// count as Unknown. A transport error outweighs the body, so "OK" with a timeout is still a
    /// timeout.
    /// </summary>
    [TestCase("""{"status":"OK"}""", HttpError.None, null)]
    [TestCase("""{"status":"ERROR","type":"WRONG_PRODUCT_ID","message":"m"}""", HttpError.None, VerificationErrorType.WrongProductId)]
    [TestCase("""{"status":"ok"}""", HttpError.None, VerificationErrorType.Unknown)]
    [TestCase("{}", HttpError.None, VerificationErrorType.Unknown)]
    [TestCase("<html>", HttpError.None, VerificationErrorType.Unknown)]
    [TestCase("""{"status":"OK"}""", HttpError.Timeout, VerificationErrorType.Timeout)]
    public void OnlyAnOKVerifiesAReceipt(string answer, HttpError error, VerificationErrorType? expected)
    {
        var verifier = VerifierFactory.create("ios", new CoroutineContollerImpl());
        // Each of the six names becomes both key and value, which fills every field with some
        // text.
        var receipt = verifier.createReceiptFromDictionary(
            "appId bundleId appVersion userId productId receipt".Split(' ').ToDictionary(static key => key));
        RestLines.Add(_ => new RestReply(answer, error));

        verifier.Verify(receipt, (verified, why) => _heard.Add($"{verified} {why?.type}"), null);
        _stage.Run(seconds: 0.1f);
        // Without a user id the receipt is refused at once; the stage does not run again before
        // the result is checked.
        receipt.userId = "";
        verifier.Verify(receipt, (verified, why) => _heard.Add($"{verified} {why?.type}"), null);

        // A verified receipt has no error, so its entry is "True " with nothing after the space.
        Assert.That(_heard, Is.EqualTo(new[] { $"{expected is null} {expected}", "False Unknown" }));
    }

    /// <summary>
    /// Without the lookup no question is asked, and even a server that would reject leaves the
    /// player enabled. With it, "reject" blocks, while an unknown action does not.
    /// </summary>
    [TestCase(false, "reject", "enabled", 0)]
    [TestCase(true, "reject", "blocked", 1)]
    [TestCase(true, "unknown", "enabled", 1)]
    public void SanctionsBlockOnlyWhomTheServerRejects(bool looksUp, string action, string status, int questions)
    {
        var (instruments, sanctions, asked) = (new InstrumentsSDKService(), new OFACIntegrationService { LooksUpAddress = looksUp }, 0);
        ServiceLocator.Instance.BootService(typeof(IInstrumentsSDKService), instruments);
        instruments.adapter = new MockInstrumentsSDKServiceAPIAdapter();
        // Listens before the sanctions service boots, so that a question asked during its start is
        // counted too.
        RestLines.Add(call =>
        {
            asked += call.Address.Contains("0.0.0.0") ? 1 : 0;
            return new RestReply($$"""{"Success":true,"Action":"{{action}}"}""");
        });
        ServiceLocator.Instance.BootService(typeof(IOFACIntegrationService), sanctions);
        _stage.Run(seconds: 0.2f);

        sanctions.CheckStatusForClient(_heard.Add, Done);

        Assert.That((_heard.Single(), asked), Is.EqualTo((status, questions)));
    }

    [Test]
    public void ALiveEventIsReadWithWhatItsTextLeavesOut()
    {
        var read = Json.Read<LiveEventRO>(
            """{"Status":2,"GachaData":{},"CurrencyToPrefabNameDict":{"3":"Gem"},"Localizations":{"hi":{"en":"Hello"}}}""")!;

        // An empty GachaData object still gets an empty tier map instead of null, and the JSON key
        // "3" becomes the number 3.
        Assert.That((read.Status, read.CurrencyToPrefabNameDict![3], read.GachaData!.GachaTierMap.Count),
            Is.EqualTo((EnumLiveEventStatus.STARTED, "Gem", 0)));
        // A language without a text gives an empty string, not null and not the English text.
        Assert.That((read.GetLocalization("hi", "en"), read.GetLocalization("hi", "fa")), Is.EqualTo(("Hello", "")));
    }

    /// <summary>
    /// Nothing else calls Awake here, so it is done by hand before the module is entered in the map
    /// under its type, where other services can find it.
    /// </summary>
    private static T Add<T>() where T : class, IGameBackendServiceModule, new()
    {
        var module = new T();
        module.Awake();
        Backend.gbsModuleMap[typeof(T)] = module;
        return module;
    }

    private void Done() => _heard.Add("done");

    private void Failed(GameBackendServiceException error) => _heard.Add(error.Message);

    private sealed class Phone : TestDevice
    {
        public override bool HasPlayServices => true;
    }
}
