/*
 * Measures what a frame costs, in time and in allocated memory, when 60 outlined and shadowed
 * labels change their text. Both figures build a fresh stage with Fill and drive it with Count,
 * which sets the text and steps one frame. The text follows the stage's frame number, so
 * successive calls show successive numbers.
 */
using System.Linq;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;

namespace Quillmere.Benchmarks;

/// <summary>60 labels in their own boxes, each showing another number in every frame.</summary>
internal static class CountingLabels
{
    /// <summary>
    /// Made beforehand, so that formatting does not count towards the bytes. The 600 texts run from
    /// 12,000 to 12,599.
    /// </summary>
    private static readonly string[] _numbers = [.. Enumerable.Range(12_000, 600).Select(n => $"{n:n0}")];
    private static readonly TextStyle _style = new() { Outline = 4, ShadowBlur = 2, ShadowColour = Engine.Colour.Black };

    public static double Milliseconds()
    {
        using var stage = new TestStage();
        var labels = Fill(stage);
        return Timing.Fastest(() => Count(stage, labels));
    }

    public static double Bytes()
    {
        using var stage = new TestStage();
        var labels = Fill(stage);
        // One pass over all the numbers comes first, so that what is allocated only on first
        // showing them stays out of the figure.
        for (var i = 0; i < _numbers.Length; i++)
            Count(stage, labels);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < _numbers.Length; i++)
            Count(stage, labels);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)_numbers.Length;
    }

    private static Label[] Fill(TestStage stage)
    {
        var root = stage.AddObject("ui");
        root.Add<UiRoot>();
        var labels = new Label[60];
        for (var i = 0; i < labels.Length; i++)
            labels[i] = stage.AddObject("label", root).Add<Label>(l => (l.Width, l.Height, l.FontSize, l.Style) = (200, 60, 46, _style));
        root.SetLayer(UiRoot.UiLayer);
        return labels;
    }

    private static void Count(TestStage stage, Label[] labels)
    {
        var text = _numbers[stage.Frame % _numbers.Length];
        foreach (var label in labels)
            label.Text = text;
        stage.Step();
    }
}
