namespace Quillmere.Features.Inbox;

public interface IRewardMessageData : IMessageData
{
    Reward[] Rewards { get; }
}

/// <summary>A letter with presents in it.</summary>
public sealed class RewardMessageData : MessageData, IRewardMessageData
{
    public Reward[] Rewards { get; init => field = Array.FindAll(value ?? [], static reward => reward is not null); } = [];
}
