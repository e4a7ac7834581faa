using System.Linq;
using System.Numerics;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;

namespace Quillmere.Engine.Testing;

/// <summary>Looks over the widgets on the screen for what a player would take for a fault.</summary>
public static class WidgetCheck
{
    /// <summary>Of the screen's 1440 units: ten pixels in a window of 720.</summary>
    private const float SmallestLetters = 20;

    private const float LeastFit = 0.55f;

    /// <summary>Shadows and glows may reach so many pixels over the edge.</summary>
    private const float Overhang = 2;

    public static List<string> FindFaults(TestStage stage)
    {
        var faults = new List<string>();
        foreach (var label in Visible<Label>(stage))
            if (FaultOf(label) is { } fault)
                faults.Add($"The label {PathOf(label.SceneObject)} {fault}.");

        foreach (var button in Visible<Button>(stage)
            .Where(static b => b is { IsUsable: true, Tapped: null, Pressed: null, Released: null }))
            faults.Add($"The button {PathOf(button.SceneObject)} has no operation.");

        // Pictures may run over the edge, as skies and rays do; what is read or touched may not.
        foreach (var widget in Visible<Widget>(stage)
            .Where(static w => w is Label || w.Get<Touchable>() is Button or Toggle or Slider or TextField))
            if (widget.SceneObject.FindAbove<ScrollView>() is null && IsOffScreen(stage, widget))
                faults.Add($"The widget {PathOf(widget.SceneObject)} reaches off the screen.");
        return faults;
    }

    /// <summary>The components of a class on widgets that can be seen now.</summary>
    public static List<T> Visible<T>(Stage stage) where T : Component
    {
        stage.Widgets.Settle();
        return stage.Widgets.Screens.SelectMany(static screen => screen.SceneObject.GetAllBelow<T>()).ToList()
            .FindAll(static part =>
                part.IsLive && part.Get<Widget>() is { IsLive: true, ShownOpacity: > 0 } && SizeOf(part.SceneObject) > 0);
    }

    /// <summary>From the root of the widgets, with slashes.</summary>
    public static string PathOf(SceneObject node) =>
        node.Parent is { } parent && !parent.Has<UiRoot>() ? $"{PathOf(parent)}/{node.Name}" : node.Name;

    private static string? FaultOf(Label label)
    {
        if (label.Text.Length == 0)
            return label.MayBeEmpty || label.SceneObject.FindAbove<TextField>() is not null ? null : "is empty";
        if (LooksLikeKey(label.Text))
            return $"shows the key \"{label.Text}\"";
        if (label.HasMarkup && label.Text.IndexOf('{', StringComparison.Ordinal) is >= 0 and var open && label.Text.IndexOf('}', open) > 0)
            return $"shows a placeholder in \"{label.Text}\"";
        if (label.Fit < LeastFit || (label.Fit < 1 && label.FontSize * label.Fit < SmallestLetters))
            return $"has shrunk to {label.Fit:P0} for \"{label.Text}\"";
        return null;
    }

    private static bool LooksLikeKey(string text) =>
        text.Split('/') is [{ Length: > 2 } area, { Length: > 2 } name] && area.All(char.IsAsciiLetter)
        && name.All(static c => char.IsAsciiLetterOrDigit(c) || c == '_') && char.IsAsciiLetterUpper(name[0]);

    private static float SizeOf(SceneObject node) => (node.ToWorld(Vector3.UnitY) - node.Position).Length();

    private static bool IsOffScreen(TestStage stage, Widget widget)
    {
        var camera = widget.SceneObject.FindAbove<UiRoot>()!.Camera;
        var (left, right) = widget is Label label ? label.PrintedSpan : (widget.Low.X, widget.High.X);
        return IsOutside(camera, new(left, widget.Low.Y, 0)) || IsOutside(camera, new(right, widget.High.Y, 0));

        bool IsOutside(CameraView view, Vector3 corner)
        {
            var place = widget.SceneObject.ToWorld(corner);
            var pixel = view.WorldToScreen(new Vector2(place.X, place.Y));
            return Vector2.Distance(pixel, Vector2.Clamp(pixel, Vector2.Zero, stage.Screen.Size)) > Overhang;
        }
    }
}
