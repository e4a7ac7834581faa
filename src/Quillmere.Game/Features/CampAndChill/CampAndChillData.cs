namespace Quillmere.Features.CampAndChill;

/// <summary>One season of camp-and-chill: its dates, its ladder of rewards, what earns points, and its capsules.</summary>
public sealed class CampAndChillData
{
    public const int UsualDragonPower = 250;

    public string CampAndChillID { get; init; } = "";

    public int DragonPowerToUnlock { get; init; } = UsualDragonPower;

    public int StartYear { get; init; }

    public int StartMonth { get; init; }

    public int StartDay { get; init; }

    public int EndYear { get; init; }

    public int EndMonth { get; init; }

    public int EndDay { get; init; }

    public List<CampAndChillStep> Steps { get; init; } = [];

    public int PointToUnlockCapsulesPanel { get; init; }

    public List<CapsuleData> Capsules { get; init; } = [];

    /// <summary>The things in which capsules pay their points, by what each is worth.</summary>
    public Dictionary<int, string> CampAndChillCurrencyPoints { get; init; } = [];

    /// <summary>What a tap on a kind of thing earns.</summary>
    public Dictionary<string, int> CampAndChillItemPoints { get; init; } = [];

    public DateTime StartDate => FeatureData.Day(StartYear, StartMonth, StartDay);

    public DateTime EndDate => FeatureData.Day(EndYear, EndMonth, EndDay);

    /// <summary>From 0; the last one for all beyond it.</summary>
    public CampAndChillStep GetStep(int index) => Steps[Math.Min(index, Steps.Count - 1)];
}

public sealed record CampAndChillStep(string RewardPrefabName, int PointsAmount);
