/*
 * Forwards taps to whatever answers them: a component on the same object, the HUD, a manager or a
 * static delegate. Where the receiver is reached through a null-conditional call, its absence
 * makes the tap do nothing. The methods return no result and leave m_tapBehaviorSuccess alone, so
 * Tap does not learn whether anything answered. The loot methods at the end do their own work:
 * they empty the owner's custom loot item by item through DropNamedLoot.
 */
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Features;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.DailyRewards;
using Quillmere.Features.MagicMerchant;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Features.SetOf3;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Services;

namespace Quillmere.Behaviours;

// Taps that something else on the object, or elsewhere in the game, answers.
public sealed partial class Component_OnTapBehavior
{
    /// <summary>
    /// Both must hold, the backend and the device's own connection. It is read anew at each tap and
    /// only picks the text of the parcel's dialog.
    /// </summary>
    private static bool IsConnectionActive => HWServices.GetGameBackendService().IsAvailable && Device.Current.IsOnline;

    public void CustomCall_NeighborHealerActivate() => CustomCalls.NeighborHealerActivate_Tapped(m_owner);

    public void CustomCall_MonsterHomeTapped() => m_owner.Home?.Tapped();

    public void CustomCall_TomeTipTapped() => Get<Component_TomeTipObj>()?.DrawnObjectTapped();

    public void CustomCall_FogAreaTapped() => Get<Component_FogArea>()?.Tapped();

    public void CustomCall_FogAreaTapped_CloudDungeon() => Hud?.CloudDungeon_LockInfoPanel_Transitioner?.Show(playOpenPageSound: true);

    public void CustomCall_KeyTapped_CloudDungeon() => Get<Component_KeyIndicator>()?.ShowInfoPopup();

    public void CustomCall_TapMonument() => Get<VidovoriMonument>()?.Tapped();

    public void CustomCall_EggNestTapped()
    {
        // Tap runs after its tap has been taken, so m_tapsLeft no longer counts it: a nest with 3
        // taps passes 2 on its first.
        Get<Component_Nest>()?.Tapped(m_owner.m_tapsLeft);
        Flasher.FlashWhite(m_owner);
    }

    public void CustomCall_OnTapAlarmBonus()
    {
        if (Get<Component_AlarmBonus>() is { alarmClock: { } clock } bonus)
            Hud?.ShowTimedBonusObjectOffer(clock, bonus.GetTimeRemaining());
    }

    public void CustomCall_ProgressionDupeDialogOpen() =>
        HWProgressionDupeController.Instance.CustomCall_ProgressionDupeDialogOpen(m_owner);

    public void CustomCall_ProgressionDupePurchasedTap() =>
        HWProgressionDupeController.Instance.CustomCall_ProgressionDupePurchasedTap(m_owner);

    public void CustomCall_OnTapRivuShip() => Game.Instance?.DailyQuestManager?.OnTap();

    public void CustomCall_FlyByShop_IAPOffer_Tapped() => MagicMerchantManager.OnTap?.Invoke();

    public void CustomCall_Parachute_Tapped() => SetOf3Manager.Tap?.Invoke();

    public void CustomCall_OnDailyChestPlinthTapped() => UIDailyReward.OnTap?.Invoke();

    public void CustomCall_PortalTapped()
    {
        if (Game.InHomeCampArea)
            PortalManager.Instance.OpenPortal();
    }

    public void CustomCall_CampAndChillTapped()
    {
        if (Game.InHomeCampArea)
            CampAndChillManager.Instance.OpenCampAndChill();
    }

    public void CustomCall_SeasonDecisionEgg() =>
        FeaturePopup.Show<SeasonDecisionEggPopup>(PopupType.DecisionEgg)?.Initialize(m_owner);

    public void GetCampAndChillPoint()
    {
        Reports.Info("GetCampAndChillSmallPoint");
        // The cast drops the fraction, so a Strength of 2.8 passes 2 points.
        CampAndChillManager.Instance.IncreasePoints(m_owner, (int)m_owner.Strength);
    }

    public void CustomCall_ShakeCamera() => Tween.ShakeCamera();

    /// <summary>
    /// The name still resolves for the sheets, but a tap only logs an error.
    /// </summary>
    public void CustomCall_ScorePuzzle_Generator() => Reports.Error("Competition events are deprecated!");

    /// <summary>Says why only a parcel lies there.</summary>
    public void CustomCall_TapTemporaryObject() => PopupManager.Show(
        ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            ScriptLocalization.Get("Dialogs/Missing_Art_Title"),
            ScriptLocalization.Get(IsConnectionActive ? "Dialogs/Missing_Art_Title_Desc" : "Dialogs/Missing_Art_Offline_Desc"),
            ScriptLocalization.Get("Script/Button_Okay"),
            obscureScreen: true, m_owner.Definition, showSpinningRaysForFocalObject: false, modalClosedCallback: null,
            confirmCallback: null),
        PopupAdditionMode.STACK);

    /// <summary>Hands out what the object holds, and then it is gone.</summary>
    public void Drop_Loot_CustomLootOnly()
    {
        // Whole objects come out first, then an orb takes what is still in the bundle. The owner
        // goes last because both steps read its loot and position.
        DropNamedLoot();
        if (m_owner.HasCustomLoot && LootOrb.Create(m_owner.CustomLootBundle) is { } orb)
            PositionTapSpawn(orb); // whole objects would be lost
        m_owner.DestroyDrawnObject();
    }

    /// <summary>
    /// Unlike Drop_Loot_CustomLootOnly this leaves the object standing, along with loot that
    /// DropPrefabLoot does not give.
    /// </summary>
    public void DropLoot_ScorePuzzleGenerator() => DropNamedLoot();

    private void DropNamedLoot()
    {
        // Ends when there is no bundle or it has no more to give. It relies on each call taking
        // out what it returns, or it would not stop.
        while (m_owner.m_customLootBundle?.DropPrefabLoot() is { } drop)
        {
            Flasher.FlashWhite(m_owner);
            PositionTapSpawn(drop);
        }
    }
}
