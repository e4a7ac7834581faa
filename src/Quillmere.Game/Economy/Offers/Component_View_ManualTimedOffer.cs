/*
 * Runs the button and the countdown of the baby dragons' offer. Init repeats CheckForActiveBundles
 * each second until the button shows; the check tests the conditions, then starts the timer or
 * takes up the one that runs. A new offer also opens its dialog once the player's attention is
 * free. The end is kept as a mark in the database, which bars the offer from later checks.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Services;

namespace Quillmere.Economy;

/// <summary>The button of the baby dragons, who are on offer for three days from when the camp is first ready for them.</summary>
public sealed class Component_View_ManualTimedOffer : Component
{
    private const string Id = BundleService.BabyDragons;
    private const string PresentedKey = "did_present_baby_dragon_bundle_2";
    private const int LeastDragonPower = 13;

    public Label CountdownLabel = null!;

    private BundleData? _currentBundle;

    protected override void OnStep()
    {
        // The mark can change elsewhere, so it is read at each step. DEACTIVE stands in for a
        // missing mark, which therefore hides the button as well.
        if (_currentBundle is not null && BundleService.MarkOf(Id, BundleStatus.DEACTIVE) != BundleStatus.ACTIVE)
            SceneObject.Active = false;
    }

    public static bool IsReadyToShowTimedBundlePopup() => !Attention.IsTaken;

    /// <summary>The HUD does the waiting: a hidden button takes no steps.</summary>
    public void Init() => InLevel_UIEventHandler.Instance.StartRoutine(CheckUntilShown());

    public void CheckForActiveBundles()
    {
        (SceneObject.Active, _currentBundle) = (false, null);
        // Once the offer has been presented, the switch below no longer counts, so turning it off
        // doesn't take the offer from a player who has seen it.
        var wasPresented = HWServices.GetDB().GetBool(PresentedKey, false);
        if (DrawnObject.TotalDragonPower < LeastDragonPower || ShopSaveManager.HasPurchasedTimedBundleChest(Id)
            || BundleService.MarkOf(Id, BundleStatus.ACTIVE) != BundleStatus.ACTIVE
            || !(wasPresented || EmberfoldAppConfig.BABY_DRAGON_PACK_2_ENABLED))
            return;

        var (timers, isNew) = (HWServices.GetTimerService(), !wasPresented);
        // Set before the cases, because StopTimerForCurrentBundle does nothing without a bundle.
        _currentBundle = HWServices.GetBundleService().GetBundle(Id);
        // An expired timer ends the offer, a missing one starts it, and a timer in another state
        // falls through to be shown with the time it has left.
        switch (timers.GetTimer(Id))
        {
            case { Status: EnumTimerStatus.EXPIRED }:
                StopTimerForCurrentBundle();
                return;
            // Until the pack has its data from the store, neither mark nor timer is set, so the
            // three days don't begin; Init's routine tries again a second later.
            case null when _currentBundle is null || PremiumCurrencyPackDefinition.Find(Id) is not { updatedWithRemote: true }:
                return;
            case null:
                BundleService.Mark(Id, BundleStatus.ACTIVE);
                // No listener from the service, since TimerListener is added below and marks the
                // expiry itself.
                HWServices.GetBundleService().StartBundleTimer(Id, listen: false);
                isNew = true;
                break;
        }

        ShowTime(timers.GetTimer(Id)!.RemainingTime);
        timers.AddListener(Id, TimerListener);
        SceneObject.Active = true;
        if (isNew)
            Attention.WhenFree(Present);
    }

    public void OnButtonClicked() => OfferHud.Bundle?.Show(_currentBundle);

    public void StopTimerForCurrentBundle()
    {
        if (_currentBundle is null)
            return;

        BundleService.Mark(Id, BundleStatus.EXPIRED);
        HWServices.GetBundleService().StopBundleTimer(Id);
        SceneObject.Active = false;
    }

    /// <summary>
    /// The first check comes at once and the others a second apart; the routine ends when a check
    /// has shown the button.
    /// </summary>
    private IEnumerator<Wait> CheckUntilShown()
    {
        for (CheckForActiveBundles(); !SceneObject.Active; CheckForActiveBundles())
            yield return Wait.Seconds(1);
    }

    private void Present()
    {
        if (!SceneObject.Active) // it may be over by now
            return;

        OnButtonClicked();
        // Written only after the dialog was opened, so an offer that was never presented still
        // counts as new at the next check.
        HWServices.GetDB().SetBool(PresentedKey, true, flush: true);
    }

    private void TimerListener(string id, double duration, double remaining, EnumTimerStatus status)
    {
        // The listener is not removed with the button, so the timer may still call when its labels
        // are gone.
        if (IsDestroyed)
            return;

        if (status == EnumTimerStatus.EXPIRED)
            StopTimerForCurrentBundle();
        else
            ShowTime(remaining);
    }

    private void ShowTime(double seconds) => CountdownLabel.Text = HWEventDefinition.FormatTimeSpanWithUnits(TimeSpan.FromSeconds(seconds));
}
