using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Effects;

/// <summary>Black over the whole world and the bars that hang in it, clear at first. The interface stays in front of it.</summary>
public sealed class CameraFade : Renderer
{
    private const float FarOut = 10000;

    protected override void OnCreate()
    {
        Opacity = 0;
        Queue = int.MaxValue;
        SortingLayer = SortingLayers.Names[^1];
        SortingOrder = short.MaxValue;
    }

    protected override void Draw(Quads quads) => quads.Add(default, -FarOut, -FarOut, FarOut, FarOut, Colour.Black);
}
