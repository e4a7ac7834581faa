namespace Quillmere.Engine.Drawing;

/// <summary>How a renderer's colours are changed on their way to the screen. Several renderers may share one.</summary>
public sealed class Material
{
    /// <summary>What every renderer starts with. It can't be changed: take a <see cref="Copy"/>.</summary>
    public static readonly Material Plain = new();

    /// <summary>Grows with every change: drawings compare it.</summary>
    public int Version { get; private set; }

    /// <summary>Turn of the hue, 0 to 1 for the whole circle.</summary>
    public float Hue { get; set => Set(ref field, value); }

    /// <summary>1 leaves the colours as they are, 0 is grey.</summary>
    public float Saturation { get; set => Set(ref field, value); } = 1;

    /// <summary>1 leaves the colours as they are, 0 is black; from 2 to 10 they burn out to white.</summary>
    public float Value { get; set => Set(ref field, value); } = 1;

    /// <summary>0 none, 1 turns the shape white.</summary>
    public float Flash { get; set => Set(ref field, value); }

    /// <summary>Adds light instead of covering, for glows and rays.</summary>
    public bool Additive
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Change();
        }
    }

    /// <summary>The four tone bytes of a <see cref="Vertex"/>.</summary>
    internal uint Tone { get; private set; } = Vertex.PlainTone;

    public Material Copy() => new() { Hue = Hue, Saturation = Saturation, Value = Value, Flash = Flash, Additive = Additive };

    private void Set(ref float field, float value)
    {
        if (field == value)
            return;

        field = value;
        Change();
    }

    private void Change()
    {
        if (this == Plain)
            throw new InvalidOperationException("All renderers share the plain material: change a copy.");
        Version++;
        Tone = Byte((Hue - MathF.Floor(Hue)) * 256)
            | Byte(Saturation * 128) << 8 | Byte(Value * 128) << 16 | Byte(Math.Max(Flash, (Value - 2) / 8) * 255) << 24;

        static uint Byte(float value) => (uint)Math.Clamp(MathF.Round(value), 0, 255);
    }
}
