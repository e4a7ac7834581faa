/*
 * Passes messages on to Reports while LogEnabled is set and drops them otherwise. Each method
 * checks the switch itself, and LogColor also looks up a name for its tag through NameOf.
 */
using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>A log that is off unless a developer switches it on.</summary>
public static class FDebug
{
    private static readonly (Colour Colour, string Name)[] _names =
    [
        (new(0, 0, 0), "black"),
        (new(1, 1, 1), "white"),
        (new(0, 0, 1), "blue"),
        (new(1, 0, 0), "red"),
        (new(0, 1, 1), "cyan"),
        (new(1, 0, 1), "magenta"),
        (new(0, 1, 0), "green"),
        (new(0.5f, 0.5f, 0.5f), "gray"),
        (new(1, 0.92156863f, 0.015686275f), "yellow"),
    ];

    public static bool LogEnabled { get; set; }

    /// <summary>
    /// The switch spares only the formatting done here; a string that the caller interpolates is
    /// built before the call either way.
    /// </summary>
    public static void Log(object message)
    {
        if (LogEnabled)
            Reports.Info($"{message}");
    }

    public static void LogWarning(object message)
    {
        if (LogEnabled)
            Reports.Warning($"{message}");
    }

    public static void LogError(object message)
    {
        if (LogEnabled)
            Reports.Error($"{message}");
    }

    public static void LogException(Exception exception)
    {
        if (LogEnabled)
            Reports.Error(exception.Message, exception);
    }

    /// <summary>Tags the message with the name of the colour; one without a name counts as white.</summary>
    public static void LogColor(object message, Colour color)
    {
        if (LogEnabled)
            Reports.Info($"<color={NameOf(color)}>{message}</color>");
    }

    internal static void Reset() => LogEnabled = false;

    private static string NameOf(Colour colour)
    {
        // Compared with a squared distance, so the channels may differ by about 0.00001 in all. A
        // gray of 0.501 is off by 0.001 in each of three channels, which gives 0.000003, too much
        // to match. Alpha counts as well.
        const float Tolerance = 9.9999994e-11f;
        foreach (var (known, name) in _names)
        {
            var (r, g, b, a) = (known.R - colour.R, known.G - colour.G, known.B - colour.B, known.A - colour.A);
            if (r * r + g * g + b * b + a * a < Tolerance)
                return name;
        }

        return "white";
    }
}
