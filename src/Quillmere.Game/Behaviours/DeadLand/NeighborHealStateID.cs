/*
 * Lists the steps of a heal that waits twice.
 */
namespace Quillmere.Behaviours;

public enum NeighborHealStateID { NotStarted, CountDownBeforeVFX, PlayVFX, CountDownToHeal, Done }
