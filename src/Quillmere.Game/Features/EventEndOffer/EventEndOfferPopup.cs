using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.SpinDoubleReward;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.EventEndOffer;

/// <summary>Shows how far up the ladder the player got before the end, and sells the prize that was next.</summary>
public sealed class EventEndOfferPopup : FeaturePopup
{
    public Label costLabel = null!;
    public SceneObject arrow = null!;
    public ThingCard selectedReward = null!;
    public Image progressbar = null!;
    public Image progressbarForNextReward = null!;
    public float progressbarWidth = 1478;
    public List<RewardUI> rewardsUI = [];

    private string _offered = "";
    private int _cost;
    private int _slot;

    public override PopupType Type => PopupType.EventEndOffer;

    protected override bool ComesOnce => true;

    /// <summary>The slots move while the popup opens and when the window changes.</summary>
    protected override void OnLateStep() => arrow.Position = arrow.Position with { X = rewardsUI[_slot].SceneObject.Position.X };

    /// <param name="rewardId">The ladder; of a longer one than there are slots, the part up to the offer is shown.</param>
    /// <param name="rewardItemIndex">The step that the player was at.</param>
    /// <param name="playerScore">The points gathered in that step.</param>
    /// <param name="stepScore">The points that it needs.</param>
    public void Initialize(List<string> rewardId, int rewardItemIndex, int playerScore, int stepScore)
    {
        if (FeatureData.Load<EndOfferData>(nameof(EndOfferData)) is not { } data)
        {
            Dismiss();
            return;
        }

        (_offered, _cost) = (rewardId[rewardItemIndex], data.stepCost * (rewardItemIndex + 1));
        costLabel.Text = Digits.Of(_cost);
        selectedReward.Show(_offered);

        _slot = Math.Min(rewardItemIndex, rewardsUI.Count - 1);
        for (var (i, step) = (0, rewardItemIndex - _slot); i < rewardsUI.Count; i++, step++)
            if (rewardsUI[i].SceneObject.Active = step < rewardId.Count)
                rewardsUI[i].Initialize(rewardId[step], step, rewardItemIndex);

        Fill(progressbar, _slot + (stepScore > 0 ? (float)playerScore / stepScore : 1));
        Fill(progressbarForNextReward, _slot + 1);
    }

    public void BuyItem()
    {
        if (!FeatureRewards.TryCharge(_cost))
            return;

        SpinDoubleRewardManager.GetRewards(_offered);
        Dismiss();
    }

    private void Fill(Image bar, float steps)
    {
        bar.Width = (int)Math.Min(progressbarWidth * steps / rewardsUI.Count, progressbarWidth);
        bar.SceneObject.Active = bar.Width > 0;
    }
}
