using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Tests;

/// <summary>A player who taps through every tip as soon as it comes, so that the level goes on.</summary>
public sealed class TipReader : Component
{
    protected override void OnCreate() => SceneObject.SurvivesScenes = true;

    protected override void OnStep()
    {
        if (TomeTip.AnyTutorialShowing())
            InLevel_UIEventHandler.Instance.TomeTipWindowComponent.Tapped();
    }
}
