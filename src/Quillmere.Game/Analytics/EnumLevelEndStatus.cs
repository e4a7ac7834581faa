/*
 * Numbers the endings of a level from 1, leaving zero unnamed.
 */
namespace Quillmere.Analytics;

public enum EnumLevelEndStatus { SUCCESS = 1, LOSE, LEAVE, CAMP, RESTART }
