using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.Boards;

// What a cell shows where the land ends: a cliff in front, grass on every side.
public sealed partial class Cell
{
    /// <summary>Without it the cell never gets a cliff.</summary>
    public SceneObject? VerticalFaceLocator;

    public Template? VerticalFacePrefabOverride;

    /// <summary>Up, right, down, left.</summary>
    public List<SceneObject> TuftLocators = [];

    public List<Template> TuftPrefabs = [];

    public SceneObject? m_wall;

    public SceneObject?[] m_tufts = new SceneObject?[4];

    [Pending]
    public void InitWallsAndTufts() { }

    [Pending]
    public bool InitWalls() => false;

    [Pending]
    public bool InitTufts() => false;
}
