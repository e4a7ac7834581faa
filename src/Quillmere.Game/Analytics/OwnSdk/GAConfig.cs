/*
 * Holds the mutable settings that an adapter fills in before the analytics back-end starts.
 * Device, system and time zone are read once, when the object is made, while the two addresses are
 * worked out from Env at each read. Extra payload fields are kept as functions rather than texts,
 * so their values may change after they were added.
 */
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Analytics.OwnSdk;

public enum GAMode { DEBUG, PROD }

public enum GAEnvironment { Sandbox, Production }

/// <summary>Who reports to our own back-end, from which device, and how.</summary>
public sealed class GAConfig
{
    public const string SdkVersion = "2.0.1";
    public const string Online = "1";
    public const string Offline = "0";

    public GAMode Mode;
    public string? UserUniqueId;
    public string? IDFA;
    public string? ApplicationId;
    public string? ApplicationVersion;
    public string Device = Devices.Device.Current.Hardware.Model;
    public string OS = Devices.Device.Current.Hardware.System;
    /// <summary>
    /// An offset from UTC such as 02:00:00, fixed at construction; a later change to or from summer
    /// time doesn't reach it.
    /// </summary>
    public string Timezone = TimeZoneInfo.Local.GetUtcOffset(Clock.Current.UtcNow).ToString();
    public GAEnvironment Env = GAEnvironment.Production;
    public string isSDKOnline = Online;
    public BufferType bufferType;

    /// <summary>Fields that every event gets; their texts are asked for each time.</summary>
    public Dictionary<string, Func<string>>? PayloadAdditions;

    public string AnalyticsEndpoint =>
        Env == GAEnvironment.Production ? ServiceSettings.Current.AnalyticsServer : ServiceSettings.Current.AnalyticsSandboxServer;

    public string AttributionEndpoint => AnalyticsEndpoint + "/id-mapping";

    /// <summary>
    /// Makes the dictionary on first use. A key that is added again replaces its provider instead
    /// of throwing.
    /// </summary>
    public void AddToPayload(string key, Func<string> provider) => (PayloadAdditions ??= [])[key] = provider;

    public void SetSDKOnline() => isSDKOnline = Online;

    public void SetSDKOffline() => isSDKOnline = Offline;
}
