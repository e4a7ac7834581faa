/*
 * Plays the player's progress on a bar, one step at a time, while the record may already be
 * further on. OnStep compares the record with _shown and does one thing per turn: pay an owed
 * step, begin a step, or glide to new points. Pay sets _hasPaid; once the glide is over, that flag
 * leads to BeginStep, which clears it so that the next owed step can be paid.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.CampAndChill;

/// <summary>The step being filled, in the place of the camp's score. Each finished step is paid as the bar runs full for it.</summary>
public sealed class UICampAndChillProgressbar : Component
{
    private const float GlideSeconds = 0.4f;

    public SceneObject campAndChillProgressbar = null!;
    public SceneObject campScore = null!;
    public Slider progress = null!;
    public Label pointLabel = null!;
    public Component_View_DrawnObjectIcon nextReward = null!;

    /// <summary>One for each step; the last is a star.</summary>
    public List<Image> indicators = [];

    public string circleIndicatorUnfilledName = "";
    public string circleIndicatorFilledName = "";
    public string starIndicatorUnfilledName = "";
    public string starIndicatorFilledName = "";

    /// <summary>
    /// What the bar has been told to show, which may lag behind the record.
    /// </summary>
    private (int Step, int Points) _shown;
    private float _glideLeft;
    private bool _hasPaid;

    private static CampAndChillManager Manager => CampAndChillManager.Instance;

    private static PlayerCampAndChillData Record => Manager.PlayerData;

    public void OpenRewards() => Manager.OpenCampAndChillRewards();

    protected override void OnStep()
    {
        var isOn = Manager.IsOn();
        if (isOn != campAndChillProgressbar.Active)
        {
            (campAndChillProgressbar.Active, campScore.Active) = (isOn, !isOn);
            if (isOn)
                BeginStep();
        }

        // The subtraction stands last in the chain, so the glide's time runs only in the home
        // camp, between scene changes and while the simulation isn't paused.
        if (!Game.InHomeCampArea || Game.IsChangingScenes || Game.IsSimulationPaused || (_glideLeft -= Stage.Clock.Delta) > 0)
            return;

        // While UnpaidSteps stays above zero, Pay and BeginStep take turns. With the feature off,
        // the last branch clears the flag instead, so owed steps are still paid.
        if (Record.UnpaidSteps > 0 && !_hasPaid)
            Pay();
        else if (isOn && (_hasPaid || _shown.Step != Record.Step))
            BeginStep();
        else if (isOn && _shown.Points != Record.Points)
            GlideTo(Record.Points);
        else
            _hasPaid = false;
    }

    private void Pay()
    {
        // The bar is filled only while it is on; the reward is opened either way.
        if (Manager.CampAndChillData is { } data && campAndChillProgressbar.Active)
            GlideTo(data.GetStep(_shown.Step).PointsAmount);
        _hasPaid = true;
        Manager.OpenCampAndChillReward(Manager.FirstUnpaidStep);
    }

    /// <summary>
    /// An owed step begins at 0 points, so that the bar has a way to run before it is paid;
    /// otherwise the record's points are shown.
    /// </summary>
    private void BeginStep()
    {
        (_shown, _hasPaid) = ((Manager.FirstUnpaidStep, Record.UnpaidSteps > 0 ? 0 : Record.Points), false);
        var step = Manager.CampAndChillData!.GetStep(_shown.Step);
        progress.ShowProgress(_shown.Points, step.PointsAmount);
        nextReward.Show(step.RewardPrefabName);
        for (var i = 0; i < indicators.Count; i++)
            indicators[i].PictureName = i == indicators.Count - 1
                ? i < _shown.Step ? starIndicatorFilledName : starIndicatorUnfilledName
                : i < _shown.Step ? circleIndicatorFilledName : circleIndicatorUnfilledName;
    }

    private void GlideTo(int points)
    {
        var needed = Manager.CampAndChillData!.GetStep(_shown.Step).PointsAmount;
        (_shown.Points, _glideLeft, pointLabel.Text) = (points, GlideSeconds, Digits.OutOf(points, needed));
        // 30 of 60 points glide to 0.5; a step that needs none is full at 1.
        progress.GlideTo(needed > 0 ? (float)points / needed : 1);
    }
}
