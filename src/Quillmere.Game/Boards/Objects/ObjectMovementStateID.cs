namespace Quillmere.Boards;

/// <summary>What the player's finger and the selected object are doing.</summary>
public enum ObjectMovementStateID
{
    /// <summary>Nothing is selected.</summary>
    None,

    /// <summary>An object was just selected and is still pressed.</summary>
    ObjectSelected_MouseDown,

    ObjectSelected_NoMouseDown,
    ObjectSelected_ReclickMouseDownOnSameObject,

    /// <summary>On empty ground, or on something that can't be selected.</summary>
    ObjectSelected_ReclickMouseDownOnNothingSelectable,

    // Only while a press does not select at once.
    ObjectSelected_ReclickMouseDownOnNewSelectableObject,
    MonsterSelected_ReclickMouseDownOnNonMonster,

    /// <summary>Two objects change places; the finger has yet to lift.</summary>
    ObjectSwapTriggered_MouseStillDown,

    ObjectDragging,
}
