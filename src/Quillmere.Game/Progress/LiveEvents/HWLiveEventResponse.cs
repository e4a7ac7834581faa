/*
 * Holds an event's document as plain fields, most of them null until set, and looks up its
 * localized texts.
 */
using Quillmere.Backend.GameServers;

namespace Quillmere.Progress;

/// <summary>An event's document with room for free parameters. The fetch reads a <see cref="LiveEventRO"/> instead.</summary>
public sealed class HWLiveEventResponse
{
    public string? ID;
    public string? Name;
    public string? Description;
    public bool IsActive;
    public string? Platform;
    public string? AppId;
    public string? MinAppVersion;
    public long TeaserStartDateTimestamp;
    public long StartDateTimestamp;
    public long EndDateTimestamp;
    public LiveEventRewardRO? RewardData;
    public LiveEventGachaRO? GachaData;
    public Dictionary<int, string>? CurrencyToPrefabNameDict;
    public Dictionary<string, string>? ExternalResources;
    public Dictionary<string, Dictionary<string, string>>? Localizations;
    public Dictionary<string, object>? CustomParameters;
    public string? CustomData;

    /// <summary>
    /// Localizations is keyed by the text's key first and by language inside that. A missing table,
    /// key or language gives an empty text, so callers get no null.
    /// </summary>
    public string GetLocalization(string key, string language) => Localizations?.GetValueOrDefault(key)?.GetValueOrDefault(language) ?? "";
}
