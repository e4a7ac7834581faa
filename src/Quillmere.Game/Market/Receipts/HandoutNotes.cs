using System.Linq;
using System.Security.Cryptography;
using System.Text;
using Quillmere.Engine.Storage;

namespace Quillmere.Market.Receipts;

/// <summary>
/// Which payments have brought their goods. It stands in the preferences, which reach the disk in one moment with the goods themselves, so it
/// is right after any crash. A payment's reference is a secret, so only its hash is kept.
/// </summary>
internal static class HandoutNotes
{
    public const string KeyPrefix = "handed_out/";

    /// <summary>So many payments have brought their goods on this device.</summary>
    public static int Count => Preferences.Current.Keys.Count(static key => key.StartsWith(KeyPrefix, StringComparison.Ordinal));

    public static bool Has(string? reason) => reason is not null && Preferences.Current.Has(KeyOf(reason));

    public static void Add(string? reason)
    {
        if (reason is not null)
            Preferences.Current.SetInt(KeyOf(reason), 1);
    }

    private static string KeyOf(string reason) =>
        $"{KeyPrefix}{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(reason)), 0, 16)}";
}
