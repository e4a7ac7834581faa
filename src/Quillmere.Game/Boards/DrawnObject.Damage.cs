using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Boards;

// Hit points, enemies, and what an object is worth when it is sold.
public partial class DrawnObject
{
    public float HP { get; set; }

    /// <summary>Died because it had no hit points left.</summary>
    public bool Killed { get; set; }

    public float m_dynamicStrength { get; set; }

    public int m_numDragonAttackers { get; set; }

    public bool m_hasDynamicSellValue { get; set; }

    public int m_dynamicSellValue { get; set; }

    public bool HasDragonAttackers => m_numDragonAttackers > 0;

    /// <summary>Only objects with a strength of their own can be given one.</summary>
    public float Strength
    {
        get => Definition.UsesDynamicStrength ? m_dynamicStrength : Definition.Strength;
        set
        {
            if (Definition.UsesDynamicStrength)
                m_dynamicStrength = value;
            else
                GuiManager.ErrorMessage($"Trying to set dynamic Strength value on an object that doesn't use dynamic strength: {this}");
        }
    }

    /// <summary>In coins; 0 outside of the camp and of events.</summary>
    public int SellValue => !Game.InAHomeArea && !Game.InAnEventArea ? 0
        : m_hasDynamicSellValue ? m_dynamicSellValue
        : Definition.GetSellValue(Game.InAnEventArea);

    public void SetDynamicSellValue(int coins)
    {
        m_dynamicSellValue = coins;
        m_hasDynamicSellValue = true;
    }

    public void Attackers_DragonStartedAttacking() => m_numDragonAttackers++;

    public void Attackers_DragonFinishedAttacking() => m_numDragonAttackers--;

    /// <summary>True when the object died of it.</summary>
    [Pending]
    public bool DoDamage(float delta) => false;

    [Pending]
    public bool UpdateHP(float delta) => false;

    [Pending]
    public virtual void DieFromNoHP() { }

    [Pending]
    public bool InRangeToAttack(DrawnObject target) => false;

    [Pending]
    public bool EnemeyCanTargetForUse() => false;

    [Pending]
    public bool TryClaimForEnemyAction() => false;

    [Pending]
    public void UnclaimByEnemy() { }

    [Pending]
    public DrawnObject? DestroyAndReplaceWith(MatchObjectDefinition definitionOfObjectToCreate, bool wasConstructed) => null;

    [Pending]
    public void TrySell(bool disableConfirm, bool ignoreSellable) { }

    [Pending]
    public void Event_TrySellConfirmed() { }
}
