/*
 * Opens and closes the windows for offers, the egg bank, the daily pass and premium land, and
 * lifts the fog from islets once they are bought. Most methods hand their arguments straight to a
 * panel through a null-conditional call, so without that panel they do nothing. The egg bank and
 * the choice of a decision egg take turns on the screen. The button for the second islet is driven
 * by a routine instead, which compares it with the remote configuration once a second.
 */
using Quillmere.Backend.Offers;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Interface;

// The panels of what is offered outside the shop. Each may be missing from the template.
public sealed partial class InLevel_UIEventHandler
{
    public SceneObject? FogGoals_PremiumLand_InfoPanel;
    public SceneObject? Land2TimedOfferButton;
    public SceneObject? PremiumMenu_Menu;
    public SceneObject? CRMOffer_Menu;
    public Modal_CRMOffer? ModalCRMOffer;
    public Component_View_CRMOfferButton? crmOfferButton;
    public Modal_EggBank? Modal_EggBank;
    public Modal_DecisionEgg? Modal_DecisionEgg;
    public Modal_TimedBonus? TimedBonusModal;
    public Component_View_ModalDailyPassConfirm? Modal_DailyPassConfirm;
    public Component_View_ModalCollectDailyGems? Modal_CollectDailyGems;
    public Modal_TimedBundle? ModalTimedBundle;
    public Modal_ProgressionDupeOffer? Modal_ProgressionDupeOffer;
    public Component_WakeDragon wakeDragonPopup = null!;

    /// <summary>
    /// Null outside a camp, so a purchase completed elsewhere lifts no fog here; the same holds if
    /// the map or the area is missing.
    /// </summary>
    private static FogMap? FogOfCamp => Game.InAHomeArea ? Board.Instance.m_fogMap : null;

    // Each lifts the fog from an islet of the camp.
    public void CompletePremiumLandPurchase() => FogOfCamp?.GetPremiumFogArea()?.Unfog();

    public void CompletePremiumLandPurchase2() => FogOfCamp?.GetPremiumFogArea2()?.Unfog();

    public void CompletePremiumLandPurchase3() => FogOfCamp?.GetPremiumFogArea3()?.Unfog();

    public void TryShowPremiumLandFogGoalInfoPanel(bool isGoalComplete, string premiumLandId)
    {
        // The pattern wants a panel that is there and closed. A call while it is open is dropped,
        // so its content is not swapped and the page sound is not played again.
        if (FogGoals_PremiumLand_InfoPanel is not { Active: false } panel)
            return;

        panel.Get<Component_View_PremiumLand>()?.ShowForPremiumLandId(premiumLandId, isGoalComplete);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Bundle_PageFlipSound, BundlePlayTypeID.Random);
    }

    public void ShowPremiumLand2TimedOffer(bool isGoalComplete) => TryShowPremiumLandFogGoalInfoPanel(isGoalComplete, "premium_land_2");

    public void ShowCRMOfferPopup(EFCRMOffer offer, bool isFirstTime, bool fromShop) => ModalCRMOffer?.Show(offer, isFirstTime, fromShop);

    /// <summary>A button that is there keeps its offer as long as that lasts.</summary>
    public void ShowCRMOfferButton(EFCRMOffer offer)
    {
        // Fails for a missing button as well as for one with a current offer; the new offer is
        // then dropped, not kept for later.
        if (crmOfferButton is { IsCurrent: false })
            crmOfferButton.Show(offer);
    }

    public void HideCRMOfferButton() => crmOfferButton?.Hide();

    public void ShowEggBank()
    {
        // Guards this way in only: HideDecisionEggSelection brings the bank back without asking
        // again.
        if (HWEggBankManager.IsFeatureActive())
            Modal_EggBank?.Show();
    }

    public void HideEggBank() => Modal_EggBank?.Hide();

    public void ShowDecisionEggSelection()
    {
        Modal_DecisionEgg?.Show();
        // The bank gives way to the selection, and HideDecisionEggSelection reverses both steps.
        HideEggBank();
    }

    public void HideDecisionEggSelection()
    {
        Modal_DecisionEgg?.Hide();
        Modal_EggBank?.Show();
    }

    public void ShowTimedBonusObjectOffer(HWAlarmClock alarmClock, float timeRemaining) => TimedBonusModal?.Show(alarmClock, timeRemaining);

    public void ShowDailyPassConfirmation(PremiumCurrencyPackDefinition def) => Modal_DailyPassConfirm?.ShowForSubscription(def);

    public void ShowTimedBundle(BundleData bundleData) => ModalTimedBundle?.Show(bundleData);

    public void ShowProgressionDupeOffer(DrawnObject glassCase, string itemInsideCase) =>
        Modal_ProgressionDupeOffer?.Show(glassCase, itemInsideCase);

    /// <summary>
    /// The routine ends for good when its loop does, so it has to be started anew for each level;
    /// CurrentLevelReady does that.
    /// </summary>
    private void StartLand2OfferCheck() => StartRoutine(WatchLand2Offer());

    /// <summary>In a camp the button shows whenever the server says that the offer stands, until the islet is bought.</summary>
    private IEnumerator<Wait> WatchLand2Offer()
    {
        const int OnOffer = 3;
        // All three conditions are read again each second. Leaving the camp or buying the islet
        // ends the loop, and the line after it switches the button off. Outside a camp the loop is
        // not entered at all, so the button goes at once.
        while (Land2TimedOfferButton is not null && Game.InAHomeArea && !ShopSaveManager.DidPurchasePremiumLand2)
        {
            // A state other than 3 hides the button but keeps the loop alive, so a change of the
            // state shows within about a second.
            Land2TimedOfferButton.Active = EmberfoldAppConfig.PREMIUM_LAND_2_STATE == OnOffer;
            yield return Wait.Seconds(1);
        }

        Land2TimedOfferButton?.Active = false;
    }
}
