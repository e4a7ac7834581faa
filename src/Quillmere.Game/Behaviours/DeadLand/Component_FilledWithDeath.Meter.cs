/*
 * Opens, fills and closes what is shown over dead land. Healing opens the bar through
 * TryShowMeter, a tap through TryShowMeterFromPlayerTouch; StepMeter then refills it each step and
 * runs the countdown that StartMeterTimeout began. UpdateLife waits until _meter and _notice are
 * both null, so whatever opens one of them must also see to its closing.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

// The bar that shows how much of the land is healed. While it is open, the land does not wake.
public sealed partial class Component_FilledWithDeath
{
    public const int k_minDynamicMeterWidth_healLand = 100;

    private const float SecondsAfterHealing = 0.75f;
    private const float SecondsAfterTap = 2;
    private const float HeightOfMeter = 0.3f;

    private readonly Timer _meterTimeout = new(SecondsAfterHealing);
    private bool _isMeterClosing;
    private Component_ProgressMeter? _meter;
    private Component_Detachable? _notice; // says that nothing heals this land
    private int _shownHealing = -1;

    public bool isShowingInfoPopup => _meter is not null || _notice is not null;

    public void TryShowMeterFromPlayerTouch()
    {
        if (IsImmune)
        {
            CloseMeter();
            // This notice is not kept in _notice, so it does not count as open and CloseMeter does
            // not detach it.
            ShowNotice(PrefabDB.kPrefabName_ImmuneLand_Popup, above: 0.4f);
            return;
        }

        TryShowMeter();
        // Also reached when healing had opened the bar before, so a tap brings up the words that
        // ShowMeter made invisible.
        _meter?.OptionalLabel?.Opacity = 1;
        StartMeterTimeout(SecondsAfterTap);
    }

    public void StartMeterTimeout(float seconds)
    {
        _meterTimeout.Set(seconds);
        _isMeterClosing = true;
        // Land at rest does not step, and without steps the countdown would stand still.
        // InstantHeal relies on this too.
        Enabled = true;
    }

    public void TargetHPReached() => StartMeterTimeout(SecondsAfterHealing);

    private void TryShowMeter()
    {
        // Comes before the early return, so that a new hit on land whose bar is closing keeps that
        // bar open.
        _isMeterClosing = false;
        if (isShowingInfoPopup)
            return;

        if (IsImmune)
            _notice = ShowNotice(PrefabDB.kPrefabName_ImmuneLand, above: 0)?.Get<Component_Detachable>();
        else if (InLevel_UIEventHandler.Exists && InLevel_UIEventHandler.Instance.progressBarPool is { } pool)
            ShowMeter(pool.Request());
    }

    private void ShowMeter(SceneObject bar)
    {
        bar.Get<Widget>()?.Width = WidthOfMeter();
        _meter = SceneObject.Add<Component_ProgressMeter>();
        _meter.Init(SceneObject, bar, HeightOfMeter, searchForLabelToUpdate: true);
        _meter.OptionalLabel?.Opacity = 0; // words only for whoever asks: many cells wake at a time, and that must be seen
        // No healed amount equals -1, so FillMeter writes the label of a new bar even at 0 healed.
        _shownHealing = -1;
        FillMeter();
    }

    /// <summary>The harder to heal, the longer. Measured on the template, for a bar from the pool may have any width.</summary>
    private int WidthOfMeter()
    {
        var longest = (int)(PrefabDB.GetPrefab(PrefabDB.kPrefabName_ProgressBar_InWorld_HealLand)?.Model.Get<Widget>()?.Width ?? 0);
        // Whole numbers, divided first: for a longest width of 300, a highest level of 10 and a
        // starting level of 4 it gives 100 + 200 / 10 * 4 = 180.
        return k_minDynamicMeterWidth_healLand
            + (longest - k_minDynamicMeterWidth_healLand) / DeadLevel.s_MaxDeadLevel * m_startingDeadLevel;
    }

    private void StepMeter()
    {
        if (_isMeterClosing)
        {
            _meterTimeout.Update(Stage.Clock.Delta);
            // OnStep calls this before UpdateLife, so healed land wakes in the same step in which
            // its bar closes.
            if (_meterTimeout.Done)
                CloseMeter();
        }

        if (_meter is not null)
            FillMeter();
    }

    private void FillMeter()
    {
        _meter!.ProgressBarSlider?.Value = 1 - _hp / _maxHP;
        var healed = (int)(_maxHP - _hp);
        // The slider moves with each fraction, the text only with whole points: at 12.5 of 20 the
        // slider stands at 0.375 and the label counts 7.
        if (healed == _shownHealing || _meter.OptionalLabel is not { } label)
            return;

        _shownHealing = healed;
        label.Text = Digits.InReadingOrder(ScriptLocalization.Get("Script/HealingLandLabel"), Digits.OutOf(healed, (int)_maxHP));
    }

    private void CloseMeter()
    {
        _isMeterClosing = false;
        // RemoveAllDeathComponents comes here too, whether or not something is open; the null
        // checks let it pass.
        if (_meter?.ProgressBar.OrNone() is { } bar && InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.progressBarPool?.Return(bar);
        _meter?.Detach();
        _notice?.Detach();
        (_meter, _notice) = (null, null);
    }

    private SceneObject? ShowNotice(string template, float above)
    {
        if (Globals.CreateFromPrefab(template) is not { } notice)
            return null;

        notice.SetParent(Board.InWorldUIRoot);
        notice.LocalScale = Component_ProgressMeter.k_ViewtoWorldProgressMeterScale;
        notice.Position = new Vector3(SceneObject.Position.X, Globals.GetTotalBounds(SceneObject).Max.Y + above, SceneObject.Position.Z);
        return notice;
    }
}
