using Quillmere.Backend.AbTests;
using Quillmere.Backend.Verification;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Rest;

namespace Quillmere.Economy;

/// <summary>Tells which rows of a catalogue are meant for this player, and takes a store's receipt apart.</summary>
public static class HWIAPStoreHelper
{
    public static IVerifier? iapVerifier { get; private set; }

    public static bool initialized => iapVerifier is not null;

    public static void Init() => iapVerifier = VerifierFactory.create("android", new CoroutineContollerImpl());

    /// <summary>A row without tags is for everybody, one tagged "default" for those whose test names no tags.</summary>
    public static bool IsValidTag(IReadOnlyCollection<string>? tags)
    {
        if (tags is not { Count: > 0 })
            return true;

        // Catalogues are read before the services are up.
        var test = ServiceLocator.Instance.HasService<IABTestService>() ? HWServices.GetABTestService().GetRegisteredTest() : null;
        var wanted = test?.VariantData?["iap_tags"]?.ToString() ?? "default";
        return new HashSet<string>(tags).Overlaps(wanted.Split(','));
    }

    /// <summary>Each layer of a receipt holds the next as a text. No signature is checked here.</summary>
    /// <exception cref="System.Text.Json.JsonException">A layer is no JSON.</exception>
    public static EngineReceiptObject? ResolveEngineReceiptObject(string receipt)
    {
        if (Json.Read<EngineReceiptObject>(receipt) is not { } resolved)
            return null;

        resolved.androidReceipt = Json.Read<EngineAndroidReceiptPayloadObject>(resolved.Payload);
        resolved.androidReceipt?.jsonObject = Json.Read<EngineAndroidReceiptJsonObject>(resolved.androidReceipt.Json);
        return resolved;
    }

    internal static void Reset() => iapVerifier = null;
}
