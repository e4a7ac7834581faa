/*
 * Readies a new object for the board in one run of MainInitialization, called by OnStart, or
 * earlier by InitializeNewObjects so that a save does not miss it. Identity and definition come
 * first, then the counters, then the block; the lists, goals, timers and welcome effects follow
 * only if TakePlace succeeds. An early return leaves the later steps undone, but the object still
 * counts as initialised. The match state steers the run: a dead object stops at once, and a
 * keyhole gets neither goals nor welcome, so InitAsKeyhole has to come first to have that effect.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Boards;

// The one initialisation, before the first frame.
public partial class DrawnObject
{
    /// <summary>Initialisation has run; it runs once.</summary>
    public bool m_initialized { get; set; }

    public bool isOriginalObjectInitialized { get; set; }

    /// <summary>Runs before the first frame, or earlier when a loader asks for it.</summary>
    public virtual void MainInitialization()
    {
        if (m_initialized)
            return;

        // Set before the work starts, so a nested call returns at once and a run that ends early
        // is not tried again.
        m_initialized = true;
        SetGuid();
        if (_matchState == MatchStateID.Death)
        {
            ErrorSink.Report("Object is running Start() but is dead: " + this);
            return;
        }

        // Objects that were created by name bring their definition along; the others are looked up
        // by their scene name, and on failure FindDefinition has already destroyed the root.
        if (Definition is null && !FindDefinition())
            return;

        m_root!.Name = $"{(IsIcon ? "ICON: " : "")}{Definition!.EnglishName} [{m_guidString}]";
        // What is only shown needs a guid, a definition and a name; it takes no block, enters no
        // list and tells no goal.
        if (IsOnlyShown)
            return;

        InitLocalDataFromDefinition_Universal();
        // A false result means that the object has become a loot orb and is destroyed, so it must
        // not reach the lists or goals below.
        if (CurrentLevel is not { } level || !TakePlace(level.LoadComplete))
            return;

        AddToCategoryLists();
        InitLocalDataFromDefinition_InLevelOnly();
        RefreshShrinkScaleFromTapOrHarvest();
        Init_TrySatisfyGoals();
        // Only draggable objects off the grid get momentum, which is why the drag code calls
        // m_dragMomentum with a null check.
        if (Definition.Draggable && !Definition.RequiresCellPlacement)
            m_dragMomentum = SceneObject.Add<Component_DragMomentum>();
        Definition.Event_CreatedFunction?.Invoke(this);
        if (_matchState != MatchStateID.Keyhole)
            WelcomeToLevel();

        if (Definition.IsFog)
        {
            // The depth is forced now, as the last step before the component is switched off.
            UpdateZ(forceUpdate: true);
            Enabled = false;
        }

        if (!IsAMonster)
            TriggerObjSpawnEvent();
        // Once true it stays true; a temporary object leaves the value as it was.
        isOriginalObjectInitialized |= !IsTemporary;
    }

    public void InitAsIcon(IconOptions options)
    {
        IsIcon = true;
        _iconOptions = options;
        SetMatchState(MatchStateID.Icon);
    }

    public void InitAsKeyhole() => SetMatchState(MatchStateID.Keyhole);

    public void InitAsDrawOnly()
    {
        // Shares the flag with real icons, so the scene name gets the "ICON: " prefix here too,
        // while _iconOptions keeps its defaults.
        IsIcon = true;
        SetMatchState(MatchStateID.DrawOnly);
    }

    public void InitLocalDataFromDefinition_Universal()
    {
        // The spawner is attached before the check for saved objects, because a loaded object
        // needs the component as well.
        if (Definition.SpawnsObjects)
        {
            m_spawnComponent = SceneObject.Add<Component_Spawner>();
            m_spawnComponent.Init(this);
        }

        // The values below are those of a fresh object; on a loaded one they would overwrite used
        // taps, spent charges and lost HP.
        if (LoadedFromSave)
            return;

        if (Definition.SpawnDefinition is { HasInfiniteSpawns: false } spawning)
            m_spawnChargesLeft = spawning.SpawnCycleCharges;
        // One roll fills both fields: if the range gives 3, the object starts with 3 taps left and
        // remembers 3 as its starting number.
        m_tapsLeft = m_startingTaps = Definition.NumTaps.Random();
        if (Definition.TapBehavior is { RechargesTaps: true } tapping)
            m_tapRechargeTimer = new Timer(tapping.RechargeTapEveryNSeconds);
        if (Definition.HarvestIsExhaustible)
            m_harvestChargesLeft = m_startingHarvestCharges = Definition.HarvestCharges;
        if (Definition.LifetimeRange is { } lifetime)
            m_deathTimer = new Timer(lifetime);
        HP = Definition.StartingHP;
    }

    public void InitLocalDataFromDefinition_InLevelOnly()
    {
        if (HasCategory(CategoryID.MonsterHouse))
            m_homeComponent = Get<Component_MonsterHome>();

        if (Definition.Shoots)
        {
            // Inactive children are searched too. Without a launcher the problem is reported and
            // the object lives on, unable to shoot through one.
            m_projectileLauncher = SceneObject.FindBelow<Component_ProjectileLauncher>(includeInactive: true);
            if (m_projectileLauncher is not null)
                m_projectileLauncher.Init(this);
            else
                ErrorSink.Report($"Prefab for {m_root!.Name} has projectile data, but has no Component_ProjectileLauncher on it. "
                    + "That should be attached to a separate game object at the location of projectile origin under the DrawnObject.");
        }

        // Unlike the timers in the universal part, this one starts afresh for loaded objects as
        // well.
        if (Definition.TapBehavior is { Has_AutoTap: true } tapping)
            m_autoTapTimer = new Timer(tapping.AutoTap_Seconds);
        m_tapVisualizer?.TapAmountChanged();
    }

    public void Init_TrySatisfyGoals()
    {
        if (_matchState == MatchStateID.Keyhole)
            return;

        // Fresh objects and summoned dragons, even loaded ones, are announced in full, but nothing
        // is while a fresh map is being filled. Loot from an instance that misses this is still
        // offered for discovery.
        if ((!LoadedFromSave || AsMonster is { Summoned: true }) && !CreatedDuringFreshMapLoad)
            TellOfCreation();
        else if (DroppedFromInstanceLoot)
            Menu_ItemsDiscovered.TryItemDiscovered(this); // a present may be the first of its kind
        // Outside the branches above, so a loaded object that completes the level is checked too.
        if (Definition.PrefabName == CurrentLevel!.Data.LevelCompletion_PrefabName)
            GoalManager.CheckForLevelCompletion(DrawnObjectLists[Definition]!);
    }

    public void TryInitTapVisualizer()
    {
        // A visualizer that is still alive is kept, so repeated calls do no harm; without children
        // there is nothing to search.
        if (m_tapVisualizer.IsAlive() || Definition.TapBehavior is null || SceneObject.Children.Count == 0)
            return;

        m_tapVisualizer = SceneObject.FindBelow<TapsLeft_Visualizer>();
        m_tapVisualizer?.TapAmountChanged();
    }

    public void TryAddWinObjectParticles()
    {
        if (Definition.PrefabName != CurrentLevel!.Data.LevelCompletion_PrefabName || HasCategory(CategoryID.AlreadyHasWinParticles))
            return;

        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_WinObjectParticles, DrawnObjectPosition)?.SetParent(m_root);
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_MakeWinMatch, DrawnObjectPosition);
    }

    public void TryShowCreationDialog()
    {
        // Runs as a routine, so initialisation does not wait for the dialog.
        if (Definition.OnCreatedDialogID.Length > 0)
            StartRoutine(ShowDialogWhenNoOtherIsOpen());
    }

    protected override void OnStart() => MainInitialization();

    /// <summary>For objects that stand in a scene and were created by nobody.</summary>
    private bool FindDefinition()
    {
        var name = SceneObject.Name;
        // The plain name wins; an object called "Rock" is looked up as "Rock" and then as
        // "Rock_Root".
        SetDefinition(MatchObjectDefinition.Definitions[name] ?? MatchObjectDefinition.Definitions[name + "_Root"]);
        if (Definition is not null)
            return true;

        ErrorSink.Report("** NOT attaching definition to: " + name);
        m_root!.Destroy();
        return false;
    }

    /// <summary>While a level loads, objects take the block on which they stand; later their creators place them.</summary>
    /// <returns>False when there was no place, and the object went into a loot orb.</returns>
    private bool TakePlace(bool levelIsLoaded)
    {
        // No block is needed by objects that live off the grid, already hold one or are being
        // carried. Of these, the off-grid ones may get death components, though loaded ones only
        // if they were dead when saved.
        if (!RequiresCellPlacement || m_metaCell is not null || _matchState == MatchStateID.BeingCarried)
        {
            if (!RequiresCellPlacement && !MakeImmuneToDeathOnCreation && (!LoadedFromSave || WasDeadWhenSaved))
                TryAddDeathComponents();
            return true;
        }

        if (levelIsLoaded)
            return true;

        if (Board.Instance.GetMetaCell_CenteredOn(X, Y, this, errorIfOverNullCell: true) is not { } block)
        {
            ErrorSink.Report($"Could not get meta cell for: {this}. Board is too full. Putting it into a loot orb intead.");
            return MoveIntoLootOrb();
        }

        // The move comes before the check for an occupant, so the object stands at the centre of
        // the block even if it then goes into an orb.
        SetRootPosition(block.Center);
        if (block.Occupied)
        {
            ErrorSink.Report($"{this} is trying to occupy a cell that's already occupied, at {block}, in DrawnObject.Start(). "
                + "This may happen if this is an object loaded from save that was saved during an overlaping match that didn't finish, "
                + "and so it saved in the overlapping  occupant spot. This is okay, but other cases are not expected.");
            return MoveIntoLootOrb();
        }

        OccupyMetaCell(block);
        return true;
    }

    private bool MoveIntoLootOrb()
    {
        // The orb is made from the living instance, so it has to come before the destruction. The
        // constant false lets TakePlace return this call directly.
        LootOrb.CreateFromInstance(this);
        DestroyDrawnObject_Immediate();
        return false;
    }

    /// <summary>What a new object shows and gives, in an order that players see.</summary>
    private void WelcomeToLevel()
    {
        TryInitTapVisualizer();
        TryGiveCreationPoints();
        TryCreateChainBonusEssence();
        TryAddLock();
        TryAddTapArrow(showEvenIfItemTypeHadArrowBefore: false);
        TryAddWinObjectParticles();
        TryShowCreationDialog();
        TryTrackNewDragonPower();
        if (CurrentLevel is { LoadComplete: true } && !LoadedFromSave)
            DragonBookPip.TryUpdateDragonBookPIP(this); // now that its power counts
    }

    private void TellOfCreation()
    {
        // Read before TryItemDiscovered, which can change the state; the discovery event needs
        // both the old and the new value.
        var wasUndiscovered = Definition.m_discoveryState == DiscoveryItemStateID.Undiscovered;
        GameActionHandler.RegisterAction(GameActionTypeID.Create, this);
        Menu_ItemsDiscovered.TryItemDiscovered(this);
        if (wasUndiscovered && !Definition.IsFog && Definition.m_discoveryState == DiscoveryItemStateID.JustDiscoveredAndUnlockable)
            HWAnalyticsHelper.SendDiscoverEvent(CurrentLevel!.ID, Definition, (long)m_guid);

        GoalManager.HaveObjects(this);
        if (Game.InAHomeArea && Definition.TrackCreationInHomeLevels)
            Track.ObjectCreated(CurrentLevel!.ID, this, GetObjectCountOfType(Definition));
    }

    private IEnumerator<Wait> ShowDialogWhenNoOtherIsOpen()
    {
        const float FirstSeconds = 2.5f;
        const float LaterSeconds = 5;
        yield return Wait.Seconds(FirstSeconds);
        // Polls instead of waiting for a signal: if another tip is open at 2.5 seconds and closes
        // at 4, the dialog appears at 7.5.
        while (NativeRefral.openedOtherToptips)
            yield return Wait.Seconds(LaterSeconds);
        TomeTip.ShowDialog(Definition.OnCreatedDialogID);
    }
}
