/*
 * Runs the win from StartCompletion, which marks the level complete, to the return to the world
 * map. Update_Complete advances one shared timer and calls the step named by m_completedState; a
 * step works off its queue and then calls Proceed, which sets the next state together with its
 * delay. The full path heals cells, revives things, grows new ones, sends the dragons home and
 * shows the banner before the tallies. Each queue is filled just before its step begins, so it
 * holds what the board has at that moment.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.Levels;

// After the win the whole island wakes and blooms, the dragons of the camp fly home, and the banner comes.
public sealed partial class Level
{
    public const float k_win_pauseBeforeHealDeadLand = 2;
    public const float k_win_pauseBetweenHeals = 0.2f;
    public const float k_win_unsummonDelay = 1;
    public const float k_win_pauseBeforeLevelCompleteBanner = 2.5f;
    public const float k_win_displayLevelBannerFor = 1.5f;
    public const int k_winSpawn_minEmptyTilesToLeave = 5;

    public LevelCompleteStateID m_completedState;

    /// <summary>The wait of whichever ending runs.</summary>
    private readonly Timer _stateDelay = new(1);

    // What is still to do; each step takes the first.
    private Queue<Cell> _deadCells = [];
    private Queue<DrawnObject> _decayedObjects = [];
    private Queue<Monster> _monstersToUnSummon = [];

    /// <summary>
    /// None means that nothing is to grow, and GrowNextThing then passes straight on.
    /// </summary>
    private LootTable? _lifeForEmptyCells;
    private int _emptyCellsToLeave;
    private double _timeOfWin = -1;

    private static InLevel_UIEventHandler Hud => InLevel_UIEventHandler.Instance;

    /// <summary>
    /// The cast drops the rest: 119 seconds count as 1 minute.
    /// </summary>
    private int WholeMinutesPlayed => (int)(PlayTime / 60);

    /// <summary>The player has chosen what to take home, or there was nothing to choose.</summary>
    public void BringHomeMenuDone() => m_completedState = LevelCompleteStateID.ReturnToWorldMap;

    private static Queue<DrawnObject> FindDecayedObjects() =>
        new(DrawnObject.GetAllDrawnObjects().FindAll(static thing => thing.IsInAKillableState() && thing.Definition.IsDecayObject));

    private static List<Monster> FindDragonsOfTheCamp() => Monster.Monsters.FindAll(static dragon => dragon.IsAlive() && dragon.HasAHome);

    private void StartCompletion()
    {
        LevelComplete = true;
        _timeOfWin = Clock.Current.Time;
        // Has to come before the reports below, because it sets _isFirstWin for them.
        NoteWhatWasWon();
        AdjustEvents.OnLevelComplete(ID);
        HWChallengeLevelController.Instance.Deactivate();
        if (InLevel_UIEventHandler.Exists)
        {
            Hud.HideNonLevelWinUI();
            Hud.ToWinGoalStar_GlowRays.Active = true;
        }

        MusicManager.AudioPlayer.FadeOut(5);
        Track.LevelWin_Time(Data, WholeMinutesPlayed);
        if (_isFirstWin)
            Track.LevelWin_FirstTime(Data);

        // With nothing dead or decayed the win begins at the dragons, which leaves out the growing
        // of new life as well.
        if (Board.Instance.HasDeadCells || FindDecayedObjects().Count > 0)
            Proceed(LevelCompleteStateID.PauseBeforeHealDeadLand, k_win_pauseBeforeHealDeadLand);
        else
            SetToUnsummonDelayState();
        HWSaveLoad.SaveSoon();
    }

    private void Update_Complete()
    {
        // Advanced before the step runs, so a delay that ends in this frame is acted on in this
        // frame.
        _stateDelay.Update(Clock.Current.Delta);
        switch (m_completedState)
        {
            case LevelCompleteStateID.NONE:
                ErrorSink.Report("Should not be in Level::Update_Complete() when m_completedState is set to NONE.");
                break;
            case LevelCompleteStateID.PauseBeforeHealDeadLand: WaitBeforeHealing(); break;
            case LevelCompleteStateID.HealDeadLand: HealNextCell(); break;
            case LevelCompleteStateID.BringDeadThingsToLife: ReviveNextThing(); break;
            case LevelCompleteStateID.CreateLifeOnEmptyTiles: GrowNextThing(); break;
            case LevelCompleteStateID.UnSummon: SendNextDragonHome(); break;
            case LevelCompleteStateID.LevelWinBanner: ShowBanner(); break;
            case LevelCompleteStateID.PauseBeforeLevelStatsScreen: StartStarTally(); break;
            case LevelCompleteStateID.StarTally: LandNextStar(); break;
            case LevelCompleteStateID.PointsTally: Update_Complete_Points(); break;
            // Waits here without a timer until BringHomeMenuDone moves the state on.
            case LevelCompleteStateID.BringHomeMenu: break;
            case LevelCompleteStateID.ReturnToWorldMap: LeaveAsWinner(); break;
            default:
                ErrorSink.Report($"Unhandled Level Complete State: {m_completedState}");
                break;
        }
    }

    private void Proceed(LevelCompleteStateID next, float delay)
    {
        m_completedState = next;
        _stateDelay.Set(delay);
    }

    /// <summary>True once for each round of the delay.</summary>
    private bool IsNextDue()
    {
        // Starting the next round here is what spaces the work out: at 0.2 seconds each, ten cells
        // take about 2 seconds. Call it only when there is something to take, or a round is spent
        // for nothing.
        if (_stateDelay.Going)
            return false;

        _stateDelay.Reset();
        return true;
    }

    private void WaitBeforeHealing()
    {
        Game.Instance!.DeleteCurrentLevel = true;
        // Tests the timer without resetting it, since this step runs its work once and Proceed
        // sets the next delay.
        if (_stateDelay.Going)
            return;

        // The cells are shuffled, so the healing does not sweep over the board in order.
        _deadCells = new Queue<Cell>(Globals.RandomizedListCopy(Board.Instance.DeadCells));
        LevelUtils.levelStats.noOfTilesHealedByAutomaticallyAtEnd = _deadCells.Count;
        Proceed(LevelCompleteStateID.HealDeadLand, k_win_pauseBetweenHeals);
    }

    private void HealNextCell()
    {
        if (_deadCells.Count == 0)
        {
            // Looked for only now, when the last cell has been taken, and not at the start of the
            // win.
            _decayedObjects = FindDecayedObjects();
            Proceed(LevelCompleteStateID.BringDeadThingsToLife, k_win_pauseBetweenHeals);
        }
        else if (IsNextDue())
        {
            // A cell that has no death component left uses up its turn and nothing more.
            _deadCells.Dequeue().DeathComponent.OrNone()?.InstantHeal(s_winDeadTileRestorePointsMult);
        }
    }

    private void ReviveNextThing()
    {
        // A thing that is gone, selected or no longer killable has been taken from the queue and
        // is passed over, as is one whose loot names no known kind. The queue shrinks either way,
        // so the step comes to an end.
        if (_decayedObjects.Count == 0)
            SetToSpawnLifeOnEmptyTilesState();
        else if (IsNextDue() && _decayedObjects.Dequeue().OrNone() is { Selected: false } thing && thing.IsInAKillableState()
            && MatchObjectDefinition.Definitions.TryGetValue(thing.Definition.TransformOnLevelWinLootTable!.DropPrefab(), out var living))
            thing.DestroyAndReplaceWith(living, wasConstructed: false);
    }

    private void SetToSpawnLifeOnEmptyTilesState()
    {
        // Set before the early return, so a nearly full board still enters the step and leaves it
        // again at once.
        Proceed(LevelCompleteStateID.CreateLifeOnEmptyTiles, k_win_pauseBetweenHeals);
        var empty = Board.Instance.EmptyCells.Count;
        if (empty <= k_winSpawn_minEmptyTilesToLeave)
            return;

        // With 20 empty cells the number to leave is drawn from 5 upwards. If it is 12, growth
        // stops after 8 cells are filled.
        _emptyCellsToLeave = Globals.RandomInt(k_winSpawn_minEmptyTilesToLeave, empty);
        // One table is drawn for the whole step, so all that grows in this win comes from it.
        _lifeForEmptyCells = Globals.TryGetLoot(Globals.RandomElement(PrefabDB.kPrefabNames_DeathToLife)!);
    }

    private void GrowNextThing()
    {
        if (_lifeForEmptyCells is null || Board.Instance.EmptyCells.Count <= _emptyCellsToLeave)
        {
            SetToUnsummonDelayState();
            return;
        }

        if (!IsNextDue())
            return;

        var effect = PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_SpawnLife);
        var grown =
            DrawnObject.CreateInFreeCell(_lifeForEmptyCells.DropPrefab(), effect, shakeCameraVerticalImpact: false, allowLootOrb: false);
        if (grown is null)
            _emptyCellsToLeave++; // or a cell in which nothing can grow would hold the win up for ever
        else
            grown.PlayMatchCreatedSound();
    }

    private void SetToUnsummonDelayState()
    {
        _monstersToUnSummon = new Queue<Monster>(FindDragonsOfTheCamp());
        Proceed(LevelCompleteStateID.UnSummon, k_win_unsummonDelay);
        NoteHowFarThePlayerHasCome();
    }

    private void NoteHowFarThePlayerHasCome()
    {
        const string Furthest = "indexesLastlevels";
        if (ID == "Level_Start_1")
            Preferences.Current.SetInt("Level_Start_1flagstar", 1);
        // Only a greater index is stored: with 7 noted, winning at 5 leaves 7 in place.
        if (Preferences.Current.GetInt(Furthest) < ServerCvlManager.indexLevel)
            Preferences.Current.SetInt(Furthest, ServerCvlManager.indexLevel);
    }

    private void SendNextDragonHome()
    {
        // An empty queue goes on without waiting, so a level without such dragons skips the
        // unsummon delay.
        if (_monstersToUnSummon.Count == 0)
            Proceed(LevelCompleteStateID.LevelWinBanner, k_win_pauseBeforeLevelCompleteBanner);
        else if (IsNextDue() && _monstersToUnSummon.Dequeue().OrNone() is { } dragon)
            OwnedMonsterManager.UnSummon(dragon);
    }

    private void ShowBanner()
    {
        if (_stateDelay.Going)
            return;

        Hud.Headline_LevelCompleteBanner.Active = true;
        Data.PlayLevelCompleteSound();
        Globals.CreateUIParticles(PrefabDB.kPrefabName_Particles_LevelCompleteHeadline, Hud.Headline_LevelCompleteBanner);
        // Tells the map already at the banner; BookWin does it again later with the same values.
        TellMapOfWin();
        Proceed(LevelCompleteStateID.PauseBeforeLevelStatsScreen, k_win_displayLevelBannerFor);
    }
}
