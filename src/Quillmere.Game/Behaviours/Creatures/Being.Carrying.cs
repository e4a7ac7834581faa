/*
 * Runs a creature's carrying as a small state machine. CarryAndDrop takes the object up, and
 * BeingUpdate_DropItem then moves from PausingToThink through EnRoute to JustArrived, where the
 * object is put down and the creature turns idle. If the chosen block is no longer usable on
 * arrival, thinking starts again. TryForceDropCarriedItem cuts this short, and DestroyDrawnObject
 * uses it before the creature goes. Strolling uses the same sub-state and idle timer, so a change
 * to either touches both.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

// Holds something over its head, thinks where to put it, and goes there.
public partial class Being
{
    private const float ChanceToSortOutsideCamps = 0.5f;

    public DrawnObject? m_carryObject { get; set; }

    /// <summary>Where the carried object will lie.</summary>
    public MetaCell? m_metaCellToTravelTo { get; set; }

    public virtual void CarryAndDrop(DrawnObject carryObject)
    {
        AutonomyLevel = AutonomyLevelID.Autonomous;
        m_carryObject = carryObject;
        carryObject.YouAreBeingCarried(this);
        Update_DropItem_EnterPausingToThinkState();
    }

    /// <summary>After every drop.</summary>
    public virtual void JustDroppedCarryItem(DrawnObject carryItem, bool wasForcedByPlayerInteraction) { }

    /// <summary>
    /// The timer restarts here, so each new search for a place costs a full pause.
    /// </summary>
    public void Update_DropItem_EnterPausingToThinkState()
    {
        BeingSubState_DropItemState = BeingSubState_DropItemID.PausingToThink;
        m_idleTimer.Reset();
    }

    public void BeingUpdate_DropItem()
    {
        // The object may have died since the last update. This check comes before the switch
        // because the cases below use the object.
        if (!m_carryObject.IsAlive())
        {
            m_carryObject = null;
            SetToIdle();
            return;
        }

        switch (BeingSubState_DropItemState)
        {
            case BeingSubState_DropItemID.PausingToThink:
                ThinkWhereToDrop(m_carryObject);
                break;
            case BeingSubState_DropItemID.EnRoute when m_metaCellToTravelTo is { } block:
                if (TravelExactlyTo(block.Center, BeingDef.CarrySpeed))
                    BeingSubState_DropItemState = BeingSubState_DropItemID.JustArrived;
                break;
            // The block was free when it was chosen, but the way there takes time, so both the
            // block and the room on the board are checked again.
            case BeingSubState_DropItemID.JustArrived
                when m_metaCellToTravelTo is { Occupied: false } && !Board.Instance.BoardTooFullFor(m_carryObject.Definition):
                DropCarriedItemNow(wasForcedByPlayerInteraction: false);
                break;
            // It also catches EnRoute without a block, so a lost destination leads to a new
            // search.
            default:
                Update_DropItem_EnterPausingToThinkState(); // somebody was faster
                break;
        }
    }

    /// <summary>Puts the carried object down where it was to go, also from far away.</summary>
    public void DropCarriedItemNow(bool wasForcedByPlayerInteraction)
    {
        // Needs a carried object and a chosen block. The field is cleared and the creature set to
        // idle before JustDroppedCarryItem runs, so an override may start a new task there without
        // having it wiped out.
        var dropped = m_carryObject!;
        dropped.BeDroppedFromCarry(m_metaCellToTravelTo!);
        m_carryObject = null;
        SetToIdle();
        JustDroppedCarryItem(dropped, wasForcedByPlayerInteraction);
    }

    /// <summary>Lets go of the carried object at once: it lands nearby, or in a loot orb where there is no room.</summary>
    /// <returns>False when the creature still carries it.</returns>
    public bool TryForceDropCarriedItem(bool destroyObjectIfNoRoom)
    {
        // Nothing in hand, or something dead, counts as dropped.
        if (!m_carryObject.IsAlive())
            return true;

        // The search starts from a single cell at the creature, not from its whole footprint as in
        // ThinkWhereToDrop.
        if (!Board.Instance.BoardTooFullFor(m_carryObject.Definition)
            && FindBlockNearby(m_carryObject, innerWidth: 1, innerHeight: 1) is { } block)
        {
            m_metaCellToTravelTo = block;
            DropCarriedItemNow(wasForcedByPlayerInteraction: true);
            return true;
        }

        // The object is told of the orb before the orb is tried. If none can be made and it must
        // not be destroyed, YouAreBeingCarried puts it back into the carried state.
        m_carryObject.YouAreGoingToBeDroppedIntoLootOrbFromCarry();
        if (LootOrb.CreateFromInstance(m_carryObject) is null && !destroyObjectIfNoRoom)
        {
            m_carryObject.YouAreBeingCarried(this);
            return false;
        }

        // Reached with an orb made, or without one when the caller accepts the loss; the carried
        // object is destroyed either way.
        DestroyCarryObjectWhileCarried();
        return true;
    }

    public void DestroyCarryObjectWhileCarried()
    {
        m_carryObject?.DestroyDrawnObject();
        m_carryObject = null;
        SetToIdle();
    }

    /// <summary>What it carries hangs on it and would go with it.</summary>
    public override void DestroyDrawnObject(DeathReasonID deathReason)
    {
        // The drop must come before the base call, while the creature still stands on the board.
        // It is skipped when the creature is already destroyed, and when the scene changes or the
        // game shuts down.
        if (!m_destroyedProperly && !Game.IsChangingScenes && !Game.IsShuttingDown)
            TryForceDropCarriedItem(destroyObjectIfNoRoom: true);
        base.DestroyDrawnObject(deathReason);
    }

    /// <summary>
    /// A thing of 2 by 1 tiles that needs cells asks for 2 by 1; one that needs none asks for a
    /// single cell.
    /// </summary>
    private static (int Width, int Height) FootprintOf(DrawnObject obj) =>
        obj.RequiresCellPlacement ? (obj.Definition.WidthInTiles, obj.Definition.HeightInTiles) : (1, 1);

    private void ThinkWhereToDrop(DrawnObject carried)
    {
        m_idleTimer.Update(Stage.Clock.Delta);
        if (!m_idleTimer.Done)
            return;

        // A block beside similar things is preferred, then one near the creature. With a full
        // board or no block found, the creature keeps the object and tries again after another
        // pause.
        m_metaCellToTravelTo = Board.Instance.BoardTooFullFor(carried.Definition) ? null
            : FindBlockBesideLikeThings(carried) ?? FindBlockNearby(carried, Definition.WidthInTiles, Definition.HeightInTiles);
        if (m_metaCellToTravelTo is null)
            m_idleTimer.Reset();
        else
            BeingSubState_DropItemState = BeingSubState_DropItemID.EnRoute;
    }

    /// <summary>Creatures are tidy, in levels only half of the time.</summary>
    private static MetaCell? FindBlockBesideLikeThings(DrawnObject carried)
    {
        // In a home area the chance isn't drawn at all, so the creature looks for similar things
        // on each try.
        if (!Game.InAHomeArea && !Globals.Chance(ChanceToSortOutsideCamps))
            return null;

        var kind = carried.Definition;
        var blocks = Board.Instance.GetMetaCellsWithOccupantOfType(kind, allowDeadCells: false);
        // The wider search through the chain is only made when no living cell holds the very same
        // kind.
        if (blocks.Count == 0)
            blocks = Board.Instance.GetMetaCellsWithOccupantOfSameChainAs(kind.EnglishChainName, kind.ChainPosition, allowDeadCells: false);
        if (Globals.RandomElement(blocks) is not { } like)
            return null;

        var (width, height) = FootprintOf(carried);
        // The new block must not overlap the one with the similar thing, but may lie right beside
        // it.
        return Board.Instance.GetEmptyMetaCellNear(like, allowOverlapOfCenter: false, searchCellRadius: -1, width, height,
            CellProximitySearchTypeID.PreferCloser, CellAdjacencySearchTypeID.PreferAdjacent, allowDeadCells: false,
            allowStickyCells: true);
    }

    /// <summary>The block that is nearest to a block of that size around the creature.</summary>
    private MetaCell? FindBlockNearby(DrawnObject carried, int innerWidth, int innerHeight)
    {
        var (width, height) = FootprintOf(carried);
        return Board.Instance.GetMetaCellNear(Position2D, innerWidth, innerHeight, allowOverlapOfCenter: true, maxSearchCellRadius: -1,
            width, height, CellProximitySearchTypeID.PreferCloser, CellAdjacencySearchTypeID.AllowAll, allowDeadCells: false,
            allowOccupiedCells: false, allowStickyCells: true);
    }
}
