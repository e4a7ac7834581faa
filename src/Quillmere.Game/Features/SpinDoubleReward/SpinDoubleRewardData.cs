namespace Quillmere.Features.SpinDoubleReward;

public enum EventType { None, Event, CampAndChill }

/// <summary>What the spins after an event or a picnic cost, in gems.</summary>
public sealed class SpinDoubleRewardData
{
    public const string OfEvent = "EventSpinDoubleRewardData";
    public const string OfCampAndChill = "CampAndChillSpinDoubleRewardData";

    /// <summary>For the reader of the file.</summary>
    public EventType Type { get; init; }

    public int SpinCost { get; init; }

    public int RespinCost { get; init; }

    public int AddCostForRespin { get; init; }

    public int CostAfter(int paidSpins) => paidSpins == 0 ? SpinCost : RespinCost + AddCostForRespin * (paidSpins - 1);
}
