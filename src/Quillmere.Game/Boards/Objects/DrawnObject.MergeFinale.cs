/*
 * Carries a merge that TryActivateMatch has started to its end, frame by frame. Update_Matching
 * lets partners glide to their leader, while the leader waits until they have arrived or are gone,
 * then destroys them and itself and makes the outputs. The main output comes first, then chance
 * drops, extra and bonus rolls, and last the leftover inputs, in the amounts that TryActivateMatch
 * stored on the leader. ChainMatchInfo hears of the merge before its outputs and of the leader's
 * retirement after them. m_dragonPowerCreatedInMatch gathers power across these steps.
 */
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Particles;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Boards;

// How the inputs of a merge slide together and become its outputs, and the sound of a merge.
public partial class DrawnObject
{
    /// <summary>The partner has reached its leader.</summary>
    public bool m_readyToBeDestroyedOnMatchComplete { get; set; }

    /// <summary>
    /// JoinChain sets it for main outputs, chance drops and rolled extras; leftovers do not pass
    /// through there.
    /// </summary>
    public bool CreatedByMatch { get; set; }

    public bool MasterCreatedByMatch { get; set; }

    /// <summary>Not a chance drop or an extra roll.</summary>
    public bool WasTheMasterMatchOutput { get; set; }

    /// <summary>An input that the merge gave back.</summary>
    public bool IsLeftoverFromMatch { get; set; }

    /// <summary>
    /// Effects grow with the item level: level 1 keeps the normal size and emits 0 extra particles,
    /// level 3 has 1.4 times the size and emits 8. Objects made outside a merge, such as those with
    /// a custom loot bundle, use it too.
    /// </summary>
    public static void CreateMatchParticlesFor(DrawnObject obj)
    {
        var level = obj.Definition.ItemLevel;
        var impact = Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_MatchLow, obj.DrawnObjectPosition);
        if (impact?.FindBelow<ParticleSystem>() is { } particles)
        {
            particles.Size *= 1 + (level - 1) * 0.2f;
            particles.Emit(level * level - 1);
        }

        if (Game.InAHomeArea && obj.IsAMonster)
            Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_ShopBuyImpact, obj.DrawnObjectPosition)
                ?.SetParent(obj.m_localPositionAnimTarget);
    }

    public void Update_Matching()
    {
        if (IsMatchLeader)
            Update_Matching_CheckForFinaleReadiness();
        else
            Update_Matching_MatchSlaveUpdate();
    }

    /// <summary>Once all partners have arrived, they and their leader become what the recipe says.</summary>
    public void Update_Matching_CheckForFinaleReadiness()
    {
        // Once the partners are taken in, their list stays empty, so a later frame passes here at
        // once and can roll again.
        if (!TakeInPartners())
            return;

        var outputs = Definition.GetMatchOutputList();
        if (outputs is not { Count: > 0 })
        {
            ErrorSink.Report($"Match Outputs for matching [{Definition.PrefabName}] has zero elements! Killing this object.");
            DestroyDrawnObject(DeathReasonID.Error);
            return;
        }

        var mainOutput = outputs[0];
        if (!MatchObjectDefinition.Definitions.ContainsKey(mainOutput))
            return; // another roll in the next frame may give something that exists

        // Place and originator are read before the leader is destroyed. A leader that comes from
        // no earlier merge starts the chain with its own guid.
        var place = Position2D;
        var originator = MatchChainOriginatorGuid != 0 ? MatchChainOriginatorGuid : m_guid;
        // The overflow is the number of inputs minus 3, so 2 means five inputs.
        if (m_matchInputOverflowPast3 >= 2)
            GameActionHandler.RegisterAction(GameActionTypeID.Match5Plus, this);
        GameActionHandler.RegisterAction(GameActionTypeID.Match, this);
        ChainMatchInfo.MasterCreatedAMatch(this, Definition.PrefabName);
        DestroyDrawnObject(DeathReasonID.MasterMatched);

        // What remains are the chance drops; left in, the main output would be made twice.
        outputs.RemoveAt(0);
        var output = CreateMainOutput(mainOutput, place, originator);
        if (!Game.InAnEventArea_Type2_ScorePuzzle)
            Update_Matching_HandleChanceDrops(originator, ChainReactionDepth, outputs, place);
        // Without a main output, the extras start from the leader's position instead.
        Update_Matching_HandleExcessInputs(originator, ChainReactionDepth, output ?? this, Definition);
        ChainMatchInfo.MatchLeaderRetired(this);
        if (output is null)
            return;

        HandletDragonPowerDeltaForCurrentMatch(output);
        output.MatchCreated_HandleSpecialCelebrations();
        TryCelebrateFirstDragon(output);
        MatchCreated_UpdateZezaHUD(output);
    }

    /// <returns>The first object, if any.</returns>
    public DrawnObject? Update_Matching_HandleChanceDrops(ulong matchOriginatorGuid, int originatorChainDepth, List<string> prefabNames,
        Vector2 creationPoint)
    {
        // Once a drop comes as an orb, later names are offered to that orb. Getting the same orb
        // back means the content went into it, so it must not join the chain or add its power a
        // second time.
        DrawnObject? first = null;
        LootOrb? orb = null; // takes everything that comes after it and has no room
        foreach (var name in prefabNames)
        {
            if (CreateAtPointAndSwoopToFreeCell(name, creationPoint, orb) is not { } drop)
                continue;

            first ??= drop;
            if (orb.IsAlive() && drop.Get<LootOrb>() == orb)
                continue;

            orb ??= drop.Get<LootOrb>();
            // Drops of a leader at depth 0 get depth 1, which MayNotChain and the combo count test
            // for.
            drop.JoinChain(matchOriginatorGuid, originatorChainDepth + 1);
            m_dragonPowerCreatedInMatch += drop.Definition.DragonPower;
        }

        return first;
    }

    /// <summary>
    /// Each extra or bonus roll draws a fresh output list and makes everything in it, the first
    /// entry included. Only the first object of a bonus roll is celebrated. Leftovers are new
    /// copies of the input kind; they keep the originator but get no chain depth and add no dragon
    /// power.
    /// </summary>
    public void Update_Matching_HandleExcessInputs(ulong matchOriginatorGuid, int originatorChainDepth, DrawnObject matchOutput,
        MatchObjectDefinition definitionOfMatchInputs)
    {
        var place = matchOutput.Position2D;
        for (var i = 0; i < m_extraMatchTriples; i++)
            Roll();
        for (var i = 0; i < m_bonusMatchOutputsFrom5Matches; i++)
            if (Roll() is { } bonus)
                TreatAsBonusDrop(bonus);

        for (var i = 0; i < m_matchObjectRemainders; i++)
        {
            if (CreateAtPointAndSwoopToFreeCell(definitionOfMatchInputs.PrefabName, place) is not { } leftover)
                continue;

            leftover.IsLeftoverFromMatch = true;
            leftover.MatchChainOriginatorGuid = matchOriginatorGuid;
            ChainMatchInfo.MatchOutputCreated(leftover);
        }

        DrawnObject? Roll() =>
            Update_Matching_HandleChanceDrops(matchOriginatorGuid, originatorChainDepth,
                definitionOfMatchInputs.GetMatchOutputList() ?? [], place);
    }

    /// <summary>The reward for merging five.</summary>
    public void TreatAsBonusDrop(DrawnObject bonusDrop)
    {
        FloatingText.CreateInfoText(ScriptLocalization.Get("Script/Bonus"), InfoTextColorID.Green, bonusDrop,
            // Where it is made, the points hide it.
            parentToObject: true, moveX: false, moveY: false, rotate: false, TextAppearLocationID.Above);
        OfferCopy(bonusDrop);
    }

    public void PlayMatchCreatedSound()
    {
        var sounds = AudioManager.Instance;
        if (Definition.SFX_UniqueAppearByMatchingSound is { } ownSound)
            sounds.PlayAt(ownSound, DrawnObjectPosition);
        else
            sounds.PlayAt_ItemLevelBased(sounds.SFX_Bundle_Match3_Object, BundlePlayTypeID.BasedOnItemLevel, DrawnObjectPosition,
                Definition.ItemLevel);
    }

    public void TryPlayUniqueAppearSound()
    {
        if (Definition.SFX_UniqueAppearByMatchingSound is { } sound)
            AudioManager.Instance.PlayAt(sound, DrawnObjectPosition);
    }

    /// <summary>In camps and events the player may buy a second one.</summary>
    private static void OfferCopy(DrawnObject created)
    {
        if (Game.InAHomeArea || Game.InAnEventArea)
            HWProgressionDupeController.Instance.CreateCase(created);
    }

    /// <summary>
    /// The step is a share of the remaining way, so the partner slows down as it nears. At 60
    /// frames a second it covers 20% per frame and counts as arrived within 0.0125 units. A frame
    /// of a twelfth of a second or longer would cover the whole way, so it arrives at once instead
    /// of overshooting.
    /// </summary>
    private void Update_Matching_MatchSlaveUpdate()
    {
        const float ShareOfWay = 0.2f; // in a sixtieth of a second
        const float CloseEnough = 0.01f;

        if (m_readyToBeDestroyedOnMatchComplete || m_matchTarget is null)
            return;

        var way = m_matchTarget.Position2D - Position2D;
        var step = way * (Stage.Clock.Delta * 60 * ShareOfWay);
        if (step.Length() + CloseEnough >= way.Length())
            m_readyToBeDestroyedOnMatchComplete = true;
        else
            MoveRootPosition(step);
    }

    /// <returns>False while a partner is still on its way. One that was destroyed meanwhile counts as arrived.</returns>
    private bool TakeInPartners()
    {
        if (m_matchPartners is not { } partners)
            return true;

        // This pass destroys nothing, so no partner vanishes while another is still moving.
        foreach (var partner in partners)
            if (partner is { IsDestroyed: false, m_readyToBeDestroyedOnMatchComplete: false } && !partner.IsDying())
                return false;

        // Going backwards keeps the remaining indexes valid as each partner leaves the list before
        // its destruction.
        for (var i = partners.Count - 1; i >= 0; i--)
        {
            var partner = partners[i];
            partners.RemoveAt(i);
            if (partner.IsAlive() && !partner.IsDying())
                partner.DestroyDrawnObject(DeathReasonID.SlaveMatched);
        }

        return true;
    }

    private DrawnObject? CreateMainOutput(string prefabName, Vector2 place, ulong originator)
    {
        // Clears the total of any earlier attempt; the drops add to it afterwards, so the main
        // output has to be made before them.
        m_dragonPowerCreatedInMatch = 0;
        if (CreateAtPointAndSwoopToFreeCell(prefabName, place) is not { } output)
            return null;

        m_dragonPowerCreatedInMatch += output.Definition.DragonPower;
        // The flags are set before JoinChain, which reports the object to ChainMatchInfo.
        output.WasTheMasterMatchOutput = output.MasterCreatedByMatch = true;
        output.JoinChain(originator, ChainReactionDepth + 1);
        ObjectAnim.PlayNewObjectAppear(output, resetToRestingScaleFirst: true);
        CreateMatchParticlesFor(output);
        // This asks about the input's kind, not the output's: an egg has just merged.
        if (Definition.IsEgg)
            Globals.CreateFromPrefabAt("ParticleRoot_Hatch", output.DrawnObjectPosition);
        output.PlayMatchCreatedSound();
        if (this is Monster { FirstName.Length: > 0 } dragon && output is Monster grownDragon)
            grownDragon.FirstName = dragon.FirstName;
        return output;
    }

    /// <summary>
    /// Depth, originator and flag must be in place before the object is reported on the next line.
    /// </summary>
    private void JoinChain(ulong originator, int depth)
    {
        (ChainReactionDepth, MatchChainOriginatorGuid, CreatedByMatch) = (depth, originator, true);
        ChainMatchInfo.MatchOutputCreated(this);
    }
}
