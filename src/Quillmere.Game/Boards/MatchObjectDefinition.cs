namespace Quillmere.Boards;

/// <summary>One kind of board object: a row of an object sheet.</summary>
public partial class MatchObjectDefinition;
