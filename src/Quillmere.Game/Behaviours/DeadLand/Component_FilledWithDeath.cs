using Quillmere.Analytics.GameEvents;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Particles;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>
/// Dead land, on a cell or on what stands on it. Healing drains its hit points; at 0 it returns to life and this component goes.
/// </summary>
/// <remarks>It steps only while something changes: most dead land just lies there.</remarks>
public sealed partial class Component_FilledWithDeath : Component
{
    public const float k_secondsForHPChange = 0.75f;

    private const int ImmuneLevel = 10;
    private const int LevelOfInfiniteHeal = 8;

    private static readonly DeadLevel _unknownLevel = new(0, 1, 1, 1, 0);

    private SceneObject? _root;

    // Hit points fall towards their target, so many a second. What heals beyond 0 flies on.
    private float _hp, _target, _maxHP, _drain, _surplus;

    private int _revivalPoints;
    private float _pointsMultiplier = 1;

    /// <summary>Raised once, when the land has come back to life.</summary>
    public event Action? Event_OnRevived;

    /// <summary>How dead the land looks now; falls with its hit points.</summary>
    public DeadLevel DeadLevel { get; private set; } = _unknownLevel;

    /// <summary>The level at which the land died.</summary>
    public int m_startingDeadLevel { get; set; }

    /// <summary>The land is alive again, though the component is there until the end of the frame.</summary>
    public bool Destroyed { get; private set; }

    /// <summary>No spark heals it.</summary>
    public bool IsImmune => m_startingDeadLevel == ImmuneLevel;

    /// <summary>False as soon as enough is on its way.</summary>
    public bool NeedsMoreHealing => _target > 0;

    /// <param name="deadLevel">How dead.</param>
    /// <param name="root">The pictures below it turn grey.</param>
    /// <param name="giveRevivalScore">The player gets points for the healing.</param>
    public void InitDeadLevel(int deadLevel, SceneObject root, bool giveRevivalScore)
    {
        var level = DeadLevels[deadLevel];
        var hp = level?.HP ?? 1;
        InitDeadLevel(deadLevel, root, hp, hp, giveRevivalScore ? level?.RevivalScore ?? 0 : 0, revivalPointsMultiplier: 1);
    }

    public void InitDeadLevel(int deadLevel, SceneObject root, float startingHP, float maxHP, int revivalPoints,
        float revivalPointsMultiplier)
    {
        if (DeadLevels[deadLevel] is not { } level)
        {
            ErrorSink.Report($"DeadLevels dictionary doesn't yet have any notion of a dead level value of {deadLevel}");
            return;
        }

        (_root, DeadLevel, m_startingDeadLevel) = (root, level, level.Level);
        (_hp, _target, _maxHP) = (startingHP, startingHP, maxHP);
        (_revivalPoints, _pointsMultiplier) = (revivalPoints, revivalPointsMultiplier);
        _flashLevel = AfterFlash;
        UpdateRendererSetAndAlignVisuals();
    }

    /// <summary>Older saves hold land that has just been healed; what it did not need stands there as a negative target.</summary>
    public void InitFromSave(SaveData_DeathComponent data, SceneObject root)
    {
        InitDeadLevel(data.m_deadLevel, root, Math.Max(data.m_HP_Target, 0), data.m_maxHP, data.m_revivalPoints,
            data.m_revivalPointsMultiplier);
        _surplus = Math.Max(-data.m_HP_Target, 0);
    }

    public SaveData_DeathComponent GetSaveDataObject() => new()
    {
        m_deadLevel = DeadLevel.Level,
        m_HP_Target = (int)_target,
        m_maxHP = (int)_maxHP,
        m_revivalPoints = _revivalPoints,
        m_revivalPointsMultiplier = _pointsMultiplier,
    };

    /// <summary>Land that is nearly healed counts as living in a save.</summary>
    public bool DeadEnoughToSave() => (int)_target != 0;

    /// <summary>A spark falls on it; what it does not need flies on when it wakes.</summary>
    public void HitByLifeParticle(float strength, int itemLevel)
    {
        _target -= strength;
        if (_target < 1)
            LevelUtils.levelStats.noOfTilesHealedByHearts++;
        if (_target < 0)
            (_surplus, _target) = (_surplus - _target, 0);
        if (_target != _hp)
            BeginToHeal(itemLevel, showMeter: true);
    }

    /// <summary>Heals all of it, whatever its level.</summary>
    public void HitByInfiniteHeal()
    {
        _target = 0;
        if (_hp != 0)
            BeginToHeal(LevelOfInfiniteHeal, showMeter: !IsImmune);
    }

    /// <summary>Without any show; it wakes in the next frame.</summary>
    public void InstantHeal(float pointsMultiplier)
    {
        (_hp, _target, _pointsMultiplier) = (0, 0, pointsMultiplier);
        StartMeterTimeout(SecondsAfterHealing);
    }

    /// <summary>Brings the land back to life at once.</summary>
    public void RemoveAllDeathComponents()
    {
        if (_root is null || Destroyed)
            return;

        RestoreLook();
        GivePoints();
        CloseMeter();
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_TileRestored, SceneObject.Position);
        PassOnSurplus();
        Destroy();
        Destroyed = true;
        Enabled = false; // its step of this frame may still come, and would show grey land again
        Event_OnRevived?.Invoke();
    }

    /// <summary>Returns the land to life if it is healed and nothing is shown over it any more.</summary>
    public void UpdateLife()
    {
        if (_hp == 0 && !isShowingInfoPopup)
            RemoveAllDeathComponents();
    }

    protected override void OnStep()
    {
        if (_root is null)
        {
            ErrorSink.Report("m_deadLevel is null in Component_FilledWithDeath::UpdateFlash(). This should never be possible. "
                + "It's attached to: " + SceneObject.Name);
            Destroy();
            return;
        }

        Drain();
        StepMeter();
        StepFlash();
        UpdateLife();
        if (_hp == _target && !IsFlashing && !isShowingInfoPopup)
            Enabled = false;
    }

    private void BeginToHeal(int itemLevel, bool showMeter)
    {
        _drain = (_hp - _target) / k_secondsForHPChange;
        if (showMeter)
            TryShowMeter();
        Flash();
        if (Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_HitByLifeParticle,
            SceneObject.Position)?.FindBelow<ParticleSystem>() is { } sparks)
            sparks.Rate += sparks.Rate * (2 * itemLevel - 2);
    }

    private void Drain()
    {
        if (_hp == 0 || _hp <= _target)
            return;

        _hp -= _drain * Stage.Clock.Delta;
        if (_hp <= _target)
        {
            _hp = _target;
            TargetHPReached();
        }

        foreach (var level in LowToHighDeadLevels)
            if (level.HP < _hp && !IsImmune) // or one spark would make it look, and be saved as, usual land
                DeadLevel = level;
        ShowGround();
    }

    private void GivePoints()
    {
        var points = (int)(_pointsMultiplier * _revivalPoints);
        if (points <= 0 || DrawnObject.CurrentLevel is not { } current)
            return;

        current.UpdatePointsCount(points);
        FloatingText.CreateDeathHealedPointsText(points, FloatingTextManager.Instance.PointsAmountPrefabs[0], SceneObject.Position);
    }
}
