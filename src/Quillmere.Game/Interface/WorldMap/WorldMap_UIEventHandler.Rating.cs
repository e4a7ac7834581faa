using Quillmere.Analytics.Vendors;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Market;

namespace Quillmere.Interface;

// Whether to ask for a rating is decided at the end of a level; the question comes on the map. Without a store it never does.
public sealed partial class WorldMap_UIEventHandler
{
    public SceneObject RateButtonObj = null!;
    public Component_View_ModalRateApp? Modal_RateApp;

    private static Rating _rating = new();

    /// <summary>The player has rated in this run.</summary>
    public static bool RateInGameBool { get => _rating.IsDone; set => _rating.IsDone = value; }

    public static bool CanShowRateUsPanel => _rating.IsDue;

    private static bool IsThisVersionRated => RatingPrompt.Current.IsThisVersionRated;

    /// <param name="level">The place on the map of the level that has ended.</param>
    public static void LevelEnd_CheckRateUs(int level)
    {
        const string Ended = "CurrentSessionCount";
        const int FirstLevel = 12;
        const int MostPostponements = 10;
        var settings = Preferences.Current;
        var postponed = settings.GetInt("RateLaterCount");
        if (level <= FirstLevel && postponed == 0)
            settings.SetInt(Ended, 0);

        if (ChestRating.TryUse())
        {
            _rating.IsDue = true;
            return;
        }

        _rating.IsDue = settings.GetInt("IsUserRated") == 0 && Track.RateAllowed && !IsThisVersionRated && postponed <= MostPostponements
            && settings.GetInt(Ended) == postponed && level >= FirstLevel;
        if (_rating.IsDue)
            settings.SetInt(Ended, 0);
    }

    public static void ShowRateAppModal()
    {
        if (Billing.HasStore && Exists && Game.NumModalsShowingOnWorldMap < 1
            && MayRate("This version has already been rated, but something requested showing the Rate Modal."))
        {
            Instance.Modal_RateApp?.Show();
        }
    }

    public void RateButtonClicked()
    {
        if (MayRate("This version has already been rated, but somehow the Rate Button was clicked in the World HUD."))
            ShowRateAppModal();
    }

    public void HideRateButton() => RateButtonObj.Active = false;

    public void UpdateRateButtonState()
    {
        if (RateInGameBool)
            return;

        RateButtonObj.Active = Billing.HasStore && Device.Current.IsOnline;
        if (_rating.IsDue)
            Attention.WhenFree(AskForRating);
    }

    internal static void Reset() => _rating = new Rating();

    /// <summary>Developers may rate again and again.</summary>
    private static bool MayRate(string complaint)
    {
        if (!IsThisVersionRated)
            return true;

        ErrorSink.Report(complaint);
        return Edition.IsDevelopment;
    }

    /// <summary>Once for each decision, or each way back from the camp would ask again.</summary>
    private static void AskForRating()
    {
        if (_rating.IsDue)
            ShowRateAppModal();
        _rating.IsDue = false;
    }

    private static void ListenToRatingPrompt() => RatingPrompt.Current.ShowPrompt ??= ShowRateAppModal;

    private sealed class Rating
    {
        public bool IsDue;
        public bool IsDone;
    }
}
