/*
 * What a touch did this frame; after Ended or Cancelled it is no longer down.
 */
namespace Quillmere.Engine.Inputs;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }
