/*
 * Drives EFSocialGBSModule directly, without a screen, and checks which requests it answers and
 * how it turns the others away. Open starts the services, puts an authentication module into the
 * backend's map and wakes both modules; a test then signs in through _door when it wants the
 * social module to answer. Outcomes land in _heard by way of two callbacks: Answered adds the type
 * name of the response, Failed the message of the error. Comparing that list checks order and
 * number as well as content.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Backend.GameServers;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Errors;
using Quillmere.Social;
using Quillmere.Tests.Backend;

namespace Quillmere.Tests.Social;

public class SocialBackendTests
{
    /// <summary>
    /// Compared letter for letter with the start of the module's message, so the two can only
    /// change together.
    /// </summary>
    private const string Invalid = "Request cannot be valdiated.";

    private readonly List<string> _heard = [];
    private GameStage _stage = null!;
    private AuthenticationGBSModule _door = null!;
    private EFSocialGBSModule _social = null!;

    [SetUp]
    public void Open()
    {
        _heard.Clear();
        _stage = new GameStage();
        ContextBuilder.Create().BeginContext("ctx/gamebackend").PutData("gameBackendAdapter", "gamesparks", true); // the mocks
        _stage.StartServices();
        var backend = (GameBackendService)HWServices.GetGameBackendService();
        GameBackend.Init(backend);
        backend.gbsModuleMap[typeof(AuthenticationGBSModule)] = _door = new();
        _social = new EFSocialGBSModule();
        _door.Awake();
        _social.Awake();
    }

    [TearDown]
    public void Close() => _stage.Dispose();

    [Test]
    public void ARequestIsAnsweredOnlyBetweenSigningInAndTheEndOfTheModuleAndInThePlayersName()
    {
        // The same object is sent three times. It starts with a foreign ID, and the check below
        // wants the signed-in user's ID in its place.
        var request = new BlockPlayerRequest("inkblot", Answered, Failed) { RequesterHWClientID = "somebody else" };

        _social.BlockPlayer(request);
        _door.Authenticate(static () => { }, Failed);
        _social.BlockPlayer(request);
        _social.Destroy();
        _social.BlockPlayer(request);

        Assert.That(_heard, Is.EqualTo(new[]
        {
            "You must authenticate to the backend service first. [module:EFSocialGBSModule][request:BlockPlayerRequest]",
            nameof(BlockPlayerResponse),
            "Adapter is not set on module. [module:EFSocialGBSModule][request:BlockPlayerRequest]",
        }));
        Assert.That(request.RequesterHWClientID, Is.EqualTo(HWServices.GetUserService().GetUserID()));
        Assert.That(() => _social.BlockPlayer(null!), Throws.InstanceOf<HWException>());
    }

    [Test]
    public void ARequestThatLacksSomethingNeverReachesTheAdapter()
    {
        // Without signing in first, the cases would end in the authentication error and say
        // nothing about validation.
        _door.Authenticate(static () => { }, Failed);
        (Action Ask, string Outcome)[] cases =
        [
            (() => _social.GetPlayerProfileByIDList(new([], Answered, Failed)), nameof(GetPlayerProfileByIDListGBSResponse)),
            (() => _social.GetPlayerProfileByIDList(new(null, Answered, Failed)), Invalid),
            (() => _social.GetRandomFriendSuggestions(new(1, Answered, Failed)), nameof(GetRandomFriendSuggestionsResponse)),
            (() => _social.GetRandomFriendSuggestions(new(0, Answered, Failed)), Invalid),
            (() => _social.SendGift(new("oddsock", "", Answered, Failed)), Invalid),
            (() => _social.GetFriendRequests(new(SuccessCallback: null, Failed)), Invalid),
            (() => _social.RespondFriendRequest(new("7", 3, SuccessCallback: null, Failed)), ""),
            (() => _social.RespondFriendRequest(new("7", -1, Answered, Failed)), Invalid),
        ];

        foreach (var (i, (ask, outcome)) in cases.Index())
        {
            _heard.Clear();
            ask();
            // Cuts off the " [module:...]" tail. With nothing heard this yields "", which is what
            // an accepted request without a SuccessCallback gives; two outcomes would run together
            // and match nothing.
            Assert.That(string.Concat(_heard).Split(" [")[0], Is.EqualTo(outcome), $"case {i}");
        }
    }

    private void Answered(BaseEFGBSResponse response) => _heard.Add(response.GetType().Name);

    private void Failed(GameBackendServiceException error) => _heard.Add(error.Message);
}
