using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Market.Advertising;

/// <summary>The measures of the screen by which slots for ads are chosen.</summary>
public static class AdUnitIDStore
{
    public const string TAG = "[AdUnitIDStore]";

    private const float PointsPerInch = 160;

    public static float GetDeviceDiagonalSizeInInches() =>
        float.Hypot(Stage.Current.Screen.Width, Stage.Current.Screen.Height) / GuiManager.DPI;

    /// <summary>In the points that banners are measured in.</summary>
    public static float GetCanvasWidth() => Stage.Current.Screen.Width * PointsPerInch / GuiManager.DPI;

    public static void DebugLog(string text) => Reports.Info($"{TAG} {text}");
}
