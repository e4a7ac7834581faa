/*
 * Fills the season popup from the manager and the player's record: texts, boosts, the progress of
 * the current quest, and a column for each step with a free and a royal cell. The columns are
 * built on the first call of Initialize; later calls refill the same cells. The marker slides from
 * the step last shown to the current one, and _lastShownStep carries that position from call to
 * call. ShowPass and ShowPortal dismiss this popup before they open what follows.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Features.Portals;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Seasons;

/// <summary>The quest at hand, and the two tracks of rewards with a column for each step.</summary>
public sealed class SeasonRewardsPopup : FeaturePopup
{
    public Label title = null!;
    public Countdown timer = null!;
    public Label speedBoost = null!;
    public Label chaliceBoost = null!;
    public Label resourceCapBoost = null!;
    public SceneObject royalButton = null!;
    public ScrollView tracks = null!;
    public Slider seasonProgress = null!;
    public Widget questMarker = null!;
    public Image questIcon = null!;
    public Label questDescription = null!;
    public Slider questProgress = null!;
    public float cellWidth = 250;
    public float tweenDelay = 0.5f;

    /// <summary>
    /// Kept in step order, so an index here is the step handed to the cells. An empty list means
    /// that nothing is laid out yet.
    /// </summary>
    private readonly List<(SceneObject Column, UISeasonReward Free, UISeasonReward Royal)> _steps = [];
    private int _lastShownStep = -1;

    public override PopupType Type => PopupType.SeasonRewards;

    public void Initialize(ISeasonManager manager, PlayerSeasonData seasonData, bool setPanelPos)
    {
        var season = manager.CurrentSeason!;
        // Capped so that a player past the end still has a quest and a column to index: with 10
        // steps, an active step of 10 becomes 9.
        var step = Math.Min(seasonData.ActiveSeasonStep, season.StepsCount - 1);
        if (_steps.Count == 0)
        {
            // On the first filling the marker starts at the current step, so it does not slide,
            // and it is placed whatever the caller asked for.
            LayOut(season.StepsCount);
            (_lastShownStep, setPanelPos) = (step, true);
        }

        title.Text = ScriptLocalization.Get(season.SeasonName);
        timer.RunTo(season.EndDate);
        for (var i = 0; i < _steps.Count; i++)
        {
            _steps[i].Free.Initialize(manager, season.GetStepReward(i), isRoyal: false, i);
            _steps[i].Royal.Initialize(manager, season.GetStepRoyalReward(i), isRoyal: true, i);
        }

        speedBoost.Text = Boost(seasonData.SpeedBoost);
        chaliceBoost.Text = Boost(seasonData.ChaliceBoost);
        resourceCapBoost.Text = Boost(seasonData.ResourceCapBoost);
        royalButton.Active = !seasonData.IsRoyalActive;

        var isComplete = manager.IsSeasonComplete();
        questMarker.SceneObject.Active = questProgress.SceneObject.Active = !isComplete;
        // The half ends the bar in the middle of the step's column, in line with the marker: step
        // 2 of 10 gives 0.25.
        seasonProgress.Value = isComplete ? 1 : (step + 0.5f) / season.StepsCount;
        questProgress.ShowProgress(seasonData.LastQuestAmount, season.GetQuest(step).Amount);
        questDescription.Text = isComplete ? ScriptLocalization.Get("Season/Complete") : manager.GetQuestDescription();
        SeasonQuests.ShowSprite(questIcon, isComplete ? "check" : manager.GetQuestSprite());
        if (setPanelPos)
            MoveMarkerTo(step);

        string Boost(int percent) =>
            manager.IsSeasonRoyalRewardsActive() ? Digits.Of(percent) + "%" : ScriptLocalization.Get("Script/Off");
    }

    public void ShowPass()
    {
        Dismiss();
        Controller.OpenPopup(PopupType.SeasonPass);
    }

    public void ShowPortal()
    {
        Dismiss();
        PortalManager.Instance.OpenPortal();
    }

    private void LayOut(int steps)
    {
        tracks.content.Get<Widget>()!.Width = steps * cellWidth;
        for (var i = 0; i < steps; i++)
        {
            var column = Stage.Templates.Create("SeasonColumn", tracks.content)!;
            column.Get<Widget>()!.At = new Vector2(i * cellWidth, 0);
            column.FindBelow<Label>()!.Text = Digits.Of(i + 1);
            // The order in the template matters: the first cell found becomes the free one, the
            // second the royal one.
            var cells = column.GetAllBelow<UISeasonReward>();
            _steps.Add((column, cells[0], cells[1]));
        }
    }

    /// <summary>It walks there from where the player last saw it.</summary>
    private void MoveMarkerTo(int step)
    {
        // A slide still under way must end first, or it would go on moving the marker against the
        // new placement.
        Stage.Motions.Stop(questMarker.SceneObject);
        // The slide begins only after tweenDelay, so until then the marker has to stand at the old
        // step.
        PlaceMarker(_lastShownStep);
        if (_lastShownStep != step)
            Stage.Motions.Change(questMarker.SceneObject, _lastShownStep, step,
                new Pace(0.6f, Ease.InOutSine) { Delay = tweenDelay }, PlaceMarker);
        _lastShownStep = step;
        // The column's place is known only at the end of the frame, so the scrolling is left to a
        // routine.
        StartRoutine(ScrollTo(_steps[step].Column));
    }

    private IEnumerator<Wait> ScrollTo(SceneObject column)
    {
        yield return Wait.EndOfFrame; // new columns have no place yet
        tracks.CentreOn(column, atOnce: true);
    }

    /// <summary>
    /// Centres the marker on a column: step 2 with cells of 250 and a marker 100 wide gives 2.5 *
    /// 250 - 50 = 575. The step is a float because the slide passes through fractions of it.
    /// </summary>
    private void PlaceMarker(float step) => questMarker.At = questMarker.At with { X = (step + 0.5f) * cellWidth - questMarker.Width / 2 };
}
