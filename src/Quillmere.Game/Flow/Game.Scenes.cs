using Quillmere.Engine;
using Quillmere.Social;

namespace Quillmere.Flow;

// The one way from scene to scene: save, show the transition, flush, load, tidy up.
public sealed partial class Game
{
    /// <summary>Opens a level or a camp of the player's.</summary>
    [Pending]
    public void LoadLevel(string levelID) { }

    /// <summary>Leaves the current level for the world map.</summary>
    [Pending]
    public void Request_LoadWorldMap() { }

    [Pending]
    public void Request_LoadWorldMap(bool saveState) { }

    /// <summary>Opens the camp that was played last.</summary>
    [Pending]
    public void Request_LoadHome(bool fallbackToWorld) { }

    [Pending]
    public void LoadFriendCamp(HWUserModel user, HWFriendCamp campData) { }

    [Pending]
    public void SaveCurrentSceneAndPlayerData(bool syncRemote = false, bool issaveToServer = false) { }

    [Pending]
    public void TrySaveLevel_OrResetCompletedLevel(bool unused = false) { }

    [Pending]
    public void DeleteCurrentLevelNow() { }

    [Pending]
    public void ShowScreenTransition(string text) { }

    [Pending]
    public void HideScreenTransition() { }

    /// <summary>Asks whether the player wants to leave the game.</summary>
    [Pending]
    public void Quit() { }

    /// <summary>Reads all saves again after others have replaced them.</summary>
    [Pending]
    public void ReloadFromSave(bool isLogined) { }
}
