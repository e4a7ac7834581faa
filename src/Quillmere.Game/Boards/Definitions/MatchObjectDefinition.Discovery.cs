namespace Quillmere.Boards;

// Whether the player has discovered the kind. Saved and restored with the player.
public partial class MatchObjectDefinition
{
    public DiscoveryItemStateID m_discoveryState = DiscoveryItemStateID.Undiscovered;

    /// <summary>The gift for discovering it; 0 for none.</summary>
    public int DiscoveryRewardLevel;

    private bool _isPrediscovered;

    /// <summary>The player has met this kind, whether or not its discovery was looked at.</summary>
    public bool IsKnown => m_discoveryState is DiscoveryItemStateID.Discovered or DiscoveryItemStateID.JustDiscoveredAndUnlockable;

    /// <summary>The player has answered its tap arrow.</summary>
    public bool EverTapped;

    /// <summary>The names of all kinds with <see cref="EverTapped"/>.</summary>
    public static List<string> TapArrow_EverTappedList => _registry.EverTapped;

    /// <summary>As it is for a new player.</summary>
    internal void ForgetDiscovery() => (m_discoveryState, EverTapped) =
        (_isPrediscovered ? DiscoveryItemStateID.Discovered : DiscoveryItemStateID.Undiscovered, false);
}
