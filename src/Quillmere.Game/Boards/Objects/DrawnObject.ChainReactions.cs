/*
 * Lets the result of a merge merge again, and rewards the depth of the chain.
 * TryChainReactionMatch gives an object that carries an originator id one attempt; if no merge
 * follows, it tells ChainMatchInfo and sets the depth back to 0. The points and the essence are
 * worked out from that depth, so they must be given before the reset.
 */
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Boards;

// What a merge has made may merge again by itself. The longer such a chain, the more it gives.
public partial class DrawnObject
{
    /// <summary>
    /// Set at the first attempt even if the object belongs to no chain, so an originator id that
    /// arrives later starts nothing while this stays true.
    /// </summary>
    public bool m_checkedForChainReactions { get; set; }

    /// <summary>The id of the leader that started the chain; 0 outside of chains.</summary>
    public ulong MatchChainOriginatorGuid { get; set; }

    /// <summary>1 for what the player merged, one more with each reaction.</summary>
    public int ChainReactionDepth { get; set; }

    /// <summary>Runs in the object's first idle frame.</summary>
    public void TryChainReactionMatch()
    {
        if (m_checkedForChainReactions)
            return;

        m_checkedForChainReactions = true;
        if (MatchChainOriginatorGuid == 0)
            return;

        // Success leaves early and keeps ChainReactionDepth as it is; only an object at which the
        // chain stops goes on to the report and the reset.
        if (Definition.Matchable && Idle() && (MasterCreatedByMatch || IsLeftoverFromMatch) && TryFindAndTriggerAnyMerges())
            return;

        if (Definition.Matchable)
            ChainMatchInfo.ObjectFailedToChain(this);
        else
            ChainMatchInfo.PingFromNonMatchableMatchOutput(this);
        ChainReactionDepth = 0;
    }

    public bool TryFindAndTriggerAnyMerges()
    {
        if (Definition.RequiresCellPlacement)
            CheckForMatchPartners();
        else
            CheckForMatchPartners_OffGrid();
        return TryActivateMatch();
    }

    public void TryGiveCreationPoints()
    {
        if (!CreatedByMatch || Definition.CreationScore < 1)
            return;

        const float MoreForEachReaction = 0.8f;
        // Each reaction adds 80 percent of the base score, with the fraction cut off. A score of
        // 10 gives 10 at depth 1, 18 at depth 2 and 26 at depth 3; a score of 3 at depth 2 gives 3
        // + 2 = 5.
        var points = Definition.CreationScore + (int)((ChainReactionDepth - 1) * MoreForEachReaction * Definition.CreationScore);
        FloatingText.CreateObjectMatchedPointsText(points, FloatingTextManager.Instance.PointsAmountPrefabs[0], this);
        CurrentLevel?.UpdatePointsCount(points);
        // The chance is 0.3 at depth 1, 0.55 at depth 2 and 0.8 at depth 3; from depth 4 it is
        // above 1.
        if (Globals.Chance(ChainReactionDepth * 0.25f + 0.05f))
            DropBonusPoints();
    }

    public void DropBonusPoints()
    {
        if (Definition.ChainBonusLootTable is { } loot && !Game.InAnEventArea
            && LevelDataManager.TotalStarsEarned >= Globals.DropBonusPoints_MinStars
            && (Game.InAHomeArea ? Globals.DropBonusPoints_InHomeLevels : Globals.DropBonusPoints_InAwayLevels))
            CreateAtPointAndSwoopToFreeCell(loot.DropPrefab(), DrawnObjectPosition2D);
    }

    /// <summary>Life for dead land, as a reward for a long chain.</summary>
    public void TryCreateChainBonusEssence()
    {
        if (!WasTheMasterMatchOutput || ChainReactionDepth < 2 || Game.InAnEventArea_Type2_ScorePuzzle || !Board.Instance.HasDeadCells)
            return;

        // Depths below 2 were turned away above, so the last case stands for 5 and more. Depth 4
        // gives fewer particles than depth 3, but of another kind.
        var (particle, count) = ChainReactionDepth switch
        {
            2 => ("Life_Particle_1_Root", Globals.RandomInt(2, 5)),
            3 => ("Life_Particle_1_Root", Globals.RandomInt(6, 9)),
            4 => ("Life_Particle_2_Root", 1),
            _ => ("Life_Particle_2_Root", Globals.RandomInt(2, 3)),
        };

        if (LootOrb.Create(particle) is not { } orb)
            return;

        orb.SetRootPosition(Position2D);
        orb.SetLabel("Script/ComboBonus");
        if (orb.Get<LootOrb>() is not { } treasure)
        {
            ErrorSink.Report("Null Loot Orb Component in TryCreateChainBonusEssence()");
            return;
        }

        // The orb was created with one particle in it, so only the rest is added: a count of 4
        // adds three, a count of 1 none.
        for (var more = count - 1; more > 0; more--)
            treasure.AddTreasure(particle);
        Globals.SwoopDropToFreeMetaCell(orb);
        var place = treasure.FindRoomBesideOthers(orb.m_offGridSwoopTarget, giver: Position2D);
        orb.SwoopOffGridTo(place.X, place.Y, showGreenArrow: false, userDirected: false);
    }
}
