using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Creates objects near its own from time to time.</summary>
public sealed partial class Component_Spawner : Component
{
    [Pending]
    public void Init(DrawnObject owner) { }
}
