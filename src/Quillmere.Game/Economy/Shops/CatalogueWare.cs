using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Core;
using Quillmere.Levels;

namespace Quillmere.Economy;

/// <summary>A ware that is always on offer. It may be locked until the player has earned stars and then tapped it open.</summary>
public abstract class CatalogueWare : Ware
{
    public string SaveID = "";
    public int StarsToUnlock;

    /// <summary>Things of this category on the board make it dearer.</summary>
    public CategoryID CostIncrementCategory;

    public int order;

    protected CatalogueWare() { }

    protected CatalogueWare(ExcelRow row, string catalogue)
        : base(row, "Cost")
    {
        (SaveID, StarsToUnlock, order) = (row["Save ID"], row["Stars to Unlock"], row["Order"]);
        ObjectDef = FindKind(row["Prefab"]);
        if (row["Cost Increment"].Int32() <= 0)
            return;

        if (row["Cost Increment Category"] is { HasValue: true } category)
            CostIncrementCategory = category.Enum<CategoryID>();
        else
            ErrorSink.Report(
                $"Expected {catalogue} definition {row["Prefab"]} to have a Cost Increment Category because it has a Cost Increment.");
    }

    public bool Unlocked => StarsToUnlock < 1 || ShopSaveManager.DidPlayerActivateUnlock(SaveID);

    public bool ReadyToUnlock => !Unlocked && UnlockIn == 0;

    public bool Locked => !Unlocked && UnlockIn > 0;

    /// <summary>Stars that are missing.</summary>
    public int UnlockIn => Math.Max(StarsToUnlock - LevelDataManager.TotalStarsEarned, 0);

    /// <summary>What is still locked comes last, and there what opens soonest comes first.</summary>
    internal (bool IsLocked, int Key) PlaceInMenu => (Locked, Locked ? StarsToUnlock : order);

    /// <summary>Each thing of the category counts as the things of level 1 that were merged into it.</summary>
    protected int CountOnBoard()
    {
        var count = 0;
        foreach (var thing in DrawnObject.CategoryObjects[CostIncrementCategory] ?? [])
            count += thing.Definition.ItemLevel switch { > 0 and var level => (int)Math.Pow(3, level - 1), 0 => 1, _ => 0 };
        return count;
    }
}
