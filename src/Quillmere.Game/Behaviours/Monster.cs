using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>A dragon.</summary>
public partial class Monster : Being
{
    [Pending]
    public void InitiatePlayerDirectedAttackOn(DrawnObject target) { }

    /// <summary>Away from its home level.</summary>
    [Pending]
    public bool Summoned => false;
}
