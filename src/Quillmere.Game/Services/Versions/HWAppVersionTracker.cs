/*
 * Compares the running version with the stored history and, when they differ, appends a record,
 * saves it and runs the matching migrator. Track is the entry: it loads the migrators through
 * Init, reads the history, and hands a change to Record, which calls RunMigrator for updates only.
 * The migrators and the history live in one static state object, which Reset replaces. The
 * persistency service, and for a missing history the user service, must be registered before Track
 * is called, since the locator throws for an absent service.
 */
using System.Globalization;
using System.Text.Json;
using Quillmere.Backend.Identity;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services.Contexts;
using Quillmere.Services.Logging;
using Quillmere.Services.Utilities;

namespace Quillmere.Services.Versions;

/// <summary>Records every change of the game's version and runs the migrator that is registered for it.</summary>
public static class HWAppVersionTracker
{
    private const string Key = "sttg/coreapp/versiontrackdata";
    /// <summary>
    /// Stands for the version before the first record, so an update without history to "1.2" looks
    /// for the migrator "0.0.0_1.2".
    /// </summary>
    private const string NoVersion = "0.0.0";

    private static State _state = new();

    /// <summary>The record last read or written.</summary>
    public static VersionTrackData? TrackData
    {
        get => _state.TrackData;
        set => _state.TrackData = value;
    }

    private static LogWriter Logger => HWLogger.GetLogWriter(nameof(HWAppVersionTracker));

    private static IPersistencyService Store => ServiceLocator.Instance.GetService<IPersistencyService>();

    /// <summary>Takes the migrators from the application's context, once.</summary>
    public static void Init()
    {
        if (_state.Migrators is not null)
            return;

        // Set before the context is read, so a context without migrators also counts as loaded and
        // RunMigrator finds an empty map, not null. Of two migrators with the same key the later
        // one stays.
        _state.Migrators = [];
        if (Context.GetInstance().GetData(CoreAppConsts.CONTEXT, CoreAppConsts.KEY__VERSION_CHANGE_MIGRATOR_MAP)
            is IEnumerable<IVersionChangeMigrator?> migrators)
            foreach (var migrator in migrators)
                if (migrator is not null)
                    _state.Migrators[migrator.MigratorKey] = migrator;
    }

    public static void Track()
    {
        Init();
        TrackData = Read();
        if (TrackData is null)
        {
            Logger.Info("No tracking data found, creating a new one.");
            TrackData = new VersionTrackData();
            // A missing history alone doesn't prove a new installation, as an unreadable one
            // counts as missing too; the user service decides.
            Record(ServiceLocator.Instance.GetService<IUserService>().IsFirstInstall() ? EnumAction.INSTALL : EnumAction.UPDATE);
        }
        else if (TrackData.LastTrackedVersion != HWApp.AppVersion)
        {
            // Only the version text is compared: a new build number under the same version adds no
            // record.
            Record(EnumAction.UPDATE);
        }
        else
        {
            Logger.Info(
                "Version change is not detected, skipping tracking action "
                + $"[lastTracked:{TrackData.LastTrackedVersion}({TrackData.LastTrackedBuildNumber})"
                + $"| current:{HWApp.AppVersion}({HWApp.AppBuildNumber})]");
        }
    }

    internal static void Reset() => _state = new();

    /// <summary>A record that can't be read counts as none: it must not keep the game from starting.</summary>
    private static VersionTrackData? Read()
    {
        try
        {
            return Json.Read<VersionTrackData>(Store.GetString(Key, null));
        }
        catch (JsonException exception)
        {
            // Only malformed JSON is handled here; other exceptions from the store reach the
            // caller of Track.
            Reports.Error($"The version history \"{Key}\" can't be read and begins anew.", exception);
            return null;
        }
    }

    private static void Record(EnumAction action)
    {
        var data = TrackData!;
        // Indexes begin at 1 and a new history has CurrentIndex 0, so nothing is found for the
        // first record, and NoVersion and build 0 are used below.
        var last = data.VersionChangeHistory.Find(r => r.Index == data.CurrentIndex);
        var record = new VersionChangeRecord
        {
            Index = data.CurrentIndex + 1,
            Action = action,
            Timestamp = TimeUtils.GetEpochTimestamp().ToString(CultureInfo.InvariantCulture),
            FromVersion = last?.ToVersion ?? NoVersion,
            FromBuildNumber = last?.ToBuildNumber ?? 0,
            ToVersion = HWApp.AppVersion,
            ToBuildNumber = HWApp.AppBuildNumber,
        };
        data.VersionChangeHistory.Add(record);
        (data.CurrentIndex, data.LastTrackedVersion, data.LastTrackedBuildNumber) = (record.Index, record.ToVersion, record.ToBuildNumber);
        // Saved before the migrator runs, so the next start in this version finds the change
        // already recorded and doesn't run the migrator again.
        Store.SetString(Key, Json.Write(data), flush: true);
        Logger.Info($"Version change tracked: {record.ToLogString()}");

        if (action == EnumAction.UPDATE)
            RunMigrator(record.FromVersion, record.ToVersion);
    }

    private static void RunMigrator(string from, string to)
    {
        Logger.Info($"Trying to run migrator from \"{from}\" to \"{to}");
        var key = $"{from}_{to}";
        // The map can't be null here, because Track calls Init before it calls Record.
        if (!_state.Migrators!.TryGetValue(key, out var migrator))
        {
            Logger.Info($"Cannot find migrator from \"{from}\" to \"{to}, so skipping it.");
            return;
        }

        Run("BACKUP", "backup", migrator.Backup);
        if (!Run("MIGRATE", "MIGRATE", () => migrator.Migrate()))
            Run("ROLLBACK", "ROLLBACK", migrator.Rollback);

        // Turns an exception from a step into a critical log entry and false, so a failing
        // migrator doesn't stop the caller of Track. The false from MIGRATE is what starts the
        // rollback.
        bool Run(string name, string nameInErrors, Action operation)
        {
            Logger.Info($"Running {name} operation for migrator from \"{from}\" to \"{to}\" [{migrator.GetType().Name}]");
            try
            {
                operation();
                return true;
            }
            catch (Exception exception)
            {
                Logger.Critical(
                    $"An exception occured during migrator {nameInErrors} execution with key \"{key}\"!!! "
                    + $"[{migrator.GetType().Name}]\n\tException: {exception}");
                return false;
            }
        }
    }

    private sealed class State
    {
        public Dictionary<string, IVersionChangeMigrator>? Migrators;
        public VersionTrackData? TrackData;
    }
}
