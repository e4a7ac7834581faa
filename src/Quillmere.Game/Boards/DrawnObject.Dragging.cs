using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Boards;

// What a dragged object does, what it may be dropped on, and swaps.
public partial class DrawnObject
{
    /// <summary>The board has one highlight for drop targets.</summary>
    public static SceneObject? s_dropTargetHighlight
    {
        get => _registries.DropTargetHighlight;
        set => _registries.DropTargetHighlight = value;
    }

    public static DrawnObject? s_dropTargetMostRecentTarget
    {
        get => _registries.DropTarget;
        set => _registries.DropTarget = value;
    }

    public Component_DragMomentum? m_dragMomentum { get; set; }

    /// <summary>Shows what dropping the object there would do, if anything.</summary>
    public virtual bool UpdateDragTargetFeedback(DrawnObject dropTarget) => false;

    public virtual void DroppedOnPotentialActionObject(DrawnObject potentialTarget, bool showFeedbackTextIfAvailable) { }

    /// <summary>For creatures.</summary>
    public virtual void StartingDrag() { }

    [Pending]
    public void OnDrag(Vector2 dragDelta) { }

    [Pending]
    public DrawnObject? GetDropTarget() => null;

    [Pending]
    public DrawnObject? GetDropTargetUnder(Vector2 underThisPoint) => null;

    [Pending]
    public void ShowDropTargetHighlight(DrawnObject dropTarget, string infoText) { }

    [Pending]
    public string GetBlueHighlightPrefabName() => "";

    /// <summary>The player let go of the object.</summary>
    [Pending]
    public void PlayerDroppedFromDrag() { }

    /// <summary>The pointer carries the object; otherwise it swoops from block to block.</summary>
    public bool Dragging_CanBeMovedMOM() => Idle();

    [Pending]
    public bool TrySwapObjectWith_OrMatchOverlap(DrawnObject? obj) => false;

    [Pending]
    public bool SwapMetaCellsWith(DrawnObject obj) => false;
}
