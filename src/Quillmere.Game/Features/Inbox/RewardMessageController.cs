/*
 * Opens a letter with presents and gives them out through one RewardController for each.
 * Initialize builds these from the letter's data and so must run first; the base class's Claim
 * reaches HandOut once the server has agreed.
 */
using Quillmere.Interface;
using Quillmere.Services.Factories;

namespace Quillmere.Features.Inbox;

public interface IRewardMessageController : IClaimableMessageController
{
    IRewardMessageData RewardMessageData { get; }
}

/// <summary>A letter with presents.</summary>
public sealed class RewardMessageController : ClaimableMessageController, IRewardMessageController
{
    private RewardController[] _rewardControllers = [];

    public static Factory<RewardController> RewardFactory { get; } = new(nameof(RewardController));

    public IRewardMessageData RewardMessageData => (IRewardMessageData)MessageData;

    public override void OpenMessage(IUIController uiController)
    {
        // If no popup opens, the letter is still marked as viewed by the next line.
        uiController.OpenPopup<RewardMessagePopup>(PopupType.Reward)?.Initialize(this);
        base.OpenMessage(uiController);
    }

    public override void Initialize(MessageData messageData)
    {
        base.Initialize(messageData);
        _rewardControllers = Array.ConvertAll(RewardMessageData.Rewards, static reward =>
        {
            // Empty is one shared object, so its RewardData is that of the last present it stood
            // in for; its Claim doesn't read it.
            var controller = RewardFactory.CreateInstance(reward.RewardType.ToString()) ?? RewardController.Empty;
            controller.Initialize(reward);
            return controller;
        });
    }

    protected override bool HandOut()
    {
        // Presents are given in the letter's order. The result is true even if Empty stood in for
        // one, so the letter stays claimed.
        Array.ForEach(_rewardControllers, static reward => reward.Claim());
        return true;
    }
}
