
namespace Quillmere.Boards;

/// <summary>
/// Collects all like objects that are connected to a place, depth first: whatever one find touches comes before the next side of the
/// find before it. A board full of one kind would be too deep for the call stack, so the search keeps a stack of its own.
/// </summary>
/// <param name="requester">Whom the partners are for.</param>
/// <param name="found">Takes the partners in the order in which they are found.</param>
internal abstract class PartnerSearch(DrawnObject requester, List<DrawnObject> found)
{
    private readonly Stack<Cell> _ahead = new();

    protected DrawnObject Requester { get; } = requester;

    protected List<DrawnObject> Found { get; } = found;

    public void Run()
    {
        while (_ahead.TryPop(out var cell))
            Visit(cell);
    }

    /// <summary>Puts a cell before all others that are still ahead.</summary>
    public void Add(Cell? cell)
    {
        if (cell is not null)
            _ahead.Push(cell);
    }

    /// <summary>Adds what lies in the cell, and from there the cells next to it.</summary>
    protected abstract void Visit(Cell cell);
}
