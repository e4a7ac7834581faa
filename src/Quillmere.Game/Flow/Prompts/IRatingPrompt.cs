namespace Quillmere.Flow;

public enum RatingError { BundleIdDoesNotMatchAppStore, AppNotFoundOnAppStore, NotTheLatestVersion, Network, AppStoreIDNotFound, Unknown }

/// <summary>Knows when the player may be asked for a rating in the store, and what they answered the last time.</summary>
public interface IRatingPrompt
{
    event Action<RatingError>? Failed;

    /// <summary>Shows the question.</summary>
    Action? ShowPrompt { get; set; }

    bool IsPromptDue { get; }

    bool IsThisVersionRated { get; }

    /// <summary>The game has been started.</summary>
    void CountUse();

    void PromptIfNetworkAvailable();

    void OpenRatePage();

    void Declined();

    void RemindLater();

    /// <summary>As if the game had never been started, nor the question asked.</summary>
    void ResetCounters();
}
