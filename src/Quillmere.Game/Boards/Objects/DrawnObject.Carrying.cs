using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Flow;
using Quillmere.Progress;

namespace Quillmere.Boards;

// The object's side of what dragons do: who has reserved it, to carry it, build it or harvest from it.
public partial class DrawnObject
{
    /// <summary>Who has reserved the object.</summary>
    public List<DrawnObject>? m_users { get; set; }

    public List<Monster> m_harvesters { get; } = [];

    public int m_harvestChargesLeft { get; set; }

    public int m_startingHarvestCharges { get; set; } = -1;

    /// <summary>Alternates between 0 and 1: every second turn of a dragon at work shows an effect.</summary>
    public int m_tweenRotateThrottle { get; set; }

    public int m_tweenBuildVFXThrottle { get; set; }

    public bool HasUsers => m_users is { Count: > 0 };

    /// <summary>A creature has picked the object up and holds it over its head.</summary>
    public void YouAreBeingCarried(DrawnObject carrier)
    {
        const float SizeInClaws = 0.4f;
        const float SinksIn = -0.4f; // of what the object's own animation has raised it by

        SetMatchState(MatchStateID.BeingCarried);
        SetLocalScaleToXOnLargestSide(SizeInClaws);
        if (carrier.Renderer is { } above)
        {
            Renderer?.SortingLayerId = above.SortingLayerId;
            var head = carrier.DrawnY - carrier.m_originalPosition.Y + carrier.m_originalHeightOffsetToTop; // however it leans just now
            SetRootPosition(carrier.X, head + SinksIn * m_localPositionAnimTarget!.LocalPosition.Y);
        }

        m_root!.SetParent(carrier.m_localPositionAnimTarget);
        ObjectAnim.PlayNewObjectAppear(this, resetToRestingScaleFirst: false);
    }

    /// <summary>The creature has reached the block and lets go.</summary>
    public void BeDroppedFromCarry(MetaCell targetMetaCell)
    {
        var place = targetMetaCell.Center;
        m_root!.SetParent(null);
        if (RequiresCellPlacement)
        {
            OccupyMetaCell(targetMetaCell);
            ObjectAnim.PlayDropFromCarry(this, place);
            SetMatchState(MatchStateID.Idle);
        }
        else
        {
            ObjectAnim.PlayDropFromCarry_ScaleUpOnly(this);
            SwoopOffGridTo(place.X, place.Y, showGreenArrow: false, userDirected: false);
        }

        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_Bundle_DropFromCarryHitGround, BundlePlayTypeID.Random,
            new Vector3(place, 0));
        Renderer?.SortingLayerId = m_originalSortingLayerID;
        TryAddTapArrow(showEvenIfItemTypeHadArrowBefore: false);
        TryPlayUniqueAppearSound();
    }

    /// <summary>There is no room: the creature wraps the object up next.</summary>
    public void YouAreGoingToBeDroppedIntoLootOrbFromCarry()
    {
        m_root!.SetParent(null);
        SetMatchState(MatchStateID.Idle);
    }

    /// <summary>Several may use the object at the same time.</summary>
    public bool TryReserveForGeneralUse(DrawnObject reserver)
    {
        if (!AvailableForGeneralUse())
            return false;

        m_users ??= [];
        if (DEBUG.CheckErrors_ThisIsASlowOperation && m_users.Contains(reserver))
        {
            ErrorSink.Report($"Adding a user from an object that is already reserving it. Object: {this}. User: {reserver}");
            return false;
        }

        m_users.Add(reserver);
        return true;
    }

    public void ReleaseFromUse(DrawnObject user)
    {
        if (m_users?.Remove(user) != true && DEBUG.CheckErrors_ThisIsASlowOperation)
            ErrorSink.Report($"Trying to remove a user from an object that isn't using it. Object: {this}. User: {user}");
    }

    public bool TryReserveForBuild(DrawnObject reserver)
    {
        if (!Build_IsAvailable())
            return false;
        if (TryReserveForGeneralUse(reserver))
            return true;

        ReportFailedReservation("build", reserver);
        return false;
    }

    /// <summary>The player's order finds a place where a dragon that works on its own can be sent away.</summary>
    public bool HarvestSlotsAvailable(AutonomyLevelID autonomyLevel) =>
        m_harvesters.Count < Definition.MaxConcurrentHarvesters
        || autonomyLevel == AutonomyLevelID.UserDirected
            && m_harvesters.Exists(static dragon => dragon.AutonomyLevel == AutonomyLevelID.Autonomous);

    public bool TryReserveForHarvest(Monster reserver, AutonomyLevelID autonomyLevel)
    {
        if (!Harvest_IsAvailable(autonomyLevel))
            return false;

        AddReserverToHarvestList(reserver, autonomyLevel);
        if (TryReserveForGeneralUse(reserver))
            return true;

        ReportFailedReservation("harvest", reserver);
        m_harvesters.Remove(reserver);
        return false;
    }

    public void AddReserverToHarvestList(Monster reserver, AutonomyLevelID autonomyLevel)
    {
        if (m_harvesters.Count < Definition.MaxConcurrentHarvesters
            || autonomyLevel == AutonomyLevelID.UserDirected && TrySendHarvesterAway())
            m_harvesters.Add(reserver);
        else if (autonomyLevel == AutonomyLevelID.UserDirected)
            ErrorSink.Report(
                "Trying to add harvester to reservation list m_harvesters, but it's full of all user-directed monsters.");
        else
            ErrorSink.Report("Trying to add harvester to reservation list m_harvesters, "
                + "but it's full and this monster is autonomous so can't kick any others out : "
                + $"{reserver} for object {this}");
    }

    public void ReleaseFromHarvestReservation(Monster harvester)
    {
        m_harvesters.Remove(harvester);
        ReleaseFromUse(harvester);
    }

    /// <summary>One harvest. The dragon carries what comes out and puts it down somewhere.</summary>
    public DrawnObject? Harvest()
    {
        GameActionHandler.RegisterAction(GameActionTypeID.HarvestFrom, this);
        var fruit = Definition.HarvestLoot?.Drop();
        if (Definition.HarvestTimeoutSeconds > 0)
        {
            if (m_harvestTimeoutTimer is null)
                m_harvestTimeoutTimer = new Timer(Definition.HarvestTimeoutSeconds);
            else
                m_harvestTimeoutTimer.Reset();
            WakeUp(); // to count the seconds
        }

        if (!Definition.HarvestIsExhaustible)
            return fruit;

        m_harvestChargesLeft--;
        RefreshShrinkScaleFromTapOrHarvest();
        if (m_harvestChargesLeft < 1)
            HarvestExhausted();
        return fruit;
    }

    public void HarvestExhausted() => TrySetToSetToDying(DeathReasonID.HarvestedAway);

    // The next two are called by the movements of a dragon at work, on the dragon.

    public void TweenRotateByOnCompleteCallback(string animationName)
    {
        if (!this.IsAlive())
            return;

        m_tweenRotateThrottle = (m_tweenRotateThrottle + 1) % 2;
        if (m_tweenRotateThrottle == 1 && animationName == "Harvest_MonsterAnim")
            AsBeing?.m_actionTarget.OrNone()?.ActivateHarvestVFX();
    }

    public void TweenBuildOnUpdateCallback(string animationName)
    {
        if (!this.IsAlive())
            return;

        m_tweenBuildVFXThrottle = (m_tweenBuildVFXThrottle + 1) % 2;
        if (m_tweenBuildVFXThrottle != 0 || animationName != "Build_MonsterAnim" || AsBeing?.m_actionTarget.OrNone() is not { } site)
            return;

        site.ActivateBuildVFX();
        Flasher.NudgeHue(site, flashAlso: true);
    }

    public void ActivateHarvestVFX() =>
        ShowWork(PrefabDB.kPrefabName_Particles_HarvestActivity, AudioManager.Instance.SFX_Bundle_HarvestSwoop);

    public void ActivateBuildVFX() => ShowWork(PrefabDB.kPrefabName_Particles_BuildActivity, AudioManager.Instance.SFX_Bundle_BuildSwoop);

    private void ShowWork(string particles, SoundClip[] sounds)
    {
        Globals.CreateFromPrefabAt(particles, new Vector3(Position2D, Z + InFront));
        AudioManager.Instance.PlayAt(sounds, BundlePlayTypeID.Random, m_root);
    }

    /// <summary>The first that works on its own and can leave off.</summary>
    private bool TrySendHarvesterAway() => m_harvesters.Exists(static dragon =>
        dragon.AutonomyLevel == AutonomyLevelID.Autonomous && dragon.SetToIdleIfInterruptible(false));

    private void ReportFailedReservation(string work, DrawnObject reserver) => ErrorSink.Report(
        $"Error: Failed to reserve an object for general use after reserving it for {work} succeeded. "
            + $"Object: {this}. Reserver: {reserver}");
}
