/*
 * Lets the player open the chest of one slot early for gems. InitFromDefinition takes the slot
 * from the definition and fills the view; ButtonPressed then hands a ready chest over for nothing
 * or goes through ConfirmPurchase, which charges. Both ways end in CollectChest, which delivers
 * the chest and empties the slot.
 */
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>Asks whether the chest of a slot is to be opened now, for gems.</summary>
public sealed class PurchaseConfirmationDefinition(int chestId) : ModalDialogDefinition("ModalDialog_VictoryChestRoom_PurchaseConfirmation")
{
    /// <summary>The slot.</summary>
    public int ChestId => chestId;
}

/// <summary>Opens a chest at once for gems; for nothing, if its time runs out while the player thinks.</summary>
public sealed class Component_View_ModalVictoryChest_PurchaseConfirmationItem : VictoryChestView, IModalDialog
{
    public Label labelReadyIn = null!;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        if (def is not PurchaseConfirmationDefinition record)
            return;

        chestIndex = record.ChestId;
        SetChest();
    }

    public void ButtonPressed()
    {
        const string Pressed = "[HARROWICK] Victory Chest Purchase Confirmation Button Pressed - State";
        // Read at the press and not taken from the last look: a chest that became ready meanwhile
        // skips the charge, and an empty slot does nothing.
        var state = Chest.GetState();
        Reports.Info($"{Pressed} {state}");
        if (state == VictoryChestState.Ready)
            CollectChest();
        else if (state != VictoryChestState.Empty)
            ConfirmPurchase();
        Reports.Info($"{Pressed} After {Chest.GetState()}");
    }

    public void ConfirmPurchase()
    {
        Hide();
        if (!Currencies.CanAfford(CurrencyID.Premium, Price))
        {
            Currencies.ShowNotEnoughPremiumCurrency();
            return;
        }

        // Has to come before CollectChest, which empties the slot: Price is read from the chest,
        // and an empty slot costs 0.
        Currencies.Charge(CurrencyID.Premium, Price);
        CollectChest();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_VictoryChest_UnlockNow);
    }

    public void CollectChest()
    {
        TakeChest();
        Hide();
        PopupManager.RemoveFromQueue(RoomDialog);
    }

    public void Hide() => Get<Component_View_UITransition>()?.Hide();

    protected override void ShowLook(VictoryChestState state)
    {
        var isReady = state == VictoryChestState.Ready;
        buttonBuy.Active = labelOpenNow.Active = !isReady;
        // Locked is enough to know that another chest unlocks: ChestPressed starts a locked chest
        // directly when none does, and opens this dialog only otherwise.
        labelOtherUnlockInProgress.Active = state == VictoryChestState.Locked;
        labelReadyIn.SceneObject.Active = state != VictoryChestState.Locked;
        labelReadyIn.Text = ScriptLocalization.Get(isReady ? "Script/Victory_Chest_Misc_5" : "Script/Victory_Chest_ReadyIn");
    }
}
