using System.Linq;
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.Interface;

/// <summary>A row with one entry for each value. Entries show theirs through <see cref="IListData"/>.</summary>
public sealed class UI_HorisontalList : Component
{
    public Template Prefab = null!;

    /// <summary>Where the first entry stands.</summary>
    public float Offset = 10;

    /// <summary>From one entry's place to the next.</summary>
    public float Gap = 10;

    private readonly List<SceneObject> _items = [];

    public void SetData<T>(IReadOnlyList<T> values)
    {
        for (; _items.Count > values.Count; _items.RemoveAt(_items.Count - 1))
            _items[^1].Destroy();

        for (var i = 0; i < values.Count; i++)
        {
            if (i == _items.Count)
                CreateElement();
            foreach (var entry in _items[i].OrNone()?.Components.OfType<IListData>().ToList() ?? [])
                entry.SetData(values[i]);
        }
    }

    public void CreateElement()
    {
        var item = Prefab.Create(SceneObject);
        item.SetLayer(SceneObject.Layer);
        (item.LocalScale, item.LocalPosition) = (Vector3.One, new Vector3(Offset + Gap * _items.Count, 0, 0));
        _items.Add(item);
    }
}
