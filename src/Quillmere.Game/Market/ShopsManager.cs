namespace Quillmere.Market;

/// <summary>The stores through which the game sells.</summary>
public sealed partial class ShopsManager
{
    public static ShopsManager instance { get; } = new();

    public CompensationController compensationController { get; } = new();
}
