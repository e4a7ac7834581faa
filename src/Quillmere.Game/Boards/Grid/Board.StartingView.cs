using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Boards;

// Where the camera begins in a level without a save.
public sealed partial class Board
{
    /// <summary>The map marks a square for it.</summary>
    public bool m_cameraLocationFoundInMapFile { get; private set; }

    private void StartCameraAt(int x, int y)
    {
        var corner = MapGridToWorld(x, y);
        CameraManager.Instance?.CenterAt(corner.X, corner.Y);
        m_cameraLocationFoundInMapFile = true;
    }

    /// <summary>The level's own values win over the mark on the map; with neither, the whole board lies in the middle.</summary>
    private void SetStartingView(LevelData level)
    {
        if (CameraManager.Instance is not { } camera)
            return;

        if (level.HasStartCameraVars)
        {
            var start = level.StartCameraVars;
            camera.CenterAt(start.X, start.Y);
            camera.Zoom = start.Z * ViewFitter.WideningFor(level);
        }
        else if (!m_cameraLocationFoundInMapFile)
        {
            camera.CenterAt(CenterX, CenterY);
        }
    }
}
