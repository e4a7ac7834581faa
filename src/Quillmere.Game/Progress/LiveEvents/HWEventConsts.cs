namespace Quillmere.Progress;

/// <summary>The keys under which an event's document lists the sizes of its chests of chance.</summary>
public static class HWEventConsts
{
    public const string EVENT_GACHA_TIER_SMALL = "small";
    public const string EVENT_GACHA_TIER_MEDIUM = "medium";
    public const string EVENT_GACHA_TIER_LARGE = "large";
    public const string EVENT_GACHA_TIER_EXTRA_LARGE = "extra_large";
}
