using System.Globalization;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Services;

namespace Quillmere.Analytics.GameEvents;

/// <summary>One of our own events while it is put together: texts by key, in the order in which they were first given.</summary>
internal sealed class EventFields(string eventName)
{
    private readonly OrderedDictionary<string, string> _fields = [];

    /// <summary>Numbers in decimal, everything else by its name; none stays none.</summary>
    public static string? TextOf(object? value) => value is null ? null : Convert.ToString(value, CultureInfo.InvariantCulture);

    /// <summary>A value of none leaves its key without a text.</summary>
    public EventFields With(params ReadOnlySpan<(string Key, object? Value)> fields)
    {
        foreach (var (key, value) in fields)
            _fields[key] = TextOf(value)!;
        return this;
    }

    public EventFields WithIfGiven(string key, string? value) => value is null ? this : With((key, value));

    /// <summary>How the player stands at this moment.</summary>
    public EventFields WithCommon()
    {
        var (mainVariant, dataVariant) = HWEventManager.GetVariantInfo();
        var camp = LevelDataManager.LevelData[Globals.k_homeLevelID];
        return With(
            ("d_power", camp is null ? 0 : DrawnObject.GetCampDragonPower()),
            ("q_stars", camp?.HomeStats?.m_starsEarned ?? 0),
            ("total_stars", LevelDataManager.TotalStarsEarned),
            ("ms_timestamp", Clock.Current.UtcNow.Ticks),
            ("fps", HWUtils.GetFramesPerSecond()),
            ("chalice_amount", Currencies.GetCurrencyAmount(CurrencyID.Energy)),
            ("gem_amount", Currencies.GetCurrencyAmount(CurrencyID.Premium)),
            ("gold_amount", Currencies.GetCurrencyAmount(CurrencyID.Emblems)),
            ("stone_amount", Currencies.GetCurrencyAmount(CurrencyID.Stone)),
            ("orbisel_event_main_var", mainVariant),
            ("orbisel_event_data_var", dataVariant));
    }

    public EventFields WithCommonOnceLoaded() => Game.IsLoaded ? WithCommon() : this;

    /// <summary>Name and family stand in for a thing that is of no kind.</summary>
    public EventFields WithItem(MatchObjectDefinition? kind, long instanceId, string? name = null, string? family = null) => kind is null
        ? With(("item", name ?? ""), ("item_level", -1), ("item_fid", name is null ? "" : family ?? ""), ("item_iid", -1), ("item_id", ""),
            ("item_co", -1))
        : With(
            ("item", Packed(kind.EnglishName)), ("item_level", kind.ItemLevel), ("item_fid", Packed(kind.EnglishChainName)),
            ("item_iid", instanceId), ("item_id", kind.PrefabName), ("item_co", kind.ChainPosition));

    public EventFields WithPack(PremiumCurrencyPackDefinition? pack) => With(
        ("item", Packed(pack?.DebugAnalyticsStoreItemName)), ("item_level", pack is null ? -1 : 0),
        ("item_fid", pack is null ? "" : "PremiumCurrencyPack"), ("item_iid", -1));

    /// <summary>Dragons only tire in a camp.</summary>
    public EventFields WithStamina(bool isHomeLevel) => isHomeLevel
        ? With(("stamina_total", Monster.GetTotalWorkCapacity()), ("stamina_left", Monster.GetTotalRemainingWorkCapacity()))
        : this;

    public void Send() => HWServices.GetAnalytics().TrackEvent(eventName, _fields);

    public override string ToString() => Json.Write(_fields);

    private static string Packed(string? name) => name?.Replace(" ", "", StringComparison.Ordinal) ?? "";
}
