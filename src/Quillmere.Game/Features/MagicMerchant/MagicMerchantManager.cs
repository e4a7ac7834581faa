using Quillmere.Engine;

namespace Quillmere.Features.MagicMerchant;

/// <summary>Sends a flying merchant across the camp, who sells three things for gems.</summary>
public sealed partial class MagicMerchantManager
{
    /// <summary>Set while the merchant is there.</summary>
    public static Action? OnTap;

    /// <summary>The player has come to the camp.</summary>
    [Pending]
    public void InitForNewLevel() { }

    /// <summary>Every frame of play.</summary>
    [Pending]
    public void Update() { }

    internal static void Reset() => OnTap = null;
}
