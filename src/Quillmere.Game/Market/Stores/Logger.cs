/*
 * Passes the market's messages to the engine's reports, shaped by MarketLogSettings. Each level
 * goes through Write, which loads the settings on first use unless SetConfig came earlier.
 */
using System.Globalization;
using Quillmere.Engine;

namespace Quillmere.Market.Stores;

/// <summary>Short words of the market for the program's log.</summary>
public static class Logger
{
    private static MarketLogSettings? _config;
    /// <summary>
    /// Kept apart from _config, so that settings found to be null are not looked up again at each
    /// message.
    /// </summary>
    private static bool _isConfigured;

    public static void SetConfig(MarketLogSettings? config) => (_config, _isConfigured) = (config, true);

    public static void Log(object? message) => Write(Reports.Info, message);

    public static void LogWarning(object? message) => Write(Reports.Warning, message);

    public static void LogError(object? message) => Write(static line => Reports.Error(line), message);

    public static void LogException(Exception exception) => LogError(exception.Message);

    internal static void Reset() => (_config, _isConfigured) = (null, false);

    private static void Write(Action<string> report, object? message)
    {
        if (!_isConfigured)
            SetConfig(Stage.Current.Content.Asset<MarketLogSettings>(nameof(MarketLogSettings)));
        // Without settings nothing is written; LogAssert alone decides for all levels.
        if (_config is { LogAssert: true })
            report(string.Format(CultureInfo.InvariantCulture, _config.LogFormat, message));
    }
}
