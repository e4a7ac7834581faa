namespace Quillmere.Flow;

public enum CameraStateID
{
    Idle,

    /// <summary>Pressed, but not moved far enough for a drag.</summary>
    PreDragBuffer,
    Drag,

    /// <summary>Let go: the camera glides on.</summary>
    DragResidual,
    GlideToFollowTarget,
    Follow,
    JumpToObject,
    JumpToPosition,
    GlideToPosition,
}
