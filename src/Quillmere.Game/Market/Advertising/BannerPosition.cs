/*
 * Names the places on the screen for SetBannerPosition.
 */
namespace Quillmere.Market.Advertising;

public enum BannerPosition { TopLeft, TopCenter, TopRight, Centered, BottomLeft, BottomCenter, BottomRight }
