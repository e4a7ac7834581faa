namespace Quillmere.Boards;

/// <summary>A block of cells, as large as the object that lies on it.</summary>
public sealed partial class MetaCell;
