/*
 * Turns a packed or built-in text into a LiveEventRO and decides whether the game can play it.
 * Unpack and ReadBuiltIn both end in Read, which refuses a JSON null; ReadCustomData parses the
 * text that the document carries inside itself. Check takes both results and throws at the first
 * rule that is broken. Reading alone proves little, so Check has to pass before the values are
 * used.
 */
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using Quillmere.Backend.GameServers;
using Quillmere.Boards;
using Quillmere.Engine.Storage;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>Reads the document of a live event. It comes from outside, so nothing in it is believed.</summary>
public static class LiveEventDocument
{
    /// <summary>
    /// Bounds the offer's currency, a chest's resource and an item's weight alike. A full list of
    /// 100 items at this weight adds up to 100,000,000, which still fits an int.
    /// </summary>
    public const int MostCurrency = 1_000_000;

    private const int MostBytes = 256 << 10;
    private const int MostTiers = 30;
    private const int LongestList = 100;
    private const int MostDraws = 50;
    private const int MostPieces = 500;
    private const long LatestTime = 1L << 34;

    /// <summary>
    /// For the custom data only. Names must match to the letter, and a null in the text leaves a
    /// member as its constructor set it.
    /// </summary>
    private static readonly JsonSerializerOptions _byExactNames = new(Json.Options)
    {
        PropertyNameCaseInsensitive = false,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepDefaultsForNull } },
    };

    /// <exception cref="InvalidDataException">It can't be unpacked, or holds nothing.</exception>
    /// <exception cref="JsonException">It holds something else.</exception>
    public static LiveEventRO Unpack(string packed) => Read(GzipClass.UnZip(packed, MostBytes));

    /// <summary>A document of our own content may also be plain JSON, with its custom data as an object instead of a text.</summary>
    public static LiveEventRO ReadBuiltIn(string text)
    {
        // The first character alone tells the two forms apart, so plain JSON with a space before
        // its brace would be taken for packed.
        if (!text.StartsWith('{'))
            return Unpack(text);

        var document = Json.Read<JsonObject>(text)!;
        // The document's member is a text, so an object is written back into one before the whole
        // is read. A text that is already there stays as it is.
        if (document[nameof(LiveEventRO.CustomData)] is JsonObject custom)
            document[nameof(LiveEventRO.CustomData)] = custom.ToJsonString();
        return Read(document.ToJsonString());
    }

    /// <summary>
    /// Blank text and a JSON null both give a new object with its defaults, while malformed JSON
    /// throws.
    /// </summary>
    public static HWEventCustomData ReadCustomData(string? text) =>
        (string.IsNullOrWhiteSpace(text) ? null : JsonSerializer.Deserialize<HWEventCustomData>(text, _byExactNames)) ?? new();

    /// <exception cref="InvalidDataException">The event can't be played; the message says why.</exception>
    public static void Check(LiveEventRO document, HWEventCustomData custom)
    {
        // A level's id is also the name of its save file.
        Demand(LevelDataManager.LevelData.ContainsKey(custom.level_name), "level_name");
        // An empty name is allowed and skips the lookup.
        Demand(custom.event_Star_Reward is "" || MatchObjectDefinition.Definitions.ContainsKey(custom.event_Star_Reward), "star reward");
        Demand(document is { StartDateTimestamp: >= 0 and < LatestTime, EndDateTimestamp: >= 0 and < LatestTime }, "dates");
        Demand(document.RewardData?.Tiers is { Count: > 0 and <= MostTiers } tiers && Rise(tiers), "RewardData");

        var pieces = document.CurrencyToPrefabNameDict ?? [];
        // Each worth must be above zero because MostPiecesFor divides by it, so this has to stay
        // ahead of the GachaData check.
        Demand(pieces.Count <= LongestList && pieces.All(static piece => piece is { Key: > 0, Value: not null }), "denominations");
        // An event with no GachaTierMap fails here, but an empty map passes.
        Demand(document.GachaData?.GachaTierMap is { Count: <= LongestList } sizes && sizes.Values.All(size => IsSound(size, pieces.Keys)),
            "GachaData");

        Demand(custom is { event_currency: >= 0 and <= MostCurrency } && AreNames(custom.soft_currency_rewards), "offer");
        Demand(AreNames(custom.asset_bundles), "asset_bundles");
        var rules = custom.action_reward?.Multipliers ?? [];
        Demand(rules.Length <= LongestList && rules.All(static rule => rule is { CurrencyMultiplier: >= 0 }), "action_reward");
    }

    private static LiveEventRO Read(string json) => Json.Read<LiveEventRO>(json) ?? throw new InvalidDataException("It is empty.");

    private static void Demand(bool isSound, string what)
    {
        if (!isSound)
            throw new InvalidDataException($"The game can't make sense of its {what}.");
    }

    private static bool AreNames(string[] names) => names.Length <= LongestList && names.All(static name => name is not null);

    /// <summary>
    /// The tiers must strictly rise: 10, 20, 30 passes and 10, 10, 20 does not. The first test also
    /// turns away null tiers, so the comparison of neighbours never meets one.
    /// </summary>
    private static bool Rise(List<LiveEventRewardTierRO> tiers) =>
        tiers.TrueForAll(static tier => tier is { Tier: > 0, RewardObjectID: not null })
        && tiers.Zip(tiers.Skip(1)).All(static pair => pair.First.Tier < pair.Second.Tier);

    /// <summary>
    /// The comparisons close the ends that the pattern leaves open: MaxResource can't be negative
    /// because it is at least MinResource, and MinRewards can't pass 50 because it is at most
    /// MaxRewards.
    /// </summary>
    private static bool IsSound(Backend.GameServers.LiveEventGachaTierRO? size, IEnumerable<int> worths) =>
        size is { PrefabName: not null, Cost: >= 0, MinResource: >= 0, MinRewards: >= 0, MaxRewards: <= MostDraws }
        && size.MinResource <= size.MaxResource && size.MaxResource <= MostCurrency && size.MinRewards <= size.MaxRewards
        && MostPiecesFor(size.MaxResource, worths) <= MostPieces
        && size.Items is { Length: <= LongestList } items
        && items.All(static item => item is { RewardId: not null, Weight: >= 0 and <= MostCurrency, Quantity: >= 0 and <= MostDraws });

    /// <summary>No amount up to this one is paid in more things; a chest pays from the last worth to the first.</summary>
    private static long MostPiecesFor(int amount, IEnumerable<int> worths)
    {
        var pieces = 0L;
        // Each worth takes as many pieces as fit, and the rest is then the largest one possible,
        // worth - 1. For 250 with worths 1, 10 and 100: 2 pieces and a rest of 99, 9 more and a
        // rest of 9, then 9 more, 20 in all.
        foreach (var worth in worths.Reverse())
            (pieces, amount) = (pieces + amount / worth, Math.Min(amount, worth - 1));
        return pieces;
    }

    private static void KeepDefaultsForNull(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
        {
            // Taken out before it is replaced, or the new setter would call itself without end. It
            // is null for a member that can't be written, which the call below allows for.
            var set = member.Set;
            member.Set = (owner, value) =>
            {
                if (value is not null)
                    set?.Invoke(owner, value);
            };
        }
    }
}
