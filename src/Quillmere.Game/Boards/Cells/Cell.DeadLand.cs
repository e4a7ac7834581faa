/*
 * Moves a cell between living and dead. Damage gathers in AddDeadeningProgress until MakeDead has
 * the board add a death component. FollowDeadLand stores such a component and hooks
 * CellReturnedToLife to its revival event, which puts the cell back among the living. The heal
 * methods only pass a request on to the component. Both directions also update the occupant, the
 * off-grid objects above and the silhouette of a locked keyhole.
 */
using System.Diagnostics.CodeAnalysis;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Boards;

// How a cell dies and comes back to life.
public sealed partial class Cell
{
    /// <summary>Multiplies the points for dead land that heals because its occupant was pulled off.</summary>
    public static float k_pointMultiplierForHealingDeadTileByPullingObjectFromIt;

    public Component_FilledWithDeath? m_deathComponent { get; private set; }

    /// <summary>How far enemies have come with killing the cell; at 1 it dies. Healing does not take it back.</summary>
    public float m_deadeningProgressPercent { get; private set; }

    public Component_FilledWithDeath? DeathComponent => m_deathComponent;

    /// <summary>
    /// Goes by the state of the component and not just by null, so the cell stops being dead once
    /// the component is destroyed, even while the field still holds it.
    /// </summary>
    [MemberNotNullWhen(true, nameof(DeathComponent), nameof(m_deathComponent))]
    public bool Dead => m_deathComponent is { IsDestroyed: false, Destroyed: false };

    /// <summary>Left, right, up and down.</summary>
    private Cell?[] Neighbours => [m_left, m_right, m_up, m_down];

    public void AddDeadeningProgress(float percentTowardDead, int maxPossibleDeadLevel)
    {
        if (Dead)
            return;

        // The sum is not cleared by death or revival. Three hits of 0.4 give 1.2 and kill on the
        // third; after a revival the next such hit kills at once.
        m_deadeningProgressPercent += percentTowardDead;
        if (m_deadeningProgressPercent >= 1)
            MakeDead(Globals.RandomInt(1, maxPossibleDeadLevel));
        else
            SceneObject.GetOrAdd<DeadeningMeter>().Prolong();
    }

    public void MakeDead(int deadLevel)
    {
        // A level above the maximum is reported and lowered, and the cell still dies.
        if (deadLevel > DeadLevel.s_MaxDeadLevel)
        {
            ErrorSink.Report($"Trying to make cell dead in MakeDead() with dead level ( {deadLevel} "
                + $"that is higher than the maximum dead level of {DeadLevel.s_MaxDeadLevel}");
            deadLevel = DeadLevel.s_MaxDeadLevel;
        }

        m_board.AddDeathComponentToCell(this).InitDeadLevel(deadLevel, SceneObject, giveRevivalScore: true);
        Occupant.OrNone()?.TryAddDeathComponents();
        // Off-grid objects are found by their position, since Occupant does not lead to them.
        foreach (var obj in GetOffGridObjectsAboveMe())
            obj.TryAddDeathComponents();

        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_TileKilled, SceneObject.Position);
        Tween.ShakeCamera_LandKilled();
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_ParticlesTileDeadened, SceneObject.Position);
        // There is a meter only if an earlier hit left the progress below 1; a cell killed by its
        // first hit has none.
        Get<DeadeningMeter>()?.Remove();
        m_board.TryAddLevelDyingVFX();
        if (IsLockedKeyhole)
            KeyObjectSilhoutte.OrNone()?.MakeDead();
        if (Level.IsLost(m_board))
            Game.Instance?.Defeated();
    }

    public void CellReturnedToLife()
    {
        m_board.TryRemoveLevelDyingVFX();
        // The lists change before HasDeadCells is asked below, so this cell no longer stands in
        // the way of the celebration when it was the last dead one.
        m_board.DeadCells.Remove(this);
        m_board.OutterRingDeadCells.Remove(this);
        m_board.LivingCells.Add(this);
        // Dead has to be false before the verges are redrawn and the neighbours hear of the
        // revival.
        m_deathComponent = null;
        RefreshVerges();
        if (!m_board.HasDeadCells && !CloudDungeon.IsThereAnyCellWithFogAndDead())
            CelebrateHealedBoard();

        // ClearOccupant empties the cell before it heals the land, so a cell healed that way takes
        // the else branch and joins the empty living cells here.
        if (Occupied)
            Occupant.TryRemoveDeathComponents();
        else
            m_board.EmptyLivingCells.Add(this);
        if (IsLockedKeyhole)
            KeyObjectSilhoutte.OrNone()?.MakeAlive();
        foreach (var obj in GetOffGridObjectsAboveMe())
            obj.TryRemoveDeathComponents();

        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_ReviveDeadLand, SceneObject.Position);
        GoalManager.HealLandCell();
        // An object that covers both this cell and the neighbour is skipped, so it does not hear
        // of its own land as a neighbour's.
        foreach (var neighbour in Neighbours)
            if (neighbour is { Occupied: true } && neighbour.Occupant != Occupant)
                neighbour.Occupant.NeighborCellJustRevived(this);
    }

    public void TryInstantHeal()
    {
        if (Dead)
            DeathComponent.InstantHeal(1);
    }

    public bool TryInfiniteHeal()
    {
        if (!Dead)
            return false;

        DeathComponent.HitByInfiniteHeal();
        return true;
    }

    /// <summary>True when any neighbour needed it.</summary>
    public bool TryInfiniteHealNeighbors()
    {
        var healed = false;
        // The call stands on the right of |=, so it runs for each neighbour even after one has
        // returned true; a missing neighbour counts as false.
        foreach (var neighbour in Neighbours)
            healed |= neighbour?.TryInfiniteHeal() == true;
        return healed;
    }

    public bool HasAnyLivingNeighbors()
    {
        // A missing neighbour fails the pattern, so the edge of the board does not count as living
        // land.
        foreach (var neighbour in Neighbours)
            if (neighbour is { Dead: false })
                return true;
        return false;
    }

    public bool HasAnyEmptyAdjacentLivingCells()
    {
        foreach (var neighbour in Neighbours)
            if (neighbour is { EmptyAndAlive: true })
                return true;
        return false;
    }

    /// <summary>
    /// FindAll builds a new list, so callers can loop over it even if OffGridObjects changes
    /// meanwhile.
    /// </summary>
    public List<DrawnObject> GetOffGridObjectsAboveMe() => DrawnObject.OffGridObjects.FindAll(obj => ContainsPoint(obj.Position2D));

    /// <summary>The board has made this cell dead.</summary>
    internal void FollowDeadLand(Component_FilledWithDeath death)
    {
        m_deathComponent = death;
        // Call this once for each component: a second subscription would run CellReturnedToLife
        // twice for one revival.
        death.Event_OnRevived += CellReturnedToLife;
        RefreshVerges();
    }

    internal static void Reset() => k_pointMultiplierForHealingDeadTileByPullingObjectFromIt = 0;

    private static void CelebrateHealedBoard()
    {
        // The goal is credited in any state of the level; the banner and the sound need it to be
        // playing.
        GoalManager.AllLandHealed();
        if (Game.Instance?.CurrentLevel?.m_state != LevelStateID.Playing)
            return;

        if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.ShowBanner(ScriptLocalization.Get("Script/Banner_AllLandHealed"));
        AudioManager.Instance.Play(AudioManager.Instance.SFX_AllLandHealed);
    }
}
