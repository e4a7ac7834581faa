using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>What the two offers about an event that has ended have in common. Each is made once, so it asks before it closes.</summary>
public abstract class EndOfEventDialog : Component_View_ModalLiveEvent
{
    /// <summary>Not while the player is in the gem shop.</summary>
    public SceneObject Shown = null!;

    private EventRewardPopupDefinition? _definition;

    protected SaveData_Event eventSaveData => _definition!.EventSave;

    protected int purchaseCost { get; set; }

    /// <summary>The dialog is kept while others lie over it, and comes back as it was.</summary>
    public sealed override void InitFromDefinition(ModalDialogDefinition def)
    {
        if (def == _definition)
            return;

        _definition = (EventRewardPopupDefinition)def;
        resourceIcon?.SceneObject.Active = false;
        Begin();
    }

    protected override void OnStep()
    {
        if (Shown.Active && Game.AndroidBackButtonOrESCPressed)
            OnCloseClicked();
    }

    public void OnCloseClicked()
    {
        ModalDialogDefinition? question = null;
        question = ModalGeneric2ButtonDefinition.Presets.Simple2Button(
            "", ScriptLocalization.Get("Script/Thanksgiving_End_of_Event_Offer2_Confirm_Exit"),
            ScriptLocalization.Get("Script/Button_Okay"), obscureScreen: true, Confirmed);
        PopupManager.Show(question, PopupAdditionMode.STACK);

        void Confirmed()
        {
            PopupManager.RemoveFromQueue(question!); // or it would come back after the dialogs of the rewards
            Leave();
        }
    }

    protected abstract void Begin();

    protected virtual void Leave() => Close();

    /// <summary>The first tier that was not reached, and how far into it the player got; 0 of 0 beyond the last.</summary>
    protected (int Tier, int Current, int Target) FindTier()
    {
        var (thresholds, progress) = (eventSaveData.m_rewardProgressThresholds ?? [], eventSaveData.m_eventProgress);
        var tiers = Math.Min(thresholds.Length, RewardIds.Count);
        for (var (tier, before) = (0, 0); tier < tiers; before = thresholds[tier++])
            if (thresholds[tier] > progress)
                return (tier, progress - before, thresholds[tier] - before);
        return (tiers, 0, 0);
    }

    protected bool TryCharge()
    {
        if (!Currencies.CanAfford(CurrencyID.Premium, purchaseCost))
        {
            Currencies.ShowNotEnoughPremiumCurrency();
            return false;
        }

        Currencies.Charge(CurrencyID.Premium, purchaseCost);
        return true;
    }

    protected void Close()
    {
        PopupManager.RemoveFromQueue(_definition!);
        Hide();
        HWEventManager.SavePlayer();
    }
}
