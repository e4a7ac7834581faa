/*
 * Tracks three things across runs through persistenceService: when the player reported whom, the
 * player's own standing, and the incidents seen but not yet confirmed by the server. Start must
 * run first: it loads all three, then asks the server for the standing and sends the waiting
 * incidents again. SubmitReport asks the server once and leaves a failure to its caller, while the
 * two background exchanges repeat themselves through TryAgain with growing pauses. GetUserState
 * joins the standing with the waiting incidents, so a seen warning disappears before the server
 * confirms it.
 */
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using System.Text.Json;
using System.Threading.Tasks;
using Quillmere.Analytics;
using Quillmere.Backend.Identity;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine.Storage;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Errors;
using Quillmere.Services.Rest;
using Quillmere.Services.Utilities;
using static Quillmere.Social.PulsegateServiceConsts;

namespace Quillmere.Social;

/// <summary>Keeps, from run to run, whom the player has reported, how they stand themselves, and what they have been shown of it.</summary>
[SuppressMessage("Design", "CA1031", Justification = "However the adapter fails, the answer is to try again later.")]
public sealed class PulsegateService : AbstractService, IService, IPulsegateService
{
    private const string StateKey = "user_status_info";
    private const string ReportedKey = "reported_users_info";
    private const string TagsKey = "incident_tags_to_inform";
    private const string NoAnswer = "The moderation server gave no answer.";

    [ServiceDependency] internal IPersistencyService persistenceService = null!;
    [ServiceDependency] internal IUserService userService = null!;
    [ServiceDependency] internal IAnalyticsService analyticsService = null!;

    /// <summary>How often telling the server has failed, for each incident.</summary>
    private readonly Dictionary<string, int> _incidentTagsSyncIndexes = [];

    /// <summary>When each was reported last, in seconds since 1970.</summary>
    private Dictionary<string, long> _reportedUsers = [];

    /// <summary>Incidents that the player has seen, of which the server doesn't know yet.</summary>
    private List<string> _incidentTagsToInform = [];

    /// <summary>
    /// Replaced as a whole by either server answer; being a struct, what GetUserState returned
    /// earlier doesn't follow it.
    /// </summary>
    private UserStateData _userStateData;
    private int _stateDataSyncIndex;

    internal IPulsegateAdapter Adapter { get; set; } = new PulsegateAdapter();

    /// <summary>
    /// Attempts count from zero and mustn't be negative: 0 waits 60 seconds, 1 waits 300, and 2 or
    /// more stay at 600.
    /// </summary>
    public static int getCoolDownDurationSeconds(int attempt) =>
        DEFAULT_TRY_COOLDOWN_VALUES_SECONDS[Math.Min(attempt, DEFAULT_TRY_COOLDOWN_VALUES_SECONDS.Count - 1)];

    public void Awake() { }

    public void Start()
    {
        Error.registerHWErrors();
        // Read as a nullable struct so that an unreadable value gives null and falls back to
        // CLEAR; the plain struct's default would have a null state, which matches none of its
        // tests.
        _userStateData = Stored<UserStateData?>(StateKey) ?? new UserStateData(State.CLEAR);
        // CanReport subtracts these from the clock, so a time ahead of it would bar a report for
        // longer than the limit.
        _reportedUsers = (Stored<Dictionary<string, long>>(ReportedKey) ?? [])
            .ToDictionary(static report => report.Key, static report => StoredTime.Past(report.Value, TimeUtils.GetEpochTimestamp()));
        _incidentTagsToInform = Stored<List<string>>(TagsKey) ?? [];
        Errand.Start(SyncUserStateDataWithServer());
        // Walks a copy, since SetIncidentTagInformed removes tags from the list and may do so
        // while the loop still runs.
        foreach (var tag in _incidentTagsToInform.ToArray())
            Errand.Start(SetIncidentTagInformed(tag));
    }

    public void Destroy() => Store(ReportedKey, _reportedUsers);

    public ReportReason[] GetReportReasons() => Configured("userreport_reasons", DEFAULT_REPORT_REASONS);

    /// <summary>
    /// Ends in one of three ways: true, false for a status other than "ok", or an exception when
    /// the adapter throws or answers null. Doesn't ask CanReport itself; that is left to the
    /// caller.
    /// </summary>
    public async Task<bool> SubmitReport(string userId, ReportReason reason, string language)
    {
        var request = NewRequest<ReportUserRequest>();
        (request.ReportedUserID, request.ReportingReasonID, request.ReportingReason) = (userId, reason.id, reason.userText);
        request.Language = string.IsNullOrEmpty(language) ? Device.Current.LanguageName : language;
        try
        {
            if ((await Adapter.SubmitReportAsync(request) ?? throw new InvalidOperationException(NoAnswer)).Status != "ok")
                return false;
        }
        catch (Exception exception)
        {
            Logger.Critical(exception.Message);
            throw HWExceptionHelper.CreateException(Error.PULSEGATE__REPORT_IS_NOT_SUBMITTED, GetType(), [exception.Message]);
        }

        // Noted after acceptance, so a refused or failed report doesn't start the waiting time.
        _reportedUsers[userId] = TimeUtils.GetEpochTimestamp();
        Store(ReportedKey, _reportedUsers);
        analyticsService.TrackEvent("report_user_complaints", new Dictionary<string, string>
        {
            ["reported_user_id"] = userId,
            ["reason_id"] = reason.id,
            ["other_details"] = reason.userText,
        });
        return true;
    }

    /// <summary>
    /// Someone not yet reported passes. With the usual 86400 seconds, a report at 1000 bars the
    /// next until 87400, which itself is allowed.
    /// </summary>
    public bool CanReport(string userId) => !_reportedUsers.TryGetValue(userId, out var last)
        || TimeUtils.GetEpochTimestamp() - last >= Configured("userreporttimelimits_seconds", DEFAULT_USER_REPORT_TIME_LIMIT_SECONDS);

    /// <summary>A warning that the player has seen reads as clear.</summary>
    public UserStateData GetUserState() =>
        _userStateData.IsWarned() && _incidentTagsToInform.Contains(_userStateData.incidentTag ?? "") ? new(State.CLEAR) : _userStateData;

    /// <summary>
    /// Starts from the standing held here and does nothing when it is clear or already informed.
    /// Otherwise the tag joins the waiting list, which at once hides a warning in GetUserState; a
    /// ban stays visible.
    /// </summary>
    public void SetUserInformed()
    {
        var tag = _userStateData.incidentTag ?? "";
        if (_userStateData.IsClear() || _userStateData.IsInformed())
        {
            Logger.Info(_userStateData.IsClear()
                ? "No need to inform user about CLEAR state"
                : $"User has already informed about state: {tag}");
            return;
        }

        // Stored before the server is told, so that Start can send the tag again if the game ends
        // first.
        if (!_incidentTagsToInform.Contains(tag))
            Store(TagsKey, _incidentTagsToInform = [.. _incidentTagsToInform, tag]);
        Errand.Start(SetIncidentTagInformed(tag));
    }

    private static void TryAgain(int attempt, Func<Task> operation) =>
        Errand.Later(() => Errand.Start(operation()), getCoolDownDurationSeconds(attempt));

    private async Task SyncUserStateDataWithServer()
    {
        try
        {
            var request = NewRequest<UserStateRequest>();
            request.Language = Device.Current.LanguageName;
            var told = await Adapter.GetUserStateAsync(request) ?? throw new InvalidOperationException(NoAnswer);
            Store(StateKey, _userStateData = new(told.IncidentTag, told.IsInformed, told.ExpireTimeStamp, told.ReasonId, told.State));
            _stateDataSyncIndex = 0;
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            Logger.Critical(exception.Message);
            // Waits by the count before raising it: the first failure gives 60 seconds, the second
            // 300. Meanwhile the last known standing stays in force.
            TryAgain(_stateDataSyncIndex++, SyncUserStateDataWithServer);
        }
    }

    private async Task SetIncidentTagInformed(string tag)
    {
        try
        {
            var request = NewRequest<UserInformedRequest>();
            request.IncidentTag = tag;
            var told = await Adapter.SetUserInformedAsync(request) ?? throw new InvalidOperationException(NoAnswer);
            analyticsService.TrackEvent("report_user_state", new Dictionary<string, string>
            {
                ["action_type"] = "GET_INFORMED",
                ["prev_state"] = told.PreviousState ?? "",
                ["new_state"] = told.NewState ?? "",
                ["reason_id"] = _userStateData.reasonId ?? "",
            });
            if (_incidentTagsToInform.Remove(tag))
                Store(TagsKey, _incidentTagsToInform);
            // The answer names no reason, so the earlier one is carried over.
            _userStateData = new(told.IncidentTag, isInformed: true, told.ExpireTimeStamp, _userStateData.reasonId, told.NewState);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            Logger.Critical($"An error occured during posting informed data: {exception.Message}\n Will be tried again.");
            var attempt = _incidentTagsSyncIndexes.GetValueOrDefault(tag);
            _incidentTagsSyncIndexes[tag] = attempt + 1;
            TryAgain(attempt, () => SetIncidentTagInformed(tag));
        }
    }

    /// <summary>
    /// Fills the request fields that createHeaderHash signs, apart from the timestamp; Header stays
    /// empty until the adapter sets it.
    /// </summary>
    private T NewRequest<T>() where T : HWRESTBaseRequest, new() => new()
    {
        AppID = HWApp.AppID,
        AppVersion = HWApp.AppVersion,
        Platform = HWApp.PlatformStr,
        SDKVersion = SDK_VERSION,
        UserID = userService.GetUserID(),
        Header = "",
    };

    /// <summary>A damaged value must not keep the game from starting.</summary>
    private T? Stored<T>(string key)
    {
        // Catches malformed JSON alone; a failure of persistenceService itself still reaches
        // Start.
        try
        {
            return Json.Read<T>(persistenceService.GetString(key, ""));
        }
        catch (JsonException exception)
        {
            Logger.Warning($"\"{key}\" can't be read: {exception.Message}");
            return default;
        }
    }

    private void Store<T>(string key, T value) => persistenceService.SetString(key, Json.Write(value), flush: true);
}
