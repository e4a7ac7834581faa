namespace Quillmere.Flow;

/// <summary>The order counts: whatever stands before <see cref="WorldMap"/> is loading.</summary>
public enum GameStateID { GameLoad, LoadingLevel, LoadingWorldMap, LoadingFriendCamp, WorldMap, InLevel, InFriendCamp, Error }
