/*
 * Tells phone slots from tablet slots, as part of a slot's key.
 */
namespace Quillmere.Market.Advertising;

public enum AdDeviceType { MOBILE, TABLET }
