/*
 * Hovers over one dragon home and offers two buttons, one for that home and one for the whole
 * level. AttachTo has to name the home before the first step, because a control without a living
 * home destroys itself. Each step then follows the home and sets which buttons can be used, from
 * who is inside the home and who is awake anywhere.
 */
using System.Numerics;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Behaviours;

/// <summary>Two buttons over a home: one wakes its dragons, the other sends all dragons to bed. A remote switch turns them on.</summary>
public sealed class Component_DragonSleepControl : Component
{
    public static readonly Vector3 SCALE = Component_ProgressMeter.k_ViewtoWorldProgressMeterScale;

    public Button ButtonWake = null!;
    public Button ButtonForceSleeping = null!;
    public Vector3 PositionOffset = new(0, 0.6f, -1);

    private static readonly Predicate<Monster> _isAwake = static dragon => dragon.MonsterState != MonsterStateID.Sleep;

    private Component_MonsterHome? _target;

    protected override void OnStep()
    {
        UpdatePosition();
        // Looks at the target again, as the line before may just have destroyed this control for
        // want of a home.
        UpdateEnabledState();
    }

    public static List<Monster> GetNonSleepers() => Monster.Monsters.FindAll(_isAwake);

    public void AttachTo(Component_MonsterHome home) => (_target, SceneObject.LocalScale) = (home, SCALE);

    public void UpdatePosition()
    {
        if (_target.IsAlive())
            SceneObject.Position = _target.SceneObject.Position + PositionOffset;
        else
            SceneObject.Destroy();
    }

    public void UpdateEnabledState()
    {
        if (!_target.IsAlive())
            return;

        Allow(ButtonWake, _target.Sleepers.Count + _target.Relaxers.Count > 0);
        Allow(ButtonForceSleeping, Monster.Monsters.Exists(_isAwake));

        static void Allow(Button button, bool isUsable)
        {
            // Written only on a change, so that the button isn't set anew at each step.
            if (button.IsUsable != isUsable)
                button.IsUsable = isUsable;
        }
    }

    /// <summary>Who is still on the way in turns round.</summary>
    public void OnWake()
    {
        if (!_target.IsAlive())
            return;

        // Matched by the scene object they are heading for, so dragons bound for other homes
        // aren't disturbed.
        foreach (var dragon in Monster.Monsters)
            if (dragon.InAHome && dragon.m_actionTarget?.SceneObject == _target.SceneObject)
                dragon.SetToIdle();
        _target.WakeAllSleepers();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_ForceDragonsWakeUp);
        TomeTip.ShowGameTip(GameTipTypeID.Tip_WakeTest_WakeButton);
    }

    public void OnForceSleeping()
    {
        // GetNonSleepers returns a new list, so dragons can change state here without upsetting
        // the loop.
        foreach (var dragon in GetNonSleepers())
            dragon.ForceSleep();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_ForceDragonsGoToSleep);
        TomeTip.ShowGameTip(GameTipTypeID.Tip_WakeTest_SendToSleepButton);
    }
}
