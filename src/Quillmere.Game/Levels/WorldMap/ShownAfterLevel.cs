using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Levels;

/// <summary>A part of the map that is there only once a level is won, such as the moon. It waits until the guide has told of it.</summary>
public sealed class ShownAfterLevel : Component
{
    public string LevelID = "";
    public SceneObject sight = null!;

    protected override void OnStep()
    {
        var isWon = WorldMapManager.IsLevelCompleted(LevelID);
        sight.Active = isWon && Game.Instance?.m_levelIDJustCompletedForFirstTime != LevelID
            && !WorldMap_UIEventHandler.Instance.TomeTipWindowComponent.IsShowing;
        Enabled = isWon && !sight.Active;
    }
}
