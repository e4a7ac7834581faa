/*
 * Draws the ladder from the season's data and the player's record, once, in Initialize. Each plate
 * gets SelectReward as its tap handler, and Initialize taps the current plate itself, so the first
 * choice and a later tap take the same path. The choice is kept in _selected, whose X the arrow
 * takes over in OnLateStep.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.CampAndChill;

/// <summary>The ladder: every step's reward on a plate, and a closer look at one of them.</summary>
public sealed class CampAndChillRewardsPopup : FeaturePopup
{
    public List<RewardUI> plates = [];
    public SceneObject arrow = null!;
    public ThingCard selectedReward = null!;
    public Slider progressbar = null!;
    public Label progressLabel = null!;
    public Countdown timer = null!;

    private RewardUI? _selected;

    public override PopupType Type => PopupType.CampAndChillRewards;

    public void Initialize(CampAndChillData data, PlayerCampAndChillData record)
    {
        for (var i = 0; i < plates.Count; i++)
            plates[i].Initialize(data.GetStep(i).RewardPrefabName, i, record.Step, SelectReward);
        // Works only after the loop, which gives the plates their handler. When all steps are
        // done, Step lies past the last plate, so the last one is taken.
        plates[Math.Min(record.Step, plates.Count - 1)].Taped();

        var needed = data.GetStep(record.Step).PointsAmount;
        progressLabel.Text = Digits.OutOf(record.Points, needed);
        // Step 2 with 30 of 60 points on 10 plates gives (2 + 0.5) / 10 = 0.25. A step that needs
        // no points counts as full.
        progressbar.Value = (record.Step + (needed > 0 ? (float)record.Points / needed : 1)) / plates.Count;
        timer.RunTo(data.EndDate);
    }

    public void SelectReward(RewardUI plate)
    {
        _selected = plate;
        selectedReward.Show(plate.PrefabName);
    }

    /// <summary>The plates move while the popup opens and when the window changes.</summary>
    protected override void OnLateStep()
    {
        if (_selected is not null)
            arrow.Position = arrow.Position with { X = _selected.SceneObject.Position.X };
    }
}
