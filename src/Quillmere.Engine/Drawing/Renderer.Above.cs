namespace Quillmere.Engine.Drawing;

/// <summary>What a renderer takes over from the objects above it: clipping, a sorting group and the opacity of widgets.</summary>
public abstract partial class Renderer
{
    private Renderer? _fader;

    /// <summary>The opacity with which the renderer is shown, after that of the widgets above it.</summary>
    public float ShownOpacity => _fader is null ? _opacity : _opacity * _fader.ShownOpacity;

    internal ClipArea? Clip { get; private set; }

    internal SortingGroup? Group { get; private set; }

    /// <summary>Makes all renderers at and below an object look for these things again.</summary>
    internal static void LookAboveFrom(SceneObject top)
    {
        for (var i = 0; i < top.Components.Count; i++)
            if (top.Components[i] is Renderer renderer)
                renderer.Changes |= Changes.Above;
        for (var i = 0; i < top.Children.Count; i++)
            LookAboveFrom(top.Children[i]);
    }

    /// <summary>A renderer that fades others has come or gone.</summary>
    internal void TellBelow()
    {
        if (FadesBelow)
            LookAboveFrom(SceneObject);
    }

    internal void LookAbove()
    {
        (_fader, Clip, Group) = (null, null, null);
        ClipArea? inner = null;
        for (var above = SceneObject; above is not null; above = above.Parent)
        {
            for (var i = 0; i < above.Components.Count; i++)
            {
                switch (above.Components[i])
                {
                    case Renderer { FadesBelow: true } fader when fader != this:
                        _fader ??= fader;
                        break;
                    case SortingGroup { IsLive: true } group:
                        Group = group; // the topmost one wins: it holds the others
                        break;
                    case ClipArea { IsLive: true } area:
                        Clip ??= area;
                        if (inner is not null)
                            inner.Outer = area;
                        inner = area;
                        break;
                }
            }
        }
    }
}
