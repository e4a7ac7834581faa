using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>Rivu's mystery while it is closed: a tick for each of her other slots that is sold out.</summary>
public sealed class Component_View_TimedShopMenu_Mystery_Item : Component
{
    public List<SceneObject> ticks = [];

    public void RefreshTicks()
    {
        var entries = ShopSaveManager.SmartTimedShopEntries;
        for (var i = 0; i < ticks.Count && entries.Count >= ticks.Count; i++)
            ticks[i].Active = Component_View_TimedShopMenu.IsSoldOut(entries[i]);
    }
}
