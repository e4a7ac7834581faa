using Quillmere.Analytics.GameEvents;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;

namespace Quillmere.Analytics.Vendors;

// Whether the player agrees to be counted here, and what they say to questions.
public static partial class Track
{
    private const int MostReminders = 10;

    /// <summary>The player agrees to be counted.</summary>
    public static bool Enabled => InnerMetrics.MetricsOn;

    public static bool Disabled => !Enabled;

    /// <summary>False once the player wants no more questions about a rating in this run.</summary>
    public static bool RateAllowed { get; set; } = true;

    public static void Enable() => InnerMetrics.MetricsOn = true;

    public static void Disable() => InnerMetrics.MetricsOn = false;

    public static void OptInOutChanged(bool optedOut) => InnerMetrics.MetricsOn = !optedOut;

    public static void SettingChanged(string setting, bool on) { }

    public static void TutorialSettingChanged(bool on) { }

    public static void ResetTutorial() { }

    public static void RatingPopUp_Okay() => EngineCustomEventSender.Brightholm_RatingDialog("Rate");

    public static void RatingPopUp_Never()
    {
        if (Disabled)
            return;

        RateAllowed = false;
        EngineCustomEventSender.Brightholm_RatingDialog("Never");
    }

    public static void RatingPopUp_RemindMe()
    {
        if (Disabled)
            return;

        if (ChestRating.TryUse())
            RateAllowed = true;
        else
            CountReminder(Preferences.Current);

        EngineCustomEventSender.Brightholm_RatingDialog("Remind");
    }

    public static void PreRatingPopup_LoveIt() => EngineCustomEventSender.Brightholm_Rating_PreDialog("Love it!");

    public static void PreRatingPopup_Meh() => EngineCustomEventSender.Brightholm_Rating_PreDialog("Meh");

    public static void UnirateError(string errorType) => EngineCustomEventSender.Brightholm_UnirateError(errorType);

    internal static void Reset() => RateAllowed = true;

    private static void CountReminder(Preferences preferences)
    {
        const string Key = "RateLaterCount";
        var count = preferences.GetInt(Key);
        Reports.Info($"Before: {Key}= {count}");
        RateAllowed = count is >= 1 and < MostReminders;
        if (count < MostReminders)
        {
            preferences.SetInt(Key, ++count);
            preferences.Save();
        }

        Reports.Info($"After: {Key}= {count}");
    }
}
