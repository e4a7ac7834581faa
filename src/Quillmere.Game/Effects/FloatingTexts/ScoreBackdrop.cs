using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>Makes the backdrop of the score stand out in levels that are all about the score.</summary>
public sealed class ScoreBackdrop : Component
{
    public const float eventLevelAlpha = 173f / 255;
    public const float normalAlpha = 46f / 255;

    protected override void OnStep()
    {
        if (Game.Instance?.CurrentLevel is not { Data: not null, LoadComplete: true } || SceneObject.Get<Image>() is not { } backdrop)
            return;

        backdrop.Opacity = Game.InAnEventArea_Type2_ScorePuzzle ? eventLevelAlpha : normalAlpha;
        Enabled = false;
    }
}
