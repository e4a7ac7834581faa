using System.Linq;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Market.Purchasing;
using Quillmere.Progress;

namespace Quillmere.Economy;

/// <summary>One of the three parts of the camp that are bought or given, and all that sets it apart from the others.</summary>
/// <param name="Number">From 1.</param>
/// <param name="ShopName">That of its panel and of its sales in the statistics.</param>
/// <param name="Cells">As many as its fog covers on the camp's map.</param>
/// <param name="Goal">Lifts its fog.</param>
/// <param name="Picture">What offers and letters show.</param>
/// <param name="Packs">Those of the catalogue that sell it.</param>
public sealed record Islet(int Number, string ShopName, int Cells, GameActionTypeID Goal, string Picture, params string[] Packs)
{
    public static IReadOnlyList<Islet> All { get; } =
    [
        new(1, "premium_land", 33, GameActionTypeID.PremiumLand, "Premium Land 1", "premium_land"),
        new(2, "premium_land_2", 17, GameActionTypeID.PremiumLand2, "Premium Land 2",
            "premium_land_2a", "premium_land_2b", "premium_land_2c"),
        new(3, "premium_land_3", 33, GameActionTypeID.PremiumLand3, "Premium_Land_3", "premium_land_3"),
    ];

    /// <summary>
    /// The third lies on a map of its own, which comes with the first islet. It also comes with the third itself, or whoever was given only that
    /// one would never see it.
    /// </summary>
    public static bool IsThirdOnMap =>
        All[0].IsOwned || All[2].IsOwned || Game.Instance?.PremiumLandsToOpen?.Contains(All[2].Name) == true;

    /// <summary>In the list of lands that wait to be opened.</summary>
    public string Name { get; } = $"premium_land_{Number}";

    /// <summary>The player has bought it or was given it.</summary>
    public bool IsOwned => Number switch
    {
        1 => ShopSaveManager.DidPurchasePremiumLand,
        2 => ShopSaveManager.DidPurchasePremiumLand2,
        _ => ShopSaveManager.DidPurchasePremiumLand3,
    };

    /// <summary>The pack that sells it at present.</summary>
    public PremiumCurrencyPackDefinition? Pack => PremiumCurrencyPackDefinition.Find(
        Packs[Number != 2 ? 0 : EmberfoldAppConfig.PREMIUM_LAND_2_STATE switch { 1 => 0, 3 => 2, _ => 1 }]);

    /// <summary>In percent.</summary>
    public int Discount => Pack?.EngineID == "premium_land_2c" ? 79 : 58;

    /// <summary>By any of its names, also those of the catalogue and the stores.</summary>
    public static Islet? Named(string name)
    {
        var pack = PurchaseManager.GetSaveIDReal(name);
        return All.FirstOrDefault(islet => islet.Name == pack || islet.ShopName == pack || islet.Packs.Contains(pack));
    }

    /// <summary>None for the goals of other fog.</summary>
    public static Islet? Of(GameActionTypeID goal) => All.FirstOrDefault(islet => islet.Goal == goal);

    /// <summary>Makes it the player's. In the camp its fog lifts at once.</summary>
    public void Give()
    {
        var hud = InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance : null;
        switch (Number)
        {
            case 1:
                ShopSaveManager.DidPurchasePremiumLand = true;
                GoalManager.GetPremiumLandGoal()?.ForceComplete();
                hud?.CompletePremiumLandPurchase();
                break;
            case 2:
                ShopSaveManager.DidPurchasePremiumLand2 = true;
                GoalManager.GetPremiumLandGoal2()?.ForceComplete();
                hud?.CompletePremiumLandPurchase2();
                break;
            default:
                ShopSaveManager.DidPurchasePremiumLand3 = true;
                GoalManager.GetPremiumLandGoal3()?.ForceComplete();
                hud?.CompletePremiumLandPurchase3();
                break;
        }
    }
}
