/*
 * Opens a scrollable popup with the loot odds of what the button stands for. ShowLootInfo calls
 * SetData, which fills header, body and focal kind from the source that Type names, and then
 * builds the dialog from those fields. For GENERIC nothing is fetched, so SetObject has to be
 * called before the press.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Economy;

/// <summary>
/// The order matters: SetData subtracts the first chest or gacha member to get a slot or size, so
/// each of these runs must stay unbroken.
/// </summary>
public enum LootInfoType
{
    VICTORY_CHEST_1,
    VICTORY_CHEST_2,
    VICTORY_CHEST_3,
    GACHA_SMALL,
    GACHA_MEDIUM,
    GACHA_LARGE,
    GACHA_EXTRA_LARGE,
    RIVU_MYSTERY_ITEM,
    EGG_BANK_MYSTERY_ITEM,

    /// <summary>Whoever shows the button tells it the thing.</summary>
    GENERIC,
}

/// <summary>Tells the odds of what a screen offers. It is only there where a remote switch asks for it.</summary>
public sealed class Component_View_LootInfoButton : Component
{
    public LootInfoType Type;

    private string _header = "";
    private string _body = "";
    private MatchObjectDefinition? _kind;

    public void ShowLootInfo()
    {
        // Fetched at each press, so that a chest slot is shown with what it holds now.
        SetData();
        var dialog = ModalGeneric1ButtonDefinition.Presets.Scrollable1Button(_header, _body);
        PopupManager.Show(dialog.SetFocalObject(_kind, enableRays: true), PopupAdditionMode.STACK);
    }

    /// <summary>
    /// Null empties all three fields, so the odds of the object before don't linger.
    /// </summary>
    public void SetObject(MatchObjectDefinition? def) =>
        (_kind, _header, _body) = def is null ? (null, "", "") : (def, def.Name, LootOdds.GetObjectLootInfo(def));

    public void SetData()
    {
        switch (Type)
        {
            case >= LootInfoType.VICTORY_CHEST_1 and <= LootInfoType.VICTORY_CHEST_3:
                // Slots count from 0: VICTORY_CHEST_3 asks for slot 2.
                SetObject(VictoryChestManager.GetChestInSlot(Type - LootInfoType.VICTORY_CHEST_1));
                break;
            case >= LootInfoType.GACHA_SMALL and <= LootInfoType.GACHA_EXTRA_LARGE:
                // GACHA_LARGE becomes 2, so GachaLevel has to list its sizes in the same order,
                // from 0.
                SetGacha((HWGachaManager.GachaLevel)(Type - LootInfoType.GACHA_SMALL));
                break;
            case LootInfoType.RIVU_MYSTERY_ITEM:
                _header = ScriptLocalization.Get("Dialogs/Smart_Timed_Shop_Rivu_Mystery_Item_Label");
                _body = LootOdds.GetMysteryLootInfo(Component_View_TimedShopMenu.GetMysteryOdds());
                break;
            case LootInfoType.EGG_BANK_MYSTERY_ITEM:
                _header = MatchObjectDefinition.Definitions[PrefabDB.kPrefabName_EggBankMystery]?.Name ?? "";
                _body = LootOdds.GetMysteryLootInfo(
                    HWEggBankItemDropManager.MysteryEggLoots.ConvertAll(static row => (row.prefabId, row.weight, row.rangeDrop)));
                break;
            // GENERIC passes through with the fields as SetObject left them.
            case not LootInfoType.GENERIC:
                throw new InvalidOperationException($"There is no loot info of the type {Type}.");
        }
    }

    protected override void OnStart() => SceneObject.Active = EmberfoldAppConfig.LOOT_BOX_INFO_ENABLED;

    private void SetGacha(HWGachaManager.GachaLevel size)
    {
        if (HWGachaManager.GetTier(size) is not { } tier)
            return;

        // A gacha that costs nothing shows no button. OnStart looks at the switch alone, so the
        // cost counts only once SetData has run.
        SceneObject.Active = EmberfoldAppConfig.LOOT_BOX_INFO_ENABLED && tier.Cost > 0;
        _kind = MatchObjectDefinition.Definitions[tier.PrefabName];
        (_header, _body) = (_kind?.Name ?? "", LootOdds.GetGachaLootInfo(tier));
    }
}
