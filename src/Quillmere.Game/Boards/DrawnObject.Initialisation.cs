/*
 * Builds an object's nodes at creation and later initialises it once for its role. OnCreate puts
 * the animation target above the object's own node and notes scale, position and rotation at rest,
 * which the shrinking code later builds on. MainInitialization then finds the definition, fills
 * charges, taps, timers and hit points, takes a block on the board, and only after that registers
 * the object, checks goals and shows its effects. Objects that are only shown leave early, and so
 * does one that finds no place and goes into a loot orb. InitAsIcon, InitAsKeyhole and
 * InitAsDrawOnly set the match state that these steps test, so they have to run before it.
 */
using System.Numerics;
using Quillmere.Analytics;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Social;

namespace Quillmere.Boards;

// The set-up of the object's nodes at creation, and its one initialisation before the first frame.
public partial class DrawnObject
{
    /// <summary>The smallest size to which use shrinks an object.</summary>
    public const float k_MIN_SHRINK_SCALE_FROM_TAP_AND_HARVEST = 0.5f;

    /// <summary>The child of the root that carries the object; animations move it, not the root.</summary>
    public SceneObject? m_localPositionAnimTarget { get; set; }

    /// <summary>The scale to which the object returns after animations; it shrinks as the object is used up.</summary>
    public Vector3 m_restingScale { get; set; } = Vector3.One;

    /// <summary>
    /// The scale noted at creation. Shrinking multiplies this one and not the resting scale, so
    /// repeated shrinking does not add up.
    /// </summary>
    public Vector3 m_originalScale { get; set; } = Vector3.One;

    public Vector3 m_originalPosition { get; set; }

    /// <summary>Degrees.</summary>
    public Vector3 m_originalRotation { get; set; }

    /// <summary>From the root up to the top of the picture.</summary>
    public float m_originalHeightOffsetToTop { get; set; }

    public int m_originalSortingLayerID { get; set; }

    /// <summary>Initialisation has run; it runs once.</summary>
    public bool m_initialized { get; set; }

    public bool isOriginalObjectInitialized { get; set; }

    /// <summary>
    /// Taps plus harvest charges left at the last resize; the same sum again starts no new tween.
    /// </summary>
    public int m_lastHarvestTapChargeTotalForShrink { get; set; }

    public SceneObject? LocalPositionAnimTarget => m_localPositionAnimTarget;

    /// <summary>Runs before the first frame, or earlier when a loader asks for it.</summary>
    public virtual void MainInitialization()
    {
        if (m_initialized)
            return;

        // Set before the work, so a run that fails further down is not tried again by OnStart.
        m_initialized = true;
        SetGuid();
        if (_matchState == MatchStateID.Death)
        {
            GuiManager.ErrorMessage("Object is running Start() but is dead: " + SceneObject.Name);
            return;
        }

        // Objects made by name bring their definition along; only those without one are looked up
        // by node name. On failure the root is already destroyed, so nothing may follow.
        if (Definition is null && !FindDefinition())
            return;

        m_root!.Name = $"{(IsIcon ? "ICON: " : "")}{Definition!.EnglishName} [{m_guidString}]";
        if (IsOnlyShown)
            return;

        InitLocalDataFromDefinition_Universal();
        // False means that the object now sits in an orb and is destroyed here. Going on would
        // list it, count it for goals and show effects for something that is not on the board.
        if (CurrentLevel is not { } level || !TakePlace(level.LoadComplete))
            return;

        AddToCategoryLists();
        InitLocalDataFromDefinition_InLevelOnly();
        // Needs the taps and charges from the universal set-up, or from the save, so it cannot
        // move above it.
        RefreshShrinkScaleFromTapOrHarvest();
        Init_TrySatisfyGoals();
        if (Definition.Draggable && !Definition.RequiresCellPlacement)
            m_dragMomentum = SceneObject.Add<Component_DragMomentum>();
        Definition.Event_CreatedFunction?.Invoke(this);
        // Keyhole objects take a place and join the lists, but give no points, arrows or dialogs.
        if (_matchState != MatchStateID.Keyhole)
            WelcomeToLevel();

        if (Definition.IsFog)
        {
            // Fog gets its depth by force once, before its component is switched off.
            UpdateZ(forceUpdate: true);
            Enabled = false;
        }

        if (!IsAMonster)
            TriggerObjSpawnEvent();
        // Once true it stays true; a temporary object only leaves the value as it was.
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
        // Counts as an icon too, but keeps the default icon options.
        IsIcon = true;
        SetMatchState(MatchStateID.DrawOnly);
    }

    public void InitLocalDataFromDefinition_Universal()
    {
        // The spawner is added before the check for saved objects, because a loaded object needs
        // the component as well.
        if (Definition.SpawnsObjects)
        {
            m_spawnComponent = SceneObject.Add<Component_Spawner>();
            m_spawnComponent.Init(this);
        }

        // Nothing below may run for a loaded object: it would replace the saved charges, taps,
        // timers and hit points with fresh ones.
        if (LoadedFromSave)
            return;

        if (Definition.SpawnDefinition is { HasInfiniteSpawns: false } spawning)
            m_spawnChargesLeft = spawning.SpawnCycleCharges;
        // One random draw fills both numbers, so a new object starts with all its taps left. Two
        // draws could differ and give it a wrong size.
        m_tapsLeft = m_startingTaps = Definition.NumTaps.Random();
        if (Definition.TapBehavior is { RechargesTaps: true } tapping)
            m_tapRechargeTimer = new Timer(tapping.RechargeTapEveryNSeconds);
        if (Definition.HarvestIsExhaustible)
            m_harvestChargesLeft = m_startingHarvestCharges = Definition.HarvestCharges;
        if (Definition.LifetimeRange is { } lifetime)
            m_deathTimer = new Timer(lifetime);
        HP = Definition.StartingHP;
    }

    /// <summary>
    /// Runs for loaded objects too, so the timer for automatic taps starts afresh after each load.
    /// </summary>
    public void InitLocalDataFromDefinition_InLevelOnly()
    {
        if (HasCategory(CategoryID.MonsterHouse))
            m_homeComponent = Get<Component_MonsterHome>();

        if (Definition.Shoots)
        {
            m_projectileLauncher = SceneObject.FindBelow<Component_ProjectileLauncher>(includeInactive: true);
            if (m_projectileLauncher is not null)
                m_projectileLauncher.Init(this);
            else
                GuiManager.ErrorMessage($"Prefab for {m_root!.Name} has projectile data, but has no Component_ProjectileLauncher on it. "
                    + "That should be attached to a separate game object at the location of projectile origin under the DrawnObject.");
        }

        if (Definition.TapBehavior is { Has_AutoTap: true } tapping)
            m_autoTapTimer = new Timer(tapping.AutoTap_Seconds);
        m_tapVisualizer?.TapAmountChanged();
    }

    public void Init_TrySatisfyGoals()
    {
        if (_matchState == MatchStateID.Keyhole)
            return;

        // Objects from a save or from a fresh map are not news, except a summoned monster from a
        // save. The completion check below runs for them all the same, so a loaded object can
        // still complete the level.
        if ((!LoadedFromSave || AsMonster is { Summoned: true }) && !CreatedDuringFreshMapLoad)
            TellOfCreation();
        if (Definition.PrefabName == CurrentLevel!.Data.LevelCompletion_PrefabName)
            GoalManager.CheckForLevelCompletion(DrawnObjectLists[Definition]!);
    }

    public void TryInitTapVisualizer()
    {
        // Does nothing when a visualizer is already there, so it can be called again.
        if (m_tapVisualizer.IsAlive() || Definition.TapBehavior is null || SceneObject.Children.Count == 0)
            return;

        m_tapVisualizer = SceneObject.FindBelow<TapsLeft_Visualizer>();
        m_tapVisualizer?.TapAmountChanged();
    }

    public void TryAddWinObjectParticles()
    {
        if (Definition.PrefabName != CurrentLevel!.Data.LevelCompletion_PrefabName || HasCategory(CategoryID.AlreadyHasWinParticles))
            return;

        Globals.CreateFromPrefabAt("ParticleRoot_WinObject", DrawnObjectPosition)?.SetParent(m_root);
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_MakeWinMatch, DrawnObjectPosition);
    }

    public void TryShowCreationDialog()
    {
        if (Definition.OnCreatedDialogID.Length > 0)
            StartRoutine(ShowDialogWhenNoOtherIsOpen());
    }

    /// <summary>Objects that shrink as they are tapped or harvested take the size for what is left.</summary>
    public void RefreshShrinkScaleFromTapOrHarvest()
    {
        var shrinksWithTaps = Definition.TapBehavior is { ShrinkOnTap: true };
        if (IsOnlyShown || _matchState == MatchStateID.BeingCarried || !shrinksWithTaps && !Definition.ShrinkWithHarvest)
            return;

        if (m_startingHarvestCharges == 0 && m_startingTaps == 0)
        {
            GuiManager.ErrorMessage($"Requesting RefreshShrink due to harvest or tap, but {this} has no starting number of taps or harvest charges recorded.");
            return;
        }

        // Both sources are added up. With 3 of 6 charges and 1 of 2 taps left, this gives 4 of 8.
        var (left, total) = (0, 0);
        if (Definition.ShrinkWithHarvest && m_startingHarvestCharges > 0)
            (left, total) = (m_harvestChargesLeft, m_startingHarvestCharges);
        if (shrinksWithTaps && m_startingTaps > 0)
            (left, total) = (left + m_tapsLeft, total + m_startingTaps);
        if (left == m_lastHarvestTapChargeTotalForShrink)
            return;

        m_lastHarvestTapChargeTotalForShrink = left;
        // Runs from 0.5 with nothing left to 1 with everything left; 4 of 8 gives 0.5 + 0.5 * 4 /
        // 8 = 0.75. The product is taken first and is a float; left / total on its own would be an
        // integer division and give 0 until the object is full.
        var factor = k_MIN_SHRINK_SCALE_FROM_TAP_AND_HARVEST + (1 - k_MIN_SHRINK_SCALE_FROM_TAP_AND_HARVEST) * left / total;
        // Only width and height shrink; depth keeps its scale.
        m_restingScale = m_originalScale * new Vector3(factor, factor, 1);
        Tween.EaseBackToOriginalScale(this);
    }

    /// <summary>Puts the animation target between the root and the object's own node, and notes how the object looks at rest.</summary>
    protected override void OnCreate()
    {
        if (!isActive)
            return;

        m_baseAnimComponent = Get<Component_BaseAnimTween>();
        Constructible = Get<Component_Constructible>();
        WorkableComponent = Get<WorkableOn>();
        // The root has to come first: each new node goes directly above the object's own node,
        // which gives root, animation target, object from top to bottom.
        if (m_root is null)
        {
            if (SceneObject.Parent is not null)
                GuiManager.ErrorMessage($"{SceneObject.Name}: ERROR>> Root needs to be set in the editor on the DrawnObject component. Drag the root object into the root field.");
            m_root = PutBetween("Root");
        }

        m_localPositionAnimTarget = PutBetween("PosAnimTarget");
        // Read from the new target, which has taken over the object's local position. Under a root
        // made just above, that is zero.
        m_originalPosition = m_localPositionAnimTarget.LocalPosition;
        m_restingScale = m_originalScale = SceneObject.LocalScale;
        m_originalRotation = SceneObject.LocalAngles;
        if (Renderer is { } renderer)
        {
            m_originalSortingLayerID = renderer.SortingLayerId;
            m_originalHeightOffsetToTop = renderer.Bounds.Max.Y - Y;
        }

        DrawnObjectCalculator.AddDrawnObject(this);
    }

    /// <summary>
    /// Returns at once when a loader has already initialised the object.
    /// </summary>
    protected override void OnStart() => MainInitialization();

    /// <summary>A new node where the object's own node is, which becomes its child.</summary>
    private SceneObject PutBetween(string name)
    {
        // The node takes over the local position and the object goes to zero below it, so the
        // object stays where it was. Scale and rotation remain on the object's own node.
        var node = new SceneObject(name, SceneObject.Parent) { Layer = SceneObject.Layer, LocalPosition = SceneObject.LocalPosition };
        SceneObject.SetParent(node, keepPlace: false);
        SceneObject.LocalPosition = Vector3.Zero;
        return node;
    }

    /// <summary>For objects that stand in a scene and were created by nobody.</summary>
    private bool FindDefinition()
    {
        var name = SceneObject.Name;
        // A second try with "_Root" added finds kinds that are listed under their root's name.
        SetDefinition(MatchObjectDefinition.Definitions[name] ?? MatchObjectDefinition.Definitions[name + "_Root"]);
        if (Definition is not null)
            return true;

        GuiManager.ErrorMessage("** NOT attaching definition to: " + name);
        m_root!.Destroy();
        return false;
    }

    /// <summary>While a level loads, objects take the block on which they stand; later their creators place them.</summary>
    /// <returns>False when there was no place, and the object went into a loot orb.</returns>
    private bool TakePlace(bool levelIsLoaded)
    {
        // Nothing to place: the object needs no block, has one already, or hangs on a carrier.
        if (!RequiresCellPlacement || m_metaCell is not null || _matchState == MatchStateID.BeingCarried)
        {
            // Objects without a block take on the death of the land here. A loaded one does so
            // only if it was dead when saved, so that one saved alive stays alive.
            if (!RequiresCellPlacement && !MakeImmuneToDeathOnCreation && (!LoadedFromSave || WasDeadWhenSaved))
                TryAddDeathComponents();
            return true;
        }

        if (levelIsLoaded)
            return true;

        if (Board.Instance.GetMetaCell_CenteredOn(X, Y, this, errorIfOverNullCell: true) is not { } block)
        {
            GuiManager.ErrorMessage($"Could not get meta cell for: {this}. Board is too full. Putting it into a loot orb intead.");
            return MoveIntoLootOrb();
        }

        // Moves to the block's centre before the check, so an object that goes into an orb does so
        // from there.
        SetRootPosition(block.Center);
        if (block.Occupied)
        {
            GuiManager.ErrorMessage($"{SceneObject.Name} is trying to occupy a cell that's already occupied, at {block}, in DrawnObject.Start(). "
                + "This may happen if this is an object loaded from save that was saved during an overlaping match that didn't finish, "
                + "and so it saved in the overlapping  occupant spot. This is okay, but other cases are not expected.");
            return MoveIntoLootOrb();
        }

        OccupyMetaCell(block);
        return true;
    }

    private bool MoveIntoLootOrb()
    {
        // The orb is made from the living object, so it has to come before the destruction. The
        // result is false so that TakePlace can pass it straight on and initialisation stops.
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
    }

    private void TellOfCreation()
    {
        // Read before the discovery call below, which can change the state. The event is sent only
        // when this very object took its kind from undiscovered to just discovered; the next of
        // the kind sends none.
        var wasUndiscovered = Definition.m_discoveryState == DiscoveryItemStateID.Undiscovered;
        GameActionHandler.RegisterAction(GameActionTypeID.Create, this);
        Menu_ItemsDiscovered.TryItemDiscovered(this);
        DragonBookPip.TryUpdateDragonBookPIP(this);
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
        // Looks again only every 5 seconds. If another tip closes 4 seconds after creation, the
        // checks fall at 2.5 and 7.5 seconds, and the dialog opens at 7.5.
        while (NativeRefral.openedOtherToptips)
            yield return Wait.Seconds(LaterSeconds);
        TomeTip.ShowDialog(Definition.OnCreatedDialogID);
    }
}
