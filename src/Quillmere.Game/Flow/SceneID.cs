namespace Quillmere.Flow;

/// <summary>The scenes by the names under which they are loaded.</summary>
public enum SceneID
{
    /// <summary>The first scene of the program.</summary>
    APP_LOADER,

    /// <summary>The loading screen.</summary>
    GAME_LOADER,

    /// <summary>No scene: the time between leaving one and arriving in the next.</summary>
    SCENE_SWITCH,

    /// <summary>Every level and the player's camp.</summary>
    Scene_Level,

    Scene_WorldMap,

    /// <summary>A friend's camp.</summary>
    Scene_Camp,

    Scene__Error,
}
