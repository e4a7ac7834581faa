/*
 * Runs a timed offer from its countdown to its panel. OnStart reads the dates and works out the
 * offer's state before it starts Appear, which waits for the player to arrive, queues the
 * automatic panel and switches the button on. While an instance exists, PurchaseManager repeats
 * CalcDateTimeOffer about once a second. The static ActiveOfferQuiz that it sets feeds
 * PurchaseManager.EnableQuizPack, which in turn decides whether the button and the automatic panel
 * may show.
 */
using System.Globalization;
using Quillmere.Analytics;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Market.Purchasing;
using Quillmere.Progress;

namespace Quillmere.Market;

/// <summary>The offer of the season: its button on the map and in the camp, and its panel, which opens by itself once a day.</summary>
public sealed class OfferQuizManger : Component
{
    public const string OfferName = "OfferNorouze";

    private const string LastShownKey = "LAST_Viwe_QuizState";
    private const string FirstLevelWithPanel = "Level_Grasslands_2";

    public SceneObject _panelOfferQuiz = null!;

    /// <summary>The button, which the HUD has.</summary>
    public SceneObject? _rootQuizObject;

    public Label _text = null!;

    /// <summary>How much of the offer's time has passed.</summary>
    public Slider _slider = null!;

    public Component_View_PremiumMenuScrollItem card = null!;

    /// <summary>Elsewhere it is not known at once whether the level is the camp.</summary>
    public bool IsWolrdScene = true;

    private static readonly CultureInfo _dates = CultureInfo.InvariantCulture;
    private static OfferQuizManger? _instance;

    private DateTime _dateStartOffer;
    private DateTime _dateEndOffer;

    public static OfferQuizManger? instance => _instance.OrNone();

    /// <summary>
    /// Starts as true, so until the first CalcDateTimeOffer, EnableQuizPack depends on the saved
    /// purchase flag alone.
    /// </summary>
    public static bool ActiveOfferQuiz { get; set; } = true;

    private static bool IsInPlace => PurchaseManager.EnableQuizPack && (Game.InWorld || (Game.InHomeCampArea && !Game.InAwayLevel));

    protected override void OnCreate()
    {
        _instance = this;
        _rootQuizObject?.Get<Button>()?.Tapped = openOfferPanel;
    }

    protected override void OnStart()
    {
        _rootQuizObject?.Active = false;
        (_dateStartOffer, _dateEndOffer) =
            (Parse(ShopsManager.BuildSettings.DateStartOffer), Parse(ShopsManager.BuildSettings.DateEndOffer));
        CalcDateTimeOffer();
        StartRoutine(Appear());
    }

    public static bool allowShowAoutoPanel() => LevelDataManager.LevelData[FirstLevelWithPanel]?.EverCompleted == true;

    public void CalcDateTimeOffer()
    {
        var now = Clock.Current.LocalNow;
        ActiveOfferQuiz = now > _dateStartOffer && now < _dateEndOffer;
        if (!ActiveOfferQuiz)
        {
            Withdraw();
            return;
        }

        // Start < now < end holds here, so the divisor is above zero and the value stays within 0
        // and 1: four days into a ten-day offer give 0.4.
        _slider.Value = (float)((now - _dateStartOffer) / (_dateEndOffer - _dateStartOffer));
        var left = _dateEndOffer - now;
        _text.Text = left.TotalMinutes >= 1 ? HWEventDefinition.FormatTimeSpanWithUnits(left) : HWEventDefinition.FormatTimeSpan(left);
    }

    public void openOfferPanel()
    {
        Open(" clickonicon");
        AnalyticsManager.Instance.OpenPopupIconClick(AnalyticeInitializing.GetCurrencyParameters(), OfferName);
    }

    public void openOfferPanelIsAuto() => Open("autoshow");

    public void closeOfferPanel()
    {
        Turn(isOpen: false);
        AnalyticsManager.Instance.ClosePopupOffer(AnalyticeInitializing.GetCurrencyParameters(), OfferName);
    }

    public void OkButtonOfgferQuizClicked()
    {
        // Only starts the order; the panel stays open until SuccesBuy hands the pack out and calls
        // Withdraw.
        PurchaseManager.instance.BuyOfferQuiz();
        AnalyticsManager.Instance.OpenPopupBuyClick(AnalyticeInitializing.GetCurrencyParameters(), OfferName);
    }

    /// <summary>It has been bought, or its time is over.</summary>
    public void Withdraw()
    {
        _rootQuizObject?.Active = false;
        _panelOfferQuiz.Active = false;
    }

    internal static void Reset() => (_instance, ActiveOfferQuiz) = (null, true);

    /// <summary>
    /// Missing or unreadable text gives MinValue: as the end date it keeps the offer off, as the
    /// last showing it lets the panel open today.
    /// </summary>
    private static DateTime Parse(string? text) => DateTime.TryParse(text, _dates, out var date) ? date : DateTime.MinValue;

    private IEnumerator<Wait> Appear()
    {
        yield return Wait.Until(static () => ShopsManager.HasPlayerArrived);
        yield return Wait.Seconds(0.1f);
        if (IsInPlace && allowShowAoutoPanel())
            Attention.WhenFree(OpenOnceADay);
        // In a world scene one pass is enough; elsewhere the check repeats each second. The |= can
        // only switch the button on, so hiding it is left to Withdraw.
        do
        {
            _rootQuizObject?.Active |= IsInPlace;
            yield return Wait.Seconds(1);
        }
        while (!IsWolrdScene);
    }

    private void OpenOnceADay()
    {
        // Attention decides when this runs, so EnableQuizPack is asked again here. The day is
        // written in the same invariant culture that Parse reads, so the device's language can't
        // upset the comparison.
        var today = Clock.Current.LocalNow.Date;
        if (!PurchaseManager.EnableQuizPack
            || Parse(Preferences.Current.GetText(LastShownKey, "2/27/1970 12:00:00 AM")).Date == today)
            return;

        Preferences.Current.SetText(LastShownKey, today.ToString(_dates));
        openOfferPanelIsAuto();
    }

    private void Open(string trigger)
    {
        Turn(isOpen: true);
        // Without a quiz pack the panel still opens, with its card left as it was.
        if (PurchaseManager.premiumPackOffer is { } pack)
            card.SetInfo(pack, index: -1, message: "");
        AnalyticsManager.Instance.OpenPopupOffer(AnalyticeInitializing.GetCurrencyParameters(), OfferName, trigger);
    }

    /// <summary>
    /// Plays the page sound for opening and closing alike; Withdraw bypasses this and hides the
    /// panel silently.
    /// </summary>
    private void Turn(bool isOpen)
    {
        _panelOfferQuiz.Active = isOpen;
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Bundle_PageFlipSound, BundlePlayTypeID.Random);
    }
}
