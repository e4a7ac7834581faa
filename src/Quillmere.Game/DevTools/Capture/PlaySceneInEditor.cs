using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;

namespace Quillmere.DevTools;

/// <summary>
/// Plays the level that was last open in the level editor: the game loads its data and saves as ever, and opens that one.
/// </summary>
public sealed class PlaySceneInEditor : Component
{
    public const string LevelKey = "levelNameEditor";

    protected override void OnCreate()
    {
        if (Edition.IsInEditor && Preferences.Current.GetText(LevelKey) is { Length: > 0 } level)
            Launch.FirstLevel = level;
        Stage.Scenes.Load(nameof(SceneID.APP_LOADER));
    }
}
