using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Flow;

/// <summary>Moves the camera that shows the world of a scene.</summary>
public sealed partial class CameraManager : Component
{
    [Pending]
    public static CameraView? Camera => Stage.Current.Find<CameraView>();

    /// <summary>Shows effects that lie over the interface.</summary>
    [Pending]
    public static CameraView? UIVFX_Camera => Camera;
}
