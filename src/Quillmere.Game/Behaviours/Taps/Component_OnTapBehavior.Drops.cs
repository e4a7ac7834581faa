using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Features.CampAndChill;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

// What jumps out of a chest, a bubble or the like while there is room: its own loot if it holds any, else rolls of its kind's table.
public sealed partial class Component_OnTapBehavior
{
    /// <summary>Always finds room. Gifts on top lie in the last orb.</summary>
    public void DropLoot_UseLootOrbs()
    {
        DrawnObject? lastOrb = null;
        SetDropCountToItemsLeftInCustomLootBundleIfAvailable();
        while (m_lootLeftToDrop > 0)
        {
            var count = Math.Min(_lootOrbCapacity.Random(), m_lootLeftToDrop);
            if (m_owner.HasCustomLoot)
            {
                lastOrb = LootOrb.Create(m_owner.CustomLootBundle);
                m_lootLeftToDrop = 0;
            }
            else if (Behavior.CreateOnTap is { } table)
            {
                lastOrb = LootOrb.Create(table, count);
                m_lootLeftToDrop -= count;
            }
            else
            {
                m_lootLeftToDrop = 0;
            }

            lastOrb?.SetRootPosition(m_owner.X, m_owner.Y, m_owner.Z);
            lastOrb?.MainInitialization(); // else the next orb would not see it there
            lastOrb?.Get<LootOrb>()!.SwoopToFreeRoom();
        }

        if (lastOrb is not null)
            AddBonusLootTo(lastOrb);
        Flasher.FlashWhite(m_owner);
    }

    /// <summary>Stops when the board is full, or the purse would be. Then the tap has failed, and the next one goes on.</summary>
    public void DropLoot_NotInOrbs()
    {
        SetDropCountToItemsLeftInCustomLootBundleIfAvailable();
        var leftForNextTap = CountMoneyWithoutRoom();
        for (; m_lootLeftToDrop > leftForNextTap; m_lootLeftToDrop--)
        {
            var drop = m_owner.HasCustomLoot
                ? m_owner.CustomLootBundle.TryDrop_CheckFreeCells()
                : Behavior.CreateOnTap?.TryDrop_CheckFreeCells(m_owner);
            if (drop is null)
            {
                KeepRest();
                RefundATap();
                return;
            }

            TryAttachDropParticlesTo(drop);
            Flasher.FlashWhite(m_owner);
            PositionTapSpawn(drop);
        }

        if (leftForNextTap > 0)
        {
            KeepRest();
            GiveTapBack();
            return;
        }

        foreach (var name in RollBonusLoot())
            if (DrawnObject.CreateAtPointAndSwoopToFreeCell(name, m_owner.Position2D) is { } bonus)
                TryAttachDropParticlesTo(bonus);
        CampAndChillManager.Instance.CheckItemForPoints(m_owner);
    }

    public void SetDropCountToItemsLeftInCustomLootBundleIfAvailable()
    {
        if (m_owner.HasCustomLoot)
            m_lootLeftToDrop = m_owner.CustomLootBundle.Count;
    }

    /// <summary>Eggs, nests and dragons that come out of something shine.</summary>
    public void TryAttachDropParticlesTo(DrawnObject droppedItem)
    {
        if ((m_owner.HasCategory(CategoryID.TreasureChests) || m_owner.HasCategory(CategoryID.LootOrbs))
            && (droppedItem.HasCategory(CategoryID.Eggs) || droppedItem.HasCategory(CategoryID.Nests)
                || droppedItem.HasCategory(CategoryID.Dragons)))
            droppedItem.AttachParticles(PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_ShopBuyImpact), particleZPush: 1.5f);
    }

    /// <summary>Lets a thing fly from the object to a free place.</summary>
    public void PositionTapSpawn(DrawnObject objSpawnedFromTap)
    {
        var start = objSpawnedFromTap.Definition.SpawnAtSpawnersRoot ? m_owner.Position2D : m_owner.DrawnObjectPosition2D;
        objSpawnedFromTap.SetRootPosition(start.X, start.Y, m_owner.Z);
        Globals.SwoopDropToFreeMetaCell(objSpawnedFromTap);
    }

    /// <summary>
    /// Nobody could take away what the purse has no room for. So in the camp an orb with nothing but coins, or bricks, keeps that, and
    /// says so when the purse is full.
    /// </summary>
    private int CountMoneyWithoutRoom()
    {
        if (!Game.InAHomeArea || !m_owner.SceneObject.Has<LootOrb>())
            return 0;

        var loot = m_owner.CustomLootBundle;
        if (loot.HoldsOnly(CategoryID.Coins))
            return TellIfCoinsAreFull() ? loot.Count : loot.Count - loot.CountWithin(Currencies.GetRoomFor(CurrencyID.Emblems));
        if (loot.HoldsOnly(CategoryID.StoneBricks))
            return TellIfStoneIsFull() ? loot.Count : loot.Count - loot.CountWithin(Currencies.GetRoomFor(CurrencyID.Stone));
        return 0;
    }

    private void KeepRest()
    {
        m_tapBehaviorSuccess = false;
        Get<LootOrb>()?.RefreshDynamicSellValue();
        m_owner.Deselect(moveCenterForce: true);
    }

    private void AddBonusLootTo(DrawnObject lastOrb)
    {
        foreach (var name in RollBonusLoot())
        {
            if (lastOrb.HasCustomLoot)
                lastOrb.CustomLootBundle.AddLoot(name);
            else
                ErrorSink.Report("Expected loot orb to have custom loot bundle, but it didn't.");
        }
    }

    /// <summary>The gifts that come on top of a tap's drop.</summary>
    private IEnumerable<string> RollBonusLoot()
    {
        if (Behavior.BonusLoot is { } first)
            for (var left = Behavior.BonusLootCount_Range.Random(); left > 0; left--)
                yield return first.DropPrefab();
        if (Behavior.BonusLoot_2 is { } second && Globals.Chance(Behavior.BonusLoot_2_Chance))
            for (var left = Behavior.BonusLoot_2_CountRange.Random(); left > 0; left--)
                yield return second.DropPrefab();
        foreach (var item in Behavior.BonusLootList?.Items ?? [])
            for (var left = item.Count; left > 0; left--)
                yield return item.ItemID;
    }
}
