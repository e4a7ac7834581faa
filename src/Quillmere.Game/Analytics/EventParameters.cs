namespace Quillmere.Analytics;

// The small records of the vendors' events.

/// <summary>Who plays; it goes with every event, as JSON.</summary>
public sealed record CommonParameters(
    string UserId, string DeviceId, string AdvertisingID, string SessionIndex, string AppVersion, string Platform);

/// <summary>What the player owns at the moment of an event; it goes with it as JSON.</summary>
public sealed record CurrencyParameters(int Coin, int Gem, int Stone, int Chalice, int DragonPower);

public sealed class MergeParameters
{
    public GameType GameType;
    public int MergeCount;
}

public sealed class UIElementParameters
{
    public string? ScreenName;
    public string? ElementName;
}

public sealed class VisitScreenParameters
{
    public string? ScreenName;
}

public sealed class EventStartParameters
{
    public string? EventName;
}
