using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Quillmere.Market.Stores;

/// <summary>Keeps cards, tokens and keys out of logs.</summary>
public static partial class Secrets
{
    /// <summary>Enough to tell in a log which lines belong to one token, and too little to find the token.</summary>
    public static string Mark(string? token) => $"#{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token ?? "")), 0, 2)}";

    /// <summary>A request to the gateway or its answer, with the secret values empty. It need not be whole JSON.</summary>
    public static string Blank(string json) => SecretMember().Replace(json, "$1\"\"");

    [GeneratedRegex(
        """("(?:merchant_id|card_pan|card_hash|ref_id|authority)"\s*:\s*)(?:"(?:[^"\\]|\\.)*"?|\d+)""", RegexOptions.IgnoreCase)]
    private static partial Regex SecretMember();
}
