using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine.Content;

namespace Quillmere.Effects;

/// <summary>Knows the looks of floating texts.</summary>
public sealed class FloatingTextManager : Singleton<FloatingTextManager>
{
    /// <summary>By the length of a chain of merges; longer chains take the last one.</summary>
    public Template[] ChainTextPrefabs = Find(
        "FloatingTextPro_Chain_0", "FloatingTextPro_Chain_1", "FloatingTextPro_Chain_2", "FloatingTextPro_Chain_3",
        "FloatingTextPro_Chain_4", "FloatingTextPro_Chain_5");

    /// <summary>For taps, merges and healed land; then for the feature in which dragons chill.</summary>
    public Template[] PointsAmountPrefabs = Find("FloatingTextPro_Points", "FloatingTextPro_ChillPoints");

    public UberDictionary<CurrencyID, string> CurrencyFloatingTextPrefabNames { get; } = new("CurrencyFloatingTextPrefabNames",
        "FloatingTextManager")
    {
        { CurrencyID.Emblems, "FloatingTextPro_Emblems1" },
        { CurrencyID.Stone, "FloatingTextPro_Stone1" },
        { CurrencyID.Premium, "FloatingTextPro_Premium1" },
        { CurrencyID.Energy, "FloatingTextPro_Energy1" },
    };

    public Template? GetCurrencyFloatingText(CurrencyID currencyID)
    {
        if (CurrencyFloatingTextPrefabNames.TryGetValue(currencyID, out var name))
            return PrefabDB.GetPrefab(name);

        ErrorSink.Report($"Could not find a floating text prefab for currency ID: {currencyID}");
        return null;
    }

    private static Template[] Find(params string[] names) =>
        Array.ConvertAll(names, static name => Template.Get(Engine.Stage.Current.Content, name));
}
