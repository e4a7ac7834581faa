using Quillmere.Engine;

namespace Quillmere.Boards;

// Hit points, and every way in which an object leaves the board.
public partial class DrawnObject
{
    public float HP { get; set; }

    /// <summary>Died because it had no hit points left.</summary>
    public bool Killed { get; set; }

    public float m_dynamicStrength { get; set; }

    public int m_numDragonAttackers { get; set; }

    /// <summary>Went through <see cref="DestroyDrawnObject(DeathReasonID)"/>, the one way out.</summary>
    public bool m_destroyedProperly { get; set; }

    /// <summary>Destroyed without the event: it was never really there.</summary>
    public bool m_destroyedImmediately { get; set; }

    public bool m_onDestroyCalled { get; set; }

    /// <summary>Only the component was destroyed.</summary>
    public bool didDestroyComponent { get; set; }

    public bool m_hasDynamicSellValue { get; set; }

    public int m_dynamicSellValue { get; set; }

    public bool HasDragonAttackers => m_numDragonAttackers > 0;

    /// <summary>Only objects with a strength of their own can be given one.</summary>
    [Pending]
    public float Strength
    {
        get => m_dynamicStrength;
        set => m_dynamicStrength = value;
    }

    /// <summary>In coins; 0 outside of the camp and of events.</summary>
    [Pending]
    public int SellValue => 0;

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
    public virtual void DestroyDrawnObject(DeathReasonID deathReason)
    {
        m_deathReason = deathReason;
        if (!m_destroyedImmediately)
            OnObjectDestroy?.Invoke(this);
        SetMatchState(MatchStateID.Death);
    }

    public void DestroyDrawnObject() => DestroyDrawnObject(m_deathReason);

    /// <summary>Without the event that tells of it.</summary>
    public void DestroyDrawnObject_Immediate() => DestroyDrawnObject_Immediate(m_deathReason);

    public void DestroyDrawnObject_Immediate(DeathReasonID deathReason)
    {
        m_destroyedImmediately = true;
        DestroyDrawnObject(deathReason);
    }

    [Pending]
    public void DestroyDrawnObject_UI_Icon() { }

    /// <summary>Leaves the scene object.</summary>
    [Pending]
    public void DestroyComponent() { }

    [Pending]
    public void CleanUpProjectiles() { }

    [Pending]
    public DrawnObject? DestroyAndReplaceWith(MatchObjectDefinition definitionOfObjectToCreate, bool wasConstructed) => null;

    [Pending]
    public void TrySell(bool disableConfirm, bool ignoreSellable) { }

    [Pending]
    public void Event_TrySellConfirmed() { }
}
