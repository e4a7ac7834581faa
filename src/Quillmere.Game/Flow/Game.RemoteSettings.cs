using Quillmere.Backend.GameServers;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Flow;

// The settings that the game's server may send. That server is switched off, so the start doesn't ask for them.
public sealed partial class Game
{
    private const float LongestSettingsWait = 64;

    /// <summary>Doubles with each failure and never shrinks.</summary>
    public float updateRemoteWaitSecondsAfterError { get; private set; } = 1;

    /// <summary>Asks again and again until there is an answer.</summary>
    public void updateRemoteApplicationSettings()
    {
        if (HWServices.GetGameBackendService().GetModule<CommonGBSModule>() is { } module)
            module.GetApplicationSettings(EmberfoldAppConfig.APPLICATION_ID, OnRemoteSettings, OnRemoteSettingsError);
        else
            OnRemoteSettingsError(new GameBackendServiceException("Common module adapter is not set."));
    }

    public void TryUpdateRemoteApplicationSettings()
    {
        updateRemoteWaitSecondsAfterError = Math.Clamp(updateRemoteWaitSecondsAfterError * 2, 1, LongestSettingsWait);
        StartRoutine(CallUpdateRemoteApplicationSettings(updateRemoteWaitSecondsAfterError));
    }

    private IEnumerator<Wait> CallUpdateRemoteApplicationSettings(float afterSeconds)
    {
        yield return Wait.Seconds(afterSeconds);
        updateRemoteApplicationSettings();
    }

    private static void OnRemoteSettings(RemoteAppSettings? settings)
    {
        ApplicationSettings.Take(settings);
        Reports.Info($"[Game] Autosave interval is set to: {EmberfoldAppConfig.AUTO_SAVE_INTERVAL}");
    }

    private void OnRemoteSettingsError(GameBackendServiceException error)
    {
        Reports.Error("--------------------->>> Game.UpdateCurrentVersion.Error " + error);
        TryUpdateRemoteApplicationSettings();
    }
}
