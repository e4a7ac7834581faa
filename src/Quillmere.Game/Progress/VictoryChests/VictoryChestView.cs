/*
 * Fills the shared parts of a slot's view and hands a finished chest to the player. SetChest draws
 * everything for the current state and calls ShowLook for the subclass's own parts; OnStep only
 * moves the countdown until the state changes, then draws again and tells the manager. chestIndex
 * has to be set before SetChest, as Chest looks the slot up by it at each use. TakeChest makes the
 * chest's save record, delivers it and frees the slot.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>
/// What the card of a slot and the dialog that opens it early have in common: the chest, its name, its time and its price.
/// </summary>
public abstract class VictoryChestView : Component
{
    protected const string RoomDialog = "ModalDialog_VictoryChestRoom";

    public Label labelName = null!;
    public Label labelProgress = null!;
    public Label labelGemCost = null!;
    public SceneObject labelOpenNow = null!;
    public SceneObject labelOtherUnlockInProgress = null!;
    public SceneObject buttonBuy = null!;
    public SceneObject buttonCollect = null!;
    public Slider slider = null!;

    /// <summary>Lies over the bar when the time is over.</summary>
    public SceneObject progressBarReady = null!;

    public Component_View_DrawnObjectIcon drawnObjectIcon = null!;

    private ChestCountdown _countdown;
    private VictoryChestState? _shown;

    public int chestIndex { get; set; }

    protected VictoryChestVO Chest => VictoryChestManager.chestsInventory[chestIndex];

    protected int Price => Chest.Definition?.OnTapGemCost ?? 0;

    public void SetChest()
    {
        var state = Chest.GetState();
        labelName.SceneObject.Active = slider.SceneObject.Active = drawnObjectIcon.SceneObject.Active = Chest.IsNotEmpty;
        buttonCollect.Active = progressBarReady.Active = state == VictoryChestState.Ready;
        (labelName.Text, labelGemCost.Text) = (Chest.Definition?.Name ?? "", Digits.Of(Price));
        (_countdown, slider.Value) = (default, 0);
        // The countdown was just reset, so Show writes even when the seconds equal those shown
        // before; otherwise the bar would stay at 0.
        if (state == VictoryChestState.Unlocking)
            _countdown.Show(Chest, slider, labelProgress);
        else if (state == VictoryChestState.Ready)
            labelProgress.Text = ScriptLocalization.Get("Script/Victory_Chest_Misc_5");
        else
            labelProgress.Text = VictoryChestManager.FormatTimeSpanWithUnits(Chest.UnlockDuration);

        ShowLook(state);
        // The icon is made and punched only when the state or the kind differs from what is shown,
        // so a refresh of the whole room doesn't animate cards that haven't changed.
        if (Chest.Definition is { } kind && (_shown != state || drawnObjectIcon.PrefabNameOfDrawnObject != kind.PrefabName))
        {
            DrawnObject.CreateIcon_ForView(kind.PrefabName, drawnObjectIcon, anchorToBottomOfBounds: true);
            Tween.PunchScale(drawnObjectIcon.SceneObject, "Punch Chest", time: 1.5f, xyGrowth: 0.25f);
        }

        _shown = state;
    }

    /// <summary>Shows and hides what only this view has.</summary>
    protected abstract void ShowLook(VictoryChestState state);

    protected override void OnStep()
    {
        if (_shown != VictoryChestState.Unlocking)
            return;

        if (Chest.GetState() == VictoryChestState.Unlocking)
        {
            _countdown.Show(Chest, slider, labelProgress);
            return;
        }

        // Moves _shown off Unlocking, so the check at the top ends the next steps and the manager
        // is told once.
        SetChest();
        VictoryChestManager.ChestIsNowReady();
    }

    /// <summary>Puts the chest into the camp, or among what the player takes there, and empties its slot.</summary>
    protected void TakeChest()
    {
        // The record has to be made while the slot still has its definition. A kind that is gone
        // gives no record, and the slot is emptied without a delivery.
        var record = Chest.Definition is { } kind ? DrawnObject.Create_SaveData(kind) : null;
        record?.m_onTapCostPaid = true;
        if (record is not null)
            Deliver(record);
        VictoryChestManager.CollectChest(chestIndex);
    }

    private static void Deliver(SaveData_DrawnObject record)
    {
        // Away from home the chest is saved among the rewards to bring home; at home it becomes an
        // object in the scene at once.
        if (!Game.InAHomeArea)
        {
            SaveLoad.AddItemToSavedBringHomeRewards(record);
            Component_View_LevelLootWorldButton.ShowIfHidden();
        }
        else if (DrawnObject.LoadFromSave_Entity(record, droppedFromInstanceLoot: true) is { } chest)
        {
            chest.m_root!.Position = GuiManager.GetScreenCenterInWorldSpace();
            Globals.JumpDropToFreeMetaCell_OrShoveIntoOrb(chest, wasObjectCreatedThisFrame: true,
                PrefabDB.kPrefabName_Particles_ShopBuyImpact,
                parentParticles: false, shakeCameraVerticalImpact: false);
        }
    }
}
