using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Features;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>Shows how far the player has got in the live event, and each reward as the bar runs full for it.</summary>
public sealed class Component_View_EventBar : Singleton<Component_View_EventBar>
{
    private const float SecondsForEachTier = 0.3f;

    public Label progressLabel = null!;
    public Slider uiSlider = null!;
    public Image resourceIcon = null!;
    public Component_View_DrawnObjectIcon nextReward = null!;

    /// <summary>One for each tier; the last is a star.</summary>
    public List<Image> progressIndicators = [];

    /// <summary>Never shown.</summary>
    public SceneObject? offlineIcon;

    public string indicator_circle_unfilled_name = "";
    public string indicator_circle_filled_name = "";
    public string indicator_star_unfilled_name = "";
    public string indicator_star_filled_name = "";

    // Places on the whole track: the tiers that are reached, and the share of the next. None until the bar is set.
    private float? _shown;
    private float _target;

    private bool _waitsForDialog;

    public int tweenId { get; private set; }

    private Glide? Tween => Stage.Motions.Find(tweenId);

    protected override void OnCreate() => resourceIcon.SceneObject.Active = nextReward.SceneObject.Active = false;

    protected override void OnEnable() => offlineIcon?.Active = false;

    /// <summary>Also gives the bar as many indicators as the event has tiers.</summary>
    public void SetEventCurrencyIcon(HWEventDefinition eventDefinition)
    {
        resourceIcon.SceneObject.Active = eventDefinition.GetEventResourceId().Length > 0;
        resourceIcon.ShowIfKnown(eventDefinition.GetEventResourceIconSpriteName());
        FitIndicators(eventDefinition.GetMaxLevel());
    }

    public void SetReward(string nextRewardId) => nextReward.ShowIfKnown(nextRewardId);

    public void SetOverallRewardProgress(int level)
    {
        for (var i = 0; i < progressIndicators.Count; i++)
            progressIndicators[i].PictureName = GetSpriteName(i, level);
    }

    public string GetSpriteName(int index, int progress) => index < progress ? GetFilledSprite(index) : GetUnfilledSprite(index);

    public string GetFilledSprite(int index) => IsStar(index) ? indicator_star_filled_name : indicator_circle_filled_name;

    public string GetUnfilledSprite(int index) => IsStar(index) ? indicator_star_unfilled_name : indicator_circle_unfilled_name;

    public bool IsStar(int index) => index == progressIndicators.Count - 1;

    public void SetCurrentRewardProgress(int value, int outOf)
    {
        SetBarFraction((float)value / Math.Max(outOf, 1));
        progressLabel.Text = Digits.OutOf(value, outOf);
    }

    public void SetBarFraction(float fraction) => uiSlider.Value = Math.Clamp(fraction, 0, 1);

    /// <summary>The next increase starts from there, whichever points arrive first.</summary>
    public void JumpTo(HWEventProgress progress)
    {
        Tween?.Stop();
        _shown = _target = PlaceOf(progress, progressIndicators.Count);
        SetReward(progress.rewardId);
        SetCurrentRewardProgress(progress.progressInCurrentTier, progress.pointsInCurrentTier);
        SetOverallRewardProgress(progress.level);
    }

    /// <summary>Points fly for a while and overtake each other, so the bar goes on from where it is and never runs back.</summary>
    public void AnimateIncrease(HWEventProgress? oldProgress, HWEventProgress? newProgress, List<HWEventRewardTier> rewardTiers)
    {
        if (oldProgress is null || newProgress is null)
            return;

        var from = _shown ??= PlaceOf(oldProgress, rewardTiers.Count);
        if (from >= rewardTiers.Count)
            return;

        _target = Math.Max(_target, Math.Max(from, PlaceOf(newProgress, rewardTiers.Count)));
        Tween?.Stop();
        var pace = new Pace(SecondsForEachTier * (MathF.Floor(_target - from) + 1), Ease.Linear);
        var tween = Stage.Motions.Change(SceneObject, from, _target, pace, place => ShowPlace(place, rewardTiers));
        (tweenId, tween.IsPaused, tween.Finished) = (tween.Id, _waitsForDialog, HWEventManager.HighlightReceivedRewards);
    }

    public void ShowRewardReceived(string rewardId)
    {
        if (FeatureTexts.KindOf(rewardId) is not { } reward)
            return;

        _waitsForDialog = true;
        Tween?.IsPaused = true;
        EventDialogs.ShowReward(reward, closed: () =>
        {
            _waitsForDialog = false;
            Tween?.IsPaused = false;
        });
    }

    /// <summary>A bar that is full has not always reached its tier: the last takes one point more.</summary>
    private static float PlaceOf(HWEventProgress progress, int tiers) => progress.level >= tiers
        ? tiers
        : Math.Clamp(progress.level + progress.relativeProgressInCurrentTier, 0, MathF.BitDecrement(progress.level + 1));

    private void ShowPlace(float place, List<HWEventRewardTier> tiers)
    {
        var (before, level) = ((int)(_shown ?? 0), (int)place);
        _shown = place;
        for (var reached = before; reached < level; reached++)
            ShowRewardReceived(tiers[reached].rewardId);

        var tier = tiers[Math.Min(level, tiers.Count - 1)];
        if (level > before)
        {
            SetOverallRewardProgress(level);
            SetReward(tier.rewardId);
        }

        var fraction = level < tiers.Count ? place % 1 : 1;
        SetCurrentRewardProgress((int)MathF.Round(fraction * tier.pointsInTier), tier.pointsInTier);
        SetBarFraction(fraction);
    }

    private void FitIndicators(int count)
    {
        while (progressIndicators.Count > count)
        {
            progressIndicators[0].SceneObject.Destroy();
            progressIndicators.RemoveAt(0);
        }

        while (progressIndicators.Count < count)
        {
            var dot = Stage.Templates.Create("EventBarDot", progressIndicators[0].SceneObject.Parent)!;
            dot.SiblingIndex = 0;
            progressIndicators.Insert(0, dot.Get<Image>()!);
        }
    }
}
