using Quillmere.Boards;

namespace Quillmere.Progress;

/// <summary>An unopened egg, or one of the three choices of a decision egg.</summary>
public enum EggContentSlot { None, Unopened, Decision1, Decision2, Decision3 }

/// <summary>A copy of another egg in the bank; one of the kinds that the player has bought; the same, by how often.</summary>
public enum SpecialSelector { None, Dupe, Purchased, PurchasedWeighted }

/// <summary>Something that an egg may turn out to be.</summary>
/// <param name="Type">A kind, or categories between commas.</param>
/// <param name="Selector">How one kind is chosen.</param>
/// <param name="Chance">Its weight within its slot.</param>
public readonly record struct HWEggBankEggContentData(string Type, SpecialSelector Selector, float Chance)
{
    public bool CopiesAnEgg => Selector == SpecialSelector.Dupe && HWEggBankManager.GetCollectedEggsCount() > 0;

    public List<MatchObjectDefinition> GetKinds() => MatchObjectDefinition.Definitions.TryGetValue(Type, out var kind)
        ? [kind]
        : MatchObjectDefinition.GetDefinitionsForCategories(Type.Split(','));
}
