/*
 * Offers the first unreached reward for a price that depends on the points still missing. Begin
 * finds the tier through FindTier and sets the reward, the missing points and the price, on which
 * OnPurchaseClicked then relies. A purchase raises the progress in the event's record, delivers
 * the reward, closes the offer and shows a notice, after which GoHome may load the home area.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>Sells the reward that the player was working towards when the event ended.</summary>
public sealed class Component_View_ModalLiveEvent_Upsell : EndOfEventDialog
{
    /// <summary>
    /// Rounded up to whole gems: 33 missing points give 4.95, so 5 gems, while 20 points give
    /// exactly 3.
    /// </summary>
    private const decimal GemsPerPoint = 0.15m;

    /// <summary>How far the purchase would take the bar.</summary>
    public Image ProgressFillPreviewImage = null!;

    public Label EventOverItemDescription = null!;
    public Label ButtonDescription = null!;

    /// <summary>None if the record names a kind that the game does not know, which can't be bought.</summary>
    private MatchObjectDefinition? _reward;

    private int _pointsToNextItem;
    private bool _hasItemBeenAwarded;

    public void OnPurchaseClicked()
    {
        // TryCharge comes last because it takes the gems as soon as it succeeds; a repeated tap or
        // a missing reward must stop before it.
        if (_hasItemBeenAwarded || _reward is not { } reward || !TryCharge())
            return;

        _hasItemBeenAwarded = true;
        // Lands one point past the threshold: 20 points towards 30 become 31, which FindTier
        // counts as reached.
        eventSaveData.m_eventProgress += _pointsToNextItem + 1;
        if (Game.InAHomeArea)
            Level.BringHomeItems_Drop([DrawnObject.Create_SaveData(reward)!]);
        else
            SaveLoad.AddItemToSavedBringHomeRewards(reward.PrefabName);
        Close();
        HWSaveLoad.SaveSoon();
        EventDialogs.ShowReward(reward, closed: GoHome);
    }

    protected override void Begin()
    {
        InitProgressDividers(eventSaveData.m_rewardProgressThresholds ?? [], showDividers: true);
        InitRewards(eventSaveData.m_rewardIds ?? [], addCallbacks: false, SetSlotDiscs: false);
        titleLabel.Text = ScriptLocalization.Fill("Script/Thanksgiving_End_of_Event_Title", eventSaveData.m_eventName);
        var (tier, current, target) = FindTier();
        SetProgress(tier, current, target);
        FillUpTo(ProgressFillPreviewImage, tier + 1);

        (_reward, _pointsToNextItem) = (tier < RewardIds.Count ? OfferTexts.KindOf(RewardIds[tier]) : null, target - current);
        EventOverItemDescription.Text = ScriptLocalization.Fill("Script/Thanksgiving_End_of_Event_Offer1", _reward?.Name ?? "");
        purchaseCost = (int)Math.Ceiling(GemsPerPoint * _pointsToNextItem);
        ButtonDescription.Text = Digits.Of(purchaseCost);
        // Beyond the last tier there is no reward and the price is 0, so the whole button is
        // hidden, not only its label.
        ButtonDescription.SceneObject.FindAbove<Button>()!.SceneObject.Active = _reward is not null;
        (_hasItemBeenAwarded, eventSaveData.m_hasUserSeenEventUpSellPopup) = (false, true);
    }

    /// <summary>Where the reward waits.</summary>
    private static void GoHome()
    {
        if (!Game.InAHomeArea && !Game.IsChangingScenes)
            Game.Instance?.Request_LoadHome(fallbackToWorld: true);
    }
}
