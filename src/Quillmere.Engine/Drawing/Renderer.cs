namespace Quillmere.Engine.Drawing;

/// <summary>Draws something where its object is. Order on the screen: camera, <see cref="Queue"/>, sorting layer, order, depth (smaller z is nearer), creation.</summary>
public abstract class Renderer : Component
{
    private Colour _colour = Colour.White;

    /// <summary>Multiplies every colour that is drawn.</summary>
    public Colour Colour
    {
        get => _colour;
        set
        {
            if (_colour == value)
                return;

            _colour = value;
            Redraw();
        }
    }

    /// <summary>0 for the world; widgets have even numbers of their own, and what follows a widget takes its number plus or minus one.</summary>
    public int Queue { get; set; }

    /// <summary>Says that the quads have changed; moving the object does not need it.</summary>
    protected void Redraw() { }

    /// <summary>Fills the quads in the object's own space; called only after <see cref="Redraw"/>.</summary>
    protected abstract void Draw(Quads quads);
}
