/*
 * Starts hidden and is then driven by HWEggBankManager.Updated. OnLevelReady subscribes, and each
 * update takes visibility, indicator and label afresh from the manager. ShowFullStatus replaces
 * the label for FullStatusShowTime, after which HideFullStatus brings the count back.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Interface;

/// <summary>The button of the egg bank, which is there in the camp while the bank holds an egg.</summary>
public sealed class Component_View_EggBankButton : Component
{
    public Label StatusLabel = null!;
    public SceneObject UnopenedEggsIndicator = null!;

    /// <summary>Where an egg flies for which there is no room.</summary>
    public SceneObject BounceOffMarker = null!;

    public SceneObject TapToOpenTip = null!;
    public float FullStatusShowTime = 3;

    protected override void OnCreate() => SceneObject.Active = false;

    /// <summary>
    /// The event is static and would otherwise go on calling a destroyed button. Removing a handler
    /// that was never added does nothing, so an early return from OnLevelReady needs no special
    /// case.
    /// </summary>
    protected override void OnDestroy() => HWEggBankManager.Updated -= OnEggBankUpdated;

    public void OnLevelReady()
    {
        if (!HWEggBankManager.IsFeatureActive() || Game.InAwayLevel)
            return;

        HWEggBankManager.Updated += OnEggBankUpdated;
        // The event tells only of later changes, so the present state is fetched once here.
        OnEggBankUpdated();
    }

    public void OnEggBankUpdated()
    {
        SceneObject.Active = HWEggBankManager.GetCollectedEggsCount() > 0 && HWEggBankManager.IsFeatureActive();
        UnopenedEggsIndicator.Active = HWEggBankManager.HasUnopenedEggs();
        UpdateStatusLabel();
        if (SceneObject.Active)
            TomeTip.ShowGameTip(GameTipTypeID.Tip_EggBank);
    }

    public void UpdateStatusLabel() => StatusLabel.Text = HWEggBankManager.IsFull()
        ? ScriptLocalization.Get("Script/EggBank_HUD_Ready")
        : $"{Digits.Of(HWEggBankManager.GetCollectedEggsCount())}/{Digits.Of(HWEggBankManager.MaxEggs)}";

    /// <summary>For a while.</summary>
    public void ShowFullStatus()
    {
        (StatusLabel.Text, TapToOpenTip.Active) = (ScriptLocalization.Get("Script/EggBank_HUD_Full"), true);
        Stage.Motions.Call(SceneObject, FullStatusShowTime, HideFullStatus);
    }

    public void HideFullStatus()
    {
        // The text is worked out anew, not restored, so eggs that came or went meanwhile are
        // counted.
        UpdateStatusLabel();
        TapToOpenTip.Active = false;
    }
}
