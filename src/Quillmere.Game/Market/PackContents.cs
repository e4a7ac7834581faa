using System.Linq;
using Quillmere.Backend.Offers;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Progress;
using Quillmere.Services;

namespace Quillmere.Market;

/// <summary>What a pack without gems brings. Its own row in the catalogue doesn't say, so whoever sells it has a screen for it.</summary>
internal static class PackContents
{
    private const int RoomBeside = 2;

    /// <summary>The pack as a card of the shop can show it: its first thing as the picture, two others beside it.</summary>
    /// <param name="pack">As it is sold.</param>
    /// <param name="count">How many of the first thing come.</param>
    public static PremiumCurrencyPackDefinition ForCard(PremiumCurrencyPackDefinition pack, out int count)
    {
        count = 1;
        if (pack.NumberOfGems > 0)
            return pack;

        var items = ItemsOf(pack);
        var things = items.Where(static item => item.IsThing && OfferTexts.KindOf(item.BundleItemID) is not null)
            .GroupBy(static item => item.BundleItemID)
            .Select(static same => new BundleItem(same.Key, amount: same.Sum(static item => Math.Max(item.Amount, 1)))).ToList();
        if (things.Count == 0)
            return pack;

        count = things[0].Amount;
        return new PremiumCurrencyPackDefinition
        {
            EngineID = pack.EngineID,
            SaveID = pack.SaveID,
            _iconPrefabRef = new PrefabRef(things[0].BundleItemID),
            NumberOfGems = items.Where(static item => item.Type == BundleItemType.GEM).Sum(static item => item.Amount),
            BundleItems = [.. things.Skip(1).Take(RoomBeside)],
        };
    }

    private static List<BundleItem> ItemsOf(PremiumCurrencyPackDefinition pack) => pack switch
    {
        { IsStarterPack: true } => BundleOf(BundleService.StarterPack),
        { IsBabyDragonPack: true } or { IsBabyDragonPack2: true } => BundleOf(BundleService.BabyDragons),
        { IsTimedBundle: true } => BundleOf(pack.EngineID),
        { IsAlarmBonus: true } => [new(PrefabDB.kPrefabName_AlarmBonus_1)],
        { IsEventOffer: true } when HWTimedEventOfferManager.GetCurrentOffer() is { } offer =>
            [.. offer.SoftCurrencyRewards.Prepend(offer.DragonDefinition?.PrefabName ?? "").Select(static kind => new BundleItem(kind))],
        { IsCRMOffer: true } when ServerOfferPurchase.Find(pack) is { } offer => offer.OfferedItems.ConvertAll(static item => new BundleItem(
            item.ItemId, item.Type == OfferItemType.GEM ? BundleItemType.GEM : BundleItemType.IN_GAME_ITEM, item.Amount)),
        _ => pack.BundleItems,
    };

    private static List<BundleItem> BundleOf(string id) => HWServices.GetBundleService().GetBundle(id)?.BundleItems ?? [];
}
