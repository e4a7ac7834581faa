using Quillmere.Analytics;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market.Purchasing;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.Levels;

// The one door into a level, from wherever the player comes.
public sealed partial class WorldMapManager
{
    /// <summary>Does not ask whether the level is unlocked.</summary>
    /// <param name="levelID">A level, a challenge, an event or a camp.</param>
    /// <param name="addWorldMapToBackStack">The back key then returns to the map.</param>
    /// <param name="transition">Of the panel that goes if the level's save turns out to be outdated.</param>
    /// <param name="location">The level's place on the map.</param>
    /// <returns>True when the level is being loaded. Otherwise nothing was charged.</returns>
    public static bool TryEnterLevelAndChargeProperEnergyCost(
        string levelID, bool addWorldMapToBackStack, Component_View_UITransition? transition = null, WorldMapLocation? location = null)
    {
        // The game would refuse to load, and buttons still work while the curtain closes.
        if (Game.IsChangingScenes || (HWSyncManager.IsEnabled && HWSyncManager.Instance?.IsConnected() == false))
            return false;
        if (LevelDataManager.LevelData[levelID] is not { } level || !TryUseSave(level, transition, location) || !TryChargeEnergy(level))
            return false;

        if (Exists)
            Instance.mostRecentLevelId = Instance.templevelID = levelID;
        if (addWorldMapToBackStack)
            AndroidBackPathItem.AddWorldMap();
        TellOfEntry(level);
        Game.Instance!.LoadLevel(levelID);
        return true;
    }

    internal static bool TakesEnergy(string levelID) =>
        LevelDataManager.LevelData.TryGetValue(levelID, out var level) && EnergyToEnter(level) > 0;

    /// <summary>A level that was left before its end costs more, though never more than a player can hold.</summary>
    internal static int EnergyToEnter(LevelData level) =>
        level.EnergyCost < 1 ? 0
        : Level.LevelSaveFileExists(level.LevelID)
            ? Math.Min(level.EnergyCost + level.TimesExitedWithoutEnd, Currencies.CurrencyCaps[CurrencyID.Energy])
        : level.EnergyCost;

    /// <summary>False when there is a save that was made for another version of the level's map.</summary>
    private static bool TryUseSave(LevelData level, Component_View_UITransition? transition, WorldMapLocation? location)
    {
        var id = level.LevelID;
        if (!Level.LevelSaveFileExists(id))
            return true;

        var (saved, current) = ((int)Level.GetSaveFileMapVersion_IfSaveExists(id), Level.GetMostCurrentMapVersionNumber(id));
        if (saved == current)
            return true;

        if (level.IsAHomeArea)
        {
            ErrorSink.Report($"Camp had an unexpected version number: {saved}. Expected {current}");
            if (saved < 0)
                HWSaveLoad.ForceDeleteCorruptedFile(id);
            return saved >= 0;
        }

        transition?.Hide();
        Level.DeleteSaveFileAndBackup(id);
        location?.HideInProgressText();
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                ScriptLocalization.Get("Script/Dialog_LevelUpdated_Title"), ScriptLocalization.Get("Script/Dialog_LevelUpdated_Body")),
            PopupAdditionMode.STACK);
        return false;
    }

    private static bool TryChargeEnergy(LevelData level)
    {
        var cost = EnergyToEnter(level);
        if (cost == 0)
            return true;

        if (!Currencies.CanAfford(CurrencyID.Energy, cost))
        {
            Currencies.ShowNotEnoughEnergyDialog(cost);
            return false;
        }

        Currencies.Charge(CurrencyID.Energy, cost);
        return true;
    }

    private static void TellOfEntry(LevelData level)
    {
        var type = PurchaseManager.GameType(level.LevelID);
        AnalyticeInitializing.ResetValue();
        var owned = AnalyticeInitializing.GetCurrencyParameters();
        if (type == GameType.Camp)
        {
            AnalyticsManager.Instance.CampEnterEvent(owned);
        }
        else
        {
            AnalyticsManager.Instance.LevelStartEvent(owned, new LevelStartParameters
            {
                LevelNumber = ServerCvlManager.indexLevel,
                PlayCount = AnalyticeInitializing.AddAttribPlayLevel(level.LevelID)._counter,
                GameType = type,
                StartType = StartType.Start,
            });
        }

        // Also for a camp: a record that was first made when the player leaves would wipe what the visit has counted.
        AnalyticeInitializing.ChangeStartTypeAttribLevel(level.LevelID, StartType.Start);
    }
}
