using Quillmere.Boards;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>The page of one breed.</summary>
public sealed class DragonBookTab(DragonBreed breed)
{
    public readonly DragonBreed breed = breed;

    /// <summary>The first of its chain, which is its egg.</summary>
    public string? prefab;

    /// <summary>The player has had one of them.</summary>
    public bool isDiscovered;

    /// <summary>The player has opened the page.</summary>
    public bool isSeen;

    public string breedId => breed.id;

    public RarityID rarity => breed.rarity;

    public int order => breed.sortOrder;

    public string breedName => ScriptLocalization.Get(breed.shortNameKey);
}
