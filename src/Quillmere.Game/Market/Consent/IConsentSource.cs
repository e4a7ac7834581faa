namespace Quillmere.Market.Consent;

public enum ConsentStatus { Unknown, Denied, DoNotTrack, PotentialWhitelist, Consented }

/// <summary>What the library of an ad mediator knows of the player's consent.</summary>
public interface IConsentSource
{
    /// <summary>The old status, the new one, and whether personal information may now be collected.</summary>
    event Action<ConsentStatus, ConsentStatus, bool>? StatusChanged;

    event Action? DialogLoaded;

    event Action<string>? DialogFailed;

    event Action? DialogShown;

    /// <summary>None while it doesn't know.</summary>
    bool? IsGdprApplicable { get; }

    bool CanCollectPersonalInfo { get; }

    ConsentStatus CurrentConsentStatus { get; }

    bool IsConsentDialogLoaded { get; }

    bool ShouldShowConsentDialog { get; }

    void LoadConsentDialog();

    void ShowConsentDialog();
}
