using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Features.MagicMerchant;
using Quillmere.Interface;

namespace Quillmere.Features.SetOf3;

/// <summary>Lets a thing drift into the camp of which the player has one, two or four: what is lacking for a merge.</summary>
public sealed class SetOf3Manager() : CampVisitor(DataName, "SetOf3")
{
    public const string DataName = "SetOf3Data";

    /// <summary>Does nothing unless the camp's own parachute is there.</summary>
    public static Action? Tap;

    private MerchantItem? _item;
    private int _itemKey;

    public override void InitForNewLevel()
    {
        base.InitForNewLevel();
        Tap = OpenSetOf3;
    }

    public void OpenSetOf3()
    {
        if (Visitor is not null)
            FeaturePopup.Show<SetOf3Popup>(PopupType.SetOf3)?.Initialize(this, _item!, _itemKey);
    }

    public void BuyItem(MerchantItem item)
    {
        if (Visitor is null || item.PrefabName != _item?.PrefabName)
            Reports.Error("item not match!");
        else if (Sell(_item))
            Close();
    }

    /// <summary>The parachute goes once its load is bought.</summary>
    public void Close()
    {
        if (_item is { Bought: true })
            Leave();
    }

    internal static void Reset() => Tap = null;

    protected override DrawnObject? TryToCreateShop()
    {
        var groups = Data.MerchantItems.GroupBy(static item => InCamp(item).Count).Where(static group => group.Key is 1 or 2 or 4).ToList();
        if (groups.Count == 0)
        {
            Reports.Info("SetOf3Manager => TryToCreateSetOf3Shop => Not enough valid items");
            return null;
        }

        var group = groups[Chance.Current.Range(0, groups.Count)];
        (_item, _itemKey) = (group.ElementAt(Chance.Current.Range(0, group.Count())), group.Key);
        if (!HasEverSold || (!CanAfford(_item) && _item.FreeChanceWeight >= 1 && Chance.Current.Range(0, 100) > Data.FreeItemChance))
            _item.SetCostToFree();

        Reports.Info($"GetCampItemPosition => {_item.PrefabName}");
        var parachute = DrawnObject.Create("Parachute");
        parachute?.Get<UIParachute>()?.Initialize(Data.Speed, _item, InCamp(_item)[0].Position2D, Data.ParachuteStopTime);
        return parachute;
    }

    /// <summary>Not what lies on grey land, nor the icons of the interface.</summary>
    private static List<DrawnObject> InCamp(MerchantItem item) => DrawnObjectCalculator.LevelDrawnObjects.FindAll(thing =>
        thing.Definition?.PrefabName == item.PrefabName && thing is { Dead: false, IsIcon: false, SceneObject.IsActiveInScene: true });
}
