using Quillmere.Engine;

namespace Quillmere.DevTools;

/// <summary>What the developer console can do.</summary>
public static partial class ConsoleCommands
{
    /// <summary>The console presses the back key; whoever handles the press clears it.</summary>
    [Pending]
    public static bool TEST_SimulateAndroidBackButtonPress { get; set; }

    /// <summary>Asks the console to open or close.</summary>
    [Pending]
    public static bool ShowConsoleButtonPressed { get; set; }

    internal static void Reset() => TEST_SimulateAndroidBackButtonPress = ShowConsoleButtonPressed = false;

    /// <summary>A place with a challenge leads into it however often it was won.</summary>
    [Pending]
    public static bool TEST_CHALLENGES_MODE_ENABLED => false;

    /// <summary>Every merge in the camp brings a glass case.</summary>
    [Pending]
    public static bool TEST_ALWAYS_PROGRESSION_DUPE => false;

    [Pending]
    public static void TestPurchase() { }
}
