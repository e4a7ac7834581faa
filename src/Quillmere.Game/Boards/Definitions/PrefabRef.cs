using Quillmere.Engine.Content;

namespace Quillmere.Boards;

/// <summary>A template by name, looked up when it is first needed.</summary>
public sealed class PrefabRef([Names(ContentKind.Templates)] string prefabName)
{
    private Template? _prefab;

    public string Name { get; } = prefabName;

    /// <summary>None for an empty name; a name that was not found is tried again.</summary>
    public Template? Prefab => _prefab ??= Name.Length > 0 ? PrefabDB.GetPrefab(Name) : null;
}
