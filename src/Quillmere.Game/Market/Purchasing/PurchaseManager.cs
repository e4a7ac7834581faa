using Quillmere.Analytics;
using Quillmere.Core.Sheets;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Market.Ads;
using Quillmere.Online;

namespace Quillmere.Market.Purchasing;

/// <summary>Leads a purchase from the tap to its goods.</summary>
public sealed partial class PurchaseManager : Component
{
    internal const string QuizKey = "IsPackQuizState1402";

    // A slider and its value in per cent, where a scene has them.
    public Label? labelDArsad;
    public Slider? slider;

    private static State _state = new();

    private float _timeOffer;

    /// <summary>It is made with the loading screen.</summary>
    public static PurchaseManager instance => _state.Instance!;

    /// <summary>The pack of the seasonal offer.</summary>
    public static PremiumCurrencyPackDefinition? premiumPackOffer => _state.QuizPack;

    // What the statistics are told of the latest order.
    public static int Price => _state.Price;

    public static string? PackageName => _state.PackageName;

    public static string? TokenPurchase => _state.Token;

    /// <summary>The order came from the panel of the seasonal offer.</summary>
    public static bool TriggeSource => _state.IsFromPanel;

    /// <summary>The seasonal offer stands and has not been bought.</summary>
    public static bool EnableQuizPack
    {
        get => Preferences.Current.GetInt(QuizKey, 1) == 1 && OfferQuizManger.ActiveOfferQuiz;
        set
        {
            Preferences.Current.SetInt(QuizKey, value ? 1 : 0);
            Preferences.Current.Save();
        }
    }

    public static bool IsLogined => NetworkService.Player.IsAutorized;

    protected override void OnCreate()
    {
        _state.Instance = this;
        if (new ExcelTextDatabase("_Data_Catalog - Vodere Dado_Quiz").Rows is [.., var last])
            _state.QuizPack = new PremiumCurrencyPackDefinition(last) { IsOfferQuiz = true };
        LoginManager.CheckInternetInternal();
    }

    protected override void OnStep()
    {
        if (OfferQuizManger.instance is not { } offer || (_timeOffer += Stage.Clock.Delta) <= 1)
            return;

        _timeOffer = 0;
        offer.CalcDateTimeOffer();
    }

    /// <summary>What the statistics call such a level.</summary>
    public static GameType GameType(string levelID) => LevelDataManager.LevelData[levelID] switch
    {
        { IsAHomeArea: true } => Analytics.GameType.Camp,
        { IsChallenge: true } => Analytics.GameType.Challange,
        _ => Analytics.GameType.Level,
    };

    /// <summary>Tells the statistics how far the latest order has come.</summary>
    public static void ReportPayment(PaymentState state, string? store = null, string? triggerSource = null) =>
        Report(PackageName, TokenPurchase, Price, state, store, triggerSource);

    public void ShowVidoe() => MessageTavin.instance?.Show(MessageTavin.Plain, "Not available now");

    public void OnVideoShowFinished(ZoneType? zoneType, string handlerName) => WorldMap_UIEventHandler.CallBackShowVideo();

    public void OnFaild(string text) => Reports.Info(text);

    public void ChengeDArsad() => labelDArsad?.Text = Digits.Of((int)((slider?.Value ?? 0) * 100));

    internal static void Reset() => _state = new();

    private static void Report(string? package, string? token, int amount, PaymentState state, string? store, string? triggerSource) =>
        AnalyticsManager.Instance.PaymentEvent(AnalyticeInitializing.GetCurrencyParameters(), new PaymentParameters
        {
            PackageName = package,
            PackageId = token,
            State = state,
            PurchaseId = token,
            PaymentAmount = amount,
            Store = store,
            TriggerSource = triggerSource,
        });

    private sealed class State
    {
        public PurchaseManager? Instance;
        public PremiumCurrencyPackDefinition? QuizPack;
        public int Price;
        public string? PackageName;
        public string? Token;
        public bool IsFromPanel;
    }
}
