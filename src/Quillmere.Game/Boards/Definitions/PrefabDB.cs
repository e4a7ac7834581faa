using System.Linq;
using Quillmere.Backend.AssetBundles;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Services;

namespace Quillmere.Boards;

/// <summary>Finds the templates from which everything on a board is made.</summary>
public static partial class PrefabDB
{
    public const string kPrefabName_DynamicLifeParticle = "Life_Particle_Dynamic_Root";

    /// <summary>Loot tables, one of which is drawn for each empty cell when a won level fills with life.</summary>
    public static readonly IReadOnlyList<string> kPrefabNames_DeathToLife =
    [
        "Loot_DeathToLife_Flowers1_1x1", "Loot_DeathToLife_Trees1_1x1", "Loot_DeathToLife_Stones1_1x1", "Loot_DeathToLife_Misc1_1x1",
    ];

    /// <summary>By the reward's level, counted from 0; the smallest star comes last.</summary>
    public static readonly IReadOnlyList<string> kPrefabNames_FallenStars =
    [
        "Fallen_Star_1", "Fallen_Star_2", "Fallen_Star_3", "Fallen_Star_4", "Fallen_Star_5", "Fallen_Star_0",
    ];

    public static readonly IReadOnlyList<string> kPrefabNames_LootOrbs = Numbered("Loot_Orb_", 6);
    public static readonly IReadOnlyList<string> kPrefabNames_LifeParticles = Numbered("Life_Particle_", 5);
    public static readonly IReadOnlyList<string> kPrefabNames_Gems = Numbered("Premium_", 3);

    /// <summary>Bundles that a build without a list of its own takes for part of the application.</summary>
    public static readonly IReadOnlyList<string> CoreAssetBundleNames = ["shader_bundle", "game_data_bundle", "localization_bundle"];

    /// <summary>Effects of a currency that reaches its counter.</summary>
    public static readonly UberDictionary<CurrencyID, string> s_currencyHitUIParticles = new(nameof(s_currencyHitUIParticles),
        nameof(PrefabDB))
    {
        { CurrencyID.Emblems, "ParticleRoot_EmblemHitUI" },
        { CurrencyID.Stone, "ParticleRoot_StoneHitUI" },
        { CurrencyID.Premium, "ParticleRoot_PremiumHitUI" },
        { CurrencyID.Energy, "ParticleRoot_EnergyHitUI" },
    };

    /// <summary>The template of that name. The content remembers templates, so asking again costs a look-up.</summary>
    public static Template? GetPrefab([Names(ContentKind.Templates)] string prefabName)
    {
        var template = Stage.Current.Templates.Find(prefabName);
        if (template is null)
            ErrorSink.Report($"Could not find a prefab to load with the name [{prefabName}]");
        return template;
    }

    public static bool PrefabExists(string prefabName) =>
        Stage.Current.Content.Knows(ContentKind.Templates, prefabName)
        || (ServiceLocator.Instance.HasService<IAssetBundleService>()
            && ServiceLocator.Instance.GetService<IAssetBundleService>().IsAssetBundled(prefabName));

    /// <summary>Hands over the asset, or none, before it returns.</summary>
    public static void GetPrefabAsync<T>(string prefabName, Action<T?>? callback) where T : class, INamedContent<T> =>
        GetPrefabsAsync<T>([prefabName], found => callback?.Invoke(found.GetValueOrDefault(prefabName)));

    /// <summary>Hands over the assets by name before it returns; a missing one is reported and has no entry.</summary>
    public static void GetPrefabsAsync<T>(IEnumerable<string> prefabNames, Action<Dictionary<string, T>> callback)
        where T : class, INamedContent<T>
    {
        var content = Stage.Current.Content;
        var found = new Dictionary<string, T>();
        foreach (var name in prefabNames)
        {
            if (T.Exists(content, name))
                found[name] = T.Get(content, name);
            else
                ErrorSink.Report($"Could not find a prefab to load with the name [{name}] in a 'Resources' folder.");
        }

        callback(found);
    }

    /// <summary>How an object of that kind looks, to read from: it belongs to no object in the scene.</summary>
    public static SpriteRenderer? GetSpriteRendererFromPrefab(string prefab) =>
        GetPrefab(prefab)?.Model.FindBelow<SpriteRenderer>(includeInactive: true);

    public static void ClearAssetBundleCache() => AssetBundleUtility.ClearCache();

    private static string[] Numbered(string name, int count) => [.. Enumerable.Range(1, count).Select(number => $"{name}{number}_Root")];
}
