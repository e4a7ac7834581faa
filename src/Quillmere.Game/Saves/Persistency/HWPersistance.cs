using Quillmere.Engine.Storage;

namespace Quillmere.Saves;

/// <summary>Whole objects among the preferences, as JSON.</summary>
public static class HWPersistance
{
    public static bool Has(string key) => Preferences.Current.Has(key);

    public static void Delete(string key) => Preferences.Current.Delete(key);

    public static void SetObject(string key, object? obj)
    {
        Preferences.Current.SetText(key, HWJson.Serialize(obj));
        Preferences.Current.SaveSoon();
    }

    /// <summary>Ask <see cref="Has"/> first: a missing object is an error.</summary>
    public static T? GetObject<T>(string key) => HWJson.Deserialize<T>(Preferences.Current.GetText(key));
}
