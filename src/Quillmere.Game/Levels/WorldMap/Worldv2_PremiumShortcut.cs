using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Market;

namespace Quillmere.Levels;

/// <summary>A stall on the world map that opens the shop for gems, once the player has come a good way.</summary>
public sealed class Worldv2_PremiumShortcut : Component, IGameObjectInputListener
{
    public const int k_LEVEL_STARS_TO_UNLOCK = 30;

    protected override void OnCreate() =>
        SceneObject.Active = Billing.HasStore && LevelDataManager.TotalLevelStarsEarned >= k_LEVEL_STARS_TO_UNLOCK;

    public void On_GameObject_Tapped() =>
        Component_View_PremiumCurrencyMenu.TriggerMenu(isRevealedFromShop: false, isRevealedFromCRMOffer: false);

    public void On_GameObject_DoubleTapped() { }

    public void On_GameObject_Held() { }

    public void On_GameObject_Released() { }

    public void On_GameObject_Hovered() { }
}
