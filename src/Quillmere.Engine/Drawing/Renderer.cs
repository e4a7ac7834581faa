using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>
/// Draws something where its object is. Order on the screen: camera, <see cref="Queue"/>, sorting layer, order, depth (smaller z is
/// nearer), creation.
/// </summary>
public abstract partial class Renderer : Component
{
    private readonly Quads _quads = new();
    private Colour _colour = Colour.White;
    private float _opacity = 1;
    private Material _material = Material.Plain;
    private bool _ownsMaterial;
    private bool _quadsAreOld = true;

    /// <summary>Multiplies every colour that is drawn.</summary>
    public Colour Colour
    {
        get => _colour;
        set
        {
            if (_colour == value)
                return;

            _colour = value;
            Repaint();
        }
    }

    /// <summary>Fades the renderer and, if <see cref="FadesBelow"/> says so, all that is drawn below its object.</summary>
    public float Opacity
    {
        get => _opacity;
        set
        {
            if (_opacity == value)
                return;

            _opacity = value;
            if (FadesBelow)
                RepaintBelow(SceneObject);
            else
                Repaint();
        }
    }

    /// <summary>The material that this renderer has in common with others; setting it gives up an own one.</summary>
    public Material SharedMaterial
    {
        get => _material;
        set
        {
            (_material, _ownsMaterial) = (value, false);
            Repaint();
        }
    }

    /// <summary>This renderer's own material: the first read copies the shared one.</summary>
    public Material Material
    {
        get
        {
            if (!_ownsMaterial)
                (_material, _ownsMaterial, MaterialSeen) = (_material.Copy(), true, -1);
            return _material;
        }
        set
        {
            (_material, _ownsMaterial) = (value, true);
            Repaint();
        }
    }

    /// <summary>The box around what is drawn, in the world; known even while the object is inactive.</summary>
    public Bounds Bounds
    {
        get
        {
            var (low, high) = Extent;
            var world = SceneObject.World;
            var corner = Vector3.Transform(new Vector3(low, 0), world);
            var bounds = new Bounds(corner, corner);
            bounds = bounds.Including(Vector3.Transform(new Vector3(low.X, high.Y, 0), world));
            bounds = bounds.Including(Vector3.Transform(new Vector3(high.X, low.Y, 0), world));
            return bounds.Including(Vector3.Transform(new Vector3(high, 0), world));
        }
    }

    /// <summary>Lower left and upper right corner in the object's own space, measured from the quads unless a class knows better.</summary>
    protected virtual (Vector2 Low, Vector2 High) Extent => Filled.Measure();

    /// <summary>Whether <see cref="Opacity"/> also fades what is drawn below the object, as it does for widgets.</summary>
    protected virtual bool FadesBelow => false;

    /// <summary>Says that the quads have changed; moving, tinting and fading do not need it.</summary>
    protected void Redraw()
    {
        _quadsAreOld = true;
        Repaint();
    }

    /// <summary>Fills the quads in the object's own space; called only after <see cref="Redraw"/>.</summary>
    protected abstract void Draw(Quads quads);

    /// <summary>Pictures have been painted or moved on the atlas, so regions taken earlier may have changed.</summary>
    protected virtual void OnAtlasChange() => Redraw();

    internal Changes Changes { get; set; }

    /// <summary>On the screen from the next frame on.</summary>
    internal bool IsShown { get; set; }

    /// <summary>The draw list still has an entry for it.</summary>
    internal bool IsListed { get; set; }

    /// <summary>Grows when the vertices have to be written again.</summary>
    internal int Stamp { get; set; }

    internal int MaterialSeen { get; set; }

    internal int ClipSeen { get; set; }

    /// <summary>The quads as they should be now; a renderer that fails to fill them is reported and shows what it has.</summary>
    internal Quads Filled
    {
        get
        {
            if (!_quadsAreOld)
                return _quads;

            _quadsAreOld = false;
            _quads.Clear();
            try
            {
                Draw(_quads);
            }
            catch (Exception exception)
            {
                Reports.Error($"{this} failed to draw.", exception);
            }

            return _quads;
        }
    }

    internal void TellAtlasChange() => OnAtlasChange();

    private void Repaint() => Changes |= Changes.Look;

    private static void RepaintBelow(SceneObject top)
    {
        for (var i = 0; i < top.Components.Count; i++)
            if (top.Components[i] is Renderer renderer)
                renderer.Repaint();
        for (var i = 0; i < top.Children.Count; i++)
            RepaintBelow(top.Children[i]);
    }
}
