/*
 * Turns the player's drags and taps into orders, and chooses which dragons carry them out. Taps
 * come in through the static methods, which pick dragons from Monsters and hand the target to
 * Obey; that calls DroppedOnPotentialActionObject, where an attack or a job is started. TryWorkAt
 * reserves the target before any job that needs a reservation. A dragon must be idle to take an
 * order, so the choosing methods first bring it to rest through SetToIdleIfInterruptible. Asking
 * whether a dragon is free therefore already changes it, and belongs after all tests that only
 * look.
 */
using System.Numerics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Behaviours;

// What the player tells dragons to do: by dragging them onto things, and by taps on things.
public partial class Monster
{
    private const float ChanceOfBattleCry = 0.15f;
    /// <summary>
    /// Rolled for each job order, even when the shared sound has already been played by another
    /// dragon.
    /// </summary>
    private const float ChanceOfAnswer = 0.05f;

    /// <summary>Several dragons that get an order at once answer with one sound.</summary>
    public static bool s_playedUserDirectedFeedbackThisFrame
    {
        // The flag is kept on the level and not on a dragon, so all dragons there share it.
        // MonsterUpdate clears it at its start, which lets the next order be heard again.
        get => _level.HasPlayedOrderFeedback;
        set => _level.HasPlayedOrderFeedback = value;
    }

    /// <summary>Sends the first dragon that has time.</summary>
    public static void TrySendAttackerToTarget(DrawnObject target) => SendAttackers(target, all: false);

    public static void TrySendAllAttackersToTarget(DrawnObject enemy) => SendAttackers(enemy, all: true);

    public static void TrySendDragonToInteractWithTarget_FromDoubleTap(DrawnObject target)
    {
        // Tested before a dragon is looked for, because FindAvailableDragon makes its choice drop
        // what it holds and may even wake a sleeper.
        if (!target.HasActionsAvailable(AutonomyLevelID.UserDirected))
            return;

        if (FindAvailableDragon() is { } dragon)
            dragon.Obey(target);
        else
            SayThatNobodyIsFree(target);
    }

    /// <summary>Sends every dragon that has time.</summary>
    public static void SendAllAvailableToWorkOn(DrawnObject target)
    {
        if (!target.WorkOnIsAvailable())
            return;

        var isAnybodyFree = false;
        foreach (var dragon in Monsters)
        {
            // The state is tested first because IsFreeForOrders interrupts the dragon. A dragon
            // that builds, fights, works on something or rests is thus passed over undisturbed. A
            // null entry has no state, matches none of the four and is skipped too.
            if (dragon?.MonsterState is not
                    (MonsterStateID.Idle or MonsterStateID.Harvest or MonsterStateID.DropItem or MonsterStateID.Wander)
                || !dragon.IsFreeForOrders())
                continue;

            dragon.Obey(target);
            isAnybodyFree = true;
        }

        // Obey may have used up the target's free places by now, so the message depends on whether
        // a dragon was sent and not on asking the target again.
        if (!isAnybodyFree)
            SayThatNobodyIsFree(target);
    }

    /// <summary>One that has nothing to do, else one that can leave off what it does. Who follows an order already is left alone.</summary>
    public static Monster? FindAvailableDragon() =>
        Monsters.Find(static dragon => dragon.MonsterState is MonsterStateID.Idle or MonsterStateID.Wander && dragon.IsFreeForOrders())
        ?? Monsters.Find(static dragon => dragon.MonsterState != MonsterStateID.Attack && dragon.IsFreeForOrders())
        ?? (EmberfoldAppConfig.MANUAL_WAKE_SLEEP_ENABLED ? WakeOne() : null);

    /// <summary>Whatever it was doing, it listens now.</summary>
    public override void Select()
    {
        base.Select();
        // The result is ignored: a dragon that sleeps, relaxes or can't put down its load stays in
        // its state and is selected all the same.
        SetToIdleIfInterruptible(allowForceDropOfItem: true);
        SetLabel(DragonBookController.GetName(FirstName));
    }

    public override void Deselect(bool moveCenterForce)
    {
        base.Deselect(moveCenterForce);
        ClearLabel();
    }

    public override bool UpdateDragTargetFeedback(DrawnObject dropTarget)
    {
        // The first match wins, in the same order as when the dragon is dropped. Something both
        // breakable and ready to build shows the destroy text, because dropping the dragon there
        // attacks it.
        var caption = MonsterState != MonsterStateID.Idle ? null
            : dropTarget.Definition.DragonBreakable && dropTarget.AvailableForGeneralUse() ? "Script/ActionText_Destroy"
            : dropTarget.Build_IsAvailable() ? "Script/ActionText_Build"
            : dropTarget.Harvest_IsAvailable(AutonomyLevelID.UserDirected) ? "Script/ActionText_Harvest"
            : null;
        // No caption means nothing to offer, so a highlight left from the last target has to go as
        // well.
        if (caption is null)
        {
            HideDropTargetHighlightAndInfo();
            return false;
        }

        ClearLabel();
        ShowDropTargetHighlight(dropTarget, ScriptLocalization.Get(caption));
        return true;
    }

    public override void DroppedOnPotentialActionObject(DrawnObject potentialTarget, bool showFeedbackTextIfAvailable)
    {
        // Orders from Obey usually arrive here idle, since IsFreeForOrders has stopped the dragon.
        // One that sleeps or still carries something is turned away without a message.
        if (MonsterState != MonsterStateID.Idle)
            return;

        // Attacks come before the capacity test, so a dragon too tired to work can still be sent
        // to break something.
        if (potentialTarget.Definition.DragonBreakable && potentialTarget.AvailableForGeneralUse())
        {
            GameActionHandler.RegisterAction(GameActionTypeID.DropDragonOn, potentialTarget);
            InitiatePlayerDirectedAttackOn(potentialTarget);
        }
        else if (HasWorkCapacityAvailable())
        {
            TryWorkAt(potentialTarget);
        }
        else if (showFeedbackTextIfAvailable)
        {
            FloatingText.CreateInfoText(ScriptLocalization.Get("Script/Info_TooTired"), InfoTextColorID.Red, this);
        }
    }

    public void InitiatePlayerDirectedAttackOn(DrawnObject target)
    {
        InitiateAttackOn(target);
        if (Globals.Chance(ChanceOfBattleCry))
            Shouts.Shout(ShoutCategoryID.BattleCry, ShoutPrefabID.FloatingTextPro_ShoutYelloPurple, this);
        if (Globals.CreateFromPrefab(PrefabDB.kPrefabName_GameObject_RedTarget) is { } marker)
        {
            marker.SetParent(target.SceneObject.Parent);
            marker.Position = new Vector3(target.DrawnX, target.DrawnCenter.Y, target.Z - 1);
            AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_TargetEnemy, marker);
        }

        // Set only here, on the way of a player's order; a plain InitiateAttackOn leaves this
        // intent alone.
        m_userCampIntent.Set(target, MonsterStateID.Attack);
    }

    public void PlayUserDirectedFeedback()
    {
        // The first dragon to get here plays the sound and the particles for all. With five
        // dragons sent in one go there is one sound, but five separate rolls for a shout.
        if (!s_playedUserDirectedFeedbackThisFrame)
        {
            s_playedUserDirectedFeedbackThisFrame = true;
            AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_MonsterUserDirectedActionDrop, DrawnObjectPosition);
            // The action target must be set by now, which is why TryWorkAt starts the job before
            // it asks for feedback.
            Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_UserDirectedMonster, m_actionTarget!.m_root!.Position);
        }

        if (Globals.Chance(ChanceOfAnswer))
            Shouts.Shout(ShoutCategoryID.UserDirect, ShoutPrefabID.FloatingTextPro_ShoutYelloPurple, this);
    }

    private static void SendAttackers(DrawnObject target, bool all)
    {
        foreach (var dragon in Monsters)
        {
            // Looser than IsFreeForOrders: neither work capacity nor an earlier order of the
            // player counts, so a tired or building dragon is sent too. Fighters are tested first,
            // or SetToIdleIfInterruptible would pull them out of their battle.
            if (dragon.MonsterState == MonsterStateID.Attack || !dragon.SetToIdleIfInterruptible(allowForceDropOfItem: true))
                continue;

            dragon.InitiatePlayerDirectedAttackOn(target);
            if (!all)
                return;
        }
    }

    private static Monster? WakeOne()
    {
        // Asks home after home until one gives back a woken dragon; an empty or missing list means
        // going on to the next. The dragon has not passed IsFreeForOrders, so the state and
        // capacity tests in DroppedOnPotentialActionObject still decide whether it works.
        foreach (var dragon in Monsters)
            if (dragon.InAHome && dragon.HomeCurrentlyInside.OrNone()?.Wake_N_Sleepers(1, 0) is [var woken, ..])
                return woken;
        return null;
    }

    private static void SayThatNobodyIsFree(DrawnObject target)
    {
        // With somebody already working on the target or attacking it, the order counts as being
        // looked after and no message appears.
        if (!target.HasUsers && !target.HasDragonAttackers)
            FloatingText.CreateInfoText(ScriptLocalization.Get("Script/Info_NoDragonsAvailable"), InfoTextColorID.Red, target);
    }

    /// <summary>Then it has also let go of everything.</summary>
    private bool IsFreeForOrders() =>
        AutonomyLevel == AutonomyLevelID.Autonomous && HasWorkCapacityAvailable() && SetToIdleIfInterruptible(allowForceDropOfItem: true);

    private void Obey(DrawnObject target)
    {
        // Feedback is on because a woken dragon may lack capacity, and the player should then read
        // that it is too tired.
        DroppedOnPotentialActionObject(target, showFeedbackTextIfAvailable: true);
        target.Deselect(moveCenterForce: true); // a thing in the player's hand can't be worked at
        LevelUtils.levelStats.orderCount++;
    }

    private void TryWorkAt(DrawnObject target)
    {
        // The tests are also the reservations: a true result has already claimed the target for
        // this dragon, so the matching Initiate call must follow. Building goes before harvesting,
        // and working on, which reserves nothing here, comes last.
        if (target.TryReserveForBuild(this))
            InitiateBuildOnReservedObject(target, AutonomyLevelID.UserDirected);
        else if (target.TryReserveForHarvest(this, AutonomyLevelID.UserDirected))
            InitiateHarvestOnReservedObject(target, AutonomyLevelID.UserDirected);
        else if (target.WorkOnIsAvailable())
            InitiateWorkOnObject(target, AutonomyLevelID.UserDirected);
        else
            return;

        // Reached only when a job was started, so a target that refuses the dragon is neither
        // registered as an action nor answered with a sound.
        GameActionHandler.RegisterAction(GameActionTypeID.DropDragonOn, target);
        PlayUserDirectedFeedback();
    }
}
