namespace Quillmere.Flow;

public enum GameStateID { GameLoad, LoadingLevel, LoadingWorldMap, LoadingFriendCamp, WorldMap, InLevel, InFriendCamp, Error }
