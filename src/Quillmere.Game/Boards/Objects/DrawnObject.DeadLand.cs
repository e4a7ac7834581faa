/*
 * Keeps an object dead or alive in step with the land below it. TryAddDeathComponents puts a death
 * component on it, stops its animations and takes it from the living breakables;
 * TryRemoveDeathComponents undoes all three and then announces the revival.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Boards;

// An object on dead land is dead as well.
public partial class DrawnObject
{
    public Component_FilledWithDeath? DeathComponent { get; set; }

    public bool WasDeadWhenSaved { get; set; }

    /// <summary>Stays alive where it appears, as loot orbs do.</summary>
    public bool MakeImmuneToDeathOnCreation { get; set; }

    public bool Dead => DeathComponent.IsAlive();

    /// <summary>Takes on the death of the land below.</summary>
    public void TryAddDeathComponents()
    {
        // The pattern both tests for a level above 0 and names it for use below. The last test
        // finds a component that sits on the scene object without being known to DeathComponent.
        if (Definition.ImmuneToDeathComponent || Dead || DeadLevelBelow() is not (> 0 and var level)
            || SceneObject.Has<Component_FilledWithDeath>())
            return;

        DeathComponent = SceneObject.Add<Component_FilledWithDeath>();
        DeathComponent.InitDeadLevel(level, m_root!, giveRevivalScore: false);
        Tween.DisableBaseAnims(this); // it sleeps
        if (Definition.DragonBreakable)
            LivingDragonBreakables.Remove(this);
    }

    /// <summary>Comes back to life once no cell below is dead.</summary>
    public void TryRemoveDeathComponents()
    {
        if (!Dead || OnAnyDeadCell())
            return;

        DeathComponent!.RemoveAllDeathComponents();
        DeathComponent = null;
        Tween.EnableBaseAnims(this);
        Tween.PunchScale(this, "WakeUp");
        if (Definition.DragonBreakable)
            LivingDragonBreakables.Add(this);
        TryAddTapArrow(showEvenIfItemTypeHadArrowBefore: false);
        if (EFUtils.IsGemLockedChest(this))
            HWAnalyticsHelper.SendChestEvent("get", CurrentLevel?.ID ?? "", Definition, (long)m_guid);
        // Raised last, so listeners find Dead already false and the lists up to date.
        OnBecomeAlive?.Invoke(this);
    }

    /// <summary>
    /// Without a block the answer is false, so nothing here holds back the revival of an object off
    /// the grid.
    /// </summary>
    public bool OnAnyDeadCell() => m_metaCell?.HasAnyDeadCells() == true;

    public void NeighborCellJustRevived(Cell neighborNowLiving) => Definition.Event_AdjacentTileRestored?.Invoke(this);

    /// <summary>
    /// Objects on the grid take the average of their block, others the level of the one cell at
    /// their point. A missing block, cell or component counts as 0, living land.
    /// </summary>
    private int DeadLevelBelow() => RequiresCellPlacement
        ? m_metaCell?.GetAverageDeathLevel() ?? 0
        : Board.Instance.GetCell(X, Y)?.DeathComponent?.DeadLevel.Level ?? 0;
}
