/*
 * Holds the label for the score and the object that marks where flying points go, both reached
 * through the level's singleton.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>The interface over a level.</summary>
public sealed partial class InLevel_UIEventHandler : Singleton<InLevel_UIEventHandler>
{
    public Label ScoreLabel_PointsAmount = null!;
    public SceneObject ScorePointsFlyTarget = null!;

    [Pending]
    public bool IsAnyShopShowing => false;
}
