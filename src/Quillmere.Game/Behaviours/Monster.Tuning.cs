namespace Quillmere.Behaviours;

public partial class Monster
{
    /// <summary>How many dragons may harvest at the same time, before the player has earned more.</summary>
    public static int s_baseNumConcurrentHarvesters;
}
