/*
 * Holds the ordered list of start-up steps and the methods behind the longer ones. Definitions
 * come first, then the Saves step waits until the services are ready and the saves are complete,
 * and the steps after it turn the player's records into running state. Moving a step that reads
 * saves ahead of Saves would let it see missing or partial records. Several steps reset static
 * state before filling it, so that nothing from an earlier load mixes with the new records.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Market;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Flow;

// What is read at the start, in its order.
public sealed partial class Game
{
    /// <summary>Later ones rely on what the earlier ones have read.</summary>
    private static readonly LoadStep[] _loadSteps =
    [
        new("Globals", LoadScriptID.Globals, static _ => Globals.Init()),
        new("Tome Tips", LoadScriptID.TomeTips, static game => game.RunBatch(TomeTip.LoadTips)),
        new("Land Tileset", LoadScriptID.PrimeTilesets, static _ => TilesetManager.Instance.GetTileset("Land")),
        new("Currencies", LoadScriptID.Currencies, static _ => Currencies.Init()),
        new("Loot Tables", LoadScriptID.LootTables, static _ => LoadLoot()),
        new("Match Recipes", LoadScriptID.MatchRecipes, static _ => MatchRecipe.LoadRecipes()),
        new("Object Definitions", LoadScriptID.MatchObjectDefinitions,
            static game => game.RunBatch(MatchObjectDefinition.LoadMatchObjectDefs)),
        new("Projectiles", LoadScriptID.ProjectileDefinitions, static _ => ProjectileDefinition.LoadProjectileDefinitions()),
        new("Dragon Definitions", LoadScriptID.MonsterDefinitions, static _ => MonsterDefinition.LoadMonsterDefs()),
        new("Enemy Definitions", LoadScriptID.EnemyDefinitions, static _ => EnemyDefinition.LoadEnemyDefs()),
        new("Enemy Scenarios", LoadScriptID.EnemyScenarioDefinitions, static _ => EnemyScenarioDefinition.LoadEnemyScenarioDefs()),
        new("Saves", LoadScriptID.NONE, static game => game.OpenSaves()),
        new("Level Data", LoadScriptID.LevelData, static _ => LevelDataManager.ReloadFromSave()) { IsOfPlayer = true },
        new("Build Menu Data", LoadScriptID.BuildMenu_ItemDefinitions, static _ => BuildMenu_ItemDefinition.Init_LoadDefinitions()),
        new("Shop Menu Data", LoadScriptID.ShopMenu_ItemDefinitions, static _ => ShopMenu_ItemDefinition.Init_LoadDefinitions()),
        new("Goals", LoadScriptID.Goals, static _ => LoadGoals()) { IsOfPlayer = true },
        new("Shouts", LoadScriptID.Shouts, static _ => Shouts.LoadShouts()),
        new("Egg Nest Chest Map", LoadScriptID.EggNestChestMap, static _ => EggNestChestMap.Load()),
        new("Retention Chests", LoadScriptID.RetentionChests, static _ => DailyChestDefinition.LoadDailyChestDefinitions()),
        new("Match Recipe Cleanup", LoadScriptID.MatchRecipeCleanup, static _ => MatchRecipe.CleanUp()),
        new("Timed Shop Menu Data", LoadScriptID.TimedShopMenu_ItemDefinitions,
            static _ => TimedShopMenu_ItemDefinition.Init_LoadDefinitions()),
        new("Sleeping Time Data", LoadScriptID.SleepingTimeData, static _ => SleepingTimeData.LoadData()),
        new("CinematicsData", LoadScriptID.CinematicsData, static _ => CinematicsData.LoadData()),
        new("Egg Bank Item Drop Data", LoadScriptID.EggBankItemDropData, static _ => HWEggBankItemDropManager.Init()),
        new("Billing", LoadScriptID.NONE, static _ => Billing.Initialize()),
        new("Player Game Data", LoadScriptID.LoadPlayerData, static game => game.LoadPlayer()) { IsOfPlayer = true },
        new("Settings", LoadScriptID.LoadSettings, static _ => HWSaveLoad.LoadSettings()?.InitSettingsFromSaveData()) { IsOfPlayer = true },
        new("Owned Monsters", LoadScriptID.LoadAllOwnedMonsters, static _ => LoadDragons()) { IsOfPlayer = true },
        new("Tutorial", LoadScriptID.LoadTutorial, static _ => LoadTutorial()) { IsOfPlayer = true },
        new("ObjectDefState", LoadScriptID.LoadObjectDefState, static _ => LoadDiscoveries()) { IsOfPlayer = true },
        new("Metrics", LoadScriptID.LoadInnerMetrics, static _ => InnerMetrics.Init(HWSaveLoad.LoadMetrics())) { IsOfPlayer = true },
        new("Audio Manager", LoadScriptID.LoadAudioManager, static _ => LoadAudio()),
        new("Egg Bank", LoadScriptID.LoadEggBank, static _ => HWSaveLoad.LoadEggBank()) { IsOfPlayer = true },
        new("Purchase History", LoadScriptID.LoadPurchaseHistory, static _ => LoadPurchases()) { IsOfPlayer = true },
        new("World Map", LoadScriptID.LoadWorldMap, static _ => LoadWorldMap()) { IsOfPlayer = true },
        new("Events", LoadScriptID.Events, static _ => LoadEvents()),
        new("Breeds", LoadScriptID.LoadBreeds, static _ => GameData.breeds = DragonBreedLoader.Load("_Data_Breeds", "_Data_Breeds_Event")),
        new("End", LoadScriptID.NONE, static _ => { }),
    ];

    /// <summary>The saves are those of an account.</summary>
    private bool _isLogined;

    /// <summary>
    /// OpenSaves can run many times while it waits; this keeps it to a single request.
    /// </summary>
    private bool _hasAskedForSaves;
    /// <summary>
    /// Null while the answer is pending, then true or false as the callback reports it.
    /// </summary>
    private bool? _areSavesComplete;

    /// <param name="callback">Hears whether the saves are complete.</param>
    public static void LoadGameState(Action<bool> callback) =>
        HWSyncManager.Instance!.LoadGameState(isComplete =>
        {
            // Counted before the callback, so that the caller already sees the number that belongs
            // to the completed saves. Incomplete saves leave the old count standing.
            if (isComplete)
                CountLevelRewards();
            callback(isComplete);
        });

    private static void LoadLoot()
    {
        LootTable.LoadLootTables();
        LootListDefinition.LoadPredefinedBundles();
    }

    private static void LoadGoals()
    {
        GoalManager.Init();
        GoalManager.LoadGoals();
    }

    private static void LoadDragons()
    {
        // Both maps are static, so entries of a former load would stay beside those of the dragons
        // read now.
        Monster.LoadingSleeperToHomeGuidMap.Clear();
        Monster.LoadingRelaxerToHomeGuidMap.Clear();
        OwnedMonsterManager.Init(HWSaveLoad.LoadMonsters());
    }

    /// <summary>
    /// Without a record an empty one is applied, so the initialisation runs for a new player too.
    /// </summary>
    private static void LoadDiscoveries() => (HWSaveLoad.LoadObjectStates() ?? new()).InitObjectDefStateFromSaveData();

    private static void LoadTutorial()
    {
        // Resetting first means that a player without a record starts with no tip progress, and
        // that one with a record doesn't inherit progress from an earlier load.
        TomeTip.ResetAllProgress();
        if (HWSaveLoad.LoadTutorial() is { } record)
            TomeTip.InitFromSaveData(record);
    }

    private static void LoadWorldMap()
    {
        // Only the reward count and the manager are set up here. The map's own record is read in
        // FinishLoadingWorldMap, when its scene has arrived.
        CountLevelRewards();
        WorldMapManager.Init();
    }

    private static void LoadPurchases()
    {
        // The return value isn't needed, as the call is made for its effect. Timers and offers are
        // renewed in the same step, so that they go with the purchases just read.
        HWSaveLoad.LoadPurchaseHistory();
        HWServices.GetTimerService().LoadTimers();
        HWServices.GetCRMOfferService().ForgetOffers();
    }

    private static void LoadEvents()
    {
        // When no event should be tried, the event manager is not initialised by this step either.
        if (!HWEventManager.ShouldTryLoadEvent)
            return;

        HWEventManager.Init();
        HWEventManager.LoadEvent();
    }

    /// <summary>
    /// Counts the objects in the bring-home record: three stored objects give 3, no record gives 0.
    /// LoadGameState and the World Map step both call it, since each may follow a change of the
    /// saves.
    /// </summary>
    private static void CountLevelRewards() =>
        Component_View_LevelLootWorldButton.CurrentLevelRewardCount = HWSaveLoad.LoadBringHomeData()?.m_drawnObjectsData.Count ?? 0;

    /// <summary>What follows reads saves, and so do the services: without them a player with saves would be taken for a new one.</summary>
    private float OpenSaves()
    {
        // Zero means not done yet. Services and local saves may become ready later, so this is a
        // wait and not a failure.
        if (!HWServices.isReady || HWSaveLoad.localManager is null)
            return 0;

        // LoadGameState uses the instance without a null check, so it has to be installed before
        // the request below.
        if (HWSyncManager.Instance is null)
            InstallSyncManager();
        if (!_hasAskedForSaves)
        {
            _hasAskedForSaves = true;
            // The answer may come at once or in a later frame. Since the field is read only after
            // this, an immediate answer finishes the step in the same call.
            LoadGameState(isComplete => _areSavesComplete = isComplete);
        }

        // Failure throws instead of returning 1, which would let the later steps run on incomplete
        // saves.
        return _areSavesComplete switch
        {
            true => 1,
            null => 0,
            false => throw new InvalidOperationException("The saves could not be completed."),
        };
    }

    /// <summary>Each reads its own record when it is first asked for.</summary>
    private void ForgetFeatures()
    {
        // Called at the start of LoadPlayer, so that these features don't keep what they read for
        // a previously loaded player.
        SeasonManager.Forget();
        PortalManager.Reset();
        CampAndChillManager.Reset();
        _hasReadLands = false;
    }

    private void LoadPlayer()
    {
        ForgetFeatures();
        var record = HWSaveLoad.LoadPlayerData();
        // StartCurrentEvent runs even for a new player. The comparison with false holds only if
        // there is a record and it lacks the event: with no record the left side is null, so Add
        // is never reached on null.
        if (HWEventManager.StartCurrentEvent() is { } current && record?.eventsData.Exists(e => e.m_eventId == current.m_eventId) == false)
            record.eventsData.Add(current); // saves from elsewhere don't know it yet
        DailyPass.Debug_ClearDailyPass();
        Component_View_TimedShopMenu.smartTimedShopIds = [];
        if (record is null)
        {
            // No record means a new game, which is why the Saves step must have finished first: a
            // record that had merely not arrived would end up here too.
            Currencies.SetNewGameData();
            LoginManager.NoticeNewGame();
        }
        else
        {
            record.InitGameWithLoadedPlayerData(_isLogined);
        }

        // Created anew on each load, after the currencies or the record have been applied. A new
        // player passes null quest data. EnterCamp uses this manager when a home area opens.
        DailyQuestManager = new DailyQuestManager(record?.m_dailyQuestData);
    }

    private static void LoadAudio()
    {
        // The manager has to be created from its prefab before Instance is used below.
        Globals.CreateFromPrefab(nameof(AudioManager));
        Rehearsal.Play();
        // The settings are read again here to set the two switches on the managers. Without a
        // record both keep the values they start with.
        if (HWSaveLoad.LoadSettings() is not { } settings)
            return;

        AudioManager.Instance.IsSoundOn = settings.m_soundOn;
        MusicManager.Instance.IsMusicOn = settings.m_musicOn;
    }
}
