/*
 * Handles what happens when the player picks an object or lets it go. Select marks it, wakes it
 * and puts a highlight under it; Deselect takes the mark and the highlight back, then decides by
 * state and target block whether the object settles or pushes others aside. The highlight is one
 * scene object in m_highlight. PutHighlight replaces that reference without destroying the old
 * one, so RemoveHighlight has to come first.
 */
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Boards;

// The selected object, and the highlights under it, under its partners and under what it may be dropped on.
public partial class DrawnObject
{
    /// <summary>
    /// UpdateIdle doesn't let the object sleep while this is set.
    /// </summary>
    public bool m_selected { get; set; }

    public SceneObject? m_highlight { get; set; }

    public DeselctObjectMover? _deselctObjectMover { get; set; }

    public Component_ObjectLabel? ObjectLabel { get; set; }

    public bool Selected => m_selected;

    public bool Highlighted => m_highlight.IsAlive();

    public bool HasLabel => ObjectLabel.IsAlive();

    public virtual void Select()
    {
        CameraManager.Instance?.ClearFollowTarget();
        m_selected = true;
        WakeUp(); // the pointer may move it, and its depth has to follow
        ObjectAnim.PlayGrabbed(this);
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_SelectObject1, m_root!.Position);
        // HideInfoAndHighlight silences the highlight, the info bar and the tip about immovable
        // things together; the kind's own tip and the focused home below don't depend on it.
        if (!Definition.HideInfoAndHighlight)
        {
            HighlightGreen();
            ObjectInfoBar?.ObjectSelected(this);
            if (!Definition.Draggable && !IsAnEnemy && Game.InAHomeArea)
                TomeTip.ShowGameTip(GameTipTypeID.Tip_ImmovableObjects);
        }

        if (Definition.Selected_GameTip.Length > 0)
            TomeTip.ShowGameTip(Definition.Selected_GameTip);
        if (m_homeComponent.IsAlive())
            Component_MonsterHome.FocusedHome = m_homeComponent;
    }

    /// <param name="moveCenterForce">Slides an idle object back to the middle of its block.</param>
    public virtual void Deselect(bool moveCenterForce)
    {
        MasterObjectMover.Instance.DeselectIfActiveObject(this, calledFromDrawnObjectDeselect: true);
        m_selected = false;
        RemoveHighlight();
        ObjectInfoBar?.ObjectDeselected(this);
        if (State is not (MatchStateID.Idle or MatchStateID.PostSwoopStillSelected or MatchStateID.SwoopingToCell
            or MatchStateID.SwoopingToOffGridLocation))
            return; // others have plans for it: it merges, is carried, flies away or dies

        if (Idle() && moveCenterForce && m_metaCell is not null)
            SlideToMiddleOfBlock();
        // The object settles if it has no target, is there already or can have that block. Only a
        // target block that it can't have leads to pushing.
        if (m_targetMetaCell is null || m_targetMetaCell.Equals(m_metaCell) || m_targetMetaCell.CanBeOccupiedBy(this))
        {
            SettleWhereItIs();
            return;
        }

        TryOccupyTargetMetaCellByPushingOccupants_OtherwiseInvalidPlacementDrop();
    }

    /// <param name="newLabel">A term or a text. An empty one removes the label.</param>
    public void SetLabel(string newLabel)
    {
        if (newLabel.Length == 0)
        {
            ObjectLabel.OrNone()?.Destroy();
            ObjectLabel = null;
        }
        else if (ObjectLabel.IsAlive())
        {
            ObjectLabel.SetLabel(newLabel);
        }
        else
        {
            ObjectLabel = Component_ObjectLabel.Create(this, newLabel);
        }
    }

    public void ClearLabel() => SetLabel("");

    /// <summary>Green for what merges; other kinds say by their colour that they don't, or that they can't even be moved.</summary>
    public void HighlightGreen()
    {
        RemoveHighlight();
        // The first test that fits decides, so a kind that can't be dragged is marked as such
        // whether it merges or not. A highlight by size is tried here only for grid objects that
        // merge.
        if (!Definition.Draggable)
            PutHighlight(GetBrownHighlightPrefabName());
        else if (!Definition.Matchable)
            PutHighlight(GetBlackHighlightPrefabName());
        else if (RequiresCellPlacement)
            SetGridObjectHighlight(PrefabDB.kPrefabName_GreenHighlight_Iso);
        else
            PutHighlight(PrefabDB.kPrefabName_HighlightCircle_Iso);
    }

    public void RemoveHighlight()
    {
        m_highlight.OrNone()?.Destroy();
        m_highlight = null;
    }

    /// <returns>False when there is none for that size; the object then gets the one without a size.</returns>
    public bool SetGridObjectHighlight(string prefabBaseWithoutDimensions)
    {
        var name = $"{prefabBaseWithoutDimensions}{Definition.WidthInTiles}x{Definition.HeightInTiles}";
        var exists = PrefabDB.PrefabExists(name);
        if (!exists)
            ErrorSink.Report(
                $"Could not find a highlight prefab for object with these dimensions. Expected: {name} for object {this}");
        PutHighlight(exists ? name : prefabBaseWithoutDimensions);
        return exists;
    }

    public string GetBrownHighlightPrefabName() => HighlightForSize("Brown", "a Brown");

    /// <summary>
    /// Gives a name with Yellow in it, whatever the method is called. Asking for it can also show a
    /// tip: in a home area, when MergeTally finds enough objects of this kind and this one has no
    /// taps available.
    /// </summary>
    public string GetBlackHighlightPrefabName()
    {
        if (Game.InAHomeArea && MergeTally.IsEnough(GetObjectCountOfType(Definition)) && !HasTapsAvailable)
            TomeTip.ShowGameTip(GameTipTypeID.Tip_NonMatchingObjects);
        return HighlightForSize("Yellow", "a Yellow");
    }

    /// <summary>
    /// Only switches them off and destroys nothing. TrySetToSetToDying calls this when the dying
    /// object was the latest drop target.
    /// </summary>
    public void HideDropTargetHighlightAndInfo()
    {
        if (s_dropTargetHighlight.IsAlive())
            s_dropTargetHighlight.Active = false;
        if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.DropTargetInfo?.Active = false;
    }

    private static Component_ObjectInfoBar? ObjectInfoBar =>
        InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance.ObjectInfoBar : null;

    private void SettleWhereItIs()
    {
        // A swoop is not cut short; OnStep goes on with it in the next steps.
        if (State is MatchStateID.SwoopingToCell or MatchStateID.SwoopingToOffGridLocation)
            return;

        if (!Equals(m_metaCell, m_targetMetaCell) && TryOccupyTargetCell()) // the player held it here until nothing was in the way
            CheckForMatchPartners();
        // This also wakes the object, so that the idle update runs again. The block is read only
        // afterwards, because taking the target above may have changed it.
        SetMatchState(MatchStateID.Idle);
        if (m_metaCell?.Anchor is { IsKeyhole: true } keyhole)
            CloudDungeon.UnlockCloudDungeon(keyhole.KeyedFogGroupId);
        MergeOrLieDownAlone();
    }

    private void SlideToMiddleOfBlock()
    {
        // A mover that is still alive is used again instead of adding a second one for the same
        // object.
        if (_deselctObjectMover.IsAlive())
            _deselctObjectMover.ActiveMoved();
        else
            _deselctObjectMover = SceneObject.Add<DeselctObjectMover>(mover => mover.Init(this));
    }

    private void PutHighlight(string template)
    {
        m_highlight = Globals.CreateFromPrefab(template);
        // As a child of the root, at its origin, the highlight moves along with the object.
        // Nothing happens here if the template gave no object.
        m_highlight?.SetParent(m_root, keepPlace: false);
        m_highlight?.LocalPosition = Vector3.Zero;
    }

    private string HighlightForSize(string colour, string colourForReport)
    {
        var (width, height) = (Definition.WidthInTiles, Definition.HeightInTiles);
        if (RequiresCellPlacement)
        {
            // Width comes first, so 3 by 2 gives Highlight_Brown3x2, while 2 by 3 is not in the
            // list: it is reported and gets Highlight Circle_Brown1x1. Objects off the grid get
            // that circle without a report.
            if ((width, height) is (3, 3) or (3, 2) or (2, 2) or (2, 1) or (1, 2) or (1, 1))
                return $"Highlight_{colour}{width}x{height}";
            ErrorSink.Report($"Unhandled object dimensions for finding {colourForReport} highlight: {this} ({width}, {height})");
        }

        return $"Highlight Circle_{colour}1x1";
    }
}
