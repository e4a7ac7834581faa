/*
 * Names the waiting, moving and resting phases of showing and hiding.
 */
namespace Quillmere.Interface;

public enum UIStateTransitionID
{
    DelayBeforeTransitionIn,
    TransitionIn,
    DelayBeforeTransitionOut,
    TransitionOut,
    FullyVisible,
    FullyHidden,
}
