using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>
/// A board object that moves by itself. Its kind decides what it does and steps it once a frame; how that is done stands here.
/// </summary>
public abstract partial class Being : DrawnObject
{
    private static readonly RangeF _usualPause = new(1.5f, 3);

    /// <summary>The pause before the creature thinks of something; each one has another length.</summary>
    public Timer m_idleTimer { get; set; } = null!;

    /// <summary>For work that takes a while.</summary>
    public Timer m_usageTimer { get; set; } = new(1);

    public BeingSubState_UseObjectStateID BeingSubState_UseObjectState { get; set; }

    public BeingSubState_DropItemID BeingSubState_DropItemState { get; set; }

    public BeingSubState_InteractWithCellID BeingSubState_InteractingWithCellState { get; set; }

    public BeingSubstate_InBattleID BeingSubstate_InBattleState { get; set; }

    /// <summary>Whose idea it was.</summary>
    public AutonomyLevelID AutonomyLevel { get; set; }

    /// <summary>What it uses, attacks or visits.</summary>
    public DrawnObject? m_actionTarget { get; set; }

    public Component_RotatesWithMovement? FlipController { get; set; }

    /// <summary>It likes to be near it.</summary>
    public DrawnObject? m_beingHomeObject { get; set; }

    /// <summary>None while it is out on the board.</summary>
    public Component_MonsterHome? HomeCurrentlyInside { get; set; }

    public BeingDefinition BeingDef => (Definition as BeingDefinition)!;

    public DrawnObject? ActionTarget => m_actionTarget;

    protected virtual RangeF PauseRange => _usualPause;

    // Creatures never rest for long: they step also when nothing moves them.

    public override void WakeUp() { }

    public override void Sleep() { }

    /// <summary>The target is gone, or it merges and will be used up.</summary>
    public bool BadActionTarget() => !m_actionTarget.IsAlive()
        || m_actionTarget is { Definition.HarvestIsExhaustible: true, State: MatchStateID.Matching or MatchStateID.ReservedForMatch };

    public bool IsOverDeadTile() => Board.Instance.GetCell(X, Y) is { Dead: true };

    /// <summary>Forgets what it was about to do. It still holds what it carries.</summary>
    public virtual void SetToIdle()
    {
        m_targetCell = null;
        BeingSubState_UseObjectState = BeingSubState_UseObjectStateID.NONE;
        BeingSubState_DropItemState = BeingSubState_DropItemID.NONE;
        BeingSubState_InteractingWithCellState = BeingSubState_InteractWithCellID.NONE;
        BeingSubstate_InBattleState = BeingSubstate_InBattleID.NONE;
        m_actionTarget = null;
        m_metaCellToTravelTo = null;
        m_idleTimer.Reset();
        DetachProgressBar();
    }

    /// <summary>It looks at the target wherever it goes.</summary>
    public void SetFlipTarget(DrawnObject? target)
    {
        if (target.IsAlive())
            FlipController.OrNone()?.FlipTarget = target;
    }

    public void ClearFlipTarget() => FlipController.OrNone()?.FlipTarget = null;

    public void DisableFlipController() => FlipController.OrNone()?.Enabled = false;

    public void EnableFlipController() => FlipController.OrNone()?.Enabled = true;

    protected override void OnCreate()
    {
        FlipController = Get<Component_RotatesWithMovement>();
        m_idleTimer = new Timer(PauseRange);
        base.OnCreate();
    }
}
