/*
 * Lets a version change have a registered migrator whose steps all succeed without effect, so the
 * tracker never rolls it back.
 */
namespace Quillmere.Services.Versions;

/// <summary>For a change that needs no work.</summary>
public sealed class EmptyVersionChangeMigrator(string fromVersion, string toVersion) : AbstractVersionChangeMigrator(fromVersion, toVersion)
{
    public override void Backup() { }

    public override bool Migrate() => true;

    public override void Rollback() { }

    public override void Destroy() { }
}
