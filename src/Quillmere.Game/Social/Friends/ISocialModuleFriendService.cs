namespace Quillmere.Social;

/// <summary>Nothing stands behind this interface: friends are reached through the game's own server.</summary>
public interface ISocialModuleFriendService;
