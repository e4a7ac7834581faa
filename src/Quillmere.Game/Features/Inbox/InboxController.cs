/*
 * Keeps the inbox's state between refreshes: the letters' controllers, the ids of viewed and
 * claimed letters, and the ids whose claim is under way. RefreshInbox loads the letters and both
 * id lists through the data service, then builds a controller for each letter by the name of its
 * kind. MarkMessageAsClaimed asks the server and notes the answer before the caller hands anything
 * out; UnmarkMessageAsClaimed takes the note back. Letters ask the shared Instance for their
 * state, because their controllers are replaced at each refresh.
 */
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Market;
using Quillmere.Online;
using Quillmere.Services.Factories;

namespace Quillmere.Features.Inbox;

/// <summary>The letters that the server has for all players, and which of them this player has opened and claimed.</summary>
public sealed class InboxController : IInboxController
{
    internal const string ViewedKey = "ViewdMessagesKey";
    internal const string ClaimedKey = "ClaimedMessagesKey";

    private static readonly Factory<MessageController> _messageFactory = new(nameof(MessageController));
    private static InboxController? _instance;

    private readonly DataService_PlayerPrefs _dataService = new();
    private readonly Dictionary<MessageType, int> _settings = FeatureData.Load<MessagesSettings>(nameof(MessagesSettings))?.Settings ?? [];
    private readonly List<IMessageController> _messages = [];
    private readonly HashSet<Guid> _beingClaimed = [];
    private List<Guid> _viewed = [];
    private List<Guid> _claimed = [];

    private InboxController() { }

    public static IInboxController Instance => _instance ??= new InboxController();

    public IReadOnlyList<IMessageController> Messages => _messages;

    public async Task<IReadOnlyList<IMessageController>> RefreshInbox()
    {
        // Messages keeps the old letters until the answer is in. The id lists are read before the
        // loop, because Initialize looks each letter up in _viewed.
        var records = await _dataService.LoadMessagesAsync(userId: "");
        (_viewed, _claimed) = (_dataService.GetSavedMessagesIds(ViewedKey), _dataService.GetSavedMessagesIds(ClaimedKey));
        _messages.Clear();
        foreach (var record in records)
        {
            if (_messageFactory.CreateInstance(record.MessageType.ToString()) is not { } controller)
                continue;

            controller.Initialize(record);
            _messages.Add(controller);
        }

        return Messages;
    }

    public List<IMessageController> GetMessages(MessageType type) => _messages.FindAll(message => message.MessageData.MessageType == type);

    /// <summary>
    /// Writes only the store; _viewed follows at the next refresh. Until then the letter's own
    /// Viewed flag tells.
    /// </summary>
    public void MarkMessageAsViewed(Guid id) => _dataService.SaveMessageIdInKeyTypeGroup(ViewedKey, id);

    public bool CheckMessageIsViewed(Guid id) => _viewed.Contains(id);

    public async Task<bool> MarkMessageAsClaimed(Guid id)
    {
        // The id stays in the set from before the first wait until the finally block, so a second
        // Claim of the same letter turns back at IsBeingClaimed.
        _beingClaimed.Add(id);
        try
        {
            // No answer is null: nothing is stored, and the player can try again. A refusal is
            // false and goes on to be stored.
            if (await _dataService.ClaimMessageReward(userId: "", id) is not { } hasAgreed)
                return false;

            // Between two scenes nothing can be handed out.
            while (!ShopsManager.HasPlayerArrived)
                await Errand.Pause(Wait.NextFrame);
            _dataService.SaveMessageIdInKeyTypeGroup(ClaimedKey, id); // a refused one, too, from the next refresh on
            if (hasAgreed)
                _claimed.Add(id);
            return hasAgreed;
        }
        finally
        {
            _beingClaimed.Remove(id);
        }
    }

    public void UnmarkMessageAsClaimed(Guid id)
    {
        _dataService.RemoveMessageIdFromKeyTypeGroup(ClaimedKey, id);
        _claimed.Remove(id);
    }

    public bool CheckRewardIsClaimed(Guid id) => _claimed.Contains(id);

    public bool IsBeingClaimed(Guid id) => _beingClaimed.Contains(id);

    public int GetMessageCurrentVersion(MessageType type)
    {
        if (_settings.TryGetValue(type, out var version))
            return version;

        Reports.Error($"Message Type \"{type}\" not found");
        return -1;
    }

    /// <summary>
    /// The next use of Instance makes a new controller, whose lists are empty until its first
    /// RefreshInbox.
    /// </summary>
    internal static void Reset() => _instance = null;
}
