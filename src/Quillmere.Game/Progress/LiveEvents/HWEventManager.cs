using Quillmere.Analytics;
using Quillmere.Backend.Offers;
using Quillmere.Boards;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Market;
using Quillmere.Saves;
using Quillmere.Services;
using static Quillmere.Progress.HWEventDefinition;

namespace Quillmere.Progress;

/// <summary>The live event: a level and its rewards for some days.</summary>
public static partial class HWEventManager
{
    /// <summary>A camp with no more than this hears nothing of events unless it asks.</summary>
    private const int QuietDragonPower = 6;

    private static State _state = new();

    /// <summary>In which variants of the offer platform's two experiments the player is.</summary>
    public readonly record struct OrbiselVariantInfo(string? eventVariant, string? dataVariant);

    /// <summary>None until a document has been accepted.</summary>
    public static HWEventDefinition? eventDefinition => _state.Definition;

    public static HWEventCustomData? customEventData => eventDefinition?.hwEventCustomData;

    public static HWEventApi? eventApi => _state.Api;

    private static bool IsDevelopmentBuild => ShopsManager.BuildSettings.buildType == BuildType.DEVELOPMENT;

    private static bool HasServerTime => !HWServices.GetTimerService().IsRemoteTimeDirty();

    public static void Init()
    {
        _state.Api = new HWEventApi(OrbiselAdapter.ForThisGame(), HWServices.GetTIDService(), HWEventApi.MainExperiment);
        GameActionHandler.OnAction += OnGameAction;
    }

    public static HWEventDefinition? GetCurrentEvent() => eventDefinition;

    /// <summary>Events are known by their level.</summary>
    public static string GetEventId() => eventDefinition?.GetLevelId() ?? "";

    public static List<string> GetEventRewards() => [.. eventDefinition?.GetRewardsIds() ?? []];

    public static OrbiselVariantInfo GetVariantInfo() => new(eventApi?.eventVariantKey, eventApi?.dataVariantKey);

    /// <summary>The event that is held now has this level.</summary>
    public static bool IsLive(string? levelID) =>
        eventDefinition is { } held && held.GetLevelId() == levelID && held.GetEventState() == EventState.Live;

    public static bool IsPlayerInEventLevelAndEventIsPlayable(string? levelId) =>
        IsEventLoaded() && IsLive(levelId) && AreEventsUnlockedForPlayer();

    public static bool DoesCurrentAndActiveEventExist() =>
        eventDefinition is { } held && held.GetEventState() != EventState.Finished && CanSeeEventPopup() && HasServerTime;

    /// <summary>Only without the server's time: with it an event ends in the upsell and the double offer instead of the spin.</summary>
    public static bool DoesCurrentEventExistAndFinished() =>
        eventDefinition?.GetEventState() == EventState.Finished && CanSeeEventPopup() && !HasServerTime;

    public static bool DoesCurrentEventExistAndFinishedAndComplete() =>
        DoesCurrentEventExistAndFinished() && GetPlayerEventLevel()?.level >= eventDefinition!.GetMaxLevel();

    public static bool CanSeeEventPopup() => DrawnObject.GetCampDragonPower() > QuietDragonPower || IsDevelopmentBuild;

    public static bool AreEventsUnlockedForPlayer() =>
        DrawnObject.GetCampDragonPower() >= eventDefinition?.GetDragonPowerThreshold() || IsDevelopmentBuild;

    /// <summary>Despite its name: logging in would not be enough, for the camp is too weak as well.</summary>
    public static bool AreEventsUnlockedForLogin() => DrawnObject.GetCampDragonPower() < eventDefinition?.GetDragonPowerThreshold();

    public static void EnterEvent()
    {
        if (eventDefinition?.GetLevelId() is not { } level)
            return;

        if (!Preferences.Current.Has(level))
        {
            Preferences.Current.SetInt(level, 1);
            Preferences.Current.SaveSoon();
            AnalyticsManager.Instance.StartEvent(
                AnalyticeInitializing.GetCurrencyParameters(), new EventStartParameters { EventName = level });
        }

        AnalyticsManager.Instance.EngageTheEvent(level);
        WorldMapManager.TryEnterLevelAndChargeProperEnergyCost(level, addWorldMapToBackStack: true);
    }

    /// <summary>Growing stronger in the camp may bring an offer.</summary>
    public static void OnDragonPowerChanged(int previous, int current)
    {
        if (current > previous && Game.GameState != GameStateID.LoadingLevel && Game.InAHomeArea)
            HWCRMOfferHelper.RequestDragonPowerOffer();
    }

    internal static void Reset() => _state = new();

    private sealed class State
    {
        public readonly List<DrawnObject> RequiresHighlight = [];
        public HWEventDefinition? Definition;
        public HWEventApi? Api;
        public List<SaveData_Event> Records = [];
        public EventFetchStatus FetchStatus;
        public bool HasRetried;
        public bool HasFetched;
        public double LastWaitAndFetchTime;
    }
}
