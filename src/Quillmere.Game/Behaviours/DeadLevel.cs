namespace Quillmere.Behaviours;

/// <summary>How dead land can be.</summary>
public sealed partial class DeadLevel
{
    /// <summary>From 1, the easiest to heal.</summary>
    public int Level;
}
