/*
 * Wraps a two-dimensional array behind a column and row index. Get returns the default value
 * outside the grid and Set does nothing there, so callers can probe neighbours of an edge square
 * unchecked.
 */
namespace Quillmere.Boards;

/// <summary>A grid that ignores what lies outside it.</summary>
public sealed class HWGrid<T>
{
    /// <summary>By row, then column.</summary>
    public T?[,] data = new T?[0, 0];

    public HWGrid() { }

    public HWGrid(int width, int height) : this(new T?[height, width]) { }

    public HWGrid(HWIndex dimensions) : this(dimensions.x, dimensions.y) { }

    /// <summary>
    /// The array's second length is the width: new T[2, 3] gives dimensions (3, 2).
    /// </summary>
    public HWGrid(T?[,] data) => (this.data, dimensions) = (data, new HWIndex(data.GetLength(1), data.GetLength(0)));

    /// <summary>Width and height.</summary>
    public HWIndex dimensions { get; set; }

    /// <summary>
    /// Tests against dimensions, not the array, so whoever replaces data must set dimensions to
    /// match.
    /// </summary>
    public bool InBounds(HWIndex index) => index.x >= 0 && index.x < dimensions.x && index.y >= 0 && index.y < dimensions.y;

    public T? Get(HWIndex index) => InBounds(index) ? data[index.y, index.x] : default;

    public void Set(HWIndex index, T? value)
    {
        if (InBounds(index))
            data[index.y, index.x] = value;
    }

    public void Init(Func<HWIndex, T?> getData) => HWIndex.Enumerate(HWIndex.zero, dimensions, index => Set(index, getData(index)));

    public void Enumerate(Action<HWIndex, T?> fn) => HWIndex.Enumerate(HWIndex.zero, dimensions, index => fn(index, Get(index)));
}
