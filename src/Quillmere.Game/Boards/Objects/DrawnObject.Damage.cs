/*
 * Keeps an object's hit points and carries out its death when they run out. Damage enters through
 * DoDamage, which passes it to UpdateHP as a negative change; when next to nothing is left,
 * DieFromNoHP drops the loot and then lets the object die or destroys it. Enemies reserve objects
 * through the match state, which UpdateHP also reads to let the guide worry about a reserved
 * object that dies.
 */
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Boards;

// Hit points, and what is left when there are none; enemies and what they claim.
public partial class DrawnObject
{
    public float HP { get; set; }

    /// <summary>Died because it had no hit points left.</summary>
    public bool Killed { get; set; }

    public float m_dynamicStrength { get; set; }

    /// <summary>
    /// Every start must be paired with one finish, otherwise HasDragonAttackers stays true after
    /// the last dragon has left.
    /// </summary>
    public int m_numDragonAttackers { get; set; }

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
                ErrorSink.Report($"Trying to set dynamic Strength value on an object that doesn't use dynamic strength: {this}");
        }
    }

    public void Attackers_DragonStartedAttacking() => m_numDragonAttackers++;

    public void Attackers_DragonFinishedAttacking() => m_numDragonAttackers--;

    /// <summary>True when the object died of it.</summary>
    public bool DoDamage(float delta)
    {
        // The flash comes before the tests in UpdateHP, so a hit that is too small to count is
        // still seen.
        Flasher.FlashWhite(m_root);
        return UpdateHP(-delta);
    }

    /// <summary>True when the object died of it.</summary>
    public bool UpdateHP(float delta)
    {
        const float Nothing = 0.001f;
        const float AsGoodAsDead = 0.01f;
        // Changes under 0.001 in either direction are ignored. Killed keeps a dying object from
        // being healed or from dying, and dropping its loot, a second time.
        if (MathF.Abs(delta) < Nothing || Killed)
            return false;

        HP += delta;
        TryShowHealthMeter();
        // Up to 0.01 counts as dead, so a remnant of rounding can't keep an object alive: 5 hit
        // points less 4.995 leave about 0.005, and it dies.
        if (HP > AsGoodAsDead)
        {
            UpdateHealthMeter();
            return false;
        }

        // Asked before the death is carried out, because destroying the object changes its state
        // to Death and the reservation could no longer be seen.
        if (State == MatchStateID.ReservedByEnemy && InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.zezaHud?.SetExpression(HWZezaHud.Expression.Worried, 0.2f);
        HP = 0;
        DieFromNoHP();
        return true;
    }

    public virtual void DieFromNoHP()
    {
        // Comes first, so that damage arriving while the steps below run is turned away by
        // UpdateHP.
        Killed = true;
        GameActionHandler.RegisterAction(GameActionTypeID.DestroyFromNoHP, this);
        DropWhatIsLeft();
        if (Definition.DieVFXPrefabName.Length > 0)
            Globals.CreateFromPrefabAt(Definition.DieVFXPrefabName, DrawnObjectPosition);
        // An object that can enter the dying state is not destroyed here; the others go at once.
        // Their position stays readable until the end of the frame, which the sounds below need.
        if (!TrySetToSetToDying(DeathReasonID.NoHPLeft))
            DestroyDrawnObject(DeathReasonID.NoHPLeft);

        if (Definition.SFX_Bundle_Destroyed is { } sounds)
            AudioManager.Instance.PlayAt(sounds, BundlePlayTypeID.Random, DrawnObjectPosition);
        else
            AudioManager.Instance.PlayAt(Definition.SFX_Destroyed, DrawnObjectPosition);
    }

    /// <summary>Near enough on both axes.</summary>
    public bool InRangeToAttack(DrawnObject target)
    {
        // This is a square and not a circle: with a range of 2, a target 1.9 away on both axes is
        // in range, though it is about 2.7 away in a straight line. Exactly 2 on either axis is
        // out.
        var range = Definition.AttackInitiationRange;
        return MathF.Abs(target.X - X) < range && MathF.Abs(target.Y - Y) < range;
    }

    public bool EnemeyCanTargetForUse() => AvailableForGeneralUse();

    public bool TryClaimForEnemyAction()
    {
        if (!AvailableForGeneralUse())
            return false;

        // This state is the whole claim: no enemy is stored with it, and UnclaimByEnemy releases
        // the object only while the state still stands.
        SetMatchState(MatchStateID.ReservedByEnemy);
        return true;
    }

    /// <summary>Unless the player has dragged the object away from the enemy meanwhile.</summary>
    public void UnclaimByEnemy()
    {
        if (State == MatchStateID.ReservedByEnemy)
            SetMatchState(MatchStateID.Idle);
    }

    private void DropWhatIsLeft()
    {
        const int UsualRadius = -1;
        // The count is drawn once, but the table is asked anew for each piece, so the pieces may
        // differ. A count of 0 drops nothing.
        if (Definition.BreaksInto is { } pieces)
            for (var left = Definition.BreakIntoCountRange.Random(); left > 0; left--)
                CreateAtPointAndSwoopToFreeCell(pieces.DropPrefab(), Position2D);

        Definition.OnDefeated_Loot1?.TryDropWithinRadius(this, UsualRadius, useSwoop: true);
        if (Definition.OnDefeated_Loot2 is { } loot)
            for (var left = Definition.OnDefeated_Loot2CountRange.Random(); left > 0; left--)
                loot.TryDropWithinRadius(this, UsualRadius, useSwoop: true);
    }
}
