namespace Quillmere.Boards;

/// <summary>Whether the player has met a kind of object. A saved game knows these by number.</summary>
public enum DiscoveryItemStateID { NONE, Undiscovered, JustDiscoveredAndUnlockable, Discovered }
