using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

// Dragons live in houses, to sleep and to be out of the way.
public partial class Monster
{
    /// <summary>Until the dragon is through the door.</summary>
    public Timer m_monsterStateDelay { get; } = new(1);

    /// <summary>In a home, or on the way there.</summary>
    public bool InAHome => MonsterState is MonsterStateID.Sleep or MonsterStateID.Relax;

    /// <summary>The home where most dragons sleep; of equal ones the better.</summary>
    public static void SetHomeFocus()
    {
        const float WeightOfLevel = 0.01f;
        var highest = float.NegativeInfinity;
        foreach (var house in Houses ?? [])
        {
            if (house.Home is not { } home)
                continue;

            var score = home.Sleepers.Count + WeightOfLevel * house.Definition.ItemLevel;
            if (score > highest)
                (highest, Component_MonsterHome.FocusedHome) = (score, home);
        }
    }

    /// <summary>To the home where it will be its turn first.</summary>
    public bool TrySendToSleep()
    {
        if (!HasHouses())
            return false;

        DrawnObject? best = null;
        var shortest = float.PositiveInfinity;
        foreach (var house in Houses!)
        {
            if (house.Home is not { } home)
                continue;

            var wait = home.GetSleepSecondsLeftForAllOccupants();
            if (wait < shortest || wait == shortest && Globals.CoinFlip())
                (best, shortest) = (house, wait);
        }

        return best is not null && GoHome(best, MonsterStateID.Sleep);
    }

    public bool TrySendToRelax()
    {
        if (!HasHouses())
            return false;

        var house = Globals.RandomElement(Houses);
        if (house.IsAlive())
            return GoHome(house, MonsterStateID.Relax);

        ErrorSink.Report($"Got a Monster Home from a category list, but it was null: {house}");
        return false;
    }

    /// <summary>Who is inside is not to be seen.</summary>
    public void SetActiveState(bool active)
    {
        m_root?.Active = active;
        if (!active)
            ActiveMonsters.Remove(this);
        else if (!IsActive)
            ActiveMonsters.Add(this);
    }

    public void ExitedHome(bool setToWander, DrawnObject homeObject)
    {
        m_beingHomeObject = homeObject;
        if (setToWander)
            SetToWander();
        else
            SetToIdle();
    }

    /// <summary>At once, wherever it is. Who rests goes to the end of the row of sleepers.</summary>
    public void ForceSleep()
    {
        if (!InAHome || !HomeCurrentlyInside.IsAlive())
        {
            SetToIdleIfInterruptible(allowForceDropOfItem: true);
            TrySendToSleep();
        }
        else if (HomeCurrentlyInside.Relaxers.Remove(this))
        {
            HomeCurrentlyInside.Sleepers.Add(this);
            MonsterState = MonsterStateID.Sleep;
        }
    }

    public void TryEjectFromHome() => HomeCurrentlyInside.OrNone()?.ForceDragonOutOfHome(this, spreadOut: false, setToWander: false);

    private static List<DrawnObject>? Houses => CategoryObjects[CategoryID.MonsterHouse];

    private static bool HasHouses()
    {
        if (Houses is { Count: > 0 })
            return true;

        if (Houses is null)
            Reports.Warning("Monster could not find any Monster Homes in this level!");
        else
            ErrorSink.Report("Monster found a list of Monster Homes, but nothing was in it for this level!");
        return false;
    }

    private bool GoHome(DrawnObject house, MonsterStateID reason)
    {
        GoTo(house, reason, AutonomyLevelID.Autonomous);
        return true;
    }

    /// <summary>Who is stopped while squeezing through the door would stay as thin as a line.</summary>
    private void TurnBackFromDoor()
    {
        if (!InAHome || BeingSubState_UseObjectState != BeingSubState_UseObjectStateID.StartUsingObject)
            return;

        Tween.StopTweensOfTypeOn(this, TweenTypeID.PunchScale); // it would go on from the thin shape
        Tween.StopTweensOfTypeOn(this, TweenTypeID.Scale);
    }

    private void MonsterUpdate_SleepOrRelax(HomeEnterReasonID sleepOrRelax)
    {
        if (BadActionTarget() || m_selected || Highlighted)
        {
            SetToIdle();
            return;
        }

        switch (BeingSubState_UseObjectState)
        {
            case BeingSubState_UseObjectStateID.EnRoute:
                Update_EnRoute(MonsterDef.WalkSpeed);
                break;
            case BeingSubState_UseObjectStateID.JustArrivedAtObject:
                if (sleepOrRelax == HomeEnterReasonID.Relax && !IsBoardTooFullOfActiveMonsters() && !DEBUG.ForceAllMonstersToRelax)
                {
                    SetToIdle(); // others were faster, there is room enough
                    break;
                }

                m_monsterStateDelay.Set(MonsterAnim.k_PlayGoInside_AnimTime);
                BeingSubState_UseObjectState = BeingSubState_UseObjectStateID.StartUsingObject;
                MonsterAnim.PlayGoInside(this, m_actionTarget!.Home);
                break;
            case BeingSubState_UseObjectStateID.StartUsingObject:
                m_monsterStateDelay.Update(Stage.Clock.Delta);
                if (m_monsterStateDelay.Going)
                    break;

                BeingSubState_UseObjectState = BeingSubState_UseObjectStateID.UsingObject;
                m_actionTarget!.Home?.EnterHome(this, sleepOrRelax, loadedFromSave: false);
                break;
        }
    }
}
