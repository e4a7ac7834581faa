using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Engine.Content;

namespace Quillmere.Economy;

/// <summary>What can be built, and for how much.</summary>
public sealed class BuildMenu_ItemDefinition : CatalogueWare
{
    public const string k_DataResourceFileName = "_Data_Catalog - Build";

    // How long one dragon works on it.
    public int BuildTime_Hours;
    public int BuildTime_Mins;
    public int BuildTime_Seconds;

    /// <summary>In gems, to be done at once.</summary>
    public int SpeedUpCost;

    public int CostIncrement;
    public bool ShowInHomeMenu;
    public bool ShowInLevelMenu;

    public BuildMenu_ItemDefinition() { }

    public BuildMenu_ItemDefinition(ExcelRow row)
        : base(row, "build")
    {
        (BuildTime_Hours, BuildTime_Mins, BuildTime_Seconds) = (row["Build Hrs"], row["Build Mins"], row["Build Secs"]);
        (SpeedUpCost, CostIncrement, BuildSitePrefabName) = (row["Speed Up Cost"], row["Cost Increment"], row["Build Site Prefab"]);
        (ShowInHomeMenu, ShowInLevelMenu) = (row["Show in Home Menu"], row["Show in Level Menu"]);
    }

    /// <summary>What stands on the board until the building is done.</summary>
    public string BuildSitePrefabName { get; } = "";

    public Template? Prefab => PrefabDB.GetPrefab(ObjectDef.PrefabName);

    public bool HasCostIncrement => CostIncrement > 0;

    /// <summary>Of rows with the same id the first holds whose tags fit this player.</summary>
    public static void Init_LoadDefinitions()
    {
        var ids = new HashSet<string>();
        Component_View_BuildMenu.MenuItemDefinitions.Clear();
        foreach (var row in new ExcelTextDatabase(k_DataResourceFileName).Rows)
            if (row["Prefab"].HasValue && new BuildMenu_ItemDefinition(row) is { ObjectDef: not null } ware
                && HWIAPStoreHelper.IsValidTag(ware.Tags) && ids.Add(ware.SaveID))
                Component_View_BuildMenu.MenuItemDefinitions.Add(ware);
    }

    public override int GetCurrentCost() => BaseCost + (HasCostIncrement ? CostIncrement * CountOnBoard() : 0);
}
