/*
 * Carries what GDPRManager tells its listeners: Type is the key they registered under, and a
 * listener casts to the derived record for details.
 */
namespace Quillmere.Market.Consent;

public enum GDPREvent { ConsentStatusChanged, ConsentDialogLoaded, ConsentDialogFailed, ConsentDialogShown }

public record GDPREventData(GDPREvent Type);

public sealed record GDPREventErrorData(GDPREvent Type, string ErrorMessage) : GDPREventData(Type);

public sealed record GDPREventStatusChangedData(ConsentStatus OldStatus, ConsentStatus NewStatus, bool CanCollectPersonalInformation)
    : GDPREventData(GDPREvent.ConsentStatusChanged);
