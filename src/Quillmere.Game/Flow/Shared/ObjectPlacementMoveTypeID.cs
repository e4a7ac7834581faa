/*
 * Two choices, Swoop with the value 0 and Jump with 1.
 */
namespace Quillmere.Flow;

public enum ObjectPlacementMoveTypeID { Swoop, Jump }
