using System.Globalization;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Levels;
using Quillmere.Online;
using Quillmere.Services;

namespace Quillmere.Analytics;

/// <summary>Starts the vendors' analytics, and keeps the figures of this run that their events carry.</summary>
public sealed partial class AnalyticeInitializing : Component
{
    private const string LastSessionKey = "lastSession";

    private static readonly CultureInfo _dates = CultureInfo.GetCultureInfo("en-US");

    /// <summary>Counts the starts since the index was last set back, which happens once a day.</summary>
    public static int SessionIndex
    {
        get => Preferences.Current.GetInt(nameof(SessionIndex));
        set
        {
            Preferences.Current.SetInt(nameof(SessionIndex), value);
            Preferences.Current.SaveSoon();
        }
    }

    /// <summary>When that was, by the local clock; now, if it never was.</summary>
    public static DateTime lastSession => StoredSession ?? Clock.Current.LocalNow;

    private static DateTime? StoredSession =>
        DateTime.TryParse(Preferences.Current.GetText(LastSessionKey), _dates, out var time) ? time : null;

    /// <summary>What the player owns, as JSON.</summary>
    public static string GetCurrencyParameters() => Json.Write(new CurrencyParameters(
        Currencies.GetCurrencyAmount(CurrencyID.Emblems),
        Currencies.GetCurrencyAmount(CurrencyID.Premium),
        Currencies.GetCurrencyAmount(CurrencyID.Stone),
        Currencies.GetCurrencyAmount(CurrencyID.Energy),
        LevelDataManager.GetTotalDragonPowerInAllCamps()));

    protected override void OnStart()
    {
        CountSession();
        var session = SessionIndex.ToString(CultureInfo.InvariantCulture);
        AnalyticsManager.Initialize(
            Json.Write(new CommonParameters(LoginManager.UserId, Device.Current.UniqueId, "", session, HWApp.AppVersion, "Android")));
    }

    private static void CountSession()
    {
        var now = Clock.Current.LocalNow;
        var isNewDay = (now - lastSession).TotalHours is < 0 or > 24;
        if (isNewDay || StoredSession is null)
            Preferences.Current.SetText(LastSessionKey, now.ToString(_dates));
        SessionIndex = (isNewDay ? 0 : SessionIndex) + 1;
    }
}
