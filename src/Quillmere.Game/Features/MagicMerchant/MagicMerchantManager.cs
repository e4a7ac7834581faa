using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Features.MagicMerchant;

public interface IMagicMerchantManager
{
    /// <summary>The present offer, cheapest first; empty before the first visit.</summary>
    IReadOnlyList<MerchantItem> MerchantItems { get; }

    bool BuyItem(MerchantItem item);

    void InitForNewLevel();

    void Update();

    /// <summary>The player has closed the shop. A merchant who has sold everything leaves.</summary>
    void Close();
}

/// <summary>Sends a flying merchant across the camp, who sells three things for gems: a cheap, a middling and a dear one.</summary>
public sealed class MagicMerchantManager() : CampVisitor(nameof(MagicMerchantData), "Merchant"), IMagicMerchantManager
{
    private const int FewestKinds = 4;

    /// <summary>Does nothing unless the camp's own merchant is there.</summary>
    public static Action? OnTap;

    public IReadOnlyList<MerchantItem> MerchantItems { get; private set; } = [];

    public override void InitForNewLevel()
    {
        base.InitForNewLevel();
        OnTap = OpenMagicMerchant;
    }

    public void OpenMagicMerchant()
    {
        if (Visitor is not null)
            FeaturePopup.Show<MagicMerchantPopup>(PopupType.MagicMerchant)?.Initialize(this);
    }

    public bool BuyItem(MerchantItem item) => Sell(item);

    public void Close()
    {
        if (Visitor is not null && MerchantItems.All(static item => item.Bought))
            Leave();
    }

    /// <summary>Cuts what is sorted by price into three bands. One that would be empty is its nearest neighbour.</summary>
    public static List<T>[] SplitIntoBands<T>(List<T> sorted, float middleShare, float highShare)
    {
        var count = sorted.Count;
        var highFrom = Math.Clamp(count - (int)MathF.Round(highShare * count), 0, count);
        var middleFrom = Math.Clamp(highFrom - (int)MathF.Round(middleShare * count), 0, highFrom);
        List<T>[] bands = [sorted[..middleFrom], sorted[middleFrom..highFrom], sorted[highFrom..]];
        return [FirstFilled(0, 1, 2), FirstFilled(1, 0, 2), FirstFilled(2, 1, 0)];

        List<T> FirstFilled(params int[] order) => order.Select(i => bands[i]).First(static band => band.Count > 0);
    }

    internal static void Reset() => OnTap = null;

    protected override DrawnObject? TryToCreateShop()
    {
        var known = Data.MerchantItems.Where(static item => FeatureTexts.KindOf(item.PrefabName) is { IsKnown: true })
            .OrderBy(static item => item.Cost).ToList();
        if (known.Count < FewestKinds)
        {
            Reports.Info("MagicMerchantManager => TryToCreateMagicMerchantShop => Not enough discovered items");
            return null;
        }

        var offer = Array.ConvertAll(SplitIntoBands(known, Data.MiddlePercent, Data.HighPercent), Pick);
        if (!HasEverSold || (!CanAfford(offer[0]) && Data.FreeItemChance <= Chance.Current.Range(0, 100)))
            offer[0] = DrawGift() ?? offer[0];
        MerchantItems = offer;

        var merchant = DrawnObject.Create("FlyByShop_IAPOffer");
        merchant?.SceneObject.Add<Component_WindCarried>().Init(Data.Speed);
        return merchant;
    }

    /// <summary>What the camp has just one of is twice as likely.</summary>
    private static MerchantItem Pick(List<MerchantItem> band)
    {
        List<MerchantItem> lots =
            [.. band, .. band.Where(static item => DrawnObjectCalculator.GetCountInLevel(item.PrefabName, true) == 1)];
        return lots[Chance.Current.Range(0, lots.Count)];
    }

    private MerchantItem? DrawGift()
    {
        var gift = FeatureRewards.Draw(Data.MerchantItems.FindAll(static item => item.FreeChanceWeight > 0),
            static item => item.FreeChanceWeight);
        if (gift is null)
            Reports.Error("---------- no free item ----------");
        gift?.SetCostToFree();
        return gift;
    }
}
