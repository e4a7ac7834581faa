using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Boards;

// The one way in which an object leaves the board.
public partial class DrawnObject
{
    /// <summary>
    /// Went through <see cref="DestroyDrawnObject(DeathReasonID)"/> or, as an icon, <see cref="DestroyDrawnObject_UI_Icon"/>.
    /// </summary>
    public bool m_destroyedProperly { get; set; }

    /// <summary>Destroyed without the event: it was never really there.</summary>
    public bool m_destroyedImmediately { get; set; }

    /// <summary>The scene object is gone.</summary>
    public bool m_onDestroyCalled { get; set; }

    /// <summary>Only the component was destroyed.</summary>
    public bool didDestroyComponent { get; set; }

    /// <summary>
    /// Takes the object out of everything that knows it. It disappears at once and is gone at the end of the frame; until then it can be
    /// read.
    /// </summary>
    public virtual void DestroyDrawnObject(DeathReasonID deathReason)
    {
        if (m_destroyedProperly)
            return;

        if (DEBUG.PrintObjectDestruction)
            Reports.Info($"Destroying Object: {this}");
        m_destroyedImmediately |= !m_initialized;
        m_deathReason = deathReason;
        if (!m_destroyedImmediately)
            OnObjectDestroy?.Invoke(this);
        ReduceDragonPower();
        SetMatchState(MatchStateID.Death);
        if (deathReason == DeathReasonID.SlaveMatched)
            ChainMatchInfo.PingFromDyingMatchSlaveInput(this);
        if (!IsIcon)
            Definition?.Event_DestroyedFunction?.Invoke(this, deathReason);
        if (s_dropTargetMostRecentTarget == this)
            HideDropTargetHighlightAndInfo();
        if (m_selected)
            Deselect(moveCenterForce: false);

        UnmarkTarget();
        ClearCurrentPushList();
        CleanUpProjectiles();
        VacateMetaCell();
        ClearMatchPartners();
        RemoveHighlight();
        DetachProgressBar();
        RemoveFromCategoryLists();
        Tween.StopTweensOn(this);
        m_destroyedProperly = true;
        EndScene(m_root);
    }

    public void DestroyDrawnObject() => DestroyDrawnObject(m_deathReason);

    /// <summary>Without the event that tells of it.</summary>
    public void DestroyDrawnObject_Immediate() => DestroyDrawnObject_Immediate(m_deathReason);

    public void DestroyDrawnObject_Immediate(DeathReasonID deathReason)
    {
        m_destroyedImmediately = true;
        DestroyDrawnObject(deathReason);
    }

    /// <summary>Puts another kind in the object's place: what was built there, or what it has become.</summary>
    /// <returns>None when it can't be made, and when it takes more cells; then the object goes all the same.</returns>
    public DrawnObject? DestroyAndReplaceWith(MatchObjectDefinition definitionOfObjectToCreate, bool wasConstructed)
    {
        if (definitionOfObjectToCreate.WidthInTiles > Definition.WidthInTiles
            || definitionOfObjectToCreate.HeightInTiles > Definition.HeightInTiles)
        {
            ErrorSink.Report($"A drawn object ({Definition.EnglishName}) is trying to replace is trying to replace itself with one "
                + $"that has a larger grid footprint in at least one dimension ({definitionOfObjectToCreate.EnglishName})");
            DestroyDrawnObject();
            return null;
        }

        var place = Position2D;
        if (Create(definitionOfObjectToCreate.PrefabName) is not { } replacement)
            return null;

        replacement.m_justBuilt = wasConstructed;
        var block = replacement.RequiresCellPlacement ? FindBlockFor(replacement) : null;
        DestroyDrawnObject(DeathReasonID.Replaced);
        if (block is { Occupied: true }) // it was on its way to a block, or in the player's hand over one
            block = Board.Instance.GetEmptyMetaCellNear(block, allowOverlapOfCenter: true, searchCellRadius: -1, block.m_widthInCells,
                block.m_heightInCells, CellProximitySearchTypeID.PreferCloser, CellAdjacencySearchTypeID.AllowAll,
                allowDeadCells: false, allowStickyCells: false);
        replacement.SetRootPosition(block?.Center ?? place);
        if (block is not null)
            replacement.OccupyMetaCell(block);

        ObjectAnim.PlayNewObjectAppear(replacement);
        CreateMatchParticlesFor(replacement);
        replacement.PlayMatchCreatedSound();
        return replacement;
    }

    /// <summary>For objects in the interface, which the board does not know.</summary>
    public void DestroyDrawnObject_UI_Icon()
    {
        if (DEBUG.PrintObjectDestruction)
            Reports.Info($"Destroying Icon: {this}");
        Tween.StopTweensOn(this);
        if (GuidMap.TryGetValue(m_guid, out var listed) && listed == this)
            GuidMap.Remove(m_guid);
        m_destroyedProperly = true;
        if (!m_onDestroyCalled)
            Icon_SuperRootForAnchor?.SetParent(null);
        EndScene(Icon_SuperRootForAnchor);
    }

    /// <summary>Leaves the scene object.</summary>
    public void DestroyComponent()
    {
        didDestroyComponent = true;
        Destroy();
    }

    public void CleanUpProjectiles() => m_projectileLauncher.OrNone()?.StopShooting();

    protected override void OnDestroy()
    {
        if (isActive)
            DrawnObjectCalculator.RemoveDrawnObject(this);
        if (didDestroyComponent)
            return;

        m_onDestroyCalled = true;
        if (Game.IsChangingScenes || Game.IsShuttingDown || Stage.IsEnding)
            return;

        if (m_destroyedProperly)
            CheckThatNoListHasIt();
        else if (IsIcon)
            DestroyDrawnObject_UI_Icon();
        else
            Reports.Error("DrawnObject has been destroyed, "
                + $"but somehow DestroyDrawnObject() was never called on it: {Definition?.PrefabName} {m_guidString}");
    }

    /// <summary>The object's own block, or one of the other's size in the middle of it.</summary>
    private MetaCell? FindBlockFor(DrawnObject replacement)
    {
        var own = m_targetMetaCell ?? m_metaCell;
        if (own is not null && HasSameMetaCellSizeAs(replacement))
            return own;

        var middle = own?.Center ?? Position2D;
        return Board.Instance.GetMetaCell_CenteredOn(middle.X, middle.Y, replacement, errorIfOverNullCell: true);
    }

    private void EndScene(SceneObject? top)
    {
        if (!m_onDestroyCalled)
            top?.Destroy();
        top?.Active = false;
    }

    private void CheckThatNoListHasIt()
    {
        if (Definition is null || !DrawnObjectLists.TryGetValue(Definition, out var objects) || !objects.Contains(this))
            return;

        ErrorSink.Report("PROBLEM: DrawnObject has been destroyed properly, but is still in its category lists. "
            + $"Did we somehow skip calling DestroyDrawnObject()? {Definition.PrefabName} {m_guidString}");
        RemoveFromCategoryLists();
    }
}
