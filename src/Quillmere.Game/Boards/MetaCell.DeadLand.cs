using Quillmere.Engine;

namespace Quillmere.Boards;

public sealed partial class MetaCell
{
    /// <summary>Any cell is dead.</summary>
    public bool Dead => HasAnyDeadCells();

    public bool Alive => !Dead;

    [Pending]
    public bool HasAnyDeadCells() => false;

    /// <summary>The dead level of an object that stands here: 0 on living land, at least 1 as soon as one cell is dead.</summary>
    [Pending]
    public int GetAverageDeathLevel() => 0;
}
