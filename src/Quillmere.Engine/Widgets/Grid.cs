using System.Numerics;

namespace Quillmere.Engine.Widgets;

/// <summary>Places the middles of its children on a grid of equal cells.</summary>
public sealed class Grid : Arrangement
{
    public float CellWidth { get; set => Set(ref field, value); } = 200;

    public float CellHeight { get; set => Set(ref field, value); } = 200;

    /// <summary>Cells in a row, or in a column if <see cref="FillsColumns"/>; 0 for no end.</summary>
    public int Limit { get; set => Set(ref field, value); }

    /// <summary>Fills columns from above instead of rows from the start.</summary>
    public bool FillsColumns { get; set => Set(ref field, value); }

    public override void Arrange()
    {
        var children = SceneObject.Children;
        var count = 0;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Active)
                count++;

        var limit = Limit > 0 ? Limit : Math.Max(count, 1);
        var origin = Origin;
        var next = 0;
        for (var i = 0; i < children.Count; i++)
        {
            if (!children[i].Active)
                continue;

            var (line, step) = Math.DivRem(next++, limit);
            var (column, row) = FillsColumns ? (line, step) : (step, line);
            var x = column + 0.5f;
            if (IsCentred)
                x -= (FillsColumns ? (count + limit - 1) / limit : Math.Min(limit, count - line * limit)) / 2f;
            children[i].LocalPosition = new Vector3(
                origin.X + TowardsEnd * x * CellWidth, origin.Y - (row + 0.5f) * CellHeight, children[i].LocalPosition.Z);
        }
    }
}
