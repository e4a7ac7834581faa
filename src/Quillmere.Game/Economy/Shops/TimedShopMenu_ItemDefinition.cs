using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>What the shop sells for a while.</summary>
public sealed partial class TimedShopMenu_ItemDefinition
{
    [Pending]
    public static void Init_LoadDefinitions() { }
}
