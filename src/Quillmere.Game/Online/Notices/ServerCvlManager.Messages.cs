/*
 * Fetches the player's messages, credits the gems in them and shows the news on the reward panel.
 * GetMessages starts Fetch, which first hands over a batch left from before and then asks the
 * server for as long as a fetch is wanted. Ask stores a batch before HandOver waits for the
 * player's choice of a game; OnMessage then credits gems, queues their news and collects texts.
 * OnLateStep shows queued news once attention is free. The fetch flags and the last batch are in
 * the static state, so they outlast a single map.
 */
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Threading.Tasks;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Online;

// Gems and words from the server.
public sealed partial class ServerCvlManager
{
    private const string ArrivedKey = "messagesArrived";

    public Component_View_UITransition rewardPanel = null!;
    public Label rewardTitle = null!;
    public Label rewardBody = null!;
    public Label letter = null!;
    public SceneObject gemsLook = null!;
    public SceneObject letterLook = null!;

    /// <summary>Gems that the player has already, and is still to be told of.</summary>
    private readonly Queue<string> _untold = [];

#pragma warning disable CS8981 // stored lists know it by this name
    /// <summary>A message that is only a text.</summary>
    public sealed record classmessages(int _value, string? _message, string? _type);
#pragma warning restore CS8981

    /// <summary>What the last fetch that succeeded has brought.</summary>
    public static InboxMessage[]? messages => _state.Messages;

    public static bool GetMessagesDone => messages is not null;

    /// <summary>Texts that wait; each fetch shows the last.</summary>
    public List<classmessages> ListMessages { get; private set; } = [];

    public Action<InboxMessage[]>? OnMessages { get; set; }

    /// <summary>
    /// Contains the user's id, so that each player has an answer key of their own.
    /// </summary>
    private static string WantedKey => $"messagesWanted/{LoginManager.UserId}";

    /// <summary>Messages that have come and are not the player's yet, for another game may be about to take the place of this one.</summary>
    private static InboxMessage?[]? Arrived
    {
        get
        {
            try
            {
                return Json.Read<InboxMessage?[]>(Preferences.Current.GetText(ArrivedKey));
            }
            catch (JsonException exception)
            {
                // An unreadable batch counts as none, so Fetch goes on to ask the server instead
                // of failing here each time.
                Reports.Error("The messages that had arrived can't be read.", exception);
                return null;
            }
        }
        set => Preferences.Current.SetText(ArrivedKey, value is { Length: > 0 } ? Json.Write(value) : null);
    }

    internal static string MessageFile => Path.Combine(DataFolder.Path, "FileListMessage", "ZephyrmintSaveFile.sav");

    /// <summary>Returns at once. A failure is nothing that the player needs to know.</summary>
    public void GetMessages()
    {
        if (!LoginManager.HasServer)
            return;

        Reports.Info($"-------------------------- {Device.Current.UniqueId}");
        // Messages wait until the version is dealt with. If its answer is there but unhandled,
        // ShowDialogVersion takes over and calls GetMessages again, at once or when the dialog
        // closes. Without an answer nothing starts here; OnCheckVersion leads to the same dialog
        // later.
        if (VersionManager.IsVersionChecked)
            Errand.Start(Fetch());
        else if (VersionManager.VersionModel is not null)
            ShowDialogVersion();
    }

    /// <summary>
    /// Credits, saves, then shows. If the panel is already open, the news stays in the queue for
    /// OnLateStep.
    /// </summary>
    public void ReferralGemReceived(int gemCount)
    {
        TakeFromFriends(gemCount);
        HWSaveLoad.SaveArrival();
        TellOfGems();
    }

    public void SaveMessages()
    {
        HWFileHandler.CreateFolder(Path.GetDirectoryName(MessageFile)!);
        HWFileHandler.Replace(MessageFile, ObjectGraph.Write(ListMessages));
    }

    /// <summary>
    /// Replaces the list in memory; a missing or empty file gives an empty one.
    /// </summary>
    public void LoadMessages() => ListMessages =
        HWFileHandler.Exists(MessageFile) && HWFileHandler.Read(MessageFile) is { Length: > 0 } stored
            ? ObjectGraph.Read<List<classmessages>>(stored)
            : [];

    /// <summary>
    /// Null entries are dropped, case is ignored, and a message whose type is null matches no kind.
    /// </summary>
    private static InboxMessage[] OfKind(InboxMessage?[] batch, string kind) =>
        [.. batch.OfType<InboxMessage>().Where(message => kind.Equals(message.Type, StringComparison.OrdinalIgnoreCase))];

    /// <summary>
    /// Adds as long, since the ints could overflow, and then clamps: 900,000 and 200,000 give
    /// 1,000,000, while 5 and -8 give 0.
    /// </summary>
    private static int Sum(InboxMessage[] batch)
    {
        const int MostGems = 1_000_000;
        return (int)Math.Clamp(batch.Sum(static message => (long)message.Value), 0, MostGems);
    }

    /// <summary>
    /// False means that nothing was credited, and callers then queue no news of gems.
    /// </summary>
    private static bool GiveGems(int count)
    {
        if (count < 1)
            return false;

        Currencies.Credit(CurrencyID.Premium, count, EnumEconEarnType.COLLECT, i_source: null);
        HWSaveLoad.SaveSoon();
        return true;
    }

    private void TakeFromFriends(int gems)
    {
        if (GiveGems(gems))
            _untold.Enqueue(Digits.InReadingOrder(Digits.Of(gems), ScriptLocalization.Get("GemReceivedOfFriend"), between: ""));
    }

    /// <summary>One call at a time, or two could bring the same gems.</summary>
    private static async Task Fetch()
    {
        // Kept in a local, so that the flag cleared at the end is the one set here, even if Reset
        // has replaced _state meanwhile.
        var state = _state;
        // Set before the test, so a call during a running fetch isn't lost: it leaves this mark
        // and returns, and the loop asks again. Three such calls during one request still cause a
        // single further one.
        state.IsFetchWanted = true;
        if (state.IsFetching)
            return;

        state.IsFetching = true;
        try
        {
            // Must come before Ask, which overwrites Arrived and with it any batch not yet handed
            // over.
            if (Arrived is { } earlier)
                await HandOver(earlier);
            while (state.IsFetchWanted)
            {
                state.IsFetchWanted = false;
                if (await Ask() is { } batch)
                    await HandOver(batch);
            }
        }
        finally
        {
            // Without the finally, an exception would leave the flag set, and later calls would
            // return without fetching.
            state.IsFetching = false;
        }
    }

    private static async Task<InboxMessage?[]?> Ask()
    {
        // Taken once, before the await, so that the key which is renewed is the one that was sent,
        // even if the user changes meanwhile.
        var key = WantedKey;
        var response = await NetworkService.Game.GetMessages(LoginManager.UserId, LocalizeDetect.Language, AnswerKey.For(key));
        Reports.Info($"result = {response.IsSuccess}");
        Reports.Info($"result.Data = {response.Data?.Length}");
        if (response.Data is not { } batch)
            return null;

        AnswerKey.Renew(key);
        // Stored before HandOver waits, so that a batch whose gems aren't credited yet can be
        // handed over by a later Fetch.
        Arrived = batch;
        HWSaveLoad.SaveArrival(); // after an empty answer, too: the next may get lost as well
        return batch;
    }

    private static async Task HandOver(InboxMessage?[] batch)
    {
        await LoginManager.AwaitChoice();
        // Cleared once the choice is made, or the next Fetch would credit the batch again. No
        // await follows, so no other fetch can step in between this and the crediting.
        Arrived = null;
        _state.Messages = batch!;
        var map = _state.Instance!;
        map.OnMessages?.Invoke(batch!);
        map.OnMessage(batch);
    }

    /// <summary>The server hands gems out once, so they are given even when the player has left the map meanwhile.</summary>
    private void OnMessage(InboxMessage?[] batch)
    {
        var (referrals, rewards) = (Sum(OfKind(batch, "Refral")), OfKind(batch, "Reward"));
        // Records compare by value, so a text that already waits with the same value, message and
        // type isn't added twice.
        foreach (var text in OfKind(batch, "Message").Select(static m => new classmessages(m.Value, m.Message, m.Type)))
            if (!ListMessages.Contains(text))
                ListMessages.Add(text);

        TakeFromFriends(referrals);
        // Rewards are counted apart from referrals: 30 gems from friends and 50 as rewards make
        // two pieces of news, in that order.
        if (Sum(rewards) is var gems && GiveGems(gems))
        {
            var (sum, words) = (Digits.Of(gems), ScriptLocalization.Get("GemReceivedFor"));
            // The news gives the sum of the rewards but the words of the last: 20 and 30 appear as
            // 50 with the second message. A sum above zero guarantees that there is a last one.
            var reason = PlayerText.Shape(Shortened(rewards[^1].Message));
            _untold.Enqueue(LocalizeDetect.IsRight2Left ? $" {reason} {words} {sum}" : sum + words + reason);
        }
        else
        {
            Attention.WhenFree(ShowLastMessage);
        }
    }

    private void ShowLastMessage()
    {
        // This may run long after OnMessage, when the map is gone or the list is empty; a text is
        // taken out only if it can be shown.
        if (!this.IsAlive() || ListMessages is not [.., var last])
            return;

        ListMessages.Remove(last);
        letter.ShowPlayerText(Shortened(last._message));
        ShowRewardScreen(isGems: false);
    }

    private void TellOfGems()
    {
        // The dequeue comes last in the test, so news stays queued while the panel is in use or
        // the map is gone.
        if (!this.IsAlive() || rewardPanel.SceneObject.Active || !_untold.TryDequeue(out var news))
            return;

        rewardBody.Text = news;
        ShowRewardScreen(isGems: true);
    }

    private void ShowRewardScreen(bool isGems)
    {
        // Gems and letters share one panel, so both sides are set each time and nothing of the
        // previous news stays visible.
        gemsLook.Active = rewardBody.SceneObject.Active = isGems;
        letterLook.Active = letter.SceneObject.Active = !isGems;
        rewardTitle.Text = ScriptLocalization.Get(isGems ? "GemFree" : "Message");
        rewardPanel.Show();
    }
}
