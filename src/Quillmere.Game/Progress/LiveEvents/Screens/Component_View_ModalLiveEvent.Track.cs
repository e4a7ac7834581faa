/*
 * Lays out an event's track and marks how far the player has come. InitProgressDividers has to run
 * first: it works out dividerDistance, from which the discs, the arrow and the fill take their
 * places. InitRewards then makes a disc for each reward, and SetProgress fills the bar, ticks the
 * tiers that are reached and selects the current one. A click moves the selection alone and leaves
 * the progress and the ticks as they are.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Features;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

// The track: a bar in equal parts, a reward over the end of each, and the one that is looked at.
// Everything is placed from the start of the bar, so that Persian runs from the right.
public partial class Component_View_ModalLiveEvent
{
    /// <summary>Between the edge of the bar and its fill.</summary>
    protected const int Rim = 13;

    public static readonly Colour Color_Default = new(0.121f, 0.215f, 0.457f);

    public Widget progressContainer = null!;
    public Image progressFillImage = null!;
    public Template progressDividerPrefab = null!;
    public Label? progressLabel;

    /// <summary>As wide as the bar. It holds the arrow too.</summary>
    public Widget rewardsContainer = null!;

    public Template rewardDiscPrefab = null!;
    public Widget? arrowWidget;

    public Label? currentRewardNameLabel;
    public Label? currentRewardDescLabel;
    public Component_View_DrawnObjectIcon? currentRewardImage;

    private readonly List<SceneObject> _progressDividers = [];
    /// <summary>
    /// Counted from zero. It may lie past the last reward, and SetActiveReward then hides the
    /// arrow.
    /// </summary>
    private int _currentTier;
    private bool _isCurrentTierCompleted;

    protected List<Component_View_LiveEvent_RewardDisc> rewardDiscs { get; } = [];

    /// <summary>The same discs, where they are wheels that spin.</summary>
    protected List<Component_View_LiveEvent_RewardDisc_Slot> rewardSlots { get; } = [];

    protected IReadOnlyList<string> RewardIds { get; private set; } = [];

    /// <summary>
    /// The room between the two rims, cut to a whole number: a container 626 wide leaves 600.
    /// </summary>
    protected int progressFullWidth => (int)progressContainer.Width - 2 * Rim;

    protected float dividerDistance { get; private set; }

    /// <summary>Only the number of the tiers counts, not their sizes.</summary>
    public void InitProgressDividers(int[] tierSegments, bool showDividers)
    {
        // A width of 600 and 4 tiers give parts of 150. Without the Max, an event with no tiers
        // would make this infinite.
        dividerDistance = (float)progressFullWidth / Math.Max(tierSegments.Length, 1);
        _progressDividers.ForEach(static divider => divider.Destroy());
        _progressDividers.Clear();
        // One divider fewer than there are tiers, since the last part ends where the bar does.
        // They are created even if they are not to be shown, and are then only inactive.
        for (var tier = 0; tier < tierSegments.Length - 1; tier++)
        {
            var divider = progressDividerPrefab.Create(progressContainer.SceneObject);
            PutAtEndOf(tier, divider.Get<Widget>()!);
            divider.Active = showDividers;
            _progressDividers.Add(divider);
        }
    }

    public void InitRewards(IReadOnlyList<string> rewardIds, bool addCallbacks, bool SetSlotDiscs)
    {
        // Makes the method fit to be called again. The slots are the same objects as the discs, so
        // both lists must be emptied together or rewardSlots would keep destroyed ones.
        rewardDiscs.ForEach(static disc => disc.SceneObject.Destroy());
        rewardDiscs.Clear();
        rewardSlots.Clear();
        RewardIds = rewardIds;
        for (var tier = 0; tier < rewardIds.Count; tier++)
        {
            var disc = rewardDiscPrefab.Create(rewardsContainer.SceneObject).Get<Component_View_LiveEvent_RewardDisc>()!;
            var box = disc.Get<Widget>()!;
            // A disc wider than its part is shrunk to fit: 200 in a part of 150 gives 0.75. A
            // narrower one keeps its size.
            var scale = Math.Min(1, dividerDistance / box.Width);
            (disc.SceneObject.Name, disc.SceneObject.LocalScale) = ($"Disc{tier + 1}", new Vector3(scale, scale, 1));
            PutAtEndOf(tier, box);
            (disc.tier, disc.clickCallback) = (tier, addCallbacks ? OnClickReward : null);
            disc.ShowUncompleted();
            disc.RemoveHighlight();
            disc.SetRewardIcon(rewardIds[tier]);
            rewardDiscs.Add(disc);
        }

        // The cast throws if rewardDiscPrefab makes plain discs, so slots may only be asked for
        // with a prefab of the spinning kind.
        if (SetSlotDiscs)
            rewardSlots.AddRange(rewardDiscs.Cast<Component_View_LiveEvent_RewardDisc_Slot>());
    }

    /// <summary>
    /// The amount counts within the current tier, not from the start of the event. The tier is
    /// complete only when the amount equals the target.
    /// </summary>
    public void SetProgress(int currentTierIndex, int currentResourceAmount, int tierTargetResourceAmount)
    {
        (_currentTier, _isCurrentTierCompleted) = (currentTierIndex, currentResourceAmount == tierTargetResourceAmount);
        progressLabel?.Text = Digits.OutOf(currentResourceAmount, tierTargetResourceAmount);
        // The tiers before this one count as whole parts. Tier 2 with 30 of 60 gives 2.5, which
        // fills 375 of a bar of 600 in 4 parts. The Max keeps a target of zero from dividing by
        // zero.
        FillUpTo(progressFillImage, currentTierIndex + (float)currentResourceAmount / Math.Max(tierTargetResourceAmount, 1));
        SetActiveReward(_currentTier, _isCurrentTierCompleted);
    }

    public void SetActiveReward(int tier, bool isCurrentTierCompleted)
    {
        foreach (var disc in rewardDiscs)
        {
            // Earlier discs get a tick and later ones nothing. The disc of the tier itself gets
            // either the tick or the highlight, never both.
            disc.tickImage.Active = disc.tier < tier || (disc.tier == tier && isCurrentTierCompleted);
            disc.highlight.Active = disc.tier == tier && !isCurrentTierCompleted;
        }

        arrowWidget?.SceneObject.Active = tier < RewardIds.Count;
        // Past the last reward there is nothing to select, and Select would index outside
        // RewardIds. The reward that was shown last then stays.
        if (tier < RewardIds.Count)
            Select(tier);
    }

    public void SetSelectedRewardText(MatchObjectDefinition definition)
    {
        currentRewardNameLabel?.Text = CPRConverter.GetDetectNumberByLocalize(definition.InfoPanelHeadlineText);
        if (currentRewardDescLabel is not { } description)
            return;

        (description.TextColour, description.EffectColour) = (Color_Default, Colour.White);
        // The order decides: a monster shows its power, then eggs, storages and things without a
        // named rarity show their short description. What is left shows its rarity, which the last
        // test has found to be there with a name.
        if (definition.IsAMonsterDef)
            description.Text = Digits.InReadingOrder(ScriptLocalization.Get("Script/DragonPower"), Digits.Of(definition.DragonPower), ": ");
        else if (definition.IsEgg || definition.HasCategory(CategoryID.StoneStorage) || definition.HasCategory(CategoryID.CoinStorage)
            || definition.Rarity is not { Name.Length: > 0 } rarity)
            description.Text = CPRConverter.GetDetectNumberByLocalize(definition.DescriptionShort_Base);
        else
            rarity.FormatRarityLabel(description, rarity.Name);
    }

    public void OnClickReward(Component_View_LiveEvent_RewardDisc disc)
    {
        Select(disc.tier);
        // The selection has moved by now; only the animation needs a picture that is visible.
        if (currentRewardImage?.SceneObject is not { Active: true } image)
            return;

        // A second click can come while the picture is still swollen. Without the stop and the
        // reset, the new punch would start from that size instead of the normal one.
        Stage.Motions.Stop(image);
        image.LocalScale = Vector3.One;
        Tween.PunchScale(image, "Punch Event Reward", time: 1.5f, xyGrowth: 0.25f);
    }

    /// <param name="fill">Holds to the start of the bar.</param>
    /// <param name="tiers">So many parts of the bar are filled.</param>
    protected void FillUpTo(Image fill, float tiers)
    {
        // Rounded down, and never past the inner width. With parts of 150, a tenth of a tier is 15
        // wide; a fill 20 high is then drawn 20 wide, while at zero it is hidden.
        var width = Math.Min(MathF.Floor(dividerDistance * tiers), progressFullWidth);
        (fill.SceneObject.Active, fill.Width) = (width > 0, Math.Max(width, fill.Height)); // any shorter, it would lose its round ends
    }

    private void Select(int tier)
    {
        if (arrowWidget is not null)
            PutAtEndOf(tier, arrowWidget);
        currentRewardImage?.ShowIfKnown(RewardIds[tier]);
        // For a reward that the game doesn't know, the name and description stay as they were.
        if (FeatureTexts.KindOf(RewardIds[tier]) is { } kind)
            SetSelectedRewardText(kind);
    }

    /// <summary>
    /// Centres the widget on the end of the tier's part. With parts of 150 and a width of 100, tier
    /// 0 lands at 13 + 150 - 50 = 113. It reads dividerDistance as it is now, so widgets placed
    /// earlier do not follow a later change.
    /// </summary>
    private void PutAtEndOf(int tier, Widget widget) =>
        widget.At = widget.At with { X = Rim + dividerDistance * (tier + 1) - widget.Width / 2 };
}
