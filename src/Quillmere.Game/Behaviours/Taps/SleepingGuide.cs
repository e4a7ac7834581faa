using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Timelines;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

/// <summary>Zeza, asleep as a stone for three hundred years. The light that wins the level wakes her.</summary>
public sealed class SleepingGuide : Component
{
    /// <summary>Shows that the voice of the tip is hers.</summary>
    public SceneObject mumble = null!;

    /// <summary>She is out of the stone.</summary>
    public void Celebrate()
    {
        if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.HWCinematicController?.StartCustomAnimation("zeza_return_to_life");
    }

    public void Greet()
    {
        if (Get<DrawnObject>() is { } stone)
            FloatingText.CreateInfoText(ScriptLocalization.Get("Script/ZezaAwake"), InfoTextColorID.Blue, stone, TextAppearLocationID.Right);
    }

    protected override void OnStep()
    {
        mumble.Active = TomeTip.AnyTutorialShowing();
        if (DrawnObject.CurrentLevel is not { LevelComplete: true })
            return;

        Get<Timeline>()?.Play("Wake");
        Enabled = false;
    }
}
