/*
 * Fixed answers about the backend, plus one real lookup, that of the local database. The fixed
 * ones read no state, so they hold before any service has started.
 */
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Errors;

namespace Quillmere.Backend.GameServers;

/// <summary>What adapters may ask about the backend, which is switched off.</summary>
public static class GameBackendServiceUtils
{
    public static bool IsAvailable() => false;

    public static bool IsAuthenticated() => false;

    public static string GetPlatform() => "android";

    public static string GetGameSparksDeviceAuthPlayerID() => "";

    public static string GetStoredDeviceID() => "";

    public static string? GetNimbrelUserID() => null;

    /// <summary>
    /// Turns an HWException into a log line and null, so callers must check the result. Other
    /// exceptions pass through.
    /// </summary>
    public static IPersistencyService? GetLocalDBProvider()
    {
        try
        {
            return HWServices.GetDB();
        }
        catch (HWException exception)
        {
            GameBackendService.Log("Could not get local database provider. Error details: " + exception.Message);
            return null;
        }
    }
}
