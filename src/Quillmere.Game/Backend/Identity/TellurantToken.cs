using System.Security.Cryptography;
using System.Text;
using Quillmere.Engine;
using Quillmere.Services.Utilities;

namespace Quillmere.Backend.Identity;

/// <summary>Proves to Tellurant's servers for a day that a request comes from this game and this player.</summary>
public static class TellurantToken
{
    /// <summary>Never log what this returns.</summary>
    /// <param name="tid">The player's id at Tellurant.</param>
    /// <param name="appId">The game's.</param>
    /// <param name="keyPair">Key and secret, joined by "|".</param>
    public static Dictionary<string, string> CreateHeaders(string tid, string appId, string keyPair)
    {
        var payload = $"harrowick|{tid}|{appId}|{TimeUtils.ToEpochSeconds(Clock.Current.LocalNow.AddHours(24))}";
        var signature = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(keyPair), Encoding.UTF8.GetBytes(payload)));
        return new()
        {
            ["Authorization"] = "token " + Convert.ToBase64String(Encoding.UTF8.GetBytes($"{signature}|{payload}")),
            ["app-id"] = appId,
            ["auth-type"] = "user",
            ["content-type"] = "application/json",
        };
    }
}
