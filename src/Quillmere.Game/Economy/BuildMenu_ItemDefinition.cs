using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>What can be built in the camp, and for how much.</summary>
public sealed partial class BuildMenu_ItemDefinition
{
    [Pending]
    public static void Init_LoadDefinitions() { }
}
