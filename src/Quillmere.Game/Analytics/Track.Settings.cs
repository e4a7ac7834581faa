using Quillmere.Engine;

namespace Quillmere.Analytics;

// What the player allows, and what they say to questions.
public static partial class Track
{
    /// <summary>The player agrees to be counted.</summary>
    public static bool Enabled => InnerMetrics.MetricsOn;

    /// <summary>False once the player wants no more questions about a rating in this run.</summary>
    public static bool RateAllowed { get; set; } = true;

    public static void Enable() => InnerMetrics.MetricsOn = true;

    public static void Disable() => InnerMetrics.MetricsOn = false;

    [Pending]
    public static void SettingChanged(string setting, bool on) { }

    [Pending]
    public static void TutorialSettingChanged(bool on) { }

    [Pending]
    public static void ResetTutorial() { }

    [Pending]
    public static void RatingPopUp_Never() { }

    [Pending]
    public static void RatingPopUp_RemindMe() { }

    [Pending]
    public static void PreRatingPopup_LoveIt() { }

    [Pending]
    public static void PreRatingPopup_Meh() { }

    [Pending]
    public static void UnirateError(string errorType) { }

    internal static void Reset() => RateAllowed = true;
}
