namespace Quillmere.Engine.Drawing;

/// <summary>How a renderer's colours are changed on their way to the screen. Several renderers may share one.</summary>
public sealed class Material
{
    /// <summary>Grows with every change: drawings compare it.</summary>
    public int Version { get; private set; }

    /// <summary>Turn of the hue, 0 to 1 for the whole circle.</summary>
    public float Hue { get; set => Set(ref field, value); }

    /// <summary>1 leaves the colours as they are, 0 is grey.</summary>
    public float Saturation { get; set => Set(ref field, value); } = 1;

    /// <summary>1 leaves the colours as they are, 0 is black.</summary>
    public float Value { get; set => Set(ref field, value); } = 1;

    /// <summary>0 none, 1 turns the shape white.</summary>
    public float Flash { get; set => Set(ref field, value); }

    /// <summary>Adds light instead of covering, for glows and rays.</summary>
    public bool Additive { get; set { Version++; field = value; } }

    public Material Copy() => new() { Hue = Hue, Saturation = Saturation, Value = Value, Flash = Flash, Additive = Additive };

    private void Set(ref float field, float value)
    {
        if (field == value)
            return;

        field = value;
        Version++;
    }
}
