using Quillmere.Engine.Storage;
using Quillmere.Interface;

namespace Quillmere.Features;

/// <summary>
/// The films and windows with which features greet the player. One visit to the camp has room for one of them, so a feature owes its
/// welcome until its turn comes, if need be over many visits.
/// </summary>
internal static class Welcomes
{
    public static bool IsOwed(string feature) => Preferences.Current.Has(Key(feature));

    public static void Owe(string feature)
    {
        if (IsOwed(feature))
            return;

        Preferences.Current.SetInt(Key(feature), 1);
        Preferences.Current.SaveSoon();
    }

    /// <summary>Ask again in every frame until it is.</summary>
    public static bool IsDue(string feature) => IsOwed(feature) && Attention.TryClaimVisit(feature);

    /// <summary>The player has seen it.</summary>
    public static void Settle(string feature)
    {
        Preferences.Current.Delete(Key(feature));
        Preferences.Current.SaveSoon();
    }

    private static string Key(string feature) => $"Welcome{feature}";
}
