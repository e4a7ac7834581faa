/*
 * Gives the states of a playing sound; NotStarted is the default value.
 */
namespace Quillmere.Effects;

public enum AudioStateID { NotStarted, PlayingNormally, Paused, FadingIn, FadingOut, Finished }
