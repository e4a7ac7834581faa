/*
 * Numbers a level's endings from 1; SendEndLevelEvent relies on their order.
 */
namespace Quillmere.Analytics.GameEvents;

public enum EnumLevelEndStatus { SUCCESS = 1, LOSE, LEAVE, CAMP, RESTART }
