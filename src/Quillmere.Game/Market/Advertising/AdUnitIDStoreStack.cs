namespace Quillmere.Market.Advertising;

/// <summary>Slots for ads, by device and name, and in the order in which they were added.</summary>
public sealed class AdUnitIDStoreStack
{
    private readonly OrderedDictionary<(AdDeviceType, string), AdUnitInfo> _units = [];

    public bool IsEmpty => _units.Count == 0;

    /// <exception cref="ArgumentException">That device has a slot of that name already.</exception>
    public void Add(AdUnitInfo info) => _units.Add((info.deviceType, info.infoId), info);

    public bool Exists(AdDeviceType deviceType, string infoId) => _units.ContainsKey((deviceType, infoId));

    public AdUnitInfo? GetAdUnitInfo(AdDeviceType deviceType, string infoId) => _units.GetValueOrDefault((deviceType, infoId));

    public string? GetAdUnitId(AdDeviceType deviceType, string infoId) => GetAdUnitInfo(deviceType, infoId)?.adUnitId;

    public AdUnitInfo? GetAdUnitInfoByAdUnitId(string adUnitId) => GetAllAdUnitInfo().Find(unit => unit.adUnitId == adUnitId);

    public List<AdUnitInfo> GetAllAdUnitInfo() => [.. _units.Values];

    public void Clear() => _units.Clear();
}
