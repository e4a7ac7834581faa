/*
 * A disc on the track that makes no decisions: it switches its picture, tick and highlight when
 * told, and hands itself to clickCallback when clicked.
 */
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Progress;

/// <summary>The reward of one tier on an event's track.</summary>
public class Component_View_LiveEvent_RewardDisc : Component
{
    public Component_View_DrawnObjectIcon rewardIcon = null!;
    public SceneObject tickImage = null!;
    public SceneObject highlight = null!;

    /// <summary>
    /// Counted from zero; it is the index of the disc's reward in the track's RewardIds.
    /// </summary>
    public int tier { get; set; }

    /// <summary>
    /// Null where the discs are only to be looked at, and a click then does nothing.
    /// </summary>
    public Action<Component_View_LiveEvent_RewardDisc>? clickCallback { get; set; }

    public void OnClick() => clickCallback?.Invoke(this);

    public void SetRewardIcon(string rewardId) => rewardIcon.ShowIfKnown(rewardId);

    public void ShowCompleted() => tickImage.Active = true;

    public void ShowUncompleted() => tickImage.Active = false;

    public void Highlight() => highlight.Active = true;

    public void RemoveHighlight() => highlight.Active = false;
}
