namespace Quillmere.Boards;

// Whether a block lies on grey land, and how grey that is.
public sealed partial class MetaCell
{
    /// <summary>Any cell is dead.</summary>
    public bool Dead => HasAnyDeadCells();

    public bool Alive => !Dead;

    public bool HasAnyDeadCells() => Any(static cell => cell.Dead);

    /// <summary>The dead level of an object that stands here: 0 on living land, at least 1 as soon as one cell is dead.</summary>
    public int GetAverageDeathLevel()
    {
        var sum = 0;
        foreach (var column in Cells)
            foreach (var cell in column)
                if (cell.Dead)
                    sum += cell.DeathComponent.DeadLevel.Level;
        return sum == 0 ? 0 : Math.Max(1, sum / Area);
    }
}
