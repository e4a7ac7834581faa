using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Behaviours;

/// <summary>A thing on the board that has a tip to tell. A question mark and an arrow show until the player has heard it.</summary>
public sealed class Component_TomeTipObj : Component
{
    public SceneObject m_bouncingArrow = null!;
    public DrawnObject m_drawnObject = null!;

    /// <summary>Lets the player do nothing else before.</summary>
    public SceneObject? m_blockAllInputObject;

    private TomeTip? _tip;

    private bool IsWaiting => _tip is { EverViewed: false } && (Game.TutorialOn || _tip.ForceEvenIfTutorialIsOff);

    public void DrawnObjectTapped()
    {
        if (_tip is null)
            return;

        _tip.Show(this, tipRequestedManuallyByPlayer: true, showCinematic: true);
        BouncingArrow.Disable(HelpArrowTypeID.TomeTipPointer);
    }

    public void UpdateQuestionMarkAndEffectsState()
    {
        if (IsWaiting && _tip!.LockInput)
            m_blockAllInputObject?.Active = true;
        m_drawnObject.ObjContainer?.SetActive(IsWaiting);
    }

    /// <summary>The player has read the last page.</summary>
    public void CompletedTheTip()
    {
        UpdateQuestionMarkAndEffectsState();
        m_drawnObject.Deselect(moveCenterForce: false);
        if (_tip is { DeleteOnDone: true })
            m_drawnObject.DestroyDrawnObject(DeathReasonID.PurposeFulfilled);
    }

    protected override void OnCreate()
    {
        var level = DrawnObject.CurrentLevel?.Data;
        if (level is { HasTomeTip: true })
            _tip = TomeTip.Tips[level.TomeTipID];
        m_bouncingArrow.Active = IsWaiting && level!.ShowArrowOnTomeTip;
        if (_tip is not null)
            return;

        ErrorSink.Report("TomeTipObj is reporting that there is no TomeTip set for this level in Level Data!");
        Enabled = false;
    }

    protected override void OnStart() => UpdateQuestionMarkAndEffectsState();
}
