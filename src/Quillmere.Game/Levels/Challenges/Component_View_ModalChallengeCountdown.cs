/*
 * Counts down before a challenge, one step for each second of the stage clock. _count runs from 3
 * to 0, where 0 shows the word for go, and at -1 the dialog hides and OnStep does nothing more.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Three, two, one, go. It waits for a tip that is being read.</summary>
public sealed class Component_View_ModalChallengeCountdown : Component
{
    public Label CountdownText = null!;

    private float _time;
    private int _count = 3;

    protected override void OnCreate() => ShowCount();

    protected override void OnStep()
    {
        // No time is added while a tip shows, so the count resumes where it stopped.
        if (_count < 0 || TomeTip.AnyTutorialShowing())
            return;

        _time += Stage.Clock.Delta;
        if (_time <= 1)
            return;

        // What ran over the second is dropped, so a slow frame cannot skip a number.
        _time = 0;
        if (--_count < 0)
            Get<Component_View_UITransition>()!.Hide();
        else
            ShowCount();
    }

    private void ShowCount()
    {
        // The mark goes first in right-to-left languages: "! 3" in place of "3!".
        CountdownText.Text = _count < 1 ? ScriptLocalization.Get("Script/Challenge_Start_Go")
            : LocalizeDetect.IsRight2Left ? "! " + Digits.Of(_count)
            : Digits.Of(_count) + "!";
        Tween.PunchScale(CountdownText.SceneObject, "Count", time: 0.8f, xyGrowth: 0.4f);
        AudioManager.Instance.Play(_count < 1 ? AudioManager.Instance.SFX_StartPuzzleLevel : AudioManager.Instance.SFX_WheelTick);
    }
}
