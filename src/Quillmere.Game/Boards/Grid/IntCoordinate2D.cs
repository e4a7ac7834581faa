namespace Quillmere.Boards;

/// <summary>A square by its column and row.</summary>
public sealed class IntCoordinate2D(int x, int y)
{
    public int X = x;
    public int Y = y;
}
