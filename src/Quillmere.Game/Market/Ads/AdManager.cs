/*
 * Chooses among ad handlers by priority and passes their news to the game. Init must come first,
 * as it hands over the handlers and registers the callbacks. PrepareVideoAd lets handlers load and
 * sorts them, and ShowVideoAd takes the first in that order that is ready. When a video ends, the
 * finish callback tells the listener, reorders the priorities and prepares the next one, which
 * closes the circle. Handlers, listeners and the switch share one static state.
 */
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;

namespace Quillmere.Market.Ads;

/// <summary>Shows videos through whichever ad network has one ready.</summary>
public sealed class AdManager : Component
{
    public const string KEY_ENABLE_AD = nameof(KEY_ENABLE_AD);

    // What ShowVideoAd answers.
    public const int Shown = 0, Disabled = 1, NoneReady = 2;

    /// <summary>Carries the handlers.</summary>
    public Template _adGroups2 = null!;

    private static State _state = new();

    // One listener each, who hears the zone and the handler's name.
    public static Action<ZoneType?, string>? OnVideoShowStarted { get => _state.Started; set => _state.Started = value; }

    public static Action<ZoneType?, string>? OnVideoShowFinished { get => _state.Finished; set => _state.Finished = value; }

    public static Action<ZoneType?, string>? OnVideoShowSkiped { get => _state.Skipped; set => _state.Skipped = value; }

    public static Action<string>? OnVideoReadyToShow { get => _state.Ready; set => _state.Ready = value; }

    public static Action<string, PrepareFailedType>? OnVideoFailedToShow { get => _state.Failed; set => _state.Failed = value; }

    public static bool IsEnable => _state.IsEnabled;

    /// <summary>
    /// The handlers are components of the object made from the template; components that are not
    /// IAdHandler are passed over.
    /// </summary>
    protected override void OnCreate() => Init(_adGroups2.Create(SceneObject).Components.OfType<IAdHandler>(), logEnable: false);

    /// <summary>Ads are on from here, whatever the preferences say.</summary>
    public static void Init(IEnumerable<IAdHandler> handlers, bool logEnable)
    {
        (_state.Handlers, _state.IsEnabled) = ([.. handlers], true);
        foreach (var handler in _state.Handlers)
        {
            handler.Init(logEnable);
            handler.RegisterCallbacks(ShowVideoFinishedCallback, PrepareVideoDoneCallback, PrepareVideoFailedCallback);
        }
    }

    public static void SetEnable(bool state)
    {
        _state.IsEnabled = state;
        Preferences.Current.SetInt(KEY_ENABLE_AD, state ? 1 : 0);
    }

    public static bool CheckShowAdsConfig() => false;

    /// <summary>
    /// An unknown name changes nothing. A new priority does not move the handler in the list until
    /// PrepareVideoAd sorts again.
    /// </summary>
    public static void SetAdItemValue(string handlerName, int priority, bool forceShow) =>
        _state.Handlers.Find(handler => handler.Name == handlerName)?.SetNewConfig(priority, forceShow);

    public static void PrepareVideoAd(ZoneType? zone = null)
    {
        if (!IsEnable)
        {
            Reports.Warning("Ads is disable");
            return;
        }

        // With priorities 3, 0 and 5, the handlers with 3 and 5 prepare and the one with 0 sits
        // out.
        var wanted = _state.Handlers.FindAll(static handler => handler.Priority > 0);
        if (wanted.Count == 0)
        {
            // With no handler above zero, those at exactly zero get their priority reset and take
            // the turn. A negative priority is left out of both rounds.
            wanted = _state.Handlers.FindAll(static handler => handler.Priority == 0);
            wanted.ForEach(static handler => handler.ResetPriority());
        }

        wanted.ForEach(handler => handler.Prepare(zone));
        // Sorting comes after the resets so that it sees the new priorities, highest first.
        // FirstReady relies on this order. The sort is not stable, so handlers of equal priority
        // may change places.
        _state.Handlers.Sort(static (one, other) => other.Priority.CompareTo(one.Priority));
    }

    /// <summary>Answers the opposite of its name: true when no video is ready.</summary>
    public static bool IsVideoAdReady(ZoneType? zone = null) => FirstReady(zone) is null;

    public static int ShowVideoAd(ZoneType? zone = null)
    {
        if (!IsEnable)
            return Disabled;

        // A handler of lower priority gets its turn when those before it have nothing ready for
        // the zone. With none ready, nothing is shown and the answer is NoneReady.
        var handler = FirstReady(zone);
        handler?.Show(zone);
        return handler is null ? NoneReady : Shown;
    }

    internal static void Reset() => _state = new();

    private static IAdHandler? FirstReady(ZoneType? zone)
    {
        foreach (var handler in _state.Handlers)
            if (handler.IsReadyFor(zone))
                return handler;
        return null;
    }

    private static void ShowVideoFinishedCallback(IAdHandler handler, ZoneType? zone, bool hasReward)
    {
        (hasReward ? OnVideoShowFinished : OnVideoShowSkiped)?.Invoke(zone, handler.Name);
        // A handler with forced showing leaves the priorities as they are, so it keeps its rank
        // for the next video.
        if (!handler.IsForceShow)
        {
            _state.Handlers.ForEach(static each => each.ResetPriority());
            // The reset above covers this handler too, so its flush has to follow or it would be
            // undone.
            handler.FlushPriority();
        }

        // This also sorts the handlers by the priorities just changed. If ads were switched off
        // during the video, it only writes a warning.
        PrepareVideoAd();
    }

    private static void PrepareVideoDoneCallback(IAdHandler handler) => OnVideoReadyToShow?.Invoke(handler.Name);

    private static void PrepareVideoFailedCallback(IAdHandler handler, PrepareFailedType type)
    {
        // Only a missing network reaches the listener; other failures end here in silence.
        if (type == PrepareFailedType.noNetwork)
            OnVideoFailedToShow?.Invoke(handler.Name, type);
    }

    /// <summary>
    /// Keeping it all in one object lets Reset drop the handlers, the listeners and the switch with
    /// a single assignment.
    /// </summary>
    private sealed class State
    {
        public List<IAdHandler> Handlers = [];
        public bool IsEnabled;
        public Action<ZoneType?, string>? Started;
        public Action<ZoneType?, string>? Finished;
        public Action<ZoneType?, string>? Skipped;
        public Action<string>? Ready;
        public Action<string, PrepareFailedType>? Failed;
    }
}
