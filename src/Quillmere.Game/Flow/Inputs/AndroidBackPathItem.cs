using System.Linq;
using Quillmere.Core;
using Quillmere.DevTools;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Flow;

/// <summary>One place to which the back key returns. Together they are the way by which the player came.</summary>
public sealed class AndroidBackPathItem(AndroidBackPathItemTypeID type, string levelID)
{
    public AndroidBackPathItemTypeID Type = type;

    /// <summary>Empty for the world map.</summary>
    public string TargetLevelID = levelID;

    /// <summary>The next place to return to is the last.</summary>
    public static List<AndroidBackPathItem> BackButtonStack { get; private set; } = [];

    public static void AddWorldMap()
    {
        if (!IsLastItemWorldMap())
            BackButtonStack.Add(new(AndroidBackPathItemTypeID.LoadWorldMap, ""));
    }

    public static void AddLevel(string levelID)
    {
        if (!IsLastItemLevelId(levelID))
            BackButtonStack.Add(new(AndroidBackPathItemTypeID.LoadLevel, levelID));
    }

    public static bool IsLastItemWorldMap() => BackButtonStack is [.., { Type: AndroidBackPathItemTypeID.LoadWorldMap }];

    public static bool IsLastItemLevelId(string levelID) =>
        BackButtonStack is [.., { Type: AndroidBackPathItemTypeID.LoadLevel } last] && last.TargetLevelID == levelID;

    /// <summary>No way leads back into a level that has ended.</summary>
    public static void LevelJustWonOrLost(string levelID)
    {
        if (IsLastItemWorldMap())
            BackButtonStack.RemoveAt(BackButtonStack.Count - 1);
        BackButtonStack.RemoveAll(item => item.Type == AndroidBackPathItemTypeID.LoadLevel && item.TargetLevelID == levelID);
    }

    public static void ResetAndInitStack() => BackButtonStack.Clear();

    /// <summary>Goes back one place; from the last one the player is asked whether to leave the game.</summary>
    public static void AndroidBackButtonPressed()
    {
        if (Component_View_IsModal.AreAnyPopupsShowing() || Game.NumAndroidBackButtonHandlersShowing > 0)
            return;

        ConsoleCommands.TEST_SimulateAndroidBackButtonPress = false;
        if (StaysForAMoment() || ClosesGoalCard())
            return;
        if (Game.Instance is not { CurrentLevel: null or { m_state: LevelStateID.Playing } } game)
            return;

        BackButtonStack.RemoveAll(static item => item.LeadsIntoClosedEvent);
        CleanLastItemsIfDupesOfCurrentLocation();
        if (BackButtonStack is not [.., var last])
        {
            game.Quit();
            return;
        }

        BackButtonStack.RemoveAt(BackButtonStack.Count - 1);
        last.Return(game);
        TryPrintDebugBackButtonStack();
    }

    /// <summary>For a screen that closes when the key goes down: the release must not also leave the place. Whatever else it closes hears it.</summary>
    public static void StayHere()
    {
        if (Game.NumAndroidBackButtonHandlersShowing == 0)
            Stage.Current.Input.UseUp(Key.Back);
    }

    /// <summary>Drops the last places as long as they lead to where the player is already.</summary>
    public static void CleanLastItemsIfDupesOfCurrentLocation()
    {
        for (var i = BackButtonStack.Count - 1; i >= 0; i--)
        {
            var item = BackButtonStack[i];
            if (item.Type is not (AndroidBackPathItemTypeID.LoadLevel or AndroidBackPathItemTypeID.LoadWorldMap))
                ErrorSink.Report($"Unknown type in AndroidBackPathItem::CleanLastItemsIfDupesOfCurrentLocation(): {item.Type}");
            else if (item.IsHere)
                BackButtonStack.RemoveAt(i);
            else
                return;
        }
    }

    public static string GetAsString() =>
        string.Concat(BackButtonStack.Select(static (item, index) => $"[{index}] - {item.Type}{item.NameOfLevel}    "));

    public static void TryPrintDebugBackButtonStack()
    {
        if (DEBUG.PrintBackButtonStack)
            Globals.LogEngineMessage($"BACK BUTTON STACK:\n{GetAsString()}");
    }

    internal static void Reset() => BackButtonStack = [];

    private bool IsHere => Type == AndroidBackPathItemTypeID.LoadWorldMap ? Game.InWorld : Game.Instance?.CurrentLevel?.ID == TargetLevelID;

    private bool LeadsIntoClosedEvent =>
        LevelDataManager.LevelData.TryGetValue(TargetLevelID, out var level) && level.IsEventLevel && !HWEventManager.IsLive(TargetLevelID);

    private string NameOfLevel => Type != AndroidBackPathItemTypeID.LoadLevel ? ""
        : LevelDataManager.LevelData[TargetLevelID] is { IsAHomeArea: false } level ? $"--> {level.LevelBanner}"
        : "--> ---HOME---";

    /// <summary>What comes only once is not left by a key. What waits for the player it closes, as a tap does.</summary>
    private static bool StaysForAMoment()
    {
        if (Attention.Banner is { inputEnabled: true } banner)
        {
            Stage.Current.Input.UseUp(Key.Back); // or it would also close what comes next
            banner.Hide();
            return true;
        }

        if (Attention.Film is { ScreenTakeoverUI.Active: true } lesson)
        {
            lesson.OnOKClicked();
            return true;
        }

        return Attention.IsOnShow || PopupManager.GetFirstDialogs() is not null // which opens in the next frame
            || (Game.InWorld && WorldMapManager.Exists && WorldMapManager.Instance.BannersToCome > 0);
    }

    private static bool ClosesGoalCard()
    {
        if (!InLevel_UIEventHandler.Exists || !InLevel_UIEventHandler.Instance.Universal_Goals_InfoPanel.Active)
            return false;

        InLevel_UIEventHandler.Instance.GoalInfoPanelClicked();
        return true;
    }

    /// <summary>A key that is struck by chance spends no energy: the way out of a level and back into it are then only shown.</summary>
    private void Return(Game game)
    {
        switch (Type)
        {
            case AndroidBackPathItemTypeID.LoadWorldMap when Game.InAwayLevel && InLevel_UIEventHandler.Exists:
                BackButtonStack.Add(this);
                InLevel_UIEventHandler.Instance.LevelOptionsButtonClicked(challengePurchaseRejected: false);
                break;
            case AndroidBackPathItemTypeID.LoadLevel when WorldMapManager.TakesEnergy(TargetLevelID) && Game.InWorld:
                WorldMapManager.Instance.ShowLevel(TargetLevelID);
                break;
            case AndroidBackPathItemTypeID.LoadLevel when WorldMapManager.TakesEnergy(TargetLevelID):
                BackButtonStack.Add(this); // the map lies on the way
                game.Request_LoadWorldMap();
                break;
            case AndroidBackPathItemTypeID.LoadWorldMap:
                game.Request_LoadWorldMap();
                break;
            case AndroidBackPathItemTypeID.LoadLevel:
                if (!WorldMapManager.TryEnterLevelAndChargeProperEnergyCost(TargetLevelID, addWorldMapToBackStack: false))
                    BackButtonStack.Add(this); // the next press tries again
                break;
            default:
                ErrorSink.Report($"Android Back Path Item tried to attempt travelling back, but there was an unknown type: {Type}");
                break;
        }
    }
}
