/*
 * Turns _surplus into new sparks when RemoveAllDeathComponents wakes the land. PassOnSurplus
 * throws the strongest kind that still fits, takes its strength off and repeats. When room for
 * only one spark is left, ThrowOneLargeSpark puts the whole rest on it.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

// Healing that the land did not need leaves it as new sparks.
public sealed partial class Component_FilledWithDeath
{
    /// <summary>So many sparks may be in the air; the rest rides on one large one.</summary>
    public const int k_maxLifeParticlesBeforeDynamicParticle = 40;

    private void PassOnSurplus()
    {
        // In a level the sparks fly in any case; elsewhere only when no dead cells are left on the
        // board.
        if (_surplus <= 0 || Game.GameState != GameStateID.InLevel && Board.Instance.HasDeadCells)
            return;

        var inTheAir = DrawnObject.CategoryObjects.TryGetValue(CategoryID.LifeParticles, out var sparks) ? sparks.Count : 0;
        // With 38 sparks in the air there is room for one usual spark and a large one. From 39 on,
        // the lower limit of 1 still lets the large one carry everything.
        for (var room = Math.Max(k_maxLifeParticlesBeforeDynamicParticle - inTheAir, 1); _surplus > 0; room--)
        {
            if (room == 1)
            {
                ThrowOneLargeSpark();
                return;
            }

            if (LargestSparkWithin(_surplus) is not { } kind || ThrowSpark(kind.PrefabName) is null)
                return;

            _surplus -= kind.Strength;
        }
    }

    private static MatchObjectDefinition? LargestSparkWithin(float strength)
    {
        MatchObjectDefinition? largest = null;
        // The last kind that fits wins, so the names must stand in order of rising strength.
        foreach (var name in PrefabDB.kPrefabNames_LifeParticles)
            if (MatchObjectDefinition.Definitions[name] is { } kind && kind.Strength <= strength)
                largest = kind;
        return largest;
    }

    private void ThrowOneLargeSpark()
    {
        if (ThrowSpark(PrefabDB.kPrefabName_DynamicLifeParticle) is not { } spark)
            return;

        // Ten times the surplus adds 1 to the size: 10 gives 4.5, 100 gives 5.5.
        var size = 3.5f + MathF.Log10(_surplus);
        spark.Strength = _surplus;
        spark.m_restingScale *= new Vector3(size, size, 1);
    }

    private DrawnObject? ThrowSpark(string prefabName)
    {
        var spark = DrawnObject.Create(prefabName);
        spark?.SetRootPosition(SceneObject.Position);
        return spark;
    }
}
