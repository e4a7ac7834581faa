using Quillmere.Engine;

namespace Quillmere.Features.Inbox;

public interface IRewardMessageData : IMessageData
{
    Reward[] Rewards { get; }
}

/// <summary>A letter with presents in it.</summary>
public sealed class RewardMessageData : MessageData, IRewardMessageData
{
    /// <summary>Each is made one by one: a few zeros too many would hold up the game for minutes, and no camp has room for more.</summary>
    private const int MostThings = 1000;

    public Reward[] Rewards { get; init => field = WithinReason(Array.FindAll(value ?? [], static reward => reward is not null)); } = [];

    private static Reward[] WithinReason(Reward[] rewards)
    {
        var room = MostThings;
        return Array.ConvertAll(rewards, reward =>
        {
            if (reward.RewardType != RewardType.Item)
                return reward;

            if (reward.Amount > room)
                Reports.Warning($"A letter holds {reward.Amount} {reward.RewardName}. Only {room} are taken.");
            var taken = Math.Min(reward.Amount, room);
            room -= taken;
            return reward with { Amount = taken };
        });
    }
}
