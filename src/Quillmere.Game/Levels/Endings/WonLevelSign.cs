using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Shows on a screen of the win which level it was, or how many stars it gave.</summary>
public sealed class WonLevelSign : Component
{
    public Label? levelName;
    public List<Image> stars = [];

    protected override void OnEnable()
    {
        if (Game.Instance?.CurrentLevel is not { } level)
            return;

        levelName?.Text = CPRConverter.GetDetectNumberByLocalize(level.Data.LevelBanner);
        for (var i = 0; i < stars.Count; i++)
        {
            stars[i].SceneObject.Active = i < level.Data.MaxStars;
            stars[i].PictureName = i < level.StarsEarned ? "star-full" : "star-empty";
        }
    }
}
