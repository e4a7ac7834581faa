using Quillmere.Backend.RemoteConfig;
using Quillmere.Core;
using Quillmere.Interface;
using Quillmere.Services;

namespace Quillmere.Flow;

// A game from the cloud takes the place of this one.
public sealed partial class Game
{
    /// <summary>
    /// Reads all that belongs to the player again after another game has come in the place of this one, in the same steps as at the start,
    /// and opens the world map.
    /// </summary>
    public void ReloadFromSave(bool isLogined)
    {
        CrashReporter.Log("Reload game with new cloud save - Start");
        (m_gameDataLoaded, _isLogined) = (false, isLogined); // half of each game must not be saved
        for (var i = 0; i < _loadSteps.Length; i++)
        {
            if (!_loadSteps[i].IsOfPlayer || RunLoadStep(i) is not null)
                continue;

            ShowFatalFailurePopup(); // the saves are whole, and the next start reads them
            return;
        }

        m_gameDataLoaded = true;
        if (EmberfoldAppConfig.IN_TARNWELL_TEST && !player.isTarnwellEnabled)
            HWServices.GetABTestService().ForceToExitCurrentTest();
        CrashReporter.Log("Reload game with new cloud save - End");
        if (WorldMap_UIEventHandler.Exists)
            WorldMap_UIEventHandler.Instance.UpdateUI();
        Request_LoadWorldMap(saveState: false);
    }
}
