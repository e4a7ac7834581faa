/*
 * Lays stored preferences over a handler's preset priority and force-show flag, and finds its ad
 * zones by type or id.
 */
using Quillmere.Engine.Storage;

namespace Quillmere.Market.Ads;

/// <summary>A place for ads at a network. Zones of one type are equal.</summary>
public readonly record struct AdZone(ZoneType type, string zoneId, bool useCash)
{
    public static AdZone Empty => new(ZoneType.none, "", useCash: false);

    public bool IsEmpty => type == ZoneType.none;

    public string Name => type.ToString();

    public bool Equals(AdZone other) => type == other.type;

    /// <summary>
    /// This has to rest on the same field as Equals, or equal zones could get different hashes and
    /// be missed in a dictionary.
    /// </summary>
    public override int GetHashCode() => (int)type;
}

/// <summary>The settings of a handler, of which two can be overridden in the preferences.</summary>
public sealed class AdConfig
{
    public const string PRIORITY_NAME = "PR";
    public const string FORCE_SHOW_NAME = "FR";

    public string key = "";
    public int priority;
    public bool forceShow;
    public AdZone[] zones = [];

    public void Initialize(string name)
    {
        // The present values are the fallback, so they stay when nothing is stored. The name Net
        // reads NetPR and NetFR, the keys that SetData writes.
        priority = Preferences.Current.GetInt(name + PRIORITY_NAME, priority);
        forceShow = Preferences.Current.GetInt(name + FORCE_SHOW_NAME, forceShow ? 1 : 0) == 1;
    }

    public void SetData(string name, int priority, bool forceShow)
    {
        (this.priority, this.forceShow) = (priority, forceShow);
        Preferences.Current.SetInt(name + PRIORITY_NAME, priority);
        Preferences.Current.SetInt(name + FORCE_SHOW_NAME, forceShow ? 1 : 0);
    }

    public AdZone GetZone(ZoneType type) => First(zone => zone.type == type);

    public AdZone GetZone(string zoneId) => First(zone => zone.zoneId == zoneId);

    /// <summary>
    /// The first match in the array wins. Without one the index is -1 and Empty is returned.
    /// </summary>
    private AdZone First(Predicate<AdZone> fits) => Array.FindIndex(zones, fits) is >= 0 and var place ? zones[place] : AdZone.Empty;
}
