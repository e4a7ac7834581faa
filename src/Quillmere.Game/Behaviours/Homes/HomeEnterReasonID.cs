namespace Quillmere.Behaviours;

/// <summary>Why a dragon goes into its home.</summary>
public enum HomeEnterReasonID
{
    Sleep,

    /// <summary>There are too many dragons about.</summary>
    Relax,
}
