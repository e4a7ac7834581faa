namespace Quillmere.Boards;

public enum CellAdjacencySearchTypeID
{
    /// <summary>Places in line with the inner block win over those at its corners.</summary>
    PreferAdjacent,

    AllowAll,
}
