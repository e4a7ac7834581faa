using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>One place to which the back key returns.</summary>
public sealed partial class AndroidBackPathItem
{
    [Pending]
    public static void ResetAndInitStack() { }

    /// <summary>Goes back one place; from the last one the player is asked whether to leave the game.</summary>
    [Pending]
    public static void AndroidBackButtonPressed() { }
}
