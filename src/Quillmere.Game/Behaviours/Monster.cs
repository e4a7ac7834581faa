using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>A dragon.</summary>
public partial class Monster : Being
{
    [Pending]
    public void InitiatePlayerDirectedAttackOn(DrawnObject target) { }
}
