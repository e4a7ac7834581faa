using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Boards;

// How the inputs become the outputs, what the player gets for it, and chain reactions.
public partial class DrawnObject
{
    /// <summary>The partner has reached its leader.</summary>
    public bool m_readyToBeDestroyedOnMatchComplete { get; set; }

    public bool CreatedByMatch { get; set; }

    public bool MasterCreatedByMatch { get; set; }

    /// <summary>Not a chance drop or an extra roll.</summary>
    public bool WasTheMasterMatchOutput { get; set; }

    /// <summary>An input that the merge gave back.</summary>
    public bool IsLeftoverFromMatch { get; set; }

    public bool m_checkedForChainReactions { get; set; }

    /// <summary>The id of the leader that started the chain; 0 outside of chains.</summary>
    public ulong MatchChainOriginatorGuid { get; set; }

    /// <summary>1 for what the player merged, one more with each reaction.</summary>
    public int ChainReactionDepth { get; set; }

    [Pending]
    public static void CreateMatchParticlesFor(DrawnObject obj) { }

    [Pending]
    public static void MatchCreated_UpdateZezaHUD(DrawnObject createdObject) { }

    [Pending]
    public void Update_Matching() { }

    [Pending]
    public DrawnObject? Update_Matching_HandleChanceDrops(ulong matchOriginatorGuid, int originatorChainDepth, List<string> prefabNames, Vector2 creationPoint) => null;

    [Pending]
    public void Update_Matching_HandleExcessInputs(ulong matchOriginatorGuid, int originatorChainDepth, DrawnObject matchOutput, MatchObjectDefinition definitionOfMatchInputs) { }

    [Pending]
    public void TreatAsBonusDrop(DrawnObject bonusDrop) { }

    [Pending]
    public void PlayMatchCreatedSound() { }

    [Pending]
    public void TryPlayUniqueAppearSound() { }

    [Pending]
    public void MatchCreated_HandleSpecialCelebrations() { }

    [Pending]
    public void MatchCreated_CelebrateSpecialObject(MatchObjectDefinition? definitionOfCelbratedObject, string victoryTextKey, float zoomAmount, bool addLabelWithItemName) { }

    /// <summary>Runs in the object's first idle frame.</summary>
    [Pending]
    public void TryChainReactionMatch() { }

    [Pending]
    public bool TryFindAndTriggerAnyMerges() => false;

    [Pending]
    public void TryGiveCreationPoints() { }

    [Pending]
    public void DropBonusPoints() { }

    /// <summary>Life for dead land, as a reward for a long chain.</summary>
    [Pending]
    public void TryCreateChainBonusEssence() { }
}
