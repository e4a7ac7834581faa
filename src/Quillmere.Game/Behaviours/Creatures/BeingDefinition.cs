using Quillmere.Boards;

namespace Quillmere.Behaviours;

/// <summary>One kind of creature. Speeds are world units a second.</summary>
public abstract class BeingDefinition : MatchObjectDefinition
{
    /// <summary>Wandering is slower than walking.</summary>
    public const float k_WanderSpeedFactor = 0.65f;

    public float WalkSpeed;

    /// <summary>On the way into an attack.</summary>
    public float FastSpeed;

    public float CarrySpeed;
    public int InteractionRange;
}
