/*
 * Turns the rows of the given sheets into breeds, finding the cells by column name; the constants
 * name sheets that a caller can pass.
 */
using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core.Sheets;

namespace Quillmere.Progress;

/// <summary>Reads the breeds of the dragon book.</summary>
public static class DragonBreedLoader
{
    public const string FILE_MAIN = "_Data_Breeds";
    public const string FILE_EVENT = "_Data_Breeds_Event";

    /// <summary>
    /// Gives one breed for a row, without sorting or merging duplicates.
    /// </summary>
    public static List<DragonBreed> Load(params string[] sheets) =>
        [.. new ExcelTextDatabase(sheets).Rows.Select(static row =>
            new DragonBreed(row["Breed Chain ID"], row["Type"].Enum<MonsterTypeID>(), row["Rarity"].Enum<RarityID>(), row["Short Name Key"],
                row["Sort Order"]))];
}
