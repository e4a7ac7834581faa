/*
 * Sells spins that pick up to three of the reached tiers and give their rewards again. Begin
 * resets the state for a new record, OnPurchaseClicked charges and chooses the tiers, and Leave
 * hands over the prizes. The outcome is fixed when the spin is paid; the wheels only show it.
 * While they turn, _numSlotsSpinning blocks a further spin and the collect button, but not a
 * confirmed close, which reaches Leave directly.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Progress;

/// <summary>Spins a wheel below each reward that the player won in the event, and gives three of them once more.</summary>
public sealed class Component_View_ModalLiveEvent_DoubleItems : EndOfEventDialog
{
    private const int DoubledPerSpin = 3;

    public Label ButtonDescription = null!;
    public SceneObject CollectButton = null!;
    public SceneObject RespinText = null!;
    public SceneObject CTAText = null!;

    /// <summary>Where the button of the spin goes to make room for the other.</summary>
    public Widget LeftButtonPosition = null!;

    public Widget PurchaseButtonTransform = null!;

    private float _trackStart;
    private float _buttonMiddle;
    private int _levelReached;
    private int _spinCount;
    private int _numSlotsSpinning;

    /// <summary>The tiers of the last spin, in order.</summary>
    private int[] _doubled = [];

    /// <summary>What the last spin has won, which is the player's from the moment that it is paid.</summary>
    private Parcel? _won;

    private bool _prizeCollected;

    /// <summary>
    /// Rewards of a kind that the game does not know drop out here, so a spin can yield fewer than
    /// three prizes.
    /// </summary>
    private List<MatchObjectDefinition> Prizes => [.. _doubled.Select(tier => OfferTexts.KindOf(RewardIds[tier])).OfType<MatchObjectDefinition>()];

    private bool IsBusy => _numSlotsSpinning > 0 || _prizeCollected;

    /// <summary>
    /// Both places are kept because Begin and ShowButtons move these widgets, and work out each new
    /// place from them.
    /// </summary>
    protected override void OnCreate() => (_trackStart, _buttonMiddle) = (rewardsContainer.At.X, PurchaseButtonTransform.At.X);

    public void OnPurchaseClicked()
    {
        if (IsBusy || !TryCharge())
            return;

        // Shuffling all reached tiers and taking the first three keeps the picks distinct. With
        // only two reached, both are doubled.
        var tiers = Enumerable.Range(0, _levelReached).ToArray();
        Chance.Current.NewGenerator().Shuffle(tiers);
        (_doubled, _numSlotsSpinning) = ([.. tiers.Take(DoubledPerSpin).Order()], _levelReached);
        // The parcel of an earlier spin is closed without Give, so a respin replaces its prizes
        // instead of adding to them. The new parcel reads Prizes, so _doubled has to be set before
        // it is sent.
        _won?.Arrive();
        _won = SaveLoad.Send(Prizes);
        // The count of turning wheels was set to all of them beforehand, so each callback takes
        // one off and the buttons work again at zero.
        for (var tier = 0; tier < _levelReached; tier++)
            rewardSlots[tier].SpinTheWheel(targetNumber: !_doubled.Contains(tier), () => _numSlotsSpinning--, tier);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_BuyFromShop);
        _spinCount++;
        ShowButtons();
    }

    public void OnCollectClicked()
    {
        if (!IsBusy)
            Leave();
    }

    protected override void Begin()
    {
        (_spinCount, _numSlotsSpinning, _doubled, _won, _prizeCollected) = (0, 0, [], null, false);
        InitProgressDividers(eventSaveData.m_rewardProgressThresholds ?? [], showDividers: false);
        InitRewards(eventSaveData.m_rewardIds ?? [], addCallbacks: false, SetSlotDiscs: true);
        titleLabel.Text = ScriptLocalization.Get("Script/Thanksgiving_End_of_Event_Offer2_Title");
        (_levelReached, var current, var target) = FindTier();
        SetProgress(_levelReached, current, target);
        foreach (var slot in rewardSlots)
        {
            slot.SceneObject.Active = slot.tier < _levelReached;
            slot.ShowUncompleted();
        }

        // Centres the reached slots: with 5 slots, 3 reached and a distance of 100, the track
        // moves right by 100. Counting from _trackStart keeps repeated calls from adding up.
        rewardsContainer.At = rewardsContainer.At with { X = _trackStart + (rewardSlots.Count - _levelReached) * dividerDistance / 2 };
        ShowButtons();
        eventSaveData.m_hasUserSeenDoubleOffer = true;
    }

    protected override void Leave()
    {
        if (_prizeCollected)
            return;

        // Set before anything is given, so that a second call can't give the prizes twice.
        _prizeCollected = true;
        var prizes = Prizes;
        // Without a spin there is no parcel and the list is empty, so the dialog just closes.
        if (_won?.Arrive() == true)
            prizes.ForEach(Give);
        Close();
        foreach (var prize in Enumerable.Reverse(prizes)) // each lies on top of the one that follows it
            EventDialogs.ShowReward(prize, closed: null);
    }

    private static void Give(MatchObjectDefinition prize)
    {
        if (Game.InAHomeArea)
            Delivery.Place(prize.PrefabName, allowLootOrb: true);
        else
            SaveLoad.AddItemToSavedBringHomeRewards(prize.PrefabName);
    }

    private void ShowButtons()
    {
        var (costs, hasSpun) = (EFConsts.EVENT_DOUBLE_SPIN_COSTS, _spinCount > 0);
        // The last cost holds for all further spins: with three costs, the fourth spin uses index
        // 2 again. The list needs at least one entry.
        purchaseCost = costs[Math.Min(_spinCount, costs.Count - 1)];
        ButtonDescription.Text = Digits.Plain(purchaseCost);
        (CollectButton.Active, RespinText.Active, CTAText.Active) = (hasSpun, hasSpun, !hasSpun);
        PurchaseButtonTransform.At = PurchaseButtonTransform.At with { X = hasSpun ? LeftButtonPosition.At.X : _buttonMiddle };
    }
}
