using Quillmere.Engine;

namespace Quillmere.Boards;

// The block of cells that an object takes, the one that it wants, and whom it pushes aside.
public partial class DrawnObject
{
    /// <summary>The block that the object takes; none off the grid, while carried and between blocks.</summary>
    public MetaCell? m_metaCell { get; set; }

    /// <summary>The block to which the object is on its way.</summary>
    public MetaCell? m_targetMetaCell { get; set; }

    /// <summary>The objects that lie on the target block and lean aside.</summary>
    public List<DrawnObject>? m_pushList { get; set; }

    [Pending]
    public bool RequiresCellPlacement => _requiresCellPlacement;

    /// <param name="newMetaCell">Where.</param>
    /// <param name="useOverlappingSlot">Lies down on like objects instead of on free land.</param>
    [Pending]
    public void OccupyMetaCell(MetaCell? newMetaCell, bool useOverlappingSlot = false) { }

    public void OverlapOccupyMetaCell(MetaCell? newMetaCell) => OccupyMetaCell(newMetaCell, useOverlappingSlot: true);

    [Pending]
    public void VacateMetaCell() { }

    [Pending]
    public bool HasSameMetaCellSizeAs(DrawnObject obj2) => false;

    /// <summary>Sends an object that lost its block to the nearest free one, or into a loot orb.</summary>
    [Pending]
    public void ForcePushHomelessObjectToNewLocationOrOrb(MetaCell nearCell) { }

    /// <summary>Gives the object a new target block and finds out what would happen there: rest, merge or push.</summary>
    /// <param name="newTargetCell">None only ends the pushing.</param>
    /// <param name="createGreenArrowFeedback">Marks the block.</param>
    /// <param name="expectCurrentTargetMetaCellToBeNull">Keeps quiet when the object had no target.</param>
    /// <param name="forceOccupyNewTargetImmediately">Takes the block at once.</param>
    [Pending]
    public void UpdateDragOrClickTargetCell(MetaCell? newTargetCell, bool createGreenArrowFeedback = false,
        bool expectCurrentTargetMetaCellToBeNull = false, bool forceOccupyNewTargetImmediately = false)
    {
    }

    [Pending]
    public void ClearCurrentPushList() { }

    [Pending]
    public void UpdatePushListForNewTargetMetaCell() { }

    [Pending]
    public void AddToPushList(DrawnObject newPushedObj, MetaCell pushZone) { }

    [Pending]
    public void RemoveFromPushList(int atIndex) { }
}
