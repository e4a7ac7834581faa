namespace Quillmere.Core;

/// <summary>Draws items by their weight; what has been drawn can be taken out before the next draw.</summary>
public sealed class ChanceBag<T>
{
    private readonly List<ChanceBagPair<T>> _items = [];
    private float _totalWeight;

    public ChanceBag(params ReadOnlySpan<(T Item, float Weight)> items)
    {
        foreach (var (item, weight) in items)
            Add(item, weight);
    }

    public ChanceBag(ChanceBagPair<T>[] pairs)
    {
        foreach (var pair in pairs)
            Add(pair.Item, pair.Weight);
    }

    public int Count => _items.Count;

    public bool HasElements => Count > 0;

    public void Add(T item, float weight)
    {
        _items.Add(new ChanceBagPair<T>(item, weight));
        _totalWeight += weight;
    }

    /// <summary>Takes out a pair that <see cref="RandomPair"/> has given.</summary>
    public void Remove(ChanceBagPair<T> pair)
    {
        if (_items.Remove(pair))
            _totalWeight -= pair.Weight;
    }

    /// <summary>None when the bag is empty.</summary>
    public ChanceBagPair<T>? RandomPair()
    {
        var drawn = Dice.Roll(0, _totalWeight);
        var sum = 0f;
        foreach (var pair in _items)
            if ((sum += pair.Weight) >= drawn)
                return pair;
        return null;
    }

    public T? Random() => RandomPair() is { } pair ? pair.Item : default;
}
