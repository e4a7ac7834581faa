/*
 * Decides when the face over a bank of fog shows, and its progress meter with it.
 * FindNeighborFogAreas collects the adjoining areas from the fog map, so the pieces and the map
 * must be in place before it runs. SetVisibilityBasedOnNeighbors then shows or hides the face.
 * DestroyFogArea calls NotifyNeighborsToCheckVisibility, which makes the collected areas decide
 * again.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Levels;

namespace Quillmere.Behaviours;

// Fog shows its face as soon as it touches land that the player can see. When it goes, its neighbours look again.
public sealed partial class Component_FogArea
{
    private const float MeterBelowFace = -1.1f;

    /// <summary>
    /// Kept by group, so an area that adjoins along many squares stands here once.
    /// </summary>
    private readonly Dictionary<FogGroupID, Component_FogArea> _neighbours = [];

    /// <summary>A cell that the player can see.</summary>
    public static bool IsUnfoggedAndNonNull(int x, int y) => Board.Instance.InBounds(x, y, alsoCheckForNullInternalCells: true);

    public void FindNeighborFogAreas()
    {
        foreach (var piece in Fog)
        {
            if (PlaceOf(piece, "FindNeighbors()") is not var (x, y))
                continue;

            // The check also rejects groups already collected; without it Add would throw on the
            // second square of the same neighbour.
            foreach (var (nextX, nextY) in Around(x, y))
                if (ShouldFogAreaAtCoordsBeAddedToNeighbors(nextX, nextY) && Board.Instance.m_fogMap.GetFogAreaAt(nextX, nextY) is { } area)
                    _neighbours.Add(area.m_fogGroup, area);
        }
    }

    /// <summary>
    /// The bounds come first, as the squares around a piece at the edge may lie off the board. Land
    /// without fog, this area's own group and known neighbours give false.
    /// </summary>
    public bool ShouldFogAreaAtCoordsBeAddedToNeighbors(int x, int y) =>
        Board.Instance.InBounds(x, y) && Board.Instance.m_fogMap.GetFogGroupId(x, y) is not FogGroupID.NONE and var group
        && group != m_fogGroup && !_neighbours.ContainsKey(group);

    public void NotifyNeighborsToCheckVisibility()
    {
        foreach (var neighbour in _neighbours.Values)
            neighbour.SetVisibilityBasedOnNeighbors();
    }

    /// <summary>What is for sale always shows.</summary>
    public void SetVisibilityBasedOnNeighbors()
    {
        // Fog that is clearing must keep its face active, or OnStep would stop halfway.
        if (_face.IsDestroyed || _isClearing)
            return;

        if (IsAnyPremiumType() || TouchesLand())
            EnableFogAreaVisibility();
        else
            DisableFogAreaVisibility();
    }

    public void EnableFogAreaVisibility()
    {
        _face.m_root!.Active = true;
        // Fog that a key opens has no goal and so no progress to show.
        if (m_fogGoal is null)
            return;

        if (m_fogGoal.Complete)
        {
            KillProgressMeter();
            return;
        }

        // This runs again whenever a neighbour goes, so a living meter is kept and only its value
        // is renewed: 3 of 12 done gives 0.25.
        if (!_meter.IsAlive())
            _meter = _face.AttachProgressBar(PrefabDB.kPrefabName_ProgressBar_Fog, searchForLabelToUpdate: false, MeterBelowFace,
                overrideRelativePosition: _face.m_root);
        _meter?.ProgressBarSlider?.Value = ShareDone;
    }

    public void DisableFogAreaVisibility()
    {
        _face.m_root!.Active = false;
        KillProgressMeter();
    }

    public void KillProgressMeter()
    {
        // A destroyed face has no bar to detach, but the reference is dropped in either case.
        if (_meter.IsAlive() && !_face.IsDestroyed)
            _face.DetachProgressBar();
        _meter = null;
    }

    /// <summary>
    /// The four squares that share an edge; diagonal ones do not count as touching. They may be off
    /// the board, so callers check the bounds.
    /// </summary>
    private static (int X, int Y)[] Around(int x, int y) => [(x - 1, y), (x + 1, y), (x, y - 1), (x, y + 1)];

    internal static (int X, int Y) SquareOf(DrawnObject piece)
    {
        var grid = Board.MapWorldToGrid(piece.Position2D);
        // The casts drop any fraction, so that pieces can be compared by whole squares.
        return ((int)grid.X, (int)grid.Y);
    }

    /// <summary>None, and a report, off the board.</summary>
    private static (int X, int Y)? PlaceOf(DrawnObject piece, string asker)
    {
        var (x, y) = SquareOf(piece);
        if (Board.Instance.InBounds(x, y))
            return (x, y);

        ErrorSink.Report($"Fog is out of bounds in {asker}: {x},{y} guid: {piece.GUID_String}");
        return null;
    }

    private bool TouchesLand()
    {
        // The loop does not stop at the first hit, so each piece that lies off the board is
        // reported.
        var touches = false;
        foreach (var piece in Fog)
            if (PlaceOf(piece, nameof(SetVisibilityBasedOnNeighbors)) is var (x, y))
                touches |= Array.Exists(Around(x, y), static square => IsUnfoggedAndNonNull(square.X, square.Y));
        return touches;
    }
}
