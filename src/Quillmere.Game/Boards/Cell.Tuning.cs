namespace Quillmere.Boards;

public partial class Cell
{
    /// <summary>Multiplies the points for dead land that heals because its occupant was pulled off.</summary>
    public static float k_pointMultiplierForHealingDeadTileByPullingObjectFromIt;
}
