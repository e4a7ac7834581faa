/*
 * Carries a tap on a board object from the first check to its effect, and takes the gems that
 * unlock a priced one. Tapped either shows the confirmation popup or goes on to ConfirmedTap;
 * DoubleTapped skips both and calls TriggerTapBehavior itself. TriggerTapBehavior runs the
 * behaviour of the object's kind and stamps the time if there were taps to use, and DoubleTapped
 * reads that stamp to decide about a dragon. TapPaymentConfirmed charges the price and sets
 * m_onTapCostPaid, on which the two payment properties depend.
 */
using System.Numerics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.DevTools;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Boards;

// What a tap and a double tap do, and what they cost.
public partial class DrawnObject
{
    public int m_tapsLeft { get; set; }

    public int m_startingTaps { get; set; }

    public TapsLeft_Visualizer? m_tapVisualizer { get; set; }

    public bool m_onTapCostPaid { get; set; }

    /// <summary>When the tap behaviour last ran: a double tap right after it sends no dragon.</summary>
    public TimeStamp? m_tapToSendDragonTimeStamp { get; set; }

    /// <summary>Played instead of the sound of the tap behaviour.</summary>
    public SoundClip? OnTapAudioOverride { get; set; }

    /// <summary>
    /// A kind with infinite taps passes even when m_tapsLeft is 0.
    /// </summary>
    public bool HasTapsAvailable => m_tapsLeft >= 1 || Definition.InfiniteTaps;

    /// <summary>The first tap costs gems, which are not paid yet.</summary>
    public bool OnTapRequiresPayment => HasPriceInCamp && !m_onTapCostPaid;

    public bool WasUnlockedWithGems => HasPriceInCamp && m_onTapCostPaid;

    /// <summary>
    /// A price counts only in a home area, so elsewhere OnTapRequiresPayment and
    /// WasUnlockedWithGems are both false.
    /// </summary>
    private bool HasPriceInCamp => Definition.TapBehavior is { HasOnTapGemCost: true } && Game.InAHomeArea;

    private bool AsksBeforeTap => Definition.ConfirmOnTap && Game.TapConfirmSettingOn;

    public virtual void Tapped()
    {
        if (!InTappableState())
            return;

        const string TheOneThatSticksAndWorks = "ScorePuzzle_Generator";
        // In a score puzzle an object anchored on a sticky cell ignores taps, unless it is of this
        // one kind.
        if (Game.InAnEventArea_Type2_ScorePuzzle && m_metaCell?.Anchor is { IsSticky: true }
            && Definition.PrefabName != TheOneThatSticksAndWorks)
            return;

        if (AsksBeforeTap)
            ShowConfirmationPopup();
        else
            ConfirmedTap();
        // Runs on both paths, so the upgrade button goes even if the popup is still waiting for an
        // answer.
        checkedDirectUpgrade();
    }

    public virtual void DoubleTapped()
    {
        // Otherwise a double tap would run the behaviour without the question that a single tap
        // asks.
        if (AsksBeforeTap)
            return;

        const float SecondsWithoutDragon = 2.5f;
        TriggerTapBehavior();
        // With taps left, the call above has just renewed the stamp, so no dragon goes. With none
        // left the old stamp stands: if the last tap was used at 10 s, a double tap at 12 s sends
        // none and one at 13 s does.
        if (m_tapToSendDragonTimeStamp is null || TimeStamp.GetElapsedSecondsSince(m_tapToSendDragonTimeStamp) > SecondsWithoutDragon)
            Monster.TrySendDragonToInteractWithTarget_FromDoubleTap(this);
    }

    public void ConfirmedTap()
    {
        TriggerTapBehavior();
        if (Definition.DragonBreakable && AvailableForGeneralUse())
            Monster.TrySendAttackerToTarget(this);
        TryRemoveTapArrow();
        UpdateEverTapped();
    }

    public void TriggerTapBehavior()
    {
        // Only the behaviour is skipped here; ConfirmedTap still goes on to the attacker, the
        // arrow and EverTapped.
        if (!RovoviraridConsol.Instance.tapEnable)
        {
            FDebug.Log("Tap is not Enable");
            return;
        }

        if (Game.IsChangingScenes || Definition.TapBehavior is not { } behavior)
            return; // buttons still work then, but the board has been saved with what this would use up

        // Read before the behaviour runs: if that uses up the last tap, the answer afterwards
        // would be false and the stamp would be missed.
        var hadTaps = HasTapsAvailable;
        behavior.ActivateTapBehavior(this);
        if (hadTaps)
            m_tapToSendDragonTimeStamp = TimeStamp.Current;
    }

    /// <summary>Gives one tap back.</summary>
    public void TryReplenishTap()
    {
        if (m_tapsLeft >= m_startingTaps)
            return;

        m_tapsLeft++;
        m_tapVisualizer.OrNone()?.TapAmountChanged();
        TryAddTapArrow(showEvenIfItemTypeHadArrowBefore: false);
        RefreshShrinkScaleFromTapOrHarvest();
    }

    public void ShowConfirmationPopup()
    {
        if (Globals.CreateFromPrefab(PrefabDB.kPrefabName_InWorld_Confirmation) is not { } popup)
            return;

        popup.SetParent(Board.InWorldUIRoot);
        popup.LocalScale *= Component_ProgressMeter.k_ViewtoWorldProgressMeterScale;
        popup.Position = new Vector3(X, Globals.GetTotalBounds(m_root!).Max.Y, 0);
        popup.FindBelow<Component_ConfirmButton>()?.forObject = this;
        Tween.PunchScale(popup, "PunchConfirmPopup", time: 1, xyGrowth: 0.00025f);
    }

    /// <summary>The player has agreed to pay for the object.</summary>
    public void TapPaymentConfirmed()
    {
        // Needs a kind that has a tap behaviour; without one this throws.
        var price = Definition.TapBehavior!.OnTapGemCost;
        if (!Currencies.CanAfford(CurrencyID.Premium, price))
        {
            ErrorSink.Report(
                $"Somehow confirmed a tap unlock payment when it wasn't affordable. Cost: {price} {CurrencyID.Premium}");
            return;
        }

        var levelID = CurrentLevel?.ID ?? "";
        Currencies.Charge(CurrencyID.Premium, price, EnumEconSpendType.UNLOCK, Definition, (long)m_guid);
        if (HasCategory(CategoryID.EggChests) || HasCategory(CategoryID.NestVaults))
            HWAnalyticsHelper.SendChestEvent("unlock", levelID, Definition, (long)m_guid);
        Track.SpendGems(levelID, price, "Unlock Chest");
        Track.SpendGems_UnlockChest(price);
        AdjustEvents.OnChestOpenedWithGem();
        // From here on OnTapRequiresPayment is false, so the price isn't asked again.
        m_onTapCostPaid = true;
        TryRemoveLock(playUnlockVFXandAudio: true);
    }

    /// <summary>The player knows now that this kind can be tapped.</summary>
    public void UpdateEverTapped()
    {
        if (!Definition.ShowTapArrowBeforeFirstTap || Definition.EverTapped)
            return;

        Definition.EverTapped = true;
        if (!MatchObjectDefinition.TapArrow_EverTappedList.Contains(Definition.PrefabName))
            MatchObjectDefinition.TapArrow_EverTappedList.Add(Definition.PrefabName);
    }

    /// <summary>A tap elsewhere takes down the upgrade button that is shown.</summary>
    public void checkedDirectUpgrade()
    {
        // The button also stays when this object carries a DirectUpgradeObject itself.
        if (!Component_OnTapBehavior.tempDirectUpgrade.IsAlive() || SceneObject.Has<DirectUpgradeObject>())
            return;

        Component_OnTapBehavior.tempDirectUpgrade.Active = false;
        Component_OnTapBehavior.tempDirectUpgrade = null;
    }
}
