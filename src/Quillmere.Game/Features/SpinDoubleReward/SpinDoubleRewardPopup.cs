/*
 * Sells spins that each draw up to three different prizes, and shows the result with a turning
 * teapot. Spin charges the gems, draws, and has the manager record the draw before the routine
 * TurnTeapot plays it back. A respin replaces the former draw at a new price. Close has the
 * manager hand out what is owed.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.SpinDoubleReward;

/// <summary>The prizes on a tray around a teapot. For gems it spins, and three of them are given once more.</summary>
public sealed class SpinDoubleRewardPopup : FeaturePopup
{
    private const int Draws = 3;

    /// <summary>Clockwise from the top.</summary>
    public List<RewardIconUI> cells = [];

    public SceneObject teapot = null!;
    public SceneObject spinButton = null!;
    public Label spinCostLabel = null!;
    public SceneObject respinAndCollect = null!;
    public Button respinButton = null!;
    public Label respinCostLabel = null!;

    /// <summary>
    /// Cell indices of the last paid draw, in the order drawn; empty before the first spin and
    /// after closing.
    /// </summary>
    private readonly List<int> _drawn = [];
    private List<string> _rewardsId = [];
    private SpinDoubleRewardData _data = new();
    private int _paidSpins;
    /// <summary>
    /// The teapot's direction in cells, not degrees. It outlasts a turn, so that the next one
    /// starts from there.
    /// </summary>
    private float _pointsAt;

    public override PopupType Type => PopupType.SpinDoubleReward;

    protected override bool ComesOnce => true;

    /// <summary>
    /// The price of the next spin. With a SpinCost of 10, a RespinCost of 20 and an
    /// AddCostForRespin of 5, the spins cost 10, 20, 25 and 30.
    /// </summary>
    private int Cost => _data.CostAfter(_paidSpins);

    /// <summary>Also after another popup has cut the teapot's turns short.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        ShowDraw();
    }

    /// <summary>
    /// Prizes beyond the number of cells are dropped, so each index drawn later has a cell; cells
    /// without a prize are hidden.
    /// </summary>
    public void Initialize(List<string> rewardsId, SpinDoubleRewardData doubleRewardData)
    {
        (_rewardsId, _data, _paidSpins) = ([.. rewardsId.Take(cells.Count)], doubleRewardData, 0);
        _drawn.Clear();
        for (var i = 0; i < cells.Count; i++)
            if (cells[i].SceneObject.Active = i < _rewardsId.Count)
                cells[i].Initialize(_rewardsId[i]);
        ShowButtons();
    }

    /// <summary>The draw counts from the moment that it is paid; the teapot only tells it.</summary>
    public void Spin()
    {
        // A charge that fails leaves the former draw and the price as they were.
        if (!FeatureRewards.TryCharge(Cost))
            return;

        _paidSpins++;
        _drawn.Clear();
        var left = Enumerable.Range(0, _rewardsId.Count).ToList();
        // Drawn without putting back, so no cell comes twice; with two prizes the loop ends after
        // two.
        while (_drawn.Count < Draws && left.Count > 0)
        {
            _drawn.Add(left[Chance.Current.Range(0, left.Count)]);
            // Removes by value, as positions and cell indices part ways after the first draw:
            // without 1, the list 0, 1, 2, 3 has 2 at position 1.
            left.Remove(_drawn[^1]);
        }

        SpinDoubleRewardManager.Owe(_drawn.Select(index => _rewardsId[index]));
        ShowButtons();
        StartRoutine(TurnTeapot());
    }

    public void Respin() => Spin();

    public void CollectReward() => Dismiss();

    /// <summary>However it is closed, what was paid for is collected.</summary>
    public override void Close()
    {
        // Emptied so that a later OnEnable finds no old draw to highlight.
        _drawn.Clear();
        SpinDoubleRewardManager.CollectOwed();
        base.Close();
    }

    private void ShowButtons()
    {
        (spinButton.Active, respinAndCollect.Active) = (_paidSpins == 0, _paidSpins > 0);
        spinCostLabel.Text = respinCostLabel.Text = Digits.Of(Cost);
    }

    private void ShowDraw()
    {
        _drawn.ForEach(index => cells[index].Selected());
        // A routine cut short never reaches its own last line, so the button is freed here as
        // well.
        respinButton.IsUsable = true;
    }

    private IEnumerator<Wait> TurnTeapot()
    {
        var sounds = AudioManager.Instance;
        (respinButton.IsUsable, respinButton.Reason) = (false, ScriptLocalization.Get("Spin/Turning"));
        cells.ForEach(static cell => cell.Deselect());
        sounds.Play(sounds.SFX_PressSpinButton);
        // Runs over a copy, since Close or another Spin may clear _drawn while this routine waits,
        // and the loop would then throw.
        foreach (var (turn, index) in _drawn.ToArray().Index())
        {
            // Counted in cells: whole rounds first, then on to the one that was drawn.
            var (from, seconds) = (_pointsAt % cells.Count, turn == 0 ? 1.3f : 0.7f);
            // With 12 cells, pointing at 5 and drawing 2, the first turn runs from 5 to 38. The
            // next starts at 38 % 12 = 2 and, for cell 7, ends at 19. The start is below the cell
            // count and the end is not, so it turns forward only.
            var to = index + cells.Count * (turn == 0 ? 3 : 1);
            for (var passed = 0f; passed < seconds; passed += Stage.Clock.Delta)
            {
                PointAt(float.Lerp(from, to, Ease.OutCubic.At(passed / seconds)));
                yield return Wait.NextFrame;
            }

            // The loop stops short of the full time, so the exact end is set here.
            PointAt(to);
            sounds.Play(sounds.SFX_WheelStop);
            cells[index].Selected();
        }

        respinButton.IsUsable = true;
    }

    private void PointAt(float cell)
    {
        // Ticks when the whole number of the cell changes; a frame that crosses several cells
        // ticks once.
        if ((int)cell != (int)_pointsAt)
            AudioManager.Instance.Play(AudioManager.Instance.SFX_WheelTick);
        _pointsAt = cell;
        // Negative because the cells run clockwise: cell 3 of 12 gives -90.
        teapot.LocalAngles = new Vector3(0, 0, -360 * cell / cells.Count);
    }
}
