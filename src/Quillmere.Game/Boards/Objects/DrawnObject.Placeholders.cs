using Quillmere.Backend.AssetBundles;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Services;

namespace Quillmere.Boards;

// Placeholders lie on the board for objects whose template can't be made now.
public partial class DrawnObject
{
    /// <summary>A placeholder: it looks and acts as one, but is saved as what it stands for.</summary>
    public bool IsTemporary { get; set; }

    /// <summary>The name for which a placeholder stands.</summary>
    public string PrefabName { get; set; } = "";

    /// <summary>The footprint from the save file, for objects of an unknown kind.</summary>
    public int WidthCell { get; set; }

    public int HeightCell { get; set; }

    public bool _requiresCellPlacement { get; set; }

    /// <summary>The record of a placeholder had a spawner.</summary>
    public bool spawnComponentExists { get; set; }

    /// <summary>False while the template lies in a bundle that has not been loaded yet.</summary>
    public static bool CanCreateObjectPrefab(string prefabName)
    {
        if (string.IsNullOrEmpty(prefabName))
            return false;
        if (Stage.Current.Content.Knows(ContentKind.Templates, prefabName) || !ServiceLocator.Instance.HasService<IAssetBundleService>())
            return true;

        var bundles = ServiceLocator.Instance.GetService<IAssetBundleService>();
        return bundles.GetBundleInfoForAsset(prefabName) is not { } bundle || bundles.IsAssetBundleLoaded(bundle.name);
    }

    /// <summary>For what can't lie on the board by itself.</summary>
    public static bool ShouldSpawnIntoLootOrb(string prefabName) =>
        MatchObjectDefinition.Definitions[prefabName] is not { } definition
            || !definition.RequiresCellPlacement && !CanCreateObjectPrefab(prefabName);

    /// <param name="prefabName">What can't be made.</param>
    /// <param name="width">In cells.</param>
    /// <param name="height">In cells.</param>
    /// <param name="originalDef">Its kind, if it is known.</param>
    public static DrawnObject? CreateTemporaryObject(string prefabName, int width, int height, MatchObjectDefinition? originalDef)
    {
        Reports.Error("Missing Object in Level =" + prefabName);
        if (GetTemporaryObjectDef(width, height) is not { } definition)
            return null;

        var placeholder = Globals.CreateFromPrefab(definition.PrefabName)?.FindBelow<DrawnObject>(includeInactive: true);
        placeholder?.SetAsTemporary(prefabName, definition, originalDef);
        return placeholder;
    }

    public static MatchObjectDefinition? GetTemporaryObjectDef(int width, int height) =>
        MatchObjectDefinition.Definitions["Temporary_Object_" + GetDimensionSuffix(width, height)];

    public static string GetDimensionSuffix(int width, int height) => $"{width}x{height}";

    public void SetAsTemporary(string prefabName, MatchObjectDefinition temporaryDef, MatchObjectDefinition? originalDef)
    {
        Definition = temporaryDef;
        OriginalDefinition = originalDef;
        IsTemporary = true;
        PrefabName = originalDef?.PrefabName ?? prefabName;
    }
}
