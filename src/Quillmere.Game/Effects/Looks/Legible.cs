using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Effects;

/// <summary>
/// Lets words on the board grow as the camera draws back, or nobody could read them from afar. Also knows how far up the board can be
/// read: behind the bars at the upper edge it can't.
/// </summary>
public sealed class Legible : Component
{
    /// <summary>Half the height of the picture up to which words are large enough as they are. A camp opens with it.</summary>
    private const float AsTheyAre = 6;

    private const float MostGrowth = 1.7f;

    /// <summary>Of the goals at the upper edge, which are higher than the bars beside them.</summary>
    private const float HeightOfBars = 200;

    /// <summary>Of the columns at the sides.</summary>
    private const float WidthOfButtons = 208;

    private float _growth = 1;

    public static float Growth => CameraManager.Instance is { } camera ? Math.Clamp(camera.Zoom / AsTheyAre, 1, MostGrowth) : 1;

    /// <summary>The height in the world at which the bars begin.</summary>
    private static float LowerEdgeOfBars(CameraManager camera) =>
        CameraManager.Y + camera.Zoom * (1 - 2 * HeightOfBars / UiRoot.ContentHeight);

    /// <summary>For texts that have gone before the camera moves much: they are made larger once.</summary>
    public static void Enlarge(SceneObject text)
    {
        var growth = Growth;
        if (growth == 1)
            return;

        foreach (var letters in text.GetAllBelow<TextRenderer>(includeInactive: true))
            (letters.FontSize, letters.Width) = (letters.FontSize * growth, letters.Width * growth);
    }

    /// <summary>Lowers what would stand behind the bars, but no further than to the thing that it belongs to.</summary>
    public static float KeepBelowBars(float height, float heightOfThing) => CameraManager.Instance is { } camera
        ? Math.Min(height, Math.Max(LowerEdgeOfBars(camera), heightOfThing))
        : height;

    /// <summary>Whether neither an edge of the screen nor the buttons beside it cut through it.</summary>
    public static bool IsWholeInSight(Vector2 middle, Vector2 size)
    {
        if (CameraManager.Instance is not { } camera)
            return true;

        var away = middle - CameraManager.Position2D;
        var room = new Vector2(camera.Zoom * Stage.Current.Screen.Aspect, camera.Zoom) - size / 2;
        var isBesideButtons = away.X < 0 == away.Y < 0 == LocalizeDetect.IsRight2Left; // the end side below, the start side above
        if (isBesideButtons)
            room.X -= camera.Zoom * 2 * WidthOfButtons / UiRoot.ContentHeight;
        return Math.Abs(away.X) <= room.X && Math.Abs(away.Y) <= room.Y;
    }

    /// <summary>The nearest place at which all of a text can be seen. What lies out of sight stays there.</summary>
    public static Vector2 KeepInSight(Vector2 middle, Vector2 size)
    {
        if (CameraManager.Instance is not { } camera || !Game.InLevelOrHome)
            return middle;

        var half = new Vector2(camera.Zoom * Stage.Current.Screen.Aspect, camera.Zoom);
        var centre = CameraManager.Position2D;
        if (Vector2.Abs(middle - centre) is var away && (away.X > half.X || away.Y > half.Y))
            return middle;

        var room = Vector2.Max(half - size / 2, Vector2.Zero);
        var (low, high) = (centre - room, centre + room);
        high.Y = Math.Max(LowerEdgeOfBars(camera) - size.Y / 2, low.Y);
        return Vector2.Clamp(middle, low, high);
    }

    protected override void OnLateStep()
    {
        var growth = Growth;
        if (growth == _growth)
            return;

        SceneObject.LocalScale *= new Vector3(growth / _growth, growth / _growth, 1);
        _growth = growth;
    }
}
