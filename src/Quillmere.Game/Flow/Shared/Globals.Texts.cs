using System.Diagnostics;
using System.Globalization;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Flow;

/// <summary>Numbers, names and dates as texts.</summary>
public sealed partial class Globals
{
    /// <summary>Takes the traces of all subsystems and drops them.</summary>
    public static void LogEngineMessage(string message) { }

    /// <summary>Frees memory now, while a loading screen hides the pause.</summary>
    public static void GarbageCollect()
    {
        var watch = Stopwatch.StartNew();
        GC.Collect();
        LogEngineMessage($"Garbage Collected. Elapsed milliseconds: {watch.ElapsedMilliseconds}");
    }

    public static string GetStackTrace() => Environment.StackTrace;

    public static string FormatWithCommas(int number) => number.ToString("N0", CultureInfo.CurrentCulture);

    /// <summary>Cuts a number's text to so many decimals, or fills it up with zeros. With none, the point stays.</summary>
    public static string TruncateFloatString(string f, int truncateToNumDecimals)
    {
        if (!f.Contains('.', StringComparison.Ordinal))
            f += ".0";
        var length = f.LastIndexOf('.') + 1 + truncateToNumDecimals;
        return f.Length > length ? f[..length] : f.PadRight(length, '0');
    }

    public static string GetRepeatedCharacterString(char c, int timesToRepeat) => new(c, Math.Max(timesToRepeat, 0));

    public static string StripPathToFilename(string filepath)
    {
        if (!filepath.EndsWith('/'))
            return filepath[(filepath.LastIndexOf('/') + 1)..];

        ErrorSink.Report("Trying to use StripPathToFilename() on a string where the last character is a '/', which is awkward. "
            + "I choose not to make this string a part of my reality: " + filepath);
        return filepath;
    }

    public static string StripExtensionFromFilename(string filename) =>
        filename.LastIndexOf('.') is >= 0 and var point ? filename[..point] : filename;

    public static string StripPathAndFileExtension(string filepath) => StripExtensionFromFilename(StripPathToFilename(filepath));

    /// <summary>Compares with today's date in UTC; the argument is taken as it is.</summary>
    public static bool IsToday(DateTime dateTime) => dateTime.Date == Clock.Current.UtcNow.Date;

    public static int DaysAgo(DateTime dateInPast) => (Clock.Current.UtcNow - dateInPast).Days;

    public static string BetterEscapeURL(string url) => Uri.EscapeDataString(url);

    public static void SendFeedbackEmail_General(string emailSubject) =>
        SendFeedbackEmail(emailSubject, "Hi! I have some feedback about Emberfold:     ");

    public static void SendFeedbackEmail_Negative() =>
        SendFeedbackEmail("Feedback for Emberfold", "Emberfold could be better. I wish that...    ");

    /// <summary>Begins a mail in the player's own mail program.</summary>
    private static void SendFeedbackEmail(string subject, string body) =>
        Device.Current.Open(
            $"mailto:{ServiceSettings.Current.SupportMail}?subject={BetterEscapeURL(subject)}&body={BetterEscapeURL(body)}");
}
