using Quillmere.Analytics.GameEvents;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Flow;

public sealed partial class Game
{
    /// <summary>Reads all saves again after others have replaced them, and opens the world map.</summary>
    public void ReloadFromSave(bool isLogined)
    {
        CrashReporter.Log("Reload game with new cloud save - Start");
        Monster.LoadingSleeperToHomeGuidMap.Clear();
        Monster.LoadingRelaxerToHomeGuidMap.Clear();
        TomeTip.ResetAllProgress();
        LoadPlayer(isLogined);
        HWSaveLoad.LoadSettings()?.InitSettingsFromSaveData();
        if (EmberfoldAppConfig.IN_TARNWELL_TEST && !player.isTarnwellEnabled)
            HWServices.GetABTestService().ForceToExitCurrentTest();
        OwnedMonsterManager.Init(HWSaveLoad.LoadMonsters());
        LoadTutorial();
        HWSaveLoad.LoadObjectStates()?.InitObjectDefStateFromSaveData();
        InnerMetrics.Init(HWSaveLoad.LoadMetrics());
        HWSaveLoad.LoadEggBank();
        HWSaveLoad.LoadPurchaseHistory();
        Component_View_TimedShopMenu.smartTimedShopIds = [];
        LevelDataManager.ReloadFromSave();
        GoalManager.LoadGoals();
        WorldMapManager.Init();
        CrashReporter.Log("Reload game with new cloud save - End");
        if (WorldMap_UIEventHandler.Exists)
            WorldMap_UIEventHandler.Instance.UpdateUI();
        Request_LoadWorldMap(saveState: false);
    }
}
