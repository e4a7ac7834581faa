using Quillmere.Effects;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Interface;

// Numbers, such as coins and points, that run up to their new value, a step in each frame.
public sealed partial class GuiManager
{
    public const int k_numUINumberSteps = 25;
    public const int k_numUINumberStepsForNegativeDeltas = 2;

    private bool _isTickingBonusPoints;

    /// <summary>Lets the points of the level tick with the sound for a bonus until they have caught up.</summary>
    public void SwapToBonusPointSoundAndVFX() => _isTickingBonusPoints = true;

    /// <summary>Moves a label by a 25th of what it lacks; false when it has arrived or shows no number.</summary>
    public bool UpdateUINumberIncrementally(Label numberLabel, int targetAmount, string nameOfLabelDebug) =>
        UpdateUINumberIncrementally(numberLabel, targetAmount, nameOfLabelDebug, k_numUINumberSteps);

    /// <param name="numberLabel">The label.</param>
    /// <param name="targetAmount">What it shows in the end.</param>
    /// <param name="nameOfLabelDebug">Names it in reports.</param>
    /// <param name="decreaseStepsForNegativeDeltas">Counts down much faster than up.</param>
    public bool UpdateUINumberIncrementally(Label numberLabel, int targetAmount, string nameOfLabelDebug,
        bool decreaseStepsForNegativeDeltas)
    {
        var countsDown = decreaseStepsForNegativeDeltas && CPRConverter.TryReadNumber(numberLabel.Text, out var shown)
            && shown >= targetAmount;
        return UpdateUINumberIncrementally(numberLabel, targetAmount, nameOfLabelDebug,
            countsDown ? k_numUINumberStepsForNegativeDeltas : k_numUINumberSteps);
    }

    public bool UpdateUINumberIncrementally(Label numberLabel, int targetAmount, string nameOfLabelDebug, int numberOfSteps)
    {
        if (!CPRConverter.TryReadNumber(numberLabel.Text, out var shown))
        {
            ErrorMessage($"Error trying to convert {nameOfLabelDebug} number label to an int: {numberLabel.Text}");
            return false;
        }

        var missing = (long)targetAmount - shown;
        if (missing == 0)
            return false;

        var step = Math.Max(1, Math.Abs(missing) / numberOfSteps) * Math.Sign(missing);
        numberLabel.Text = Digits.Grouped(shown + step);
        return true;
    }

    protected override void OnStep()
    {
        if (Game.GameState != GameStateID.InLevel || Game.Instance?.CurrentLevel is not { } level || !InLevel_UIEventHandler.Exists)
            return;

        var hud = InLevel_UIEventHandler.Instance;
        if (!UpdateUINumberIncrementally(hud.ScoreLabel_PointsAmount, level.Points, "Points"))
            _isTickingBonusPoints = false;
        else if (_isTickingBonusPoints)
            AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_Points_MeterTickUp_Bonus,
                GetWorldPositionOfGUI(hud.ScorePointsFlyTarget));
    }
}
