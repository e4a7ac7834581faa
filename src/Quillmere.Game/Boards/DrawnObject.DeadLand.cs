using Quillmere.Behaviours;
using Quillmere.Engine;

namespace Quillmere.Boards;

// An object on dead land is dead as well.
public partial class DrawnObject
{
    public Component_FilledWithDeath? DeathComponent { get; set; }

    public bool WasDeadWhenSaved { get; set; }

    public bool MakeImmuneToDeathOnCreation { get; set; }

    public bool Dead => DeathComponent.IsAlive();

    /// <summary>Takes on the death of the land below.</summary>
    [Pending]
    public void TryAddDeathComponents() { }

    /// <summary>Comes back to life once no cell below is dead.</summary>
    [Pending]
    public void TryRemoveDeathComponents() { }

    [Pending]
    public bool OnAnyDeadCell() => false;

    [Pending]
    public void NeighborCellJustRevived(Cell neighborNowLiving) { }
}
