namespace Quillmere.Engine.Drawing;

/// <summary>Keeps everything drawn at and below its object together: others are in front of all of it or behind all of it.</summary>
public sealed class SortingGroup : Component
{
    /// <summary>The name of the sorting layer, one of <see cref="SortingLayers.Names"/>.</summary>
    public string SortingLayer
    {
        get => SortingLayers.NameOf(LayerNumber);
        set
        {
            LayerNumber = SortingLayers.NumberOf(value);
            Renderer.LookAboveFrom(SceneObject);
        }
    }

    public int SortingOrder
    {
        get;
        set
        {
            field = value;
            Renderer.LookAboveFrom(SceneObject);
        }
    }

    internal int LayerNumber { get; private set; } = SortingLayers.DefaultNumber;

    internal uint Serial { get; } = Renderer.NextSerial();

    protected override void OnEnable() => Renderer.LookAboveFrom(SceneObject);

    protected override void OnDisable() => Renderer.LookAboveFrom(SceneObject);
}
