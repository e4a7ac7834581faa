using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Levels;

namespace Quillmere.Boards;

/// <summary>The one board of a level or camp: a grid of squares, each with at most one cell, which we see from a corner.</summary>
public sealed partial class Board : Singleton<Board>
{
    /// <summary>Shown in camps only.</summary>
    public List<SceneObject> CampGameObjects = [];

    public int m_widthInCells;
    public int m_heightInCells;

    /// <summary>Squares with ground, fogged ones included.</summary>
    public int m_totalCellCount;

    public Level? m_ownerLevel;

    /// <summary>By column, then row. Empty where the map has no ground and where fog still lies.</summary>
    public Cell?[][] m_cells = [];

    // Kept up to date with every change, so that a question about them never walks the grid.
    public readonly List<Cell> AllCells = [];
    public readonly List<Cell> LivingCells = [];
    public readonly List<Cell> DeadCells = [];

    /// <summary>Without an occupant, dead or alive.</summary>
    public readonly List<Cell> EmptyCells = [];

    public readonly List<Cell> EmptyLivingCells = [];

    public bool HasDeadCells => DeadCells.Count > 0;

    /// <summary>Large boards would take too long to pop up piece by piece.</summary>
    public bool PlayObjectAppearAnimsOnLoad => m_totalCellCount < 151;

    public bool InBounds(int x, int y, bool alsoCheckForNullInternalCells = false) =>
        x >= 0 && x < m_widthInCells && y >= 0 && y < m_heightInCells && (!alsoCheckForNullInternalCells || !OverNullCell(x, y));

    /// <summary>For a point between squares.</summary>
    public bool InBounds(float x, float y, bool alsoCheckForNullInternalCells = false) =>
        x >= 0 && y >= 0 && InBounds(x.CutToInt(), y.CutToInt(), alsoCheckForNullInternalCells);

    /// <summary>For squares inside the grid only.</summary>
    public bool OverNullCell(int x, int y) => m_cells[x][y] is null;

    public Cell? GetCell(int x, int y, bool errorOnOutofBounds = false, bool errorOnInternalNull = false)
    {
        if (!InBounds(x, y))
        {
            if (errorOnOutofBounds)
                ErrorSink.Report($"Trying to access Board Cell out of bounds: [{x}, {y}]   :(");
            return null;
        }

        if (m_cells[x][y] is { } cell)
            return cell;

        if (errorOnInternalNull)
            ErrorSink.Report($"Trying to access internal null Board Cell at: [{x}, {y}]   :(");
        return null;
    }
}
