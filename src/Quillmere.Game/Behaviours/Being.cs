using Quillmere.Boards;

namespace Quillmere.Behaviours;

/// <summary>A board object that moves by itself.</summary>
public abstract partial class Being : DrawnObject
{
    /// <summary>What it uses, attacks or visits.</summary>
    public DrawnObject? m_actionTarget { get; set; }

    /// <summary>Whose idea it was.</summary>
    public AutonomyLevelID AutonomyLevel { get; set; }
}
