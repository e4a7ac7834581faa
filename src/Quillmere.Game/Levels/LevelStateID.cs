/*
 * Names the states of a level, with NONE as the default value.
 */
namespace Quillmere.Levels;

public enum LevelStateID { NONE, Playing, Complete, Defeat, Resetting }
