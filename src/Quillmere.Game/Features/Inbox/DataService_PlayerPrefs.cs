using System.Threading.Tasks;
using Quillmere.Engine.Storage;
using Quillmere.Online;

namespace Quillmere.Features.Inbox;

/// <summary>Where letters come from, and where it is noted what the player has done with them.</summary>
public interface IDataService
{
    /// <summary>The letters to all players; those that came last, when the server doesn't answer.</summary>
    Task<MessageData[]> LoadMessagesAsync(string userId);

    /// <summary>Whether the server has agreed; null when there was no answer.</summary>
    Task<bool?> ClaimMessageReward(string userId, Guid messageId);

    void SaveMessageIdInKeyTypeGroup(string key, Guid messageId);

    void RemoveMessageIdFromKeyTypeGroup(string key, Guid messageId);

    List<Guid> GetSavedMessagesIds(string key);
}

/// <summary>Asks the server, and keeps its last answer and the lists of ids in the preferences.</summary>
public sealed class DataService_PlayerPrefs : IDataService
{
    private const string MessagesKey = "MessagesKey";

    public async Task<MessageData[]> LoadMessagesAsync(string userId)
    {
        if (await NetworkService.Inbox.GetGlobalMessages() is { IsSuccess: true } response)
            Store(MessagesKey, response.RawData);
        return MessageList.Parse(Preferences.Current.GetText(MessagesKey));
    }

    public async Task<bool?> ClaimMessageReward(string userId, Guid messageId)
    {
        var response = await NetworkService.Inbox.ClaimMessageReward(userId, messageId);
        return response.IsSuccess ? true : response.Error.IsRefusal ? false : null;
    }

    public void SaveMessageIdInKeyTypeGroup(string key, Guid messageId)
    {
        if (GetSavedMessagesIds(key) is var ids && !ids.Contains(messageId))
            Store(key, Json.Write<List<Guid>>([.. ids, messageId]));
    }

    public void RemoveMessageIdFromKeyTypeGroup(string key, Guid messageId) =>
        Store(key, Json.Write(GetSavedMessagesIds(key).FindAll(id => id != messageId)));

    public List<Guid> GetSavedMessagesIds(string key) => new DataService_PlayerPrefs<List<Guid>>().Load(key);

    private static void Store(string key, string? text)
    {
        Preferences.Current.SetText(key, text);
        Preferences.Current.Save();
    }
}
