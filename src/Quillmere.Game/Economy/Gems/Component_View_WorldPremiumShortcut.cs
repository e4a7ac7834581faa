using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Market;

namespace Quillmere.Economy;

/// <summary>A button of the map that opens the shop for gems, once the player has come a good way. The second map has a stall.</summary>
public sealed class Component_View_WorldPremiumShortcut : Component
{
    public const int k_LEVEL_STARS_TO_UNLOCK = Worldv2_PremiumShortcut.k_LEVEL_STARS_TO_UNLOCK;

    public Component_View_DrawnObjectIcon m_mainIcon = null!;

    protected override void OnCreate() =>
        SceneObject.Active = Billing.HasStore && !Game.WorldMapV2 && LevelDataManager.TotalLevelStarsEarned >= k_LEVEL_STARS_TO_UNLOCK;

    protected override void OnStart() =>
        DrawnObject.CreateIcon_ForView(PrefabDB.kPrefabName_View_PremiumCauldron, m_mainIcon, anchorToBottomOfBounds: false);

    public void Event_Tapped()
    {
        if (!OfferTexts.RefusesPurchases())
            Component_View_PremiumCurrencyMenu.TriggerMenu(isRevealedFromShop: false, isRevealedFromCRMOffer: false);
    }
}
