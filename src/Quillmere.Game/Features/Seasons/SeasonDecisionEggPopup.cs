/*
 * Offers up to three eggs in exchange for a decision egg. Initialize finds or draws the offer for
 * that egg and fills the cards, Pick notes a choice and enables the confirm button, and Confirm
 * replaces the egg on the board.
 */
using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Features.Seasons;

/// <summary>Lets the player choose what an egg holds: a trophy breed that is known, or one whose eggs lie on the board.</summary>
public sealed class SeasonDecisionEggPopup : FeaturePopup
{
    private const int Choices = 3;

    public List<UIDecisionEgg> eggs = [];
    public SceneObject confirmButton = null!;
    public SceneObject noChoice = null!;

    /// <summary>
    /// Offers by the egg's guid, so that closing and reopening the popup for the same egg does not
    /// draw other choices.
    /// </summary>
    private readonly Dictionary<string, List<string>> _offers = [];
    private DrawnObject _decisionEgg = null!;
    private string _picked = "";

    public override PopupType Type => PopupType.DecisionEgg;

    public void Initialize(DrawnObject decisionEgg)
    {
        _decisionEgg = decisionEgg;
        // An empty offer is not kept: it is drawn again, as the player may know more breeds or
        // have other eggs on the board by now.
        if (!_offers.TryGetValue(decisionEgg.m_guidString, out var offer) || offer.Count == 0)
            _offers[decisionEgg.m_guidString] = offer = DrawOffer();

        for (var i = 0; i < eggs.Count; i++)
            if (eggs[i].SceneObject.Active = i < offer.Count)
                eggs[i].Initialize(offer[i], this);
        (confirmButton.Active, noChoice.Active) = (false, offer.Count == 0);
    }

    public void Pick(string eggName)
    {
        eggs.ForEach(static egg => egg.selected.Active = false);
        (_picked, confirmButton.Active) = (eggName, true);
    }

    public void Confirm()
    {
        // The egg may be gone by now; then nothing is replaced and the popup just closes. Needs an
        // earlier Pick, which is why the button starts disabled.
        _decisionEgg.OrNone()?.DestroyAndReplaceWith(FeatureTexts.KindOf(_picked)!, wasConstructed: true);
        Dismiss();
    }

    private static List<string> DrawOffer()
    {
        var candidates = MatchObjectDefinition.Definitions.Values.Where(static kind => IsEgg(kind) && kind.IsKnown && GrowsIntoTrophy(kind))
            .Select(static kind => kind.PrefabName).ToList();
        var offer = new List<string>();
        // Each drawn name leaves the candidates, so it is not drawn twice. With fewer than three
        // candidates the offer stays shorter.
        while (offer.Count < Choices && candidates.Count > 0)
        {
            offer.Add(candidates[Chance.Current.Range(0, candidates.Count)]);
            candidates.Remove(offer[^1]);
        }

        // These eggs need be neither known nor of a trophy breed; lying on the board is enough.
        // The two name checks keep special eggs, such as decision eggs themselves, out of the
        // offer.
        var onBoard = DrawnObject.DrawnObjectLists.Where(static pair => pair.Value.Count > 0 && IsEgg(pair.Key))
            .Select(static pair => pair.Key.PrefabName)
            .Where(static name => !name.Contains("SeasonDecisionEgg", StringComparison.Ordinal)
                && !name.Contains("JeweledEgg", StringComparison.Ordinal))
            .ToList();
        // One egg from the board takes the last place: of three drawn, two stay and it becomes the
        // third; with none drawn, it is the only choice.
        return onBoard.Count == 0 ? offer : [.. offer.Take(Choices - 1), onBoard[Chance.Current.Range(0, onBoard.Count)]];
    }

    private static bool IsEgg(MatchObjectDefinition kind) => kind.IsEgg && kind.HasCategory(CategoryID.Eggs);

    /// <summary>
    /// The last filled place in the chain decides what the egg grows into. An egg without a chain
    /// does not qualify.
    /// </summary>
    private static bool GrowsIntoTrophy(MatchObjectDefinition egg) =>
        egg.ChainObj?.Chain.LastOrDefault(static kind => kind is not null)?.AsMonsterDef?.MonsterType == MonsterTypeID.Trophy;
}
