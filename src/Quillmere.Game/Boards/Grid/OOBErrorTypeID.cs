namespace Quillmere.Boards;

/// <summary>How loudly a block that does not fit the board is reported.</summary>
public enum OOBErrorTypeID { SuppressErrors, ShowIfLowerLeftAnchorIsOOB, ShowIfAnyOOB, ShowIfOverNullCell }
