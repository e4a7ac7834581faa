using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;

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

    public bool RequiresCellPlacement => OriginalDefinition?.RequiresCellPlacement ?? _requiresCellPlacement;

    /// <param name="newMetaCell">Where.</param>
    /// <param name="useOverlappingSlot">Lies down on like objects instead of on free land.</param>
    public void OccupyMetaCell(MetaCell? newMetaCell, bool useOverlappingSlot = false)
    {
        if (!RequiresCellPlacement)
        {
            ErrorSink.Report($"Trying to make object {this} occupy a cell when it isn't a cell-placeable item.");
            return;
        }

        if (newMetaCell is null)
        {
            ErrorSink.Report("In OccupyMetaCell newMetaCell was null.");
            return;
        }

        m_targetMetaCell?.UnhighlightAnyRedCells(); // what was in the way has gone by itself, or the object goes elsewhere
        if (newMetaCell.IsFullyOccupiedBy(this, requireSizeParity: true))
        {
            m_targetMetaCell = newMetaCell;
            return;
        }

        VacateMetaCell();
        m_metaCell = m_targetMetaCell = newMetaCell;
        ClearCurrentPushList();
        if (useOverlappingSlot)
            newMetaCell.SetOverlapOccupant(this);
        else
            newMetaCell.SetOccupant(this);
        TryRemoveDeathComponents(); // its land died while the player held it
    }

    public void OverlapOccupyMetaCell(MetaCell? newMetaCell) => OccupyMetaCell(newMetaCell, useOverlappingSlot: true);

    public void VacateMetaCell()
    {
        if (m_metaCell is null)
            return;

        if (ReferenceEquals(m_targetMetaCell, m_metaCell))
            m_targetMetaCell = null;
        m_metaCell.Vacate(this);
        m_metaCell = null;
    }

    public bool HasSameMetaCellSizeAs(DrawnObject obj2) => Definition.IsSameSize(obj2.Definition);

    /// <summary>Sends an object that lost its block to the nearest free one, or into a loot orb.</summary>
    public void ForcePushHomelessObjectToNewLocationOrOrb(MetaCell nearCell)
    {
        if (m_metaCell is not null)
        {
            ErrorSink.Report(
                "Calling ForcePushHomelessObjectToNewLocationOrOrb() on an object that still has a meta cell. That's unexpected.\n"
                + $"Object: {this} in cell {m_metaCell}");
            VacateMetaCell();
        }

        if (FindEmptyBlockNear(nearCell, allowOverlapOfCenter: true) is { } block)
        {
            UpdateDragOrClickTargetCell(block, expectCurrentTargetMetaCellToBeNull: true, forceOccupyNewTargetImmediately: true);
            return;
        }

        LootOrb.CreateFromInstance(this);
        DestroyDrawnObject();
    }

    /// <summary>Gives the object a new target block and finds out what would happen there: rest, merge or push.</summary>
    /// <param name="newTargetCell">None only ends the pushing.</param>
    /// <param name="createGreenArrowFeedback">Marks the block.</param>
    /// <param name="expectCurrentTargetMetaCellToBeNull">Keeps quiet when the object had no target.</param>
    /// <param name="forceOccupyNewTargetImmediately">Takes the block at once.</param>
    public void UpdateDragOrClickTargetCell(MetaCell? newTargetCell, bool createGreenArrowFeedback = false,
        bool expectCurrentTargetMetaCellToBeNull = false, bool forceOccupyNewTargetImmediately = false)
    {
        if (newTargetCell is null)
        {
            ClearCurrentPushList();
            return;
        }

        if (m_targetMetaCell is null)
        {
            if (!expectCurrentTargetMetaCellToBeNull)
                ErrorSink.Report("Existing target metacell is null in UpdateDragTargetCell()");
        }
        else if (forceOccupyNewTargetImmediately)
        {
            OccupyMetaCell(newTargetCell);
        }
        else if (newTargetCell.Equals(m_targetMetaCell))
        {
            return;
        }

        var target = newTargetCell.Equals(m_metaCell) ? m_metaCell! : newTargetCell;
        ClearMatchPartners();
        SwoopTo(target);
        if (!PrepareToLand(target, createGreenArrowFeedback))
            ClearCurrentPushList();
    }

    public void ClearCurrentPushList()
    {
        for (var i = (m_pushList?.Count ?? 0) - 1; i >= 0; i--)
            RemoveFromPushList(i);
    }

    public void UpdatePushListForNewTargetMetaCell()
    {
        if (m_targetMetaCell!.GetOccupants() is not { } occupants)
        {
            ClearCurrentPushList();
            return;
        }

        m_pushList ??= [];
        for (var i = m_pushList.Count - 1; i >= 0; i--)
            if (!occupants.Contains(m_pushList[i]))
                RemoveFromPushList(i);
        foreach (var occupant in occupants)
            if (!m_pushList.Contains(occupant))
                AddToPushList(occupant, m_targetMetaCell);
    }

    public void AddToPushList(DrawnObject newPushedObj, MetaCell pushZone)
    {
        (m_pushList ??= []).Add(newPushedObj);
        ObjectAnim.PlayPushed(newPushedObj, pushZone);
    }

    public void RemoveFromPushList(int atIndex)
    {
        var pushed = m_pushList![atIndex];
        m_pushList.RemoveAt(atIndex);
        ObjectAnim.StopPushed(pushed);
    }

    /// <summary>Finds out what happens on the target block, shows it, and takes the block when that is possible now.</summary>
    /// <returns>True when objects there lean aside.</returns>
    private bool PrepareToLand(MetaCell target, bool createGreenArrowFeedback)
    {
        if (TryOccupyTargetCell())
        {
            CheckForMatchPartners();
            if (createGreenArrowFeedback)
                AddGreenArrow(target.Center);
            return false;
        }

        var canMergeThere = target.CanBeOverlapOccupiedBy(this);
        var canPush = target.OccupantsCanBePushedOutAndOccupiedBy(this);
        if (canMergeThere || canPush)
            CheckForMatchPartners();
        if (canMergeThere && EnoughMatchPartners())
        {
            OverlapOccupyMetaCell(target);
            return false;
        }

        if (!canPush)
        {
            target.HighlightRed_AnyObstructingCells(this);
            return false;
        }

        UpdatePushListForNewTargetMetaCell();
        return true;
    }
}
