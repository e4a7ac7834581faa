/*
 * Names the states that a countdown timer can be in.
 */
namespace Quillmere.Devices;

public enum EnumTimerStatus { STOPPED, STARTED, PAUSED, EXPIRED }
