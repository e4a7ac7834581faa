using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Finds what lies under a point of the screen or the world.</summary>
public sealed partial class Globals
{
    [Pending]
    public static DrawnObject? GetObjectUnderScreenPoint(int screenX, int screenY) => null;

    [Pending]
    public static SceneObject? GetGameObjectUnderScreenPoint(int screenX, int screenY) => null;

    /// <summary>One that has several shapes to be picked by is listed once for each.</summary>
    [Pending]
    public static List<DrawnObject> GetObjectsUnderWorldPoint(float worldX, float worldY) => [];
}
