/*
 * Handles the capsules of a season: whether their panel is open, when each kind is next free, and
 * what an opening gives. BuyCapsule either grants a free capsule at once or asks for confirmation
 * and charges gems, and both ways end in GetCapsuleRewards. That fills a loot bundle by chance and
 * hangs it on the capsule placed on the board. The times of free openings are cached in _lastFree
 * and kept in stored preferences.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Interface;

namespace Quillmere.Features.CampAndChill;

// Capsules: each kind is free now and then, and costs gems in between.
public sealed partial class CampAndChillManager
{
    private readonly Dictionary<CapsuleType, DateTime> _lastFree = [];

    /// <summary>Until the season has brought enough points.</summary>
    public bool IsCampAndChillCapsulesLock()
    {
        if (!HasCampAndChill())
            return true;

        // IncreasePoints takes the price of each finished step off Points, so the prices are added
        // back here. With 30 points at step 2, after steps of 100 and 150, 280 were earned. The
        // long keeps the sum from overflowing.
        long earned = PlayerData.Points;
        for (var step = 0; step < PlayerData.Step; step++)
            earned += Data.GetStep(step).PointsAmount;
        return earned < Data.PointToUnlockCapsulesPanel;
    }

    /// <summary>Seconds from one free opening to the next; -1 when there is no such capsule.</summary>
    public int GetTimeToFreeCapsule(CapsuleType type)
    {
        // Without season data the count is null, the comparison is false and the method falls
        // through to -1.
        for (var i = 0; i < CampAndChillData?.Capsules.Count; i++)
            if (Data.Capsules[i].Type == type)
                return Data.Capsules[i].TimeToSetCapsuleFree;
        return -1;
    }

    public DateTime GetLastTimeCapsuleFree(CapsuleType type)
    {
        // A cached time later than now means the clock was set back, so the stored one is read
        // again. With nothing stored, MinValue makes the last opening so long ago that the capsule
        // is free.
        if (!_lastFree.TryGetValue(type, out var time) || time > Now)
            _lastFree[type] = time = StoredTime.ReadClaim(FreeKey(type)) ?? DateTime.MinValue;
        return time;
    }

    public void SetLastTimeCapsuleFree(CapsuleType type)
    {
        // Cache and storage are set together, or GetLastTimeCapsuleFree would go on giving the old
        // time from the cache.
        _lastFree[type] = Now;
        StoredTime.WriteNow(FreeKey(type));
        Preferences.Current.SaveSoon();
    }

    /// <summary>None or less when it is free now.</summary>
    public double SecondsUntilFree(CapsuleType type) => GetTimeToFreeCapsule(type) - (Now - GetLastTimeCapsuleFree(type)).TotalSeconds;

    public void OpenCapsulesPopup() => FeaturePopup.Show<CampAndChillCapsulesPopup>(PopupType.Capsules)?.Initialize(Data);

    /// <summary>
    /// The caller decides isFree. The wait for the next free opening starts only through
    /// SetLastTimeCapsuleFree, which isn't called here.
    /// </summary>
    public void BuyCapsule(CapsuleData capsule, bool isFree)
    {
        UIController.Current?.CloseAllPopup();
        if (isFree)
            GetCapsuleRewards(capsule);
        else if (FeatureRewards.CheckGems(capsule.Cost))
            OpenConfirmCapsulePurchase(capsule);
    }

    public void OpenConfirmCapsulePurchase(CapsuleData capsule) =>
        FeaturePopup.Show<CapsuleConfirmPurchasePopup>(PopupType.BuyCapsule)?.Initialize(capsule, () =>
        {
            // The gems are taken only on confirmation, and the charge can still fail then, so the
            // capsule depends on its result and not on the earlier check.
            if (FeatureRewards.TryCharge(capsule.Cost))
                GetCapsuleRewards(capsule);
        });

    /// <summary>Puts the capsule on the board, filled. Where there is no room for it, what it holds comes in an orb.</summary>
    public void GetCapsuleRewards(CapsuleData capsule)
    {
        var loot = Fill(capsule);
        var impact = PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_ShopBuyImpact);
        var placed = DrawnObject.CreateInFreeCell(capsule.CapsulePrefabName, impact,
            shakeCameraVerticalImpact: true, allowLootOrb: true, specifySearchCenter: true, Vector3.Zero, particleZPush: -0.5f);
        if (placed is null)
            return;

        placed.m_customLootBundle = loot;
        FloatingText.CreateInfoText(
            $"+{FeatureTexts.NameOf(capsule.CapsulePrefabName)}!", InfoTextColorID.Green, placed, TextAppearLocationID.Right);
        FeatureRewards.PointOut(placed);
        Reports.Info("GetCapsuleRewards Called");
    }

    /// <summary>
    /// The type's text is part of the stored key; if it changes, the saved time is no longer found.
    /// </summary>
    internal static string FreeKey(CapsuleType type) => $"{type}_Capsule_Free";

    private LootBundle Fill(CapsuleData capsule)
    {
        var loot = new LootBundle();
        // Each pick draws anew, so one reward can come several times. A draw that gives nothing
        // still uses up its pick.
        for (var picks = Chance.Current.Range(capsule.MinReward, capsule.MaxReward + 1); picks > 0; picks--)
            if (FeatureRewards.Draw(capsule.CapsuleRewards, static reward => reward.ChanceWeight) is { } drawn)
                loot.AddLoot(drawn.PrefabName, drawn.Amount);

        var points = Chance.Current.Range(capsule.MinPoint, capsule.MaxPoint + 1);
        // Pays the points in the largest pieces first: 17 with worths of 10, 5 and 1 becomes 10,
        // 5, 1 and 1. What is less than the smallest worth is dropped. The test for worth > 0
        // keeps a zero or negative worth from looping forever.
        foreach (var (worth, kind) in Data.CampAndChillCurrencyPoints.OrderByDescending(static pair => pair.Key))
            for (; worth > 0 && points >= worth; points -= worth)
                loot.AddLoot(kind);
        return loot;
    }
}
