using Quillmere.Core.Sheets;

namespace Quillmere.Economy;

/// <summary>A free chest of <see cref="HWDailyChestsManager"/>. They follow each other day by day and then begin again.</summary>
public sealed class DailyChestDefinition(ExcelRow row)
{
    public const string k_DataResourceFileName = "_Data_DailyChests";

    public readonly int Step = row["Step"];
    public readonly string ChestId = row["Chest ID"];

    /// <summary>In the order of the sheet.</summary>
    public static List<DailyChestDefinition> Definitions { get; private set; } = [];

    public static void LoadDailyChestDefinitions() => Definitions = new ExcelTextDatabase(k_DataResourceFileName).Rows
        .FindAll(static row => row["Step"].HasValue).ConvertAll(static row => new DailyChestDefinition(row));

    /// <summary>None when the sheet is empty.</summary>
    public static DailyChestDefinition? GetChestDefinitionAfterDays(int index) =>
        Definitions.Count == 0 ? null : Definitions[Math.Max(index, 0) % Definitions.Count];

    internal static void Reset() => Definitions = [];
}
