namespace Quillmere.Flow;

/// <summary>What becomes of the sorting orders of renderers that move to another sorting layer.</summary>
public enum SortOrderTransferTypeID
{
    LeaveAlone,

    /// <summary>Raises all of them alike, so that the lowest is at least 1.</summary>
    RemapTo1AsMinimum,

    /// <summary>Turns them into depth.</summary>
    CollapseToZ,
}
