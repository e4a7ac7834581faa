namespace Quillmere.Levels;

/// <summary>What a level of a live event is about.</summary>
public enum EventTypeID { NONE, Type1_ResourceCollection, Type2_ScorePuzzle }
