namespace Quillmere.Saves;

/// <summary>By what a player tells one save from another. The log-in fills it in.</summary>
public sealed class HWSaveMetaData
{
    public DateTime date;
    public int stars;
    public int dragonPower;
    public string? appVersion;
    public string? friendTag;

    public override string ToString() =>
        $"[HWSaveMetaData: date={date}, stars={stars}, dragonPower={dragonPower}, appVersion={appVersion}]";
}
