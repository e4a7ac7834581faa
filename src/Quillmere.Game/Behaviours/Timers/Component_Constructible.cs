/*
 * Counts down the build time of a site as work is added and replaces the site with the building at
 * the end. Init or InitFromSaveData sets target, time and price; AddProgress then drives the
 * countdown, shows the bar and calls Finish. OnStep looks after the bar alone and switches itself
 * off when there is none. Paying cuts the time left to a second but leaves the finish to
 * AddProgress.
 */
using Quillmere.Analytics.Vendors;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>
/// A site that becomes a building once dragons have worked on it for long enough. The player can pay to have it done at once.
/// </summary>
public sealed class Component_Constructible : Component
{
    private const int StepsUntilBarGoes = 3;
    private const float SecondsAfterSpeedUp = 1;

    private DrawnObject _site = null!;
    private MatchObjectDefinition? _target;
    private Timer _timeLeft = new();
    private Component_ProgressMeter? _meter;
    private int _stepsWithoutWork;
    /// <summary>
    /// Set once on payment. It blocks a second charge, keeps the button hidden on later bars and
    /// adds the camera shake at the end.
    /// </summary>
    private bool _isSpedUp;
    private int _speedUpCost = 99;

    /// <summary>The building stands.</summary>
    public bool Done { get; private set; }

    public void Init(BuildMenu_ItemDefinition item) =>
        (_target, _speedUpCost, _timeLeft) =
            (item.ObjectDef, item.SpeedUpCost, new Timer(item.BuildTime_Hours, item.BuildTime_Mins, item.BuildTime_Seconds));

    /// <summary>The bar shows only while somebody builds.</summary>
    public void AddProgress(float secondsOfWork)
    {
        if (Done)
            return;

        _stepsWithoutWork = 0;
        // OnStep disables the component once the bar is gone, so new work has to wake it again.
        Enabled = true;
        if (!_meter.IsAlive())
            ShowMeter();
        _timeLeft.Update(secondsOfWork);
        if (_timeLeft.Done)
            Finish();
    }

    /// <summary>
    /// A site without a target is saved with an empty name.
    /// </summary>
    public SaveData_Constructible GetSaveDataObject() => new()
    {
        m_targetPrefabName = _target?.PrefabName ?? "",
        m_timeLeft = _timeLeft.GetSaveDataObject(),
        m_speedUpCost = _speedUpCost,
    };

    public void InitFromSaveData(SaveData_Constructible data) =>
        (_target, _timeLeft, _speedUpCost) =
            (MatchObjectDefinition.Definitions[data.m_targetPrefabName], new Timer(data.m_timeLeft), data.m_speedUpCost);

    /// <summary>
    /// Only opens the dialog; the charge is made in Event_SpeedUpConfirmed, once the player agrees.
    /// </summary>
    public void Event_SpeedUpClicked() => PopupManager.Show(
        ModalDialogDefinition.Presets.PurchaseConfirmation(
            ScriptLocalization.Get("Script/Dialog_SpeedUpConstruction_Title"),
            ScriptLocalization.Get("Script/Dialog_SpeedUpConstruction_Body"), CurrencyID.Premium, _speedUpCost, obscureScreen: true,
            focalObject: null, showSpinningRaysForFocalObject: false, Event_SpeedUpConfirmed, eventCancelled: null),
        PopupAdditionMode.STACK);

    /// <summary>Leaves a second of work, so that a dragon still finishes it.</summary>
    public void Event_SpeedUpConfirmed()
    {
        if (_isSpedUp || Done)
            return; // by another dialog, or by the dragons while this one was open

        // Checked at confirmation because the balance may have changed while the dialog was open.
        if (!Currencies.CanAfford(CurrencyID.Premium, _speedUpCost))
        {
            ErrorSink.Report(
                $"Somehow confirmed a speed up when the player can't afford it. Cost: {_speedUpCost} {CurrencyID.Premium}");
            return;
        }

        _isSpedUp = true;
        // The bar may have gone while the dialog was open. ShowMeter then hides the button on the
        // next one.
        if (_meter.IsAlive())
            _meter.ActivateSpeedUp();
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_SpeedUp, _site.DrawnObjectPosition);
        _timeLeft.TimeTravelTo(SecondsAfterSpeedUp);
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_SpeedUpBuild, _site.SceneObject);
        Currencies.Charge(CurrencyID.Premium, _speedUpCost, EnumEconSpendType.SPEEDUP, _site.Definition, (long)_site.GUID);
        Track.SpendGems(DrawnObject.CurrentLevel?.ID ?? "", _speedUpCost, "Build Speed Up");
        Track.SpendGems_SpeedUpBuild(_speedUpCost);
    }

    protected override void OnCreate() => _site = Get<DrawnObject>()!;

    protected override void OnStep()
    {
        if (!_meter.IsAlive())
        {
            Enabled = false; // until somebody builds again
            return;
        }

        // AddProgress sets the count back to 0. Without further work, steps 1 and 2 still refresh
        // the bar, step 3 removes it, and step 4 finds no bar and disables the component.
        if (++_stepsWithoutWork < StepsUntilBarGoes)
            _meter.ProgressBarSlider?.Value = _timeLeft.PercentElapsed;
        else
            HideMeter();
    }

    private void ShowMeter()
    {
        _meter = _site.AttachProgressBar(PrefabDB.kPrefabName_ProgressBar_InWorldBuild, searchForLabelToUpdate: false, verticalOffset: 0,
            overrideRelativePosition: null);
        _meter?.TryInitSpeedUpButton(Event_SpeedUpClicked);
        if (_isSpedUp)
            _meter?.ActivateSpeedUp(); // nobody pays twice
    }

    private void HideMeter()
    {
        _site.DetachProgressBar();
        _meter = null;
    }

    private void Finish()
    {
        // Set before the site is replaced, so that any further AddProgress or confirmation returns
        // at once.
        Done = true;
        HideMeter();
        // With no target the site stays where it is, yet it counts as done and the sound still
        // plays.
        if (_target is not null)
            _site.DestroyAndReplaceWith(_target, wasConstructed: true);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_BuildingFinished);
        if (_isSpedUp)
            Tween.ShakeCamera();
    }
}
