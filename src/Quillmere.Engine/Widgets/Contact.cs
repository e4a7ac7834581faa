using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>A touch that began on a widget, from its press to its release.</summary>
public sealed class Contact
{
    /// <summary>Where the finger came down, in pixels.</summary>
    public Vector2 Start { get; internal set; }

    /// <summary>In pixels.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>What it pressed; gone once a list has taken the finger over.</summary>
    public Touchable? Target { get; internal set; }

    internal int Id { get; set; }

    internal SceneObject Pressed { get; set; } = null!;

    internal CameraView Camera { get; set; } = null!;

    internal ScrollView? Scroller { get; set; }

    /// <summary>The touched point in the space of an object.</summary>
    public Vector2 In(SceneObject space)
    {
        var point = space.ToLocal(new Vector3(Camera.ScreenToWorld(Position), 0));
        return new Vector2(point.X, point.Y);
    }
}
