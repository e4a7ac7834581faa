using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;

namespace Quillmere.Boards;

/// <summary>
/// The sky as the water mirrors it: one picture over the whole view that stays when the player moves about, as a reflection does.
/// It is drawn in panes, and those that land covers are left out: on a large board that spares half of the screen's pixels.
/// </summary>
[StepOrder(100)] // after the camera has moved
public sealed class Mirror : Renderer
{
    private const int Columns = 48;
    private const int Rows = 27;
    private const float Beyond = 0.02f; // of the view, so that its edge is never bare
    private const float SecondsOfHopping = 2; // cells that come out of the fog hop, and show what lies below them

    private Coast? _coast;
    private (Vector2 Low, Vector2 High) _view;
    private int _fogSeen;
    private double _landRestsAt;
    private bool _landMoves;

    public Picture Picture
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = null!;

    protected override void OnStart()
    {
        _coast = SceneObject.FindAbove<Scenery>()!.Coast;
        Stage.Content.Pictures.PaintAhead(Stage, Picture.Name); // a close view of land hides it, and must not be left without it
    }

    protected override void OnLateStep()
    {
        if (_fogSeen != Board.Instance.m_fogMap.Version)
            (_fogSeen, _landRestsAt) = (Board.Instance.m_fogMap.Version, Stage.Clock.Time + SecondsOfHopping);
        var landMoves = Stage.Clock.Time < _landRestsAt;
        if (CameraManager.Camera is not { } camera || camera.View == _view && landMoves == _landMoves)
            return;

        (_view, _landMoves) = (camera.View, landMoves);
        Redraw();
    }

    protected override void Draw(Quads quads)
    {
        var size = (_view.High - _view.Low) * (1 + 2 * Beyond);
        var (corner, pane) = ((_view.Low + _view.High - size) / 2, size / new Vector2(Columns, Rows));
        for (var row = 0; row < Rows; row++)
        {
            var first = 0; // panes side by side make one quad
            for (var column = 0; column <= Columns; column++)
            {
                if (column < Columns && !IsCovered(At(column, row), pane))
                    continue;

                if (column > first)
                {
                    var region = Picture.Region.Part((float)first / Columns, 1 - (row + 1f) / Rows, (float)column / Columns,
                        1 - (float)row / Rows);
                    var (low, high) = (At(first, row), At(column, row + 1));
                    quads.Add(region, low.X, low.Y, high.X, high.Y, Colour.White);
                }

                first = column + 1;
            }
        }

        Vector2 At(int column, int row) => corner + pane * new Vector2(column, row);
    }

    private bool IsCovered(Vector2 low, Vector2 size)
    {
        if (_coast is null || _landMoves)
            return false;

        // The box of squares around the pane; the grid leans, so each of its limits comes from another corner.
        var (left, right) = (Board.MapWorldToGrid(low).X, Board.MapWorldToGrid(low + size).X);
        var (bottom, top) = (Board.MapWorldToGrid(low + size * Vector2.UnitX).Y, Board.MapWorldToGrid(low + size * Vector2.UnitY).Y);
        for (var x = (int)MathF.Floor(left); x <= right; x++)
            for (var y = (int)MathF.Floor(bottom); y <= top; y++)
                if (_coast.DistanceAt(x, y) > 0)
                    return false;
        return true;
    }
}
