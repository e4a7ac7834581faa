/*
 * Stores each server's account id in the preferences under its own key.
 */
using Quillmere.Engine.Storage;

namespace Quillmere.Analytics.GameEvents;

/// <summary>Remembers the player's accounts on two game servers.</summary>
public static class IdLinkEvent
{
    public static void LinkNakama(string? id) => Link("__id_link_nakama", id);

    public static void LinkGameSparks(string? id) => Link("__id_link_gamesparks", id);

    private static void Link(string key, string? id)
    {
        // An empty id never erases a stored one, and an unchanged id causes no save.
        if (string.IsNullOrEmpty(id) || id == Preferences.Current.GetText(key))
            return;

        Preferences.Current.SetText(key, id);
        Preferences.Current.SaveSoon();
    }
}
