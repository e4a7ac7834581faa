namespace Quillmere.Flow;

/// <summary>The order counts: from <see cref="GlideToFollowTarget"/> on the game leads the camera, and not the player's hand.</summary>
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
