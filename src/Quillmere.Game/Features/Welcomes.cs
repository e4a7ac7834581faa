using Quillmere.Engine.Storage;
using Quillmere.Interface;

namespace Quillmere.Features;

/// <summary>
/// The films and windows with which features greet the player. One visit to the camp has room for one of them, so a feature owes its
/// welcome until its turn comes, if need be over many visits. The names are those of preferences.
/// </summary>
internal static class Welcomes
{
    public const string Portal = "WelcomePortal";
    public const string Picnic = "WelcomePicnic";
    public const string PicnicSeason = "WelcomePicnicSeason";
    public const string Season = "WelcomeSeason";

    public static bool IsOwed(string welcome) => Preferences.Current.Has(welcome);

    public static void Owe(string welcome)
    {
        if (IsOwed(welcome))
            return;

        Preferences.Current.SetInt(welcome, 1);
        Preferences.Current.SaveSoon();
    }

    /// <summary>Whether it begins now. Ask again in every frame until it does.</summary>
    public static bool TryBegin(string welcome) => IsOwed(welcome) && Attention.TryClaimVisit(welcome);

    /// <summary>The player has seen it.</summary>
    public static void Settle(string welcome)
    {
        Preferences.Current.Delete(welcome);
        Preferences.Current.SaveSoon();
    }
}
