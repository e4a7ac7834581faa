using System.Text.Json;
using System.Text.Json.Nodes;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>The amounts and the interval of energy: those of the sheets, unless a test tries out others during this run.</summary>
public static class ChaliceTestManager
{
    private const string Key = "sttg/chalicedata";

    /// <summary>What a new player has beyond the cap.</summary>
    private const int StartingSurplus = 8;

    private static string? _json;

    private static int BaseCap => Globals.CurrencyBaseStorageAmounts[CurrencyID.Energy];

    /// <param name="abDatumValue">What the variant of the test holds under "chalice_data".</param>
    public static void SetChaliceData(object? abDatumValue)
    {
        if (ParseData(abDatumValue) is not { } data)
        {
            Reports.Info("[CHALICE] Invalid chalice data received from ab test");
            return;
        }

        _json = Serialize(data);
        new PlayerPrefsAdapter(onlyUseStrings: false, prefix: "").SetString(Key, _json, flush: true); // a copy that nothing reads back
    }

    public static ChaliceTestData? GetChaliceData() => string.IsNullOrEmpty(_json) ? null : Deserialize(_json);

    public static bool HasChaliceData() => GetChaliceData() is not null;

    public static int GetChaliceCap() => GetChaliceData()?.chaliceCap ?? BaseCap;

    public static int GetChaliceStartingCount() => GetChaliceData()?.startingChaliceCount ?? BaseCap + StartingSurplus;

    /// <summary>The seconds from one point to the next, less what a season takes off.</summary>
    public static int GetChaliceRefreshDurationInSeconds(int defaultDuration) => SeasonBoost.Lower(
        GetChaliceData()?.chaliceRefreshDurationSeconds ?? defaultDuration, SeasonManager.Instance.GetSeasonChaliceBooster());

    /// <summary>What it costs to enter a level.</summary>
    public static int GetChaliceCostForLevel(string levelId, int defaultCost) =>
        GetChaliceData()?.chaliceCostByLevelId?.GetValueOrDefault(levelId, defaultCost) ?? defaultCost;

    /// <summary>None for anything but a JSON object of the right shape.</summary>
    public static ChaliceTestData? ParseData(object? abTestData) => abTestData is JsonObject json ? Deserialize(json.ToJsonString()) : null;

    public static string Serialize(ChaliceTestData data) => Json.Write(data);

    public static ChaliceTestData? Deserialize(string chaliceDataString)
    {
        try
        {
            return Json.Read<ChaliceTestData>(chaliceDataString);
        }
        catch (JsonException exception)
        {
            Reports.Error($"   {chaliceDataString}  [CHALICE] Exception while deserialing chalice data: {exception}");
            return null;
        }
    }

    internal static void Reset() => _json = null;
}
