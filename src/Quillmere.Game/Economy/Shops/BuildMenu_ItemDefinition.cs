using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>What can be built in the camp, and for how much.</summary>
public sealed partial class BuildMenu_ItemDefinition
{
    // How long one dragon works on it.
    public int BuildTime_Hours;
    public int BuildTime_Mins;
    public int BuildTime_Seconds;

    /// <summary>In gems, to be done at once.</summary>
    public int SpeedUpCost;

    /// <summary>The finished building.</summary>
    public MatchObjectDefinition ObjectDef = null!;

    [Pending]
    public static void Init_LoadDefinitions() { }
}
