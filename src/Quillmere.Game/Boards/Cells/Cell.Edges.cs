using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Flow;

namespace Quillmere.Boards;

// What a cell looks like: ground like a chessboard, and where the land ends a cliff in front and grass on every side.
public sealed partial class Cell
{
    private const int Sides = 4;

    /// <summary>Without it the cell never gets a cliff.</summary>
    public SceneObject? VerticalFaceLocator;

    public Template? VerticalFacePrefabOverride;

    /// <summary>Up, right, down, left.</summary>
    public List<SceneObject> TuftLocators = [];

    public List<Template> TuftPrefabs = [];

    public SceneObject? m_wall { get; private set; }

    public SceneObject?[] m_tufts { get; } = new SceneObject?[Sides];

    public GroundSurface? Surface => Renderer as GroundSurface;

    /// <summary>For every change among the neighbours.</summary>
    public void InitWallsAndTufts()
    {
        var changed = InitWalls() | InitTufts();
        Surface?.Refresh();
        m_wall?.Get<GroundWall>()?.Refresh();
        if (changed && Dead)
            DeathComponent.UpdateRendererSetAndAlignVisuals();
    }

    /// <summary>True when the cliff came or went.</summary>
    public bool InitWalls()
    {
        var isOpen = m_left is null || m_down is null;
        if (VerticalFaceLocator is null || isOpen == m_wall is not null)
            return false;

        m_wall?.Destroy();
        m_wall = isOpen
            ? Attach(VerticalFacePrefabOverride ?? PrefabDB.GetPrefab(PrefabDB.kPrefabName_CellSide_BrownRock), VerticalFaceLocator)
            : null;
        return true;
    }

    /// <summary>True when any grass came or went.</summary>
    public bool InitTufts()
    {
        if (TuftLocators.Count == 0 || TuftPrefabs.Count == 0)
            return false;

        if (TuftLocators.Count != Sides || TuftPrefabs.Count != Sides)
        {
            ErrorSink.Report("Cell has wrong number of tuft locators or tuft prefabs. Check the cell: " + SceneObject.Name);
            return false;
        }

        var changed = false;
        for (var side = 0; side < Sides; side++)
        {
            var isOpen = (side switch { 0 => m_up, 1 => m_right, 2 => m_down, _ => m_left }) is null;
            if (isOpen == m_tufts[side] is not null)
                continue;

            m_tufts[side]?.Destroy();
            m_tufts[side] = isOpen ? Attach(TuftPrefabs[side], TuftLocators[side]) : null;
            changed = true;
        }

        return changed;
    }

    private static SceneObject? Attach(Template? template, SceneObject locator)
    {
        var attached = Globals.CreateFromGameObject(template);
        attached?.SetParent(locator, keepPlace: false);
        attached?.LocalPosition = Vector3.Zero;
        return attached;
    }

    /// <summary>Living ground grows over the edge of dead land.</summary>
    private void RefreshVerges()
    {
        Surface?.Refresh();
        foreach (var neighbour in (ReadOnlySpan<Cell?>)[m_left, m_right, m_up, m_down])
            neighbour?.Surface?.Refresh();
    }
}
