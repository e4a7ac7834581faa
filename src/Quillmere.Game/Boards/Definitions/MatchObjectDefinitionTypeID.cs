namespace Quillmere.Boards;

/// <summary>Which sheet a definition comes from.</summary>
public enum MatchObjectDefinitionTypeID { Base, Monster, Enemy }
