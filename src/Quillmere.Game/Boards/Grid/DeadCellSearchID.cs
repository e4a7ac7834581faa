/*
 * Says whether a search accepts any dead cell or only those needing healing.
 */
namespace Quillmere.Boards;

public enum DeadCellSearchID { Any, NeedsHealing }
