using System.Linq;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Economy;

/// <summary>One of the three parts of the camp that are bought or given.</summary>
/// <param name="Number">From 1.</param>
/// <param name="Cells">As many as its fog covers on the camp's map.</param>
/// <param name="Goal">Lifts its fog.</param>
/// <param name="Picture">What offers and letters show.</param>
/// <param name="OtherNames">Those of the catalogue and the stores.</param>
public sealed record Islet(int Number, int Cells, GameActionTypeID Goal, string Picture, params string[] OtherNames)
{
    public static IReadOnlyList<Islet> All { get; } =
    [
        new(1, 33, GameActionTypeID.PremiumLand, "Premium Land 1", "premium_land", "premium_land_a"),
        new(2, 17, GameActionTypeID.PremiumLand2, "Premium Land 2", "premium_land_2a", "premium_land_2b", "premium_land_2c", "premium_land_2b_a"),
        new(3, 33, GameActionTypeID.PremiumLand3, "Premium_Land_3", "premium_land_3_a"),
    ];

    /// <summary>In the list of lands that wait to be opened.</summary>
    public string Name { get; } = $"premium_land_{Number}";

    public static Islet? Named(string name) => All.FirstOrDefault(islet => islet.Name == name || islet.OtherNames.Contains(name));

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
