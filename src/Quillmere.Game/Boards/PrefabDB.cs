using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Interface;

namespace Quillmere.Boards;

/// <summary>Finds the templates from which everything on a board is made.</summary>
public static partial class PrefabDB
{
    public const string kPrefabName_Root = "Root";

    public static Template? GetPrefab(string prefabName)
    {
        var template = Stage.Current.Templates.Find(prefabName);
        if (template is null)
            GuiManager.ErrorMessage($"Could not find a prefab to load with the name [{prefabName}]");
        return template;
    }
}
