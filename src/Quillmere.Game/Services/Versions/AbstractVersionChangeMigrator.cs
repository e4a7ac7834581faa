/*
 * Keeps the two versions and derives from them the key by which the tracker finds a migrator:
 * "1.0" and "1.1" give "1.0_1.1".
 */
namespace Quillmere.Services.Versions;

public abstract class AbstractVersionChangeMigrator(string fromVersion, string toVersion) : IVersionChangeMigrator
{
    public string FromVersion { get; } = fromVersion;

    public string ToVersion { get; } = toVersion;

    public string MigratorKey => $"{FromVersion}_{ToVersion}";

    public abstract void Backup();

    public abstract bool Migrate();

    public abstract void Rollback();

    public abstract void Destroy();
}
