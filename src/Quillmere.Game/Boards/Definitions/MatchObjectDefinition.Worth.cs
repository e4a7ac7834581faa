using Quillmere.Flow;

namespace Quillmere.Boards;

// What it sells for, costs to take home, and when a second one is offered.
public partial class MatchObjectDefinition
{
    public const float k_firstTimeDupeChanceBonus = 0.1f;

    /// <summary>Below 0 it can't be sold.</summary>
    public int m_baseSellValue = -1;

    public int m_eventBaseSellValue = -1;
    public bool ConfirmSell;

    /// <summary>The last object of this category on a board can't be sold.</summary>
    public CategoryID PreventSellIfLastInThisCategory;

    public bool CanTakeHome;
    public int TakeHomeCost;
    public bool ForceIntoTakeHomeList;

    public float m_dupeChance;
    public float m_eventDupeChance;
    public int m_dupeCostGems;
    public int m_eventDupeCostGems;

    /// <summary>
    /// What a camp makes of this egg of a level, once the player has the dragon power for it; the second kind comes later still.
    /// </summary>
    public string LEVEL_EGG_HomeProxy = "";

    public string LEVEL_EGG_HomeProxy_Tier2 = "";
    public int LEVEL_EGG_Proxy_MinDragonPower;

    public bool GetIsSellable(bool isEvent)
    {
        if (IsDeadThing && Game.Instance?.CurrentLevel is { Data.IsALevel: true })
            return false;
        return (isEvent ? m_eventBaseSellValue : m_baseSellValue) >= 0;
    }

    public int GetSellValue(bool isEvent) => !GetIsSellable(isEvent) ? 0 : isEvent ? m_eventBaseSellValue : m_baseSellValue;

    public bool HasDupeChance(bool isEvent) => (isEvent ? m_eventDupeChance : m_dupeChance) > 0;

    /// <summary>A little higher until the player has discovered the kind.</summary>
    public float GetDupeChance(bool isEvent)
    {
        var chance = isEvent ? m_eventDupeChance : m_dupeChance;
        if (chance <= 0)
            return 0;
        return m_discoveryState == DiscoveryItemStateID.Undiscovered ? MathF.Min(chance + k_firstTimeDupeChanceBonus, 1) : chance;
    }

    public int GetDupeCostGems(bool inEvent) => inEvent ? m_eventDupeCostGems : m_dupeCostGems;
}
