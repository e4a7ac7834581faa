/*
 * Tells two loads apart; an unset value reads as LoadWorldMap.
 */
namespace Quillmere.Flow;

public enum AndroidBackPathItemTypeID { LoadWorldMap, LoadLevel }
