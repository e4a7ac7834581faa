/*
 * Fetches the live event's document, checks it and makes it the event that the rest of the manager
 * works with. LoadEvent marks a fetch as in progress and starts LoadEventFromOrbisel, which takes
 * the document from the server through Fetch and MayRun, or from the game's own content, and hands
 * it to OnEventSuccess. That method checks the document first, then fills the shared _state, the
 * timed offer and the player's saved record. The status in _state steers it all: while it is
 * InProgress, LoadEvent does nothing, so whoever wants another fetch has to set another status
 * first.
 */
using System.Globalization;
using System.IO;
using System.Text.Json;
using System.Threading.Tasks;
using Quillmere.Backend.GameServers;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market;
using Quillmere.Online;

namespace Quillmere.Progress;

// Asking for the document of the event, and accepting it.
public static partial class HWEventManager
{
    /// <summary>
    /// Counted in the units of Clock.Current.Time, and measured from the last call that got past
    /// the check, not from the last fetch.
    /// </summary>
    public const float WAIT_AND_FETCH_INTERVAL = 1800;

    private const int Attempts = 2;

    /// <summary>
    /// NotInitialized has to stay first: as the value 0 it is what a new State starts with, and so
    /// what ShouldTryLoadEvent looks for after Reset.
    /// </summary>
    public enum EventFetchStatus { NotInitialized, InProgress, Success, Error, BundleFailed }

    /// <summary>The server's answer; it holds the packed document.</summary>
#pragma warning disable CS8981 // the name is given
    public sealed record jsonfileclass(string? jsonfile);
#pragma warning restore CS8981

    /// <summary>A fetch that brings no event stays in progress, so that the server is not asked again in this run.</summary>
    public static EventFetchStatus eventFetchStatus => _state.FetchStatus;

    /// <summary>
    /// Tells that a fetch was begun, whatever came of it; it stays true until Reset.
    /// </summary>
    public static bool loadedEventRequest => _state.HasFetched;

    public static bool ShouldTryLoadEvent => eventFetchStatus == EventFetchStatus.NotInitialized;

    public static bool IsEventLoadInProgress => eventFetchStatus == EventFetchStatus.InProgress;

    public static bool IsEventLoadedWithError => eventFetchStatus is EventFetchStatus.Error or EventFetchStatus.BundleFailed;

    /// <summary>
    /// A finished event is worth a new fetch, and so is a status other than Success or InProgress.
    /// With a fetch in progress and no definition yet this is true as well, but LoadEvent then
    /// returns at once.
    /// </summary>
    public static bool ShouldTryFetchNewEvent => !(IsEventLoaded() || IsEventLoadInProgress)
        || eventDefinition?.GetEventState() is null or HWEventDefinition.EventState.Finished;

    public static bool IsEventLoaded() => eventFetchStatus == EventFetchStatus.Success;

    public static string GetPlatform() => "android";

    /// <summary>
    /// The comparison is strict: at the very moment of its end the event is not over yet.
    /// </summary>
    public static bool IsEventOver(LiveEventRO record) => SinceEnd(record) > TimeSpan.Zero;

    public static void SetEventFetchStatus(EventFetchStatus status)
    {
        _state.FetchStatus = status;
        CrashReporter.SetCustomKey("event_fetch_status", status.ToString());
    }

    public static void LoadEvent()
    {
        if (IsEventLoadInProgress)
            return;

        // Set before the errand starts, so that a second call made meanwhile finds InProgress and
        // stops.
        SetEventFetchStatus(EventFetchStatus.InProgress);
        Errand.Start(LoadEventFromOrbisel());
    }

    public static async Task LoadEventFromOrbisel()
    {
        _state.HasFetched = true;
        var build = ShopsManager.BuildSettings;
        try
        {
            // A release build asks the server whatever _EventServer says; other builds do so only
            // with that flag. The built-in document doesn't pass through MayRun, so its
            // MinAppVersion and IsActive don't hold it back here.
            var record = build._EventServer || build.buildType == BuildType.RELEASE ? await Fetch(build) : ReadBuiltIn(build);
            if (record is not null)
                OnEventSuccess(record);
        }
        catch (Exception exception) when (exception is InvalidDataException or JsonException)
        {
            Reports.Warning($"The document of the event is refused. {exception.Message}");
        }
    }

    /// <exception cref="InvalidDataException">The document can't be played; nothing has changed.</exception>
    public static void OnEventSuccess(LiveEventRO record)
    {
        var custom = LiveEventDocument.ReadCustomData(record.CustomData);
        LiveEventDocument.Check(record, custom);
        // An ended event is turned away once. If the second fetch brings an ended one too,
        // HasRetried is already set, so it is accepted and the fetching doesn't go round in
        // circles.
        if (IsEventOver(record) && !_state.HasRetried)
        {
            _state.HasRetried = true; // a cache may have answered, and the next event be there already
            // LoadEvent would return at once under InProgress, so the status has to leave it
            // first.
            SetEventFetchStatus(EventFetchStatus.Error);
            eventApi?.ClearCache();
            LoadEvent();
            return;
        }

        ScheduleReminders(SinceEnd(record).Days);
        _state.HasRetried = false;
        var definition = _state.Definition = new HWEventDefinition(record);
        HWTimedEventOfferManager.LoadTimedOffer(definition, custom);
        SaveEventData(record, custom, definition);
        definition.SetEventButtonIconTexture(BundleImage.Instance?.GetImages(custom.event_icon_sprite_name));
        definition.SetEventTeaserTexture(BundleImage.Instance?.GetImagesTeaser(custom.event_teaser_sprite_name));
        // Comes last, so that IsEventLoaded turns true only after the definition, the offer, the
        // saved record and the textures have been dealt with.
        SetEventFetchStatus(EventFetchStatus.Success);
    }

    /// <summary>For when the player comes back to the game: a new event may have followed the one that has ended.</summary>
    public static IEnumerator<Wait> WaitAndFetchEventData()
    {
        if (Clock.Current.Time < _state.LastWaitAndFetchTime + WAIT_AND_FETCH_INTERVAL)
            yield break;

        // Noted before the wait, so that a second call during that wait ends at once.
        _state.LastWaitAndFetchTime = Clock.Current.Time;
        yield return Wait.Seconds(1);
        if (ShouldTryFetchNewEvent)
            LoadEvent();
    }

    private static TimeSpan SinceEnd(LiveEventRO record) => Clock.Current.UtcNow - DateTime.UnixEpoch.AddSeconds(record.EndDateTimestamp);

    /// <summary>
    /// A missing text is thrown as InvalidDataException, which LoadEventFromOrbisel reports like a
    /// refused document.
    /// </summary>
    private static LiveEventRO ReadBuiltIn(CVLBuildManager build) => LiveEventDocument.ReadBuiltIn(
        Stage.Current.Content.Text(build._EventLocalName) ?? throw new InvalidDataException($"There is no \"{build._EventLocalName}\"."));

    private static async Task<LiveEventRO?> Fetch(CVLBuildManager build)
    {
        // Only a failed answer leads to another attempt. The first successful one decides, even
        // when it is empty or may not run, and then the result is null.
        for (var attempt = 1; attempt <= Attempts; attempt++)
        {
            var answer = await NetworkService.Game.GetEvent<jsonfileclass>(attempt, LoginManager.UserId, LocalizeDetect.Language);
            if (!answer.IsSuccess)
                continue;

            Reports.Info($"Dragon Event Received Successfully, result=>{answer}");
            var record = answer.Data?.jsonfile is { Length: > 0 } packed ? LiveEventDocument.Unpack(packed) : null;
            return record is not null && MayRun(record, build) ? record : null;
        }

        return null;
    }

    private static bool MayRun(LiveEventRO record, CVLBuildManager build)
    {
        // An empty value counts as 0. The invariant culture keeps the dot as the decimal mark,
        // whatever the language of the device.
        var text = string.IsNullOrEmpty(record.MinAppVersion) ? "0" : record.MinAppVersion;
        if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var least))
            throw new InvalidDataException("Its MinAppVersion is no number.");

        // A Version of 290 becomes 3, so a MinAppVersion of "3" or "2.5" passes and "3.5" is
        // turned down.
        var version = (build.IapClasses[build.GetShopIndex()].Version + 10) / 100f;
        Reports.Info(FormattableString.Invariant($"min={least}"));
        if (least > version)
            Reports.Info(FormattableString.Invariant($"not ok version=> {version} {least}"));
        else if (!record.IsActive)
            Reports.Info("Event IsActive=false ");
        else
            return true;
        return false;
    }

    /// <summary>
    /// The caller's Days drops the fraction towards zero. An event that ends in 30 hours gives -1
    /// and gets the first two reminders; one that ends in 12 hours gives 0 and gets none; one that
    /// ended 30 hours ago gives 1 and gets the third.
    /// </summary>
    private static void ScheduleReminders(int daysSinceEnd)
    {
        if (daysSinceEnd < 0)
            Remind("Event_notification1", "Script/Thanksgiving_Event_Notification1", hours: 1);
        if (daysSinceEnd == -1)
            Remind("Event_notification2", "Script/Thanksgiving_Event_Notification2", hours: 24);
        if (daysSinceEnd == 1)
            Remind("Event_notification3", "Script/Thanksgiving_Event_Notification3", hours: 24);
    }

    private static void Remind(string name, [Names(ContentKind.Texts)] string term, int hours) =>
        NativeRefral.instance?.SendNotificationEvent(
            name, ScriptLocalization.GetTyped("Script/Notifications_AskPermission_Header"), ScriptLocalization.GetTyped(term), hours);
}
