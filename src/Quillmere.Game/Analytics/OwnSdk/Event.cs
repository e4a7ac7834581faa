using System.Globalization;
using System.Linq;
using Quillmere.Services.Utilities;

namespace Quillmere.Analytics.OwnSdk;

public enum EventKind { INSTALL, LOGIN, EVENT, REVENUE, SERVER_REVENUE }

/// <summary>An event as our server reads it.</summary>
/// <param name="t">When it happened, in seconds since 1970.</param>
/// <param name="u">The user.</param>
/// <param name="a">The application.</param>
/// <param name="e">The letter of its kind.</param>
/// <param name="s">The session.</param>
/// <param name="d">What its kind asks for.</param>
/// <param name="p">Everything else.</param>
public sealed record Event(
    long t, string? u, string? a, string e, Dictionary<string, string> s, Dictionary<string, string?> d, Dictionary<string, string> p)
{
    public const string OnlineKey = "o";
    public const string TimeKey = "t";

    /// <summary>The subject is the name of an event, or the amount of a revenue.</summary>
    public static Event Create(
        EventKind kind, GAConfig config, Session? session, string? subject, IReadOnlyDictionary<string, string>? parameters)
    {
        const string Version = "app_version";
        var version = config.ApplicationVersion;
        (string Letter, Dictionary<string, string?> Details) form = kind switch
        {
            EventKind.INSTALL => ("i", new()
            {
                ["idfa_gaid"] = config.IDFA,
                ["device"] = config.Device,
                ["os"] = config.OS,
                [Version] = version,
                ["tz"] = config.Timezone,
            }),
            EventKind.LOGIN => ("l", new() { [Version] = version, ["sdk_version"] = GAConfig.SdkVersion }),
            EventKind.EVENT => ("c", new() { ["ev"] = subject, [Version] = version }),
            EventKind.REVENUE => ("r", new() { ["amount"] = subject, [Version] = version }),
            EventKind.SERVER_REVENUE => ("s", new() { ["amount"] = subject, [Version] = version }),
            _ => throw new NotSupportedException("Event type not implemented."),
        };

        var payload = parameters?.ToDictionary() ?? [];
        foreach (var (key, provider) in config.PayloadAdditions ?? [])
            if (!payload.TryAdd(key, provider()))
                GA.Logger.Info($"Key collusion on key: {key} . Ignoring payload addition, continue with parameter provided.");

        var now = TimeUtils.GetEpochTimestamp();
        var made = new Event(now, config.UserUniqueId, config.ApplicationId, form.Letter, session?.Details() ?? [], form.Details, payload);
        made.Stamp(config);
        return made;
    }

    internal void Stamp(GAConfig config) => (p[OnlineKey], p[TimeKey]) = (config.isSDKOnline, t.ToString(CultureInfo.InvariantCulture));
}
