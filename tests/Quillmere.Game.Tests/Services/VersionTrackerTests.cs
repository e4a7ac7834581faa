/*
 * Follows the version tracker through an installation, an update, a failed migration and a damaged
 * history. Release writes the build settings that say which version is running, Start brings the
 * services up with the given migrators, and Track compares that version with the stored history.
 * The migrators write their steps into one shared list, which shows what ran and in which order.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Versions;

namespace Quillmere.Tests.Services;

public class VersionTrackerTests
{
    private const string Key = "sttg/coreapp/versiontrackdata";

    private readonly List<string> _calls = [];
    private ContentFolder _content = null!;
    private GameStage _stage = null!;

    [SetUp]
    public void Begin()
    {
        // NUnit by default keeps one fixture object for all its tests, so steps of an earlier test
        // would still be in the list.
        _calls.Clear();
        _content = new ContentFolder();
        _content.Add(ContentKind.Settings, "Services", "{}");
        Release(2);
        _stage = new GameStage(content: _content);
        _stage.Clock.SetUtcNow(DateTime.UnixEpoch.AddSeconds(1000));
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// Track isn't called here, as starting the services already records the version. The migrator
    /// fits the step from 0.0.0 to 2 exactly and still must not run.
    /// </summary>
    [Test]
    public void AnInstallationIsRecordedWithoutMigration()
    {
        Start(new Migrator("0.0.0", "2", _calls));

        Assert.That(HWServices.GetDB().GetString(Key, null), Is.EqualTo(
            """{"VersionChangeHistory":[{"Index":1,"Action":0,"Timestamp":"1000","FromVersion":"0.0.0","FromBuildNumber":0"""
            + ""","ToVersion":"2","ToBuildNumber":20}],"LastTrackedVersion":"2","LastTrackedBuildNumber":20,"CurrentIndex":1}"""));
        Assert.That(_calls, Is.Empty);
    }

    [Test]
    public void AChangeOfVersionRunsItsMigratorOnce()
    {
        Start(new Migrator("2", "3", _calls));
        HWAppVersionTracker.Track();
        Assert.That(_calls, Is.Empty, "nothing has changed");

        // Only now do the versions differ. The first Track migrates and records version 3, so the
        // second finds nothing to do.
        Release(3);
        HWAppVersionTracker.Track();
        HWAppVersionTracker.Track();

        Assert.That(_calls, Is.EqualTo(new[] { "backup", "migrate" }));
        Assert.That(HWAppVersionTracker.TrackData!.VersionChangeHistory.Select(r => $"{r.Index} {r.Action} {r.FromVersion}-{r.ToVersion}"),
            Is.EqualTo(new[] { "1 INSTALL 0.0.0-2", "2 UPDATE 2-3" }));
    }

    [Test]
    public void AFailedMigrationIsUndoneAndTheGameStarts()
    {
        Start(new Migrator("2", "3", _calls) { Fails = true });
        Release(3);

        // Migrate throws in here; the exception must not come out of Track, and Rollback must
        // follow.
        HWAppVersionTracker.Track();

        Assert.That(_calls, Is.EqualTo(new[] { "backup", "migrate", "rollback" }));
    }

    [Test]
    public void AnUnreadableHistoryBeginsAnew()
    {
        Start();
        HWServices.GetDB().SetString(Key, "{", flush: false);

        HWAppVersionTracker.Track();

        // The index was 1 before the damage too, so it is the logged error that shows the old
        // history was given up.
        Assert.That(HWAppVersionTracker.TrackData!.CurrentIndex, Is.EqualTo(1));
        Assert.That(_stage.Errors, Has.One.Contains("version history"));
    }

    /// <summary>
    /// With two dollar signs only doubled braces are filled in, so the single ones stay JSON.
    /// Version 3 gets build number 30.
    /// </summary>
    private void Release(int version) =>
        _content.Add(
            ContentKind.Settings, "CVLBuildManager", $$"""{"IapClasses":[{"Version":{{version}},"VersionCode":{{version * 10}}}]}""");

    /// <summary>
    /// Fills the contexts before Init, then gives the services half a second to become ready. The
    /// appended null makes each start also check that an empty entry among the migrators does no
    /// harm.
    /// </summary>
    private void Start(params IVersionChangeMigrator?[] migrators)
    {
        ContextBuilder.Create().BeginContext("ctx/common").PutData("shared_s", "secret", false).EndContext()
            .BeginContext("ctx/coreapp")
            .PutData("versiontrackingenabled", "true", false)
            .PutData("versionchangemigratormap", migrators.Append(null).ToList(), false);
        HWServices.Init(() => true);
        _stage.Run(seconds: 0.5f);
        Assert.That(HWServices.isReady, Is.True);
    }

    private sealed class Migrator(string from, string to, List<string> calls) : AbstractVersionChangeMigrator(from, to)
    {
        public bool Fails { get; init; }

        public override void Backup() => calls.Add("backup");

        public override bool Migrate()
        {
            calls.Add("migrate");
            return Fails ? throw new InvalidOperationException("torn") : true;
        }

        public override void Rollback() => calls.Add("rollback");

        public override void Destroy() { }
    }
}
