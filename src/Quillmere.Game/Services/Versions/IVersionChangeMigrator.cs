namespace Quillmere.Services.Versions;

/// <summary>Brings the player's data from one version of the game to another, when the game first starts in the new one.</summary>
public interface IVersionChangeMigrator
{
    string FromVersion { get; }

    string ToVersion { get; }

    /// <summary>Both versions, joined by "_".</summary>
    string MigratorKey { get; }

    void Backup();

    bool Migrate();

    /// <summary>Undoes a migration that failed.</summary>
    void Rollback();

    void Destroy();
}
