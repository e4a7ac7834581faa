using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>One of the free chests of a day.</summary>
public sealed partial class DailyChestDefinition
{
    [Pending]
    public static void LoadDailyChestDefinitions() { }
}
