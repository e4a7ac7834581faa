namespace Quillmere.Progress;

/// <summary>A line in a list of an event's rewards.</summary>
public sealed class HWEventRewardItem
{
    public string PrefabName = "";
    public int Amount = 1;
    public bool ShowLevel;
    public bool IsUnique;
    public bool isInCamp;
    public bool isInEventLevel;

    public bool IsEventCurrency => PrefabName == "EventCurrency";

    public bool IsSoftCurrency => PrefabName == "SoftCurrency";
}
