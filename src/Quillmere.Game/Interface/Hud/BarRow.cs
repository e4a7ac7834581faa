using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>
/// Lines the currency bars up from the corner, without a gap for hidden ones, and makes their row smaller where the screen is too narrow
/// for it and what stands beside it.
/// </summary>
public sealed class BarRow : Component
{
    private const float Gap = 34;

    /// <summary>The width of the screen that belongs to others.</summary>
    public float Taken;

    /// <summary>Off once most bars go for good, or the last one would jump into the corner.</summary>
    public bool ClosesRanks = true;

    private float _room;

    protected override void OnStep()
    {
        if (ClosesRanks)
            CloseRanks();
        if (Stage.Widgets.Root is not { } screen || screen.Width - Taken == _room)
            return;

        _room = screen.Width - Taken;
        var width = SceneObject.Children[0].Get<Widget>()!.Width;
        var scale = Math.Min(1, _room / width);
        SceneObject.LocalScale = new Vector3(scale, scale, 1);
    }

    private void CloseRanks()
    {
        var bars = SceneObject.Children[0].Children;
        var at = 0f;
        for (var i = bars.Count - 1; i >= 0; i--)
        {
            if (!bars[i].Active)
                continue;

            var bar = bars[i].Get<Widget>()!;
            bar.At = new Vector2(at, 0);
            at += bar.Width + Gap;
        }
    }
}
