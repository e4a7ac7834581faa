using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features;

/// <summary>A feature's thing in the player's own camp, with a meter over it.</summary>
public abstract class CampSight : Localized
{
    protected const string LockMeter = "View_InWorld_ProgressMeter_LockDailyReward";

    public float _zoomAmount = 2;
    public SceneObject _progressbarPlace = null!;

    private static readonly Vector2 _leastSizeOfMeter = new(2.4f, 1.1f); // with a short word

    /// <summary>Whose show goes on until its headline has gone, or the film of the next would come between.</summary>
    private static CampSight? _onShow;

    private Component_ProgressMeter? _meter;
    private Label? _meterLabel;
    private bool _hasBegun;

    protected DrawnObject Thing => Get<DrawnObject>()!;

    protected static bool MayBeginShow => Attention.IsFree && !_onShow.IsAlive();

    protected static HWCinematicController? Cinematics => InLevel_UIEventHandler.Instance.HWCinematicController;

    internal static void Reset() => _onShow = null;

    protected override void OnStart() => StartRoutine(BeginWhenCounted());

    protected sealed override void OnStep()
    {
        if (!_hasBegun || Game.IsChangingScenes)
            return;

        Refresh();
        ShowMeterIfItCanBeRead();
    }

    protected abstract void Begin();

    /// <summary>Each frame after <see cref="Begin"/>.</summary>
    protected abstract void Refresh();

    protected void AttachMeter(string template)
    {
        Thing.DetachProgressBar();
        _meter = Thing.AttachProgressBar(template, searchForLabelToUpdate: false, -Thing.m_originalHeightOffsetToTop, _progressbarPlace);
        _meterLabel = _meter.ProgressBar?.FindBelow<Component_ProgressMeterRider>(includeInactive: true)?.OptionalLabel_1;
    }

    protected void ShowOnMeter(string text, float value)
    {
        _meterLabel?.Text = text;
        _meter?.ProgressBarSlider?.Value = value;
    }

    protected void BeginShow()
    {
        _onShow = this;
        Cinematics?.Follow(Thing, _zoomAmount);
    }

    protected static void EndShow(Action? afterwards = null) => Attention.WhenFree(() =>
    {
        _onShow = null;
        afterwards?.Invoke();
    });

    /// <summary>These things lie at the rim of the camp. Half a line beside a button seems to belong to it.</summary>
    private void ShowMeterIfItCanBeRead()
    {
        if (_meter.OrNone()?.ProgressBar.OrNone() is { } bar)
            bar.Active = Legible.IsWholeInSight(Globals.Vec2(bar.Position), SizeOfMeter());
    }

    private Vector2 SizeOfMeter() => _meterLabel is { SceneObject: var label, PrintedWidth: var width }
        ? Vector2.Max(_leastSizeOfMeter, new Vector2(label.ToWorld(new Vector3(width, 0, 0)).X - label.Position.X, 0))
        : _leastSizeOfMeter;

    private IEnumerator<Wait> BeginWhenCounted()
    {
        yield return Wait.Routine(CampArrival.WaitUntilCounted());
        if (Thing.IsIcon || !Game.InHomeCampArea)
            yield break;

        Begin();
        _hasBegun = true;
    }
}
