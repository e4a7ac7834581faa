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
}
