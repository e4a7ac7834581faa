using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>The live event that is held now.</summary>
public sealed partial class HWEventDefinition
{
    public List<HWEventRewardTier> rewardTiers = [];

    [Pending]
    public HWEventProgress? GetEventProgress(int eventCurrency) => null;

    public enum EventState { Countdown, Live, Finished }

    [Pending]
    public string EventName => "";

    [Pending]
    public EventState GetEventState() => EventState.Finished;
}
