using Quillmere.Boards;

namespace Quillmere.Progress;

/// <summary>The one action that earns an event's currency, and how much.</summary>
public sealed class HWEventActionReward
{
    public GameActionTypeID Action;
    public HWeventActionRewardMultiplier[] Multipliers = [];

    /// <summary>The first rule that fits gives the amount, and each further one multiplies it.</summary>
    public int ValueOf(MatchObjectDefinition kind)
    {
        var value = 0L;
        foreach (var rule in Multipliers)
        {
            if (rule.Fits(kind))
                value = Math.Min(Math.Max(value, 1) * rule.CurrencyMultiplier, LiveEventDocument.MostCurrency);
        }

        return (int)value;
    }
}

/// <summary>What is left at its default fits everything.</summary>
public sealed class HWeventActionRewardMultiplier
{
    public string? PrefabName;
    public CategoryID Category = CategoryID.ANY;
    public RarityID BreedRarity;
    public int Level;
    public int CurrencyMultiplier;

    public bool Fits(MatchObjectDefinition kind) =>
        (string.IsNullOrEmpty(PrefabName) || PrefabName == kind.PrefabName)
        && (Level == 0 || Level == kind.ItemLevel)
        && (Category == CategoryID.ANY || kind.HasCategory(Category))
        && (BreedRarity == RarityID.NONE || IsOfBreed(kind));

    private bool IsOfBreed(MatchObjectDefinition kind) =>
        GameData.breeds.Exists(breed => breed.id == kind.m_locKey_Chain && breed.rarity == BreedRarity);
}
