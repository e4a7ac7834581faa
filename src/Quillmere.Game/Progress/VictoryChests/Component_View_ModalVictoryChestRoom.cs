/*
 * Fills the slot cards of the room from VictoryChestManager when the dialog is enabled, and again
 * at every UpdatedChests event until it is disabled.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Progress;

/// <summary>The room in which the chests that were won wait to be opened.</summary>
public sealed class Component_View_ModalVictoryChestRoom : ClosingDialog
{
    public List<Component_View_VictoryChestRoom_ChestItem> chestItems = [];
    public List<SceneObject> lootInfoButtons = [];

    public void RefreshChests()
    {
        for (var slot = 0; slot < VictoryChestManager.chestCount; slot++)
        {
            // The index has to be set before SetChest, which looks the chest up by it.
            chestItems[slot].chestIndex = slot;
            chestItems[slot].SetChest();
            lootInfoButtons[slot].Active = VictoryChestManager.chestsInventory[slot].IsNotEmpty && EmberfoldAppConfig.LOOT_BOX_INFO_ENABLED;
        }
    }

    protected override void OnEnable()
    {
        VictoryChestManager.UpdatedChests += RefreshChests;
        RefreshChests();
    }

    protected override void OnDisable() => VictoryChestManager.UpdatedChests -= RefreshChests;
}
