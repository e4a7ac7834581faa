/*
 * Shows one slot as a card and turns a press into the step that its state allows: start the
 * unlocking, offer to pay, or collect. The manager raises UpdatedChests after a start or a
 * collection, and the room then calls SetChest on its cards, so ChestPressed redraws nothing
 * itself. ShowLook picks the buttons by the same state.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Progress;

/// <summary>One slot in the room of the chests.</summary>
public sealed class Component_View_VictoryChestRoom_ChestItem : VictoryChestView
{
    public SceneObject labelEmpty = null!;
    public SceneObject labelFindChestsInLevelsToUnlock = null!;
    public SceneObject buttonStartUnlocking = null!;
    public SceneObject buttonCantUnlock = null!;

    public void ChestPressed()
    {
        var audio = AudioManager.Instance;
        switch (Chest.GetState())
        {
            case VictoryChestState.Locked when VictoryChestManager.CanStartUnlocking():
                VictoryChestManager.StartUnlocking(chestIndex);
                audio.Play(audio.SFX_VictoryChest_TapUnlock);
                break;
            // A locked chest gets here only while another one unlocks, since the case above takes
            // it otherwise.
            case VictoryChestState.Locked or VictoryChestState.Unlocking:
                PopupManager.Show(new PurchaseConfirmationDefinition(chestIndex), PopupAdditionMode.STACK);
                break;
            case VictoryChestState.Ready:
                TakeChest();
                audio.Play(audio.SFX_VictoryChest_TapCollect);
                if (Game.InAHomeArea)
                    SceneObject.FindAbove<Component_View_ModalVictoryChestRoom>()?.Hide(); // so that the player sees it land
                break;
        }
    }

    protected override void ShowLook(VictoryChestState state)
    {
        var isLocked = state == VictoryChestState.Locked;
        labelEmpty.Active = labelFindChestsInLevelsToUnlock.Active = state == VictoryChestState.Empty;
        buttonStartUnlocking.Active = isLocked && VictoryChestManager.CanStartUnlocking();
        // Reads the button that was set just before, so a locked card shows exactly one of the
        // two.
        buttonCantUnlock.Active = labelOtherUnlockInProgress.Active = isLocked && !buttonStartUnlocking.Active;
        buttonBuy.Active = labelOpenNow.Active = state == VictoryChestState.Unlocking;
    }
}
