/*
 * Guides one spark from its choice of target to its end. OnStart picks a target and hands it to
 * the Component_BurstToTarget; OnStep checks the target each time, looks for another if it has
 * become useless, and strikes on contact. _enemy and _tile can both be set, and the enemy then
 * goes first. HitTarget and GiveUp both finish in End, whose _isSpent keeps the spark from acting
 * twice.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>A spark of colour: it flies to dead land and wakes it, or harms an enemy. With nothing left to do it becomes points.</summary>
public sealed class Component_LifeParticle : Component
{
    public const int k_numTargetsToChooseFrom = 3;

    private readonly Dictionary<Cell, float> _weights = [];
    private DrawnObject _spark = null!;
    private Component_BurstToTarget? _flight;
    private Cell? _tile;
    private Enemy? _enemy;
    private bool _isSpent;

    public bool HasValidTarget => VerifyEnemyTarget() || VerifyTileTarget();

    public SceneObject? TargetGameObject => VerifyEnemyTarget() ? _enemy!.SceneObject : VerifyTileTarget() ? _tile!.SceneObject : null;

    /// <summary>
    /// Also forgets an enemy that is gone, so _enemy may be used without a null check only right
    /// after this returned true.
    /// </summary>
    public bool VerifyEnemyTarget()
    {
        if (_enemy is { IsDestroyed: false, Killed: false })
            return true;

        _enemy = null;
        return false;
    }

    /// <summary>
    /// Fails as soon as other sparks have brought the land's target to 0, even while its hit points
    /// still drain, so this one turns elsewhere.
    /// </summary>
    public bool VerifyTileTarget() => _tile is { Dead: true, DeathComponent.NeedsMoreHealing: true };

    protected override void OnStart()
    {
        _spark = Get<DrawnObject>()!;
        _flight = Get<Component_BurstToTarget>();
        if (_spark.IsIcon)
        {
            _flight?.DestroyNow();
            DestroyNow();
            return;
        }

        if (_flight is null)
        {
            ErrorSink.Report("Life particle created with no Burst to Target component.");
            _spark.DestroyDrawnObject(DeathReasonID.Error);
            return;
        }

        ChooseTarget();
        if (TargetGameObject is { } target)
        {
            _flight.Init(target, _spark.m_root!.Position);
            return;
        }

        // The flight is gone from here on; _isSpent, set through GiveUp, keeps OnStep from
        // touching it.
        _flight.DestroyNow();
        GiveUp();
    }

    protected override void OnStep()
    {
        if (_isSpent)
            return;

        if (!HasValidTarget)
        {
            ChooseTarget();
            if (TargetGameObject is { } target)
                _flight!.SetNewTarget(target);
            else
                GiveUp();
        }

        // Asked again because GiveUp may have spent the spark just above.
        if (!_isSpent && HasReachedTarget())
            HitTarget();
    }

    /// <summary>Land or an enemy: a coin decides which of them is looked for first.</summary>
    private void ChooseTarget()
    {
        var enemyFirst = Globals.CoinFlip();
        if (enemyFirst)
            _enemy = Enemy.GetEnemyWithLeastLife();
        // The second kind of target is looked for only if the first search found nothing usable.
        if (!VerifyEnemyTarget())
            ChooseTile();
        if (!enemyFirst && !VerifyTileTarget())
            _enemy = Enemy.GetEnemyWithLeastLife();
    }

    /// <summary>Prefers land that is near and not too dead.</summary>
    private void ChooseTile()
    {
        var place = _spark.Position2D;
        if (Board.Instance.GetDeadCellsClosestTo(place, k_numTargetsToChooseFrom,
            DeadCellSearchID.NeedsHealing) is not { Count: > 0 } candidates)
            return;

        // Takes the last candidate as the farthest, so the list must run from near to far.
        var farthest = Vector2.Distance(place, candidates[^1].Center);
        _weights.Clear();
        foreach (var cell in candidates)
        {
            var level = Math.Max(cell.DeathComponent!.DeadLevel.Level, 1);
            // With the farthest cell 3 away, a cell at distance 1 weighs 3 on level 1 but 0.75 on
            // level 2. The added 1 keeps the farthest above zero, and the lower limit on level
            // prevents a division by zero.
            _weights.Add(cell, (farthest + 1 - Vector2.Distance(place, cell.Center)) / (level * level));
        }

        _tile = Globals.RandomElementWeighted(_weights);
    }

    /// <summary>
    /// Touching the target is enough; the flight need not have run to its end.
    /// </summary>
    private bool HasReachedTarget() => _flight!.ReachedTarget()
        || (VerifyEnemyTarget() ? _spark.Intersects(_enemy!) : VerifyTileTarget() && _tile!.ContainsPoint(_spark.Position2D));

    private void HitTarget()
    {
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_Bundle_LifeParticleHit, BundlePlayTypeID.Random, _spark.m_root!.Position);
        if (VerifyEnemyTarget())
        {
            Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_HitEnemyWithLifeParticle, _enemy!.DrawnObjectPosition);
            ObjectAnim.PlayObjectHitByProjectile(_enemy);
            _enemy.DoDamage(_spark.Strength);
        }
        else if (VerifyTileTarget())
        {
            _tile!.DeathComponent!.HitByLifeParticle(_spark.Strength, _spark.Definition.ItemLevel);
        }

        End();
    }

    private void GiveUp()
    {
        End();
        // Fractions are dropped: a strength of 2.9 gives 2 points.
        var points = (int)_spark.Strength;
        FloatingText.CreateObjectMatchedPointsText(points, FloatingTextManager.Instance.PointsAmountPrefabs[0], _spark);
        DrawnObject.CurrentLevel?.UpdatePointsCount(points);
    }

    private void End()
    {
        _isSpent = true;
        // If dying is refused, the spark is destroyed directly, so that it does not stay on the
        // board with its work done.
        if (_spark.TrySetToSetToDying(DeathReasonID.ReachedTarget))
            return;

        ErrorSink.Report("Tried to set a life particle to dying, but it was not allowed by DrawnObject.");
        _spark.DestroyDrawnObject(DeathReasonID.ReachedTarget);
    }
}
