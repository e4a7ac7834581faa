/*
 * Keeps the plinth in step with HWDailyChestsManager by asking it anew at each step, and holds no
 * chest state of its own. OnStart hangs a progress bar below the chest; OnStep then switches chest
 * and flames, moves the bar and writes the label. Bar and label are only touched when their value
 * has changed.
 */
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>
/// The plinth for the chest of the day, which no camp has: large flames burn while the chest is there, small ones until it comes.
/// </summary>
public sealed class HWDailyChestView : Component
{
    public SceneObject Chest = null!;
    public SceneObject LeftFlameLarge = null!;
    public SceneObject RightFlameLarge = null!;
    public SceneObject LeftFlameSmall = null!;
    public SceneObject RightFlameSmall = null!;

    /// <summary>
    /// Starts at a value no countdown reaches, so that the first step writes the label.
    /// </summary>
    private int _secondsShown = int.MinValue;

    public Component_ProgressMeter? meter { get; private set; }

    public Component_ProgressMeterRider? progressMeterRider { get; private set; }

    protected override void OnStart()
    {
        const float BelowTheChest = -1.9f;
        meter = SceneObject.FindBelow<DrawnObject>()?.AttachProgressBar(PrefabDB.kPrefabName_ProgressBar_AlarmBonus,
            searchForLabelToUpdate: false, BelowTheChest, Chest);
        progressMeterRider = meter?.ProgressBar?.FindBelow<Component_ProgressMeterRider>(includeInactive: true);
    }

    protected override void OnStep()
    {
        var isThere = HWDailyChestsManager.IsDailyChestUnlocked();
        Chest.Active = LeftFlameLarge.Active = RightFlameLarge.Active = isThere;
        LeftFlameSmall.Active = RightFlameSmall.Active = !isThere;
        if (meter?.ProgressBarSlider is { } bar)
            ShowProgress(bar);
        // Rounds down, not towards zero: half a second past the unlocking gives -1, which ShowTime
        // takes for a waiting chest, while half a second before it gives 0 and still shows the
        // countdown.
        var seconds = (int)Math.Floor(HWDailyChestsManager.GetTimeUntilDailyChestUnlocked().TotalSeconds);
        if (seconds != _secondsShown)
            ShowTime(seconds);
    }

    private void ShowProgress(Slider bar)
    {
        // With 11.5 of the 23 hours left this is 0.5. It goes on above 1 while a chest waits.
        var passed = MathF.Max(HWDailyChestsManager.GetFractionOfTimeLeft(), 0);
        // The tolerance is relative to the larger value. Two zeros count as equal, so the bar
        // isn't activated by them.
        if (MathF.Abs(passed - bar.Value) <= 1e-6f * MathF.Max(passed, bar.Value))
            return;

        bar.Value = passed;
        meter!.ProgressBar!.Active = true;
    }

    private void ShowTime(int seconds)
    {
        _secondsShown = seconds;
        progressMeterRider?.OptionalLabel_1.Text = seconds < 0
            ? $"{ScriptLocalization.Get("Script/Chest_Room_Collect")} (#{HWDailyChestsManager.GetTotalChestsCollected() + 1})"
            : ScriptLocalization.Fill("Script/Event_Camp_Side_Button_Before", Timer.GetDisplayString(seconds, addLeadingZeros: false));
    }
}
