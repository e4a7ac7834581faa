/*
 * The data of one live event, with its rewards, draws and texts, which the live event adapters
 * hand to their callbacks. It only stores: status, activity and times are independent values, and
 * none is derived from another. GetLocalization is the one lookup, and it survives a missing map,
 * key or language.
 */
namespace Quillmere.Backend.GameServers;

/// <summary>
/// NOT_STARTED has the value 0, so it is what a new event holds; a member put before it would shift
/// the numbers of the rest.
/// </summary>
public enum EnumLiveEventStatus { NOT_STARTED, TEASER, STARTED, ENDED }

/// <summary>A live event as a server delivers it; the fields are the members of its JSON, the times seconds since 1970.</summary>
public sealed class LiveEventRO
{
    public string? ID;
    public string? Name;
    public string? Description;
    public bool IsActive;
    /// <summary>
    /// Nothing keeps this in step with IsActive or the timestamps; whoever sets one must see to the
    /// others.
    /// </summary>
    public EnumLiveEventStatus Status;
    public string? Platform;
    public string? AppId;
    public string? MinAppVersion;
    /// <summary>
    /// In seconds, not milliseconds: 86400 is the start of 2 January 1970 UTC.
    /// </summary>
    public long TeaserStartDateTimestamp;
    public long StartDateTimestamp;
    public long EndDateTimestamp;
    public LiveEventRewardRO? RewardData;
    public LiveEventGachaRO? GachaData;
    public string? ResourceIcon;
    public Dictionary<int, string>? CurrencyToPrefabNameDict;
    public Dictionary<string, string>? ExternalResources;

    /// <summary>By key, then by language code.</summary>
    public Dictionary<string, Dictionary<string, string>>? Localizations;

    /// <summary>Itself JSON.</summary>
    public string? CustomData;

    public LiveEventRO() { }

    /// <summary>
    /// Mind the order of the three times: start, end, then teaser, unlike the fields, where the
    /// teaser comes first. All are long, so swapped arguments still compile.
    /// </summary>
    public LiveEventRO(
        string? id, string? name, string? description, bool isActive, EnumLiveEventStatus status, string? platform, string? appId,
        string? minAppVersion, long startDateTimestamp, long endDateTimestamp, long teaserStartDateTimestamp,
        LiveEventRewardRO? rewardData, LiveEventGachaRO? gachaData, string? resourceIcon,
        Dictionary<int, string>? currencyToPrefabNameDict, Dictionary<string, string>? externalResources,
        Dictionary<string, Dictionary<string, string>>? localizations, string? customData)
    {
        (ID, Name, Description, IsActive, Status) = (id, name, description, isActive, status);
        (Platform, AppId, MinAppVersion) = (platform, appId, minAppVersion);
        (StartDateTimestamp, EndDateTimestamp) = (startDateTimestamp, endDateTimestamp);
        TeaserStartDateTimestamp = teaserStartDateTimestamp;
        (RewardData, GachaData, ResourceIcon, CurrencyToPrefabNameDict) = (rewardData, gachaData, resourceIcon, currencyToPrefabNameDict);
        (ExternalResources, Localizations, CustomData) = (externalResources, localizations, customData);
    }

    /// <summary>Empty when there is no such text.</summary>
    public string GetLocalization(string key, string language) => Localizations?.GetValueOrDefault(key)?.GetValueOrDefault(language) ?? "";
}
