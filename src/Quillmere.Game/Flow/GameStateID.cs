namespace Quillmere.Flow;

/// <summary>The order counts: from <see cref="WorldMap"/> on there is something to play with.</summary>
public enum GameStateID { GameLoad, LoadingLevel, LoadingWorldMap, LoadingFriendCamp, WorldMap, InLevel, InFriendCamp, Error }
