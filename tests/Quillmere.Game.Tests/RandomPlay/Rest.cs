using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Tests.RandomPlay;

/// <summary>
/// Lets a game come to rest: nobody begins anything new, be it the player, a dragon, an enemy or a building, while all that was begun,
/// won or thrown comes to its end.
/// </summary>
internal static class Rest
{
    /// <summary>Longer than anything is on its way.</summary>
    private const float LongEnough = 12;

    private const float Patience = 240;

    private static readonly string[] _waysOut = ["Book/Close", "Book/Okay", "ModalChallengeLevelsShopTutorial/Shop"];

    public static void ComeToRest(this ScreenStage stage)
    {
        Game.TutorialOn = false;
        stage.HasFeatures = false;
        CountGoalsOfCamp();
        if (Game.InAHomeArea && Game.Instance!.DailyQuestManager is { } rivu && rivu.IsEnabled() && rivu.ShouldRefresh())
            rivu.ChooseNewQuest();
        do
            WaitUntilQuiet(stage);
        while (CountGoalsOfCamp());
    }

    /// <summary>As each visit does. True when one is reached: then the next of its chain may stand there already, too.</summary>
    private static bool CountGoalsOfCamp()
    {
        if (!Game.InAHomeArea)
            return false;

        var camp = Game.Instance!.CurrentLevel!.Data;
        var before = camp.GoalsCompleteInAllChains;
        camp.TryUpdateActiveGoalSetIfChainsExist();
        GoalManager.HomeLoaded_RefreshHaveObjectGoals();
        GoalManager.RefreshActiveGoals();
        return camp.GoalsCompleteInAllChains > before;
    }

    private static void WaitUntilQuiet(ScreenStage stage)
    {
        var quietSince = stage.Clock.UnscaledTime;
        DrawnObject.OnObjectSpawn += Stir;
        DrawnObject.OnObjectDestroy += Stir;
        for (var giveUpAt = quietSince + Patience; stage.Clock.UnscaledTime < quietSince + LongEnough;)
        {
            if (stage.Clock.UnscaledTime > giveUpAt)
            {
                stage.Picture("../restless");
                throw new TimeoutException($"The game never comes to rest. On the screen: {string.Join(", ", Screens(stage))}");
            }

            for (var frames = 0; frames < 15; frames++)
            {
                StopWork(stage);
                stage.Step();
            }

            if (!ScreenStage.HasArrived || LeadOn(stage))
                quietSince = stage.Clock.UnscaledTime;
        }

        DrawnObject.OnObjectSpawn -= Stir;
        DrawnObject.OnObjectDestroy -= Stir;

        void Stir(DrawnObject thing)
        {
            if (!thing.SceneObject.Has<Component_WindCarried>())
                quietSince = stage.Clock.UnscaledTime;
        }
    }

    private static IEnumerable<string> Screens(ScreenStage stage) => new Sight(stage).Screens.Prepend(new Sight(stage).Place);

    private static void StopWork(ScreenStage stage)
    {
        foreach (var thing in DrawnObject.GetAllDrawnObjects())
        {
            thing.m_tapRechargeTimer?.Reset();
            if (thing.SceneObject.Has<Component_WindCarried>())
                thing.DestroyDrawnObject();
            else if (thing is { MatchState: MatchStateID.Matching } or { m_matchPartners.Count: > 0 })
                thing.Enabled = false; // a merge counts once it is done
            else if (!thing.IsDying())
                thing.m_deathTimer?.Reset();
        }

        Freeze<Enemy>(stage);
        Freeze<EnemySpawnNexus>(stage);
        Freeze<Component_NeighborHealer>(stage);
        Freeze<Component_Projectile>(stage);
        Freeze<Component_ProjectileLauncher>(stage);
        Freeze<Component_Spawner>(stage);
        Monster.Cheat_AllAutonomyOn = false;
        DEBUG.EnemiesOff = true;
        Game.NoPurchaseModeOn = true; // or a star that drops may still turn into a purple one
        if (Game.InLevelOrHome)
            foreach (var dragon in Monster.Monsters.Where(static dragon => dragon.MonsterState is not (MonsterStateID.Idle
                or MonsterStateID.DropItem)).ToList())
                dragon.SetToIdleIfInterruptible(allowForceDropOfItem: false);
    }

    private static void Freeze<T>(ScreenStage stage) where T : Component
    {
        var all = new List<T>();
        stage.FindAll(all);
        all.ForEach(static part => part.Enabled = false);
    }

    /// <summary>Whether something held the game up.</summary>
    private static bool LeadOn(ScreenStage stage)
    {
        if (TomeTip.AnyTutorialShowing())
        {
            InLevel_UIEventHandler.Instance.TomeTipWindowComponent.Tapped();
            return true;
        }

        var fog = Game.InLevelOrHome ? Board.Instance.m_fogMap.FogAreas.Values.FirstOrDefault(static fog =>
            fog.m_fogGoal is { Complete: true } && !fog.IsAnyPremiumType()) : null;
        if (fog is not null && !Game.IsSimulationPaused)
        {
            fog.Tapped(); // the player may have done so in the last moment, and has to do it again
            return true;
        }

        var level = Game.Instance!.CurrentLevel;
        if (level?.m_pointsTallyState == PointsTallyStateID.WaitForContinueTap && stage.TryTap("Win_AllScoreContainer/Okay"))
            return true;

        if (Component_View_BringHomeMenu.IsOpen
            && Component_View_BringHomeMenu.View_MenuItems.Find(static item => item is { m_free: true, m_selected: false }) is { } gift)
        {
            gift.Event_Pressed();
            return true;
        }

        if (new Sight(stage).IsFree)
            return false;

        if (PopupManager.ModalDialogs.Any(static dialog => dialog is EventRewardPopupDefinition) && stage.TryTap("Confirm"))
            return true; // an event's last offer is made once, and asks before it closes

        if (!_waysOut.Any(stage.TryTap))
            stage.Strike(Key.Back);
        return true;
    }
}
