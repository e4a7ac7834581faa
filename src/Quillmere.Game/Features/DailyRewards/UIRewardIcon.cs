/*
 * Marks a week's last reward as locked or claimed and places it along the bar, with its picture
 * shown only until it is claimed.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Features.DailyRewards;

/// <summary>The last reward of a week, on the bar of the cycle.</summary>
public sealed class UIRewardIcon : Component
{
    public Component_View_DrawnObjectIcon rewardIcon = null!;
    public SceneObject locked = null!;
    public SceneObject claimed = null!;

    public void Initialize(Reward reward, bool isLock, bool isClaimed, float positionOffset)
    {
        (locked.Active, claimed.Active) = (isLock, isClaimed);
        if (rewardIcon.SceneObject.Active = !isClaimed)
            rewardIcon.Show(reward.Name);

        var box = Get<Widget>()!;
        // Half the width is taken off: an offset of 300 and a width of 80 give X = 260.
        box.At = box.At with { X = positionOffset - box.Width / 2 };
    }
}
