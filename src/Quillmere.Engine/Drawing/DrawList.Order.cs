namespace Quillmere.Engine.Drawing;

/// <summary>Which renderers are drawn, and in what order.</summary>
public sealed partial class DrawList
{
    private readonly List<Renderer> _arrived = [];
    private Entry[] _entries = new Entry[256];
    private int _count;

    internal void Add(Renderer renderer)
    {
        renderer.Changes |= Changes.All;
        renderer.IsShown = true;
        if (!renderer.IsListed)
            _arrived.Add(renderer);
        renderer.IsListed = true;
    }

    /// <summary>The entry goes with the next frame; until then the renderer may come back.</summary>
    internal void Remove(Renderer renderer) => renderer.IsShown = false;

    /// <summary>Brings the entries up to date and into order.</summary>
    private void Gather()
    {
        var inOrder = true;
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            var renderer = _entries[i].Renderer;
            if (!renderer.IsShown)
            {
                renderer.IsListed = false;
                continue;
            }

            if (kept != i)
                _entries[kept] = _entries[i];
            inOrder &= Refresh(ref _entries[kept++]);
        }

        Array.Clear(_entries, kept, _count - kept);
        _count = kept;
        foreach (var renderer in _arrived)
        {
            if (!renderer.IsShown)
            {
                renderer.IsListed = false;
                continue;
            }

            if (_count == _entries.Length)
                Array.Resize(ref _entries, _count * 2);
            _entries[_count] = new Entry { Renderer = renderer };
            inOrder &= Refresh(ref _entries[_count++]);
        }

        _arrived.Clear();
        if (!inOrder)
            Sort(_entries.AsSpan(0, _count));
    }

    /// <summary>Takes over what has changed since the last frame; false when the renderer may have to go elsewhere in the order.</summary>
    private bool Refresh(ref Entry entry)
    {
        var renderer = entry.Renderer;
        var sceneObject = renderer.SceneObject;
        entry.LayerBit = 1 << sceneObject.Layer;

        if (renderer.AtlasSeen != Atlas.Shared.Version)
        {
            renderer.AtlasSeen = Atlas.Shared.Version;
            renderer.TellAtlasChange();
        }

        var changes = renderer.Changes;
        if (renderer.PlaceSeen != sceneObject.PlaceVersion)
        {
            changes |= Changes.Look | Changes.Order;
            if (renderer.HierarchySeen != stage.HierarchyVersion)
                changes |= Changes.Above;
        }

        if ((changes & Changes.Above) != 0)
        {
            renderer.HierarchySeen = stage.HierarchyVersion;
            renderer.LookAbove();
            changes = Changes.All;
        }

        if (renderer.Clip is { } clip)
        {
            clip.Follow();
            if (renderer.ClipSeen != clip.Version)
                changes |= Changes.Look;
            renderer.ClipSeen = clip.Version;
        }

        if (renderer.MaterialSeen != renderer.SharedMaterial.Version)
            changes |= Changes.Look;
        if (changes == Changes.None)
            return true;

        renderer.Changes = Changes.None;
        renderer.MaterialSeen = renderer.SharedMaterial.Version;
        renderer.PlaceSeen = sceneObject.PlaceVersion;
        entry.Stamp = ++renderer.Stamp;
        if ((changes & Changes.Order) == 0)
            return true;

        var key = renderer.MakeKey();
        var same = key == entry.Key;
        entry.Key = key;
        return same;
    }

    /// <summary>Nearly always a few have moved a little, which insertion does fast; a new level is sorted as a whole.</summary>
    private static void Sort(Span<Entry> entries)
    {
        var budget = entries.Length * 4;
        for (var i = 1; i < entries.Length; i++)
        {
            if (entries[i].CompareTo(entries[i - 1]) >= 0)
                continue;

            var entry = entries[i];
            var place = i;
            for (; place > 0 && entry.CompareTo(entries[place - 1]) < 0; place--)
                entries[place] = entries[place - 1];
            entries[place] = entry;

            budget -= i - place;
            if (budget >= 0)
                continue;

            entries.Sort();
            return;
        }
    }

    private struct Entry : IComparable<Entry>
    {
        public DrawKey Key;
        public Renderer Renderer;
        public int LayerBit;
        public int Stamp;

        public readonly int CompareTo(Entry other) => Key.CompareTo(other.Key);
    }
}
