/*
 * Keeps the values of the player's test both in the persistent store and in the settings context.
 * After a registration, Take parses the variant's values by the type of their default in _keys,
 * and SetData stores them and puts them into the context. At a start, Restore reads the same
 * table's keys from the store, and Put fills the context again. The table therefore decides which
 * keys are accepted, how they are parsed and under which older name a stored value may still be
 * found.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Logging;
using static Quillmere.Services.EFConsts;

namespace Quillmere.Backend.AbTests;

/// <summary>Turns the data of the player's test into remote settings, and brings them back at every start.</summary>
public static class HWABTestUtils
{
    /// <summary>
    /// Stands for no stored amount: Restore turns it into null, so that no gem amount is put into
    /// the settings. As an int in the table, it also makes Take parse that key as a whole number.
    /// </summary>
    private const int NoGems = -1;

    /// <summary>The value that a key has while nothing is stored, which also gives its type, and the key of older versions.</summary>
    private static readonly OrderedDictionary<string, (object? Default, string? LegacyKey)> _keys = new()
    {
        [AB_TEST_KEY__STARTER_PACK_ENABLED] = (false, SETTINGS__KEY__STARTER_PACK_ENABLED),
        [AB_TEST_KEY__PREMIUM_LAND_ENABLED] = (false, SETTINGS__KEY__PREMIUM_LAND_ENABLED),
        [AB_TEST_KEY__LOCAL_NOTIF_ENABLED] = (false, SETTINGS__KEY__LOCAL_NOTIF_ENABLED),
        [AB_TEST_KEY__REWARDED_VIDEO_ENABLED] = (false, SETTINGS__KEY__REWARDED_VIDEO_ENABLED),
        [AB_TEST_KEY__ALARM_BONUSES_ENABLED] = (false, SETTINGS__KEY__ALARM_BONUSES_ENABLED),
        [AB_TEST_KEY__RETENTION_CHESTS_ENABLED] = (false, SETTINGS__KEY__RETENTION_CHESTS_ENABLED),
        [AB_TEST_KEY__QUEST_ENABLED] = (false, SETTINGS__KEY__QUEST_ENABLED),
        [AB_TEST_KEY__TIMED_BUNDLES_ENABLED] = (false, SETTINGS__KEY__TIMED_BUNDLES_ENABLED),
        [AB_TEST_KEY__REMOTE_TIMED_BUNDLES_ENABLED] = (false, null),
        [AB_TEST_KEY__PREMIUM_TIMED_BUNDLE_CHESTS_STATE] = (0, SETTINGS__KEY__PREMIUM_TIMED_BUNDLE_CHESTS_STATE),
        [AB_TEST_KEY__CHALLENGE_LEVELS_ENABLED] = (false, SETTINGS__KEY__CHALLENGE_LEVELS_ENABLED),
        [AB_TEST_KEY__CHALLENGE_LEVELS_OPTIONAL] = (false, null),
        [AB_TEST_KEY__PREMIUM_LAND_2_STATE] = (0, SETTINGS__KEY__PREMIUM_LAND_2_STATE),
        [AB_TEST_KEY__PREMIUM_SHOP_2_STATE] = (0, SETTINGS__KEY__PREMIUM_SHOP_2_STATE),
        [AB_TEST_KEY__CHALLENGE_VERSION_2] = (0, SETTINGS__KEY__CHALLENGE_LEVEL_2_VARIANT),
        [AB_TEST_KEY__LOCKED_CHEST_MERGE_VARIANT] = (0, SETTINGS__KEY__LOCKED_CHEST_MERGE_VARIANT),
        [AB_TEST_KEY__PURPLE_STAR_DROP_RATE] = (0, SETTINGS__KEY__PURPLE_STAR_DROP_RATE),
        [AB_TEST_KEY__LOCKED_CHEST_APPEARANCE] = (1f, SETTINGS__KEY___LOCKED_CHEST_APPEARANCE),
        [AB_TEST_KEY__LOCKED_CHEST_FREQUENCY] = (1f, SETTINGS__KEY___LOCKED_CHEST_FREQUENCY),
        [AB_TEST_KEY__LOCKED_CHEST_TIER] = (2f, SETTINGS__KEY___LOCKED_CHEST_TIER),
        [AB_TEST_KEY__RIVU_REFRESH_TIME] = (24, SETTINGS__KEY___RIVU_REFRESH_TIME),
        [AB_TEST_KEY__EGG_BANK] = (null, SETTINGS__KEY___EGG_BANK_DATA),
        [AB_TEST_KEY__TARNWELL_ENABLED] = (false, SETTINGS__KEY__TARNWELL_ENABLED),
        [AB_TEST_KEY__DRAGON_SLEEP_MANUAL_CONTROL_ENABLED] = (false, SETTINGS__KEY__MANUAL_WAKE_SLEEP_ENABLED),
        [AB_TEST_KEY__DOWNLOAD_ASSET_BUNDLES] = (false, SETTINGS__KEY__DOWNLOAD_ASSET_BUNDLES),
        [AB_TEST_KEY__CHALICE_DATA] = (null, SETTINGS__KEY__CHALICE_DATA),
        [AB_TEST_KEY__INITIAL_GEM_AMOUNT] = (NoGems, SETTINGS__KEY__INITIAL_GEM_AMOUNT),
    };

    private static LogWriter Log => HWLogger.GetLogWriter(typeof(HWABTestUtils));

    private static IPersistencyService Store => HWServices.GetDB();

    public static void PersistAndLoadToContextABTestConfigOnRegisterSuccess()
    {
        Log.Debug("Persisting ABTest configuration on Register success and loading it to Context.");
        // Keys that the table lacks are skipped. Without a registered test or variant data the
        // loop has nothing to do, and what was stored before stays as it is.
        foreach (var (key, value) in HWServices.GetABTestService().GetRegisteredTest()?.VariantData ?? [])
            if (_keys.TryGetValue(key, out var known))
                Take(key, value, known.Default);
        Log.Debug("Persisting ABTest configuration on Register success and loading it to Context completed.");
    }

    /// <summary>Brings back what an earlier run stored.</summary>
    public static void ReadPersistedABTestConfigToContext()
    {
        Log.Debug("Reading persisted ABTest configuration to Context.");
        // ValidateKey falls back to the older name, so a value saved under it is still read,
        // though it is not moved. A null from Restore means that nothing is put, which leaves the
        // key out of the context rather than setting it to null.
        foreach (var (key, known) in _keys)
            if (Restore(key, ValidateKey(key), known.Default) is { } value)
                Put(key, value);
        Log.Debug("Reading persisted ABTest configuration to Context completed.");
    }

    /// <summary>
    /// The overload has to fit the type of the key's default in the table, because Restore picks
    /// GetBool, GetInt or GetFloat by that type. The store is written first, so if that throws, the
    /// context is not touched.
    /// </summary>
    public static void SetData(string key, bool value)
    {
        Store.SetBool(key, value, flush: true);
        Put(key, value);
    }

    public static void SetData(string key, int value)
    {
        Store.SetInt(key, value, flush: true);
        Put(key, value);
    }

    public static void SetData(string key, float value)
    {
        Store.SetFloat(key, value, flush: true);
        Put(key, value);
    }

    /// <summary>
    /// The store gets JSON text, which GetDataFromDb can parse again, while the context is handed
    /// the object itself.
    /// </summary>
    public static void SetData<T>(string key, T record) where T : class
    {
        Store.SetString(key, Json.Write(record), flush: true);
        Put(key, record);
    }

    public static void DeleteData(string key)
    {
        Store.Remove(key);
        Context.GetInstance().RemoveData(SETTINGS__CONTEXT_KEY, key);
        // The older name has to go too, or ValidateKey would find the value there and the next
        // start would bring it back.
        Store.Remove(GetLegacySettingsKeyForABTestKey(key));
    }

    /// <summary>
    /// For an unknown key the lookup gives an empty entry without an older name, so the key itself
    /// comes back, just as for known keys that have none.
    /// </summary>
    public static string GetLegacySettingsKeyForABTestKey(string key) => _keys.GetValueOrDefault(key).LegacyKey ?? key;

    /// <summary>The key under which the value of a test is stored, if it is.</summary>
    public static string ValidateKey(string key) => Store.HasKey(key) ? key : GetLegacySettingsKeyForABTestKey(key);

    /// <summary>
    /// Text that cannot be parsed gives a new T with its defaults, so callers need no null check.
    /// </summary>
    public static T GetDataFromDb<T>(string key) where T : class, new() => Parse<T>(Store.GetString(key, "")) ?? new T();

    /// <summary>
    /// Only the type of like counts, not its value. ToString gives a JSON string without its
    /// quotes, so both 24 and "24" are stored as 24 where the default is an int. Text that does not
    /// parse, such as "abc", matches no case and leaves the stored value alone.
    /// </summary>
    private static void Take(string key, JsonNode? value, object? like)
    {
        var text = value?.ToString();
        switch (like)
        {
            case bool when bool.TryParse(text, out var flag): SetData(key, flag); break;
            // The invariant culture keeps the parsing of numbers the same whatever the language of
            // the device.
            case int when int.TryParse(text, CultureInfo.InvariantCulture, out var number): SetData(key, number); break;
            case float when float.TryParse(text, CultureInfo.InvariantCulture, out var number): SetData(key, number); break;
            // Data that is no object, or that Parse rejects, is dropped here without replacing the
            // variant stored earlier.
            case null when key == AB_TEST_KEY__EGG_BANK && value is JsonObject && Parse<HWEggBankVariant>(text) is { } variant:
                SetData(key, variant);
                break;
            case null when key == AB_TEST_KEY__CHALICE_DATA:
                // The manager takes the raw node itself, so SetData is not used here; the context
                // then gets what the manager returns, as it does in Restore.
                ChaliceTestManager.SetChaliceData(value);
                Put(key, ChaliceTestManager.GetChaliceData());
                break;
        }
    }

    /// <summary>None for what stays out of the settings.</summary>
    private static object? Restore(string key, string storedAs, object? builtIn) => (key, builtIn) switch
    {
        (AB_TEST_KEY__TIMED_BUNDLES_ENABLED, _) => null,
        (AB_TEST_KEY__EGG_BANK, _) => GetDataFromDb<HWEggBankVariant>(storedAs),
        (AB_TEST_KEY__CHALICE_DATA, _) => Store.HasKey(storedAs) ? ChaliceTestManager.GetChaliceData() : null,
        (AB_TEST_KEY__INITIAL_GEM_AMOUNT, _) => Store.GetInt(storedAs, NoGems) is not NoGems and var gems ? gems : null,
        (_, bool flag) => Store.GetBool(storedAs, flag),
        (_, int number) => Store.GetInt(storedAs, number),
        (_, float number) => Store.GetFloat(storedAs, number),
        _ => null,
    };

    private static void Put(string key, object? value)
    {
        // Allowing an update lets a new registration replace a value that was put here at the
        // start.
        Context.GetInstance().PutData(SETTINGS__CONTEXT_KEY, key, value, updateIfExists: true);
        if (key is AB_TEST_KEY__CHALICE_DATA or AB_TEST_KEY__INITIAL_GEM_AMOUNT) // the ledger knows these by their older names
            Context.GetInstance().PutData(SETTINGS__CONTEXT_KEY, GetLegacySettingsKeyForABTestKey(key), value, updateIfExists: true);
    }

    /// <summary>
    /// Only JSON errors are caught; other exceptions reach the caller. The null is handled by each
    /// caller in its own way: GetDataFromDb makes a new object, and Take skips the value.
    /// </summary>
    private static T? Parse<T>(string? json) where T : class
    {
        try
        {
            return Json.Read<T>(json);
        }
        catch (JsonException exception)
        {
            Log.Critical(exception.ToString());
            return null;
        }
    }
}
