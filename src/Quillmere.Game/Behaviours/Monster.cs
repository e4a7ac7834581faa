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

    /// <summary>Takes part in the life of the level.</summary>
    [Pending]
    public bool IsActive => true;

    /// <summary>Empty until the dragon gets a name.</summary>
    public string FirstName { get; set; } = "";
}
