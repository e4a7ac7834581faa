namespace Quillmere.Features.CampAndChill;

public enum CapsuleType { None, Bronze, Silver, Gold, Diamond }

/// <summary>A capsule of points and things drawn by weight. Both ends of its ranges can come.</summary>
public sealed class CapsuleData
{
    public CapsuleType Type { get; init; }

    public string CapsulePrefabName { get; init; } = "";

    /// <summary>Gems.</summary>
    public int Cost { get; init; }

    public string PointIconName { get; init; } = "";

    public int MinPoint { get; init; }

    public int MaxPoint { get; init; }

    public int MinReward { get; init; }

    public int MaxReward { get; init; }

    /// <summary>Seconds from one free opening to the next.</summary>
    public int TimeToSetCapsuleFree { get; init; }

    public List<Reward> CapsuleRewards { get; init; } = [];

    /// <summary>The two that its card shows; none if it has fewer.</summary>
    public List<Reward> GetUIRewards() => CapsuleRewards.Count >= 2 ? CapsuleRewards[..2] : [];
}

public sealed record Reward(string PrefabName, int ChanceWeight, int Amount = 1);
