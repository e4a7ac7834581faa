namespace Quillmere.Boards;

public enum CellProximitySearchTypeID
{
    /// <summary>Any place within the radius.</summary>
    RandomFromAll,

    /// <summary>A place in the innermost ring that has one.</summary>
    PreferCloser,
}
