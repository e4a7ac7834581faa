using System.Threading;

namespace Quillmere.Engine.Drawing;

/// <summary>What decides which renderer covers which.</summary>
public abstract partial class Renderer
{
    private static int _made;

    private int _queue;
    private int _layer = SortingLayers.DefaultNumber;
    private int _order;

    /// <summary>0 for the world; widgets have even numbers of their own, and what follows a widget takes its number plus or minus one.
    /// A renderer below a widget lies in front of it unless it was given a number.</summary>
    public int Queue
    {
        get => _queue != 0 || _fader is null || _fader._queue == 0 ? _queue : _fader._queue + 1;
        set
        {
            if (_queue == value)
                return;

            _queue = value;
            if (FadesBelow)
                LookAboveFrom(SceneObject);
            else
                Changes |= Changes.Order;
        }
    }

    /// <summary>The name of the sorting layer, one of <see cref="SortingLayers.Names"/>.</summary>
    public string SortingLayer
    {
        get => SortingLayers.NameOf(_layer);
        set => SortingLayerId = SortingLayers.NumberOf(value);
    }

    public int SortingLayerId
    {
        get => _layer;
        set => Reorder(ref _layer, value);
    }

    public int SortingOrder
    {
        get => _order;
        set => Reorder(ref _order, value);
    }

    /// <summary>Creation decides last, so that equal renderers never flicker.</summary>
    internal uint Serial { get; } = NextSerial();

    internal static uint NextSerial() => (uint)Interlocked.Increment(ref _made);

    internal DrawKey MakeKey()
    {
        var own = DrawKey.Half(Queue, _layer, _order, SceneObject.World.Translation.Z, Serial);
        return Group is { } group
            ? new DrawKey(
                DrawKey.Half(Queue, group.LayerNumber, group.SortingOrder, group.SceneObject.World.Translation.Z, group.Serial), own)
            : new DrawKey(own, default);
    }

    private void Reorder(ref int field, int value)
    {
        if (field == value)
            return;

        field = value;
        Changes |= Changes.Order;
    }
}
