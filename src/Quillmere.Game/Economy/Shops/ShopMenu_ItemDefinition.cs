using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>What the shop sells.</summary>
public sealed partial class ShopMenu_ItemDefinition
{
    [Pending]
    public static void Init_LoadDefinitions() { }
}
