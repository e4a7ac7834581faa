/*
 * Plays an event board until a given condition holds, and counts the moves a hand would have
 * needed. PlayUntil lets Move do one thing at a time and then runs the clock for as long as that
 * would have taken. Stars, merging, opening and selling come from Camper; fog, the free tin and
 * the dots are handled here.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Progress;

namespace Quillmere.Tests;

/// <summary>Plays the Great Sneeze without shop or gems: merges what can be merged, and taps dots once they are words.</summary>
internal sealed class DotCollector(ScreenStage stage, float secondsPerMove) : Camper(stage)
{
    public int Moves { get; private set; }

    /// <summary>
    /// Has no time limit: the condition must come true through play, and it is tested only between
    /// turns.
    /// </summary>
    public void PlayUntil(Func<bool> isDone)
    {
        while (!isDone())
        {
            var moves = Move();
            Moves += moves;
            // A merge of five costs four drags and so four times the seconds. A turn with nothing
            // to do still costs one, or the clock would stand still.
            Stage.Run(Math.Max(1, moves) * secondsPerMove);
        }
    }

    private static bool IsDot(DrawnObject thing) => thing.Definition.PrefabName.StartsWith("Event_Dot", StringComparison.Ordinal);

    /// <summary>
    /// Dots are left to grow to level 3, but with fewer than three cells free level 1 will do. The
    /// highest level goes first.
    /// </summary>
    private static bool TapDots() => Do(
        Awake.Where(static thing => IsDot(thing) && thing.Definition.ItemLevel >= (FreeCells < 3 ? 1 : 3)
            || thing.HasCategory(CategoryID.Coins) && !Currencies.IsFull(CurrencyID.Emblems))
            .MaxBy(static thing => thing.Definition.ItemLevel),
        static thing => thing.ConfirmedTap());

    private static bool LiftAnyFog() => Do(
        Board.Instance.m_fogMap.FogAreas.Values.FirstOrDefault(static area => area.IsAlive() && area.m_fogGoal is { Complete: true }),
        static area => area.Tapped());

    private static bool TakeFreeTin()
    {
        // Wants more living cells than the threshold, not just as many.
        var isDue = HWGachaManager.IsGachaFree()
            && Board.Instance.LivingCells.Count > HWEventManager.eventDefinition!.GetGachaUnlockThreshold();
        if (isDue)
            HWGachaManager.TryPurchaseGacha(HWGachaManager.GachaLevel.Small, onComplete: null);
        return isDue;
    }

    private int Move()
    {
        if (Game.IsSimulationPaused)
        {
            Stage.Strike(Engine.Inputs.Key.Escape);
            return 1;
        }

        if (TakeStars() || LiftAnyFog() || TakeFreeTin() || TapDots())
            return 1;
        // Merge has just set the number of drags through Gather, so it is read only after a
        // success.
        if (Merge())
            return DragsOfLastMerge;
        return Open() || MakeRoom() ? 1 : 0;
    }
}
