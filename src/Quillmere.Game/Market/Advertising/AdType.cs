/*
 * Sorts slots by what they show; UNKOWN has no test slot.
 */
namespace Quillmere.Market.Advertising;

public enum AdType { UNKOWN, BANNER, INTERSTITIAL, REWARDED_VIDEO }
