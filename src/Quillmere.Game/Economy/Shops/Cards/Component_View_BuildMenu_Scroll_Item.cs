/*
 * Sells buildings by placing a building site that is then told what it will become. SetInfo binds
 * the card to a definition and lets the base class fill it. When a purchase is delivered, Deliver
 * puts the site on the board, passes the definition to its Component_Constructible and returns the
 * site, or returns null if either step fails.
 */
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>Sells a building: what the player gets at first is its site.</summary>
public sealed class Component_View_BuildMenu_Scroll_Item : CatalogueCard
{
    public BuildMenu_ItemDefinition m_itemDefinition { get; private set; } = null!;

    protected internal override CatalogueWare Row => m_itemDefinition;

    protected override Widget Background => InLevel_UIEventHandler.Instance.BuildMenu_BG;

    protected override SoundClip? Fanfare => AudioManager.Instance.SFX_LevelComplete_2;

    public void SetInfo(BuildMenu_ItemDefinition def)
    {
        // Set before Fill, which reads the definition through Row.
        m_itemDefinition = def;
        Fill();
    }

    protected override string FormatCost() => Digits.Of(CurrentCost);

    protected override DrawnObject? Deliver(Vector3 near)
    {
        // Null means that no site could be placed; the player is told that there is not enough
        // space.
        if (Delivery.Place(m_itemDefinition.BuildSitePrefabName, allowLootOrb: false, near) is not { } site)
        {
            var notice = ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                ScriptLocalization.Get("Script/Dialog_NotEnoughSpace_Title"), ScriptLocalization.Get("Script/Dialog_NotEnoughSpace_Body"));
            PopupManager.Show(notice, PopupAdditionMode.STACK);
            return null;
        }

        if (site.Get<Component_Constructible>() is not { } works)
        {
            ErrorSink.Report($"Constructible component was NULL on purchased object: {site}");
            return null;
        }

        // The site's prefab does not say which building was bought, so it gets the definition
        // here.
        works.Init(m_itemDefinition);
        // Names the finished building from the row, not the site that carries the text.
        FloatingText.CreateInfoText($"+ {ScriptLocalization.Get("Script/FloatingText_BuildSite")} {Row.ObjectDef.Name}",
            InfoTextColorID.Green, site, TextAppearLocationID.OverlapObject);
        return site;
    }

    protected override void RefreshShop() => Component_View_BuildMenu.TriggerBuildMenu();
}
