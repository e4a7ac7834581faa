using Quillmere.Engine.Storage;

namespace Quillmere.Core;

/// <summary>Texts that the feature modules keep among the preferences.</summary>
public static class LocalStorage
{
    public static bool HasData(string key) => Preferences.Current.Has(key);

    public static string? GetData(string key) => Preferences.Current.GetText(key, missing: null);

    /// <summary>False when the key is taken and may not be written again.</summary>
    public static bool SetData(string key, string value, bool rewrite = true)
    {
        if (!rewrite && HasData(key))
            return false;

        Preferences.Current.SetText(key, value);
        Preferences.Current.Save();
        return true;
    }

    /// <summary>What is stored; the first time, the given value.</summary>
    public static string CheckOrInitData(string key, string value) => SetData(key, value, rewrite: false) ? value : GetData(key)!;

    /// <param name="key">None deletes every preference of the game.</param>
    public static void ClearData(string? key = null)
    {
        if (key is null)
            Preferences.Current.DeleteAll();
        else
            Preferences.Current.Delete(key);
    }
}
