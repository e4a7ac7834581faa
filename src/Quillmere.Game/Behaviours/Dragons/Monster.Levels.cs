using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Behaviours;

// Dragons come with a level or hatch in it, and go with it.
public partial class Monster
{
    public const float k_chanceOfDragonGreeting = 0.3f;
    public const string k_dragonNameBaseLocKey = "DragonName/Name_";
    public const int k_maxDragonNameIndex = 279;

    private static LevelState _level = new();

    /// <summary>All dragons of the level, also those in a home.</summary>
    public static List<Monster> Monsters => _level.Monsters;

    /// <summary>The dragons that are out on the board, not inside a home.</summary>
    public static List<Monster> ActiveMonsters => _level.ActiveMonsters;

    /// <summary>All dragons of the level, who builds fastest first.</summary>
    public static List<Monster> BestBuilders => _level.BestBuilders;

    /// <summary>Which home a dragon of a save sleeps in, until the dragon is there too.</summary>
    public static UberDictionary<ulong, ulong> LoadingSleeperToHomeGuidMap => _level.SleeperToHome;

    public static UberDictionary<ulong, ulong> LoadingRelaxerToHomeGuidMap => _level.RelaxerToHome;

    public int RandomIntNameDragon { get; set; }

    /// <summary>The camp that the dragon belongs to; empty for one that has never been in a camp.</summary>
    public string m_homeLevelID { get; set; } = "";

    public string m_currentLevelID { get; set; } = "";

    /// <summary>Takes part in the life of the level.</summary>
    public bool IsActive => ActiveMonsters.Contains(this);

    public bool HasAHome => m_homeLevelID.Length > 0;

    public bool IsHome => HasAHome && m_homeLevelID == CurrentLevel?.ID;

    public bool AwayFromHome => HasAHome && m_homeLevelID != CurrentLevel?.ID;

    /// <summary>Away from its home level.</summary>
    public bool Summoned => AwayFromHome;

    public static void LevelLoadComplete() => GoalManager.DragonPowerChanged();

    public static void Monster_SceneChangeCleanup()
    {
        Monsters.Clear();
        ActiveMonsters.Clear();
        BestBuilders.Clear();
        TotalDragonPower = 0;
    }

    public override void MainInitialization()
    {
        if (m_initialized)
            return;

        base.MainInitialization();
        if (State is MatchStateID.Icon or MatchStateID.DrawOnly || CurrentLevel is null || Definition is null)
            return;

        Monsters.Add(this);
        InsertInBestBuildersList();
        InitLevelIDs();
        InitLocalMonsterDataFromDefinition();
        FindTemporaryHomeObject();
        if (!LoadedFromSave)
            JustBorn();
        TriggerObjSpawnEvent();
    }

    /// <summary>Among equals the newest comes first.</summary>
    public void InsertInBestBuildersList()
    {
        var index = BestBuilders.FindIndex(other => other.MonsterDef.BuildSpeedMultiplier <= MonsterDef.BuildSpeedMultiplier);
        BestBuilders.Insert(index < 0 ? BestBuilders.Count : index, this);
    }

    /// <summary>The fastest builder who is free, else the fastest who can be called away. That one is idle afterwards.</summary>
    public static Monster? GetMostEligibleBuilder() =>
        BestBuilders.Find(static dragon => dragon.IsFreeToBuild() && dragon.SetToIdleIfInterruptible(allowForceDropOfItem: false))
        ?? BestBuilders.Find(static dragon => dragon.CanInterruptToBuild() && dragon.SetToIdleIfInterruptible(allowForceDropOfItem: false));

    public bool IsFreeToBuild() => State == MatchStateID.Idle && MonsterState is MonsterStateID.Idle or MonsterStateID.Wander;

    public bool CanInterruptToBuild() => State == MatchStateID.Idle && MonsterState is not (MonsterStateID.Sleep or MonsterStateID.Relax);

    public static void Save_TryForceAllMonstersToIdle()
    {
        foreach (var dragon in Monsters)
            dragon.SetToIdleIfInterruptible(allowForceDropOfItem: false);
    }

    /// <summary>The dragon is in the current level now; a camp becomes its home if it has none.</summary>
    public void InitLevelIDs()
    {
        m_currentLevelID = CurrentLevel!.ID;
        if (Game.InAHomeArea && !HasAHome)
            m_homeLevelID = m_currentLevelID;
        OwnedMonsterManager.UpdateMonsterData(this);
    }

    public void InitLocalMonsterDataFromDefinition()
    {
        if (!LoadedFromSave)
            RefreshWorkCapacity(0);
    }

    /// <summary>Somewhere to be at home until it has slept for the first time.</summary>
    public void FindTemporaryHomeObject()
    {
        if (Game.InAHomeArea && !m_beingHomeObject.IsAlive() && Globals.RandomElement(Houses) is { IsDestroyed: false } house)
            m_beingHomeObject = house;
    }

    /// <summary>Hatched or made, not loaded.</summary>
    public void JustBorn()
    {
        ActiveMonsters.Add(this);
        TryShowGreeting();
        MusicManager.Instance.TryStartOrContinueTrack();
        TryGetName();
        TryAddExtraActionsOnBeingHatched();
    }

    public void TryShowGreeting()
    {
        if (!LoadedFromSave && Game.InLevelOrHome && (Game.InAHomeArea || Globals.Chance(k_chanceOfDragonGreeting)))
            StartRoutine(Co_ShowGreeting());
    }

    /// <summary>The first dragons of a camp have more to give: there is nobody else yet.</summary>
    public void TryAddExtraActionsOnBeingHatched()
    {
        if (!Game.InAHomeArea || Definition.ItemLevel != 1)
            return;

        m_workCapacityLeft = m_workCapacityInitial = m_workCapacityLeft + TotalDragonPower switch
        {
            <= 1 => 8,
            2 => 7,
            < 10 => 6,
            _ => 5,
        };
    }

    /// <summary>Guests don't merge, nor do dragons at home.</summary>
    public override bool TryClaimForMatch(DrawnObject requesterToIgnore) =>
        !AwayFromHome && !InAHome && base.TryClaimForMatch(requesterToIgnore);

    /// <summary>The book also merges who is in a home.</summary>
    public override bool IsMergeableFromDragonBookUI() =>
        Definition.Matchable && m_matchPartners is not { Count: > 0 } && (InAHome || base.IsMergeableFromDragonBookUI());

    public override void DestroyDrawnObject(DeathReasonID deathReason)
    {
        if (!m_destroyedProperly)
            LeaveLevel(deathReason);
        base.DestroyDrawnObject(deathReason);
    }

    internal static new void Reset() => _level = new LevelState();

    private void TryGetName()
    {
        if (FirstName.Length > 0)
            return;

        RandomIntNameDragon = Globals.RandomInt(0, k_maxDragonNameIndex);
        if (LevelDataManager.GetNumLevelsWon() > 0)
            FirstName = ScriptLocalization.Get($"{k_dragonNameBaseLocKey}{RandomIntNameDragon}");
    }

    private IEnumerator<Wait> Co_ShowGreeting()
    {
        const float Seconds = 2;
        yield return Wait.Seconds(Seconds);
        if (this.IsAlive() && !m_selected)
            Shouts.Shout(ShoutCategoryID.Hi, ShoutPrefabID.FloatingTextPro_ShoutYelloPurple, this);
    }

    private void LeaveLevel(DeathReasonID deathReason)
    {
        if (MonsterState == MonsterStateID.Build)
            StopBuilding();
        else if (MonsterState == MonsterStateID.Harvest)
            StopHarvesting();

        Remove(Monsters, "Monsters List");
        ActiveMonsters.Remove(this);
        Remove(BestBuilders, "Best Builders List");
        if (deathReason != DeathReasonID.UnSummoned)
            OwnedMonsterManager.TryRemoveMonster(this);

        void Remove(List<Monster> dragons, string name)
        {
            if (!dragons.Remove(this) && !IsIcon && m_initialized && !m_destroyedImmediately)
                ErrorSink.Report($"Trying to remove Monster from {name}, but it isn't there: {this}");
        }
    }

    private sealed class LevelState
    {
        private const string Source = "Monster";

        public readonly List<Monster> Monsters = [];
        public readonly List<Monster> ActiveMonsters = [];
        public readonly List<Monster> BestBuilders = [];
        public readonly UberDictionary<ulong, ulong> SleeperToHome = new("LoadingSleeperToHomeGuidMap", Source);
        public readonly UberDictionary<ulong, ulong> RelaxerToHome = new("LoadingRelaxerToHomeGuidMap", Source);

        /// <summary>What a dragon is choosing from; kept, so that a thought allocates nothing.</summary>
        public readonly List<DrawnObject> Candidates = [];

        public int EarnedHarvesters;
        public bool IsAutonomyOn = true;
        public bool HasPlayedOrderFeedback;
    }
}
