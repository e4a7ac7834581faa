/*
 * Keeps count of the work done on a board object and shows a progress bar while work is coming in.
 * An AddWorkProgress call that doesn't finish the work restarts an idle count and attaches a bar
 * if none is up. OnStep moves the bar, takes it down at the third step without work, and then
 * switches the component off until the next such call.
 */
using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Something that dragons work on until it is done. A bar shows how far they are while they are at it.</summary>
public sealed class WorkableOn : Component
{
    private const int StepsUntilBarGoes = 3;

    private DrawnObject _owner = null!;
    private Component_ProgressMeter? _meter;
    private int _stepsWithoutWork;

    public float WorkProgress { get; private set; }

    public float TotalWorkNeededToFinish { get; private set; } = 1;

    public bool Done => WorkProgress >= TotalWorkNeededToFinish;

    /// <summary>From 0 to 1.</summary>
    public float PercentDone => WorkProgress / TotalWorkNeededToFinish;

    public void Init(float workNeededToFinish) => TotalWorkNeededToFinish = workNeededToFinish;

    public void AddWorkProgress(float progress)
    {
        WorkProgress += progress;
        // The piece of work that finishes it brings no new bar and leaves the idle count running,
        // so a bar still up goes within three steps.
        if (Done)
            return;

        _stepsWithoutWork = 0;
        Enabled = true;
        if (!_meter.IsAlive())
            _meter = _owner.AttachProgressBar(PrefabDB.kPrefabName_ProgressBar_InWorldBuild, searchForLabelToUpdate: false,
                verticalOffset: 0, overrideRelativePosition: null);
    }

    protected override void OnCreate() => _owner = Get<DrawnObject>()!;

    protected override void OnStep()
    {
        if (!_meter.IsAlive())
        {
            Enabled = false; // until somebody works again
        }
        else if (++_stepsWithoutWork >= StepsUntilBarGoes)
        {
            _owner.DetachProgressBar();
            _meter = null;
        }
        else
        {
            _meter.ProgressBarSlider?.Value = PercentDone;
        }
    }
}
