using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>Makes the row of currency bars smaller where the screen is too narrow for it and what stands beside it.</summary>
public sealed class BarRow : Component
{
    /// <summary>The width of the screen that belongs to others.</summary>
    public float Taken;

    private float _room;

    protected override void OnStep()
    {
        if (Stage.Widgets.Root is not { } screen || screen.Width - Taken == _room)
            return;

        _room = screen.Width - Taken;
        var width = SceneObject.Children[0].Get<Widget>()!.Width;
        var scale = Math.Min(1, _room / width);
        SceneObject.LocalScale = new Vector3(scale, scale, 1);
    }
}
