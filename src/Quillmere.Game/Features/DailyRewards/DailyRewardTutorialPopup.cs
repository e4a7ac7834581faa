/*
 * Explains the plinth and, on Confirm, goes on to the rewards if the plinth's state is UnLock at
 * that moment; otherwise it only closes.
 */
using Quillmere.Interface;

namespace Quillmere.Features.DailyRewards;

/// <summary>Says what the plinth is for.</summary>
public sealed class DailyRewardTutorialPopup : FeaturePopup
{
    private UIDailyReward _plinth = null!;

    public override PopupType Type => PopupType.DailyRewardTutorial;

    public void Initialize(UIDailyReward plinth) => _plinth = plinth;

    public void Confirm()
    {
        Dismiss();
        if (_plinth.State == DailyRewardState.UnLock)
            _plinth.OpenRewardPanel();
    }
}
