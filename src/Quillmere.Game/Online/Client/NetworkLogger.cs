using System.Text.RegularExpressions;
using Quillmere.Engine;

namespace Quillmere.Online;

/// <summary>The client's lines in the log.</summary>
public static partial class NetworkLogger
{
    private const string Prefix = "---NETWORK--- ";
    private const string Hidden = "***";

    /// <summary>A player's id is among them because it is also their authorization key.</summary>
    private const string Secrets = "x-api-key|password|authorization|AutorizationString|cookie|userId|playerId|email|tell";

    private static LogConfig _config = LogConfig.Default;

    internal static bool IsLogging => _config.LogAssert;

    public static void SetConfig(LogConfig config) => _config = config;

    public static void Log(string message) => Log((object)message);

    public static void Log(object target)
    {
        if (_config.LogAssert)
            Reports.Info(Prefix + target);
    }

    public static void LogWarning(string message)
    {
        if (_config.LogWarnings)
            Reports.Warning(Prefix + message);
    }

    public static void LogError(string message)
    {
        if (_config.LogErrors)
            Reports.Error(Prefix + message);
    }

    public static void LogException(Exception exception) => LogError(exception.Message);

    /// <summary>An address or a JSON text without the values that would let a reader of the log in.</summary>
    internal static string Mask(string text)
    {
        text = SecretPair().Replace(SecretMember().Replace(text, $"$1\"{Hidden}\""), $"$1{Hidden}");
        return NetworkService.Player.AuthorizationKey is { Length: > 0 } key ? text.Replace(key, Hidden, StringComparison.Ordinal) : text;
    }

    internal static void Reset() => _config = LogConfig.Default;

    [GeneratedRegex($"""("(?:{Secrets})":)"(?:[^"\\]|\\.)*["]""", RegexOptions.IgnoreCase)]
    private static partial Regex SecretMember();

    [GeneratedRegex($"([?&](?:{Secrets})=)[^&]*", RegexOptions.IgnoreCase)]
    private static partial Regex SecretPair();
}
