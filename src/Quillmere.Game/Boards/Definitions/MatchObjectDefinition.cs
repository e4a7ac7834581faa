using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Content;
using Quillmere.Engine.Sounds;

namespace Quillmere.Boards;

/// <summary>One kind of board object: a row of an object sheet. Only what the player has seen of it changes after loading.</summary>
public partial class MatchObjectDefinition
{
    public MatchObjectDefinitionTypeID Type;

    /// <summary>The template; every kind is known by this name.</summary>
    public string PrefabName = "";

    public List<CategoryID>? Categories;

    // Levels and chain.
    public int ItemLevel = 1;

    /// <summary>What the player sees; below 1 nothing.</summary>
    public int VisibleLevel = -1;

    /// <summary>Counts from 1.</summary>
    public int ChainPosition = -1;

    public bool HasChain;

    /// <summary>None outside of chains.</summary>
    public DiscoveryChain? ChainObj;

    /// <summary>None when the kind does not merge.</summary>
    public MatchRecipe? MatchRecipe;

    public int DragonPower;
    public int CollectionBookSortOrder;
    public Rarity? Rarity;

    // Place and footprint.
    public int WidthInTiles = 1;
    public int HeightInTiles = 1;
    public bool RequiresCellPlacement = true;
    public bool CanDropFarOutOfBounds;

    /// <summary>A new object stays where it was made instead of moving to a free cell.</summary>
    public bool KeepAtBirthPoint;

    /// <summary>What a tap drops from the object starts at its root, not at its picture.</summary>
    public bool SpawnAtSpawnersRoot;

    /// <summary>Lifts the drawing in the order of depth.</summary>
    public float ZPush;

    // What can be done with it.
    public bool Draggable;
    public bool Selectable;
    public bool HideInfoAndHighlight;
    public bool ConfirmOnTap;
    public bool ShowTapArrowBeforeFirstTap;

    /// <summary>Its life also runs down on score-puzzle boards.</summary>
    public bool IsUIKindOfObject;

    /// <summary>Offered by the developer's commands.</summary>
    public bool CanSpawnDirectly = true;

    public bool Saves;
    public bool IsEgg;

    /// <summary>Can't be sold inside a level.</summary>
    public bool IsDeadThing;

    public bool Stealable;
    public bool ImmuneToDeathComponent;

    /// <summary>Goes into loot as a whole object, not as a name.</summary>
    public bool DisallowAsPrefabLoot;

    public bool TrackCreationInHomeLevels;

    /// <summary>Each object carries a strength of its own.</summary>
    public bool UsesDynamicStrength;

    /// <summary>The fog map sets it for the kinds it uses.</summary>
    public bool IsFog;

    /// <summary>An amount of currency, the power of a spark, the size of a store: what the number of this kind means.</summary>
    public float Strength;

    /// <summary>Minutes that dragons sleep in a home.</summary>
    public float FloatRegister2;

    public float FloatRegister3;

    /// <summary>Points for a merge that makes it.</summary>
    public int CreationScore;

    /// <summary>What a storage building raises the cap of.</summary>
    public CurrencyID CurrencyTypeStored;

    // Taps.
    public OnTapBehaviorDefinition? TapBehavior;

    /// <summary>Drawn for each object.</summary>
    public RangeI NumTaps = new(0, 0);

    public bool InfiniteTaps = true;
    public int OnTapGemCost;

    /// <summary>-1 for everything but timed chests.</summary>
    public float TimedUnlockSeconds = -1;

    // Damage and defeat.

    /// <summary>Below 1 it can't be damaged.</summary>
    public int StartingHP = -1;

    public string DieVFXPrefabName = "";
    public bool EnemyBreakable;
    public bool DragonBreakable;
    public RangeI BreakIntoCountRange = new(2, 2);
    public ProjectileDefinition? ProjectileDef_BasicAttack;

    /// <summary>It attacks targets closer than this on both axes.</summary>
    public float AttackInitiationRange;

    /// <summary>How far from its target it stands while it attacks.</summary>
    public RangeF? AttackDistanceRange;

    public RangeI OnDefeated_Loot2CountRange = new(1, 1);

    // Lifetime, spawning and harvest.

    /// <summary>In seconds; none lives for ever.</summary>
    public RangeF? LifetimeRange;

    public bool InstaDeathOnDie;
    public SpawnBehaviorDefinition? SpawnDefinition;
    public int MaxConcurrentHarvesters = 1;
    public float HarvestSeconds;
    public float HarvestTimeoutSeconds;

    /// <summary>0 is never used up.</summary>
    public int HarvestCharges;

    /// <summary>Dragons leave it alone where no land is dead, unless the player asks.</summary>
    public bool HarvestRequiresDeadLand;

    /// <summary>The same in camps and event areas.</summary>
    public bool PreventHomeAutonomyHarvest;

    public bool ShrinkWithHarvest;
    public float BuildTime_NonCatalog;

    // Operations of its own for this kind; most have none.
    public Action<DrawnObject>? Event_CreatedFunction;
    public Action<DrawnObject, DeathReasonID>? Event_DestroyedFunction;
    public Action<DrawnObject>? Event_AdjacentTileRestored;

    private PrefabRef? _winProxyPrefabRef;
    private AudioClipRef? _sfxUniqueAppearByMatchingRef;
    private AudioClipBundleRef? _sfxDestroyedRef;
    private LootTableRef? _breaksIntoRef;
    private LootTableRef? _harvestLootRef;
    private LootTableRef? _deathLootTableRef;
    private LootTableRef? _transformOnLevelWinLootTableRef;
    private LootTableRef? _chainBonusLootTableRef;
    private LootTableRef? _onDefeated_Loot1Ref;
    private LootTableRef? _onDefeated_Loot2Ref;
    private Template? _prefab;

    public int AreaInTiles => WidthInTiles * HeightInTiles;

    public MonsterDefinition? AsMonsterDef => this as MonsterDefinition;

    public bool IsAMonsterDef => this is MonsterDefinition;

    public bool HasDragonPower => DragonPower > 0;

    public bool HasVisibleLevel => VisibleLevel > 0;

    public bool HasDiscoveryBonus => DiscoveryRewardLevel > 0;

    public bool HasHP => StartingHP > 0;

    public bool Shoots => ProjectileDef_BasicAttack is not null;

    public bool SpawnsObjects => SpawnDefinition is not null;

    public bool DiesAfterTimeout => LifetimeRange is not null;

    public bool HarvestIsExhaustible => HarvestCharges > 0;

    public bool Matchable => MatchRecipe is not null;

    /// <summary>The last of a long chain: its level is hidden.</summary>
    public bool IsWonder => VisibleLevel < 1 && ChainPosition > 4;

    /// <summary>Becomes something else when the level is won.</summary>
    public bool IsDecayObject => TransformOnLevelWinLootTable is not null;

    public LootTable? BreaksInto => _breaksIntoRef?.LootTable;

    /// <summary>What one harvest gives; none when nothing can be harvested.</summary>
    public LootTable? HarvestLoot => _harvestLootRef?.LootTable;

    public LootTable? DeathLootTable => _deathLootTableRef?.LootTable;

    public LootTable? TransformOnLevelWinLootTable => _transformOnLevelWinLootTableRef?.LootTable;

    /// <summary>What a chain reaction drops besides.</summary>
    public LootTable? ChainBonusLootTable => _chainBonusLootTableRef?.LootTable;

    public LootTable? OnDefeated_Loot1 => _onDefeated_Loot1Ref?.LootTable;

    public LootTable? OnDefeated_Loot2 => _onDefeated_Loot2Ref?.LootTable;

    public SoundClip? SFX_UniqueAppearByMatchingSound => _sfxUniqueAppearByMatchingRef?.AudioClip;

    /// <summary>Or <see cref="SFX_Bundle_Destroyed"/>: a kind has one of the two.</summary>
    public SoundClip? SFX_Destroyed => _sfxDestroyedRef?.AudioClip;

    public SoundClip[]? SFX_Bundle_Destroyed => _sfxDestroyedRef?.AudioBundleClip;

    /// <summary>Lies on the map instead of this kind once the level has been won.</summary>
    public Template? WinProxyPrefab => _winProxyPrefabRef?.Prefab;

    /// <summary>None, and a report each time, when there is no template.</summary>
    public Template? Prefab
    {
        get
        {
            _prefab ??= PrefabDB.GetPrefab(PrefabName);
            if (_prefab is null)
                ErrorSink.Report($"Failed to load a prefab with name: {PrefabName}");
            return _prefab;
        }
    }

    public bool IsSameSize(MatchObjectDefinition other) => WidthInTiles == other.WidthInTiles && HeightInTiles == other.HeightInTiles;

    public float GetStrength() => Strength;

    public bool HasCategory(CategoryID category) => Categories?.Contains(category) == true;

    /// <summary>One roll of what a merge of this kind gives: names of templates.</summary>
    public List<string>? GetMatchOutputList()
    {
        if (MatchRecipe is null)
            ErrorSink.Report($"Trying to create a match output from an object that isn't matchable: {PrefabName}");
        return MatchRecipe?.GetPrefabsOfOutputs();
    }

    public override string ToString() => PrefabName;
}
