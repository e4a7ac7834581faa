using System.Runtime.CompilerServices;

namespace Quillmere.Engine.Drawing;

/// <summary>Which renderers are drawn, and in what order.</summary>
public sealed partial class DrawList
{
    private readonly List<Renderer> _arrived = [];
    private Entry[] _entries = new Entry[256];
    private int _count;
    private int _atlasSeen;
    private bool _someAreHidden;

    internal void Add(Renderer renderer)
    {
        renderer.Changes = Changes.All;
        renderer.IsShown = true;
        if (!renderer.IsListed)
            _arrived.Add(renderer);
        renderer.IsListed = true;
        renderer.TellBelow();
    }

    /// <summary>The entry goes with the next frame; until then the renderer may come back.</summary>
    internal void Remove(Renderer renderer)
    {
        renderer.IsShown = false;
        renderer.TellBelow();
        _someAreHidden = true;
    }

    /// <summary>Brings the entries up to date and into order.</summary>
    private void Gather()
    {
        TakeIn();
        if (_someAreHidden)
            DropHidden();

        var entries = _entries.AsSpan(0, _count);
        if (_atlasSeen != Atlas.Shared.Version)
            foreach (ref readonly var entry in entries)
                entry.Renderer.TellAtlasChange();
        _atlasSeen = Atlas.Shared.Version;

        var inOrder = true;
        foreach (ref var entry in entries)
            if (HasChanged(entry))
                inOrder &= Refresh(ref entry);
        if (!inOrder)
            Sort(entries);
    }

    private void TakeIn()
    {
        _isLaidOut &= _arrived.Count == 0;
        foreach (var renderer in _arrived)
        {
            if (_count == _entries.Length)
                Array.Resize(ref _entries, _count * 2);
            _entries[_count++] = new Entry { Renderer = renderer, SceneObject = renderer.SceneObject, Serial = renderer.Serial, Run = NoRun };
            renderer.TellAtlasChange(); // it may have missed one while it was hidden
        }

        _arrived.Clear();
    }

    private void DropHidden()
    {
        _someAreHidden = _isLaidOut = false;
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            if (_entries[i].Renderer.IsShown)
                _entries[kept++] = _entries[i];
            else
                _entries[i].Renderer.IsListed = false;
        }

        Array.Clear(_entries, kept, _count - kept);
        _count = kept;
    }

    /// <summary>Asked for everything in every frame, so it looks at as little as possible.</summary>
    private static bool HasChanged(in Entry entry)
    {
        var (renderer, sceneObject) = (entry.Renderer, entry.SceneObject);
        return renderer.Changes != Changes.None || entry.PlaceSeen != sceneObject.PlaceVersion || entry.Layer != sceneObject.Layer
            || renderer.MaterialSeen != renderer.SharedMaterial.Version || renderer.Clip is not null;
    }

    /// <summary>Takes over what has changed since the last frame; false when the renderer may have to go elsewhere in the order.</summary>
    private bool Refresh(ref Entry entry)
    {
        var (renderer, sceneObject) = (entry.Renderer, entry.SceneObject);
        _isLaidOut &= entry.Layer == sceneObject.Layer;
        entry.Layer = sceneObject.Layer;

        var changes = renderer.Changes;
        if (entry.PlaceSeen != sceneObject.PlaceVersion)
            changes |= ChangesOfPlace(ref entry, sceneObject);
        if (renderer.SharedMaterial.Version != renderer.MaterialSeen || (renderer.Clip is not null && HasMoved(renderer.Clip, renderer)))
            changes |= Changes.Look;
        if (changes == Changes.None)
            return true;

        if ((changes & Changes.Above) != 0)
        {
            renderer.LookAbove();
            renderer.Clip?.Follow();
            changes = Changes.All;
        }

        renderer.Changes = Changes.None;
        renderer.MaterialSeen = renderer.SharedMaterial.Version;
        if (!((changes & Changes.Look) == 0 ? Shift(entry) : Rewrite(entry)))
        {
            entry.Stamp = ++renderer.Stamp;
            _isLaidOut = false;
        }

        if ((changes & Changes.Order) == 0)
            return true;

        var key = renderer.MakeKey();
        var same = key == entry.Key;
        entry.Key = key;
        return same;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private Changes ChangesOfPlace(ref Entry entry, SceneObject sceneObject)
    {
        entry.PlaceSeen = sceneObject.PlaceVersion;
        var changes = Changes.Place;
        if (entry.HierarchySeen != stage.HierarchyVersion)
            changes |= Changes.Above;
        entry.HierarchySeen = stage.HierarchyVersion;

        var depth = sceneObject.WorldInPlace.M43;
        if (entry.Depth != depth || entry.Renderer.Group is not null)
            changes |= Changes.Order;
        entry.Depth = depth;
        return changes;
    }

    private static bool HasMoved(ClipArea clip, Renderer renderer)
    {
        clip.Follow();
        if (renderer.ClipSeen == clip.Version)
            return false;

        renderer.ClipSeen = clip.Version;
        return true;
    }

    /// <summary>Nearly always a few have moved a little, which insertion does fast; a new level is sorted as a whole.</summary>
    private void Sort(Span<Entry> entries)
    {
        var budget = entries.Length * 4;
        for (var i = 1; i < entries.Length; i++)
        {
            if (entries[i].CompareTo(entries[i - 1]) >= 0)
                continue;

            _isLaidOut = false;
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

        /// <summary>That of the renderer, which need not be asked for it then: both are looked at for all in every frame.</summary>
        public SceneObject SceneObject;

        public uint Serial;
        public int Layer;
        public float Depth;
        public int PlaceSeen;
        public int HierarchySeen;

        /// <summary>Where its quads were written last, or <see cref="NoRun"/>.</summary>
        public int Run;

        /// <summary>Grows when the quads have to be written again.</summary>
        public int Stamp;

        public readonly int CompareTo(Entry other) => Key.CompareTo(other.Key);
    }
}
