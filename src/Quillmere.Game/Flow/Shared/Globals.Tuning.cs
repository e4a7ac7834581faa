/*
 * Copies the designers' sheet into static fields of this class and of the classes for currencies,
 * levels, the board and monsters. The _tuning table pairs each sheet key with an action that
 * stores its cell, and LoadGlobalVariables runs through it once, then adds the booster caps and
 * adjusts the energy interval. ForgetTuning runs through the same table with empty cells to clear
 * what was loaded. A new value therefore needs a field, a row in the table and an entry in the
 * sheet, and is then loaded and cleared without further code.
 */
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Economy;
using Quillmere.Levels;

namespace Quillmere.Flow;

/// <summary>Values that designers tune in one sheet. They are read once, before all other sheets, into the classes that use them.</summary>
public sealed partial class Globals
{
    public const string k_DataResourceFileName = "_Data_Globals";

    /// <summary>Stored only.</summary>
    public static float k_chanceToGetFreeItemOnLevelRecomplete;

    // Loot for long chains of merges.
    public static bool DropBonusPoints_InHomeLevels;
    public static bool DropBonusPoints_InAwayLevels;
    /// <summary>
    /// Like its two neighbours it is filled from the key of the same name, and is 0 until the sheet
    /// has been read.
    /// </summary>
    public static int DropBonusPoints_MinStars;

    // The menu of things to take home after a win; chances from 0 to 1.
    public static float k_rareEggChance;
    /// <summary>
    /// Despite the prefix k_, these are no constants: the table writes them at load. They are
    /// stored just as the sheet gives them, so the sheet has to keep them between 0 and 1.
    /// </summary>
    public static float k_pickAndChoose_EliteNestChance;
    public static float k_pickAndChoose_ExaltedNestChance;
    public static float k_pickAndChoose_BasicEggIsFreeChance;
    public static float k_pickAndChoose_BasicEggIsFreeChance_VictoryChest;
    public static float k_pickAndChoose_ChanceOfBasicEggIfNotFree;

    /// <summary>
    /// Shared by the three boosters. It is set in code and has no key in the sheet.
    /// </summary>
    private const int BoosterCap = 99;

    /// <summary>
    /// The keys must match the text in the sheet exactly, including case and punctuation, and
    /// changing one here means changing it there. Each action turns the cell into the type of its
    /// target by assignment. Two rows also convert units: the sheet gives energy and life intervals
    /// in minutes and the fields hold seconds, so 5 becomes 300. As ForgetTuning calls the same
    /// actions with an empty cell, each must cope with a value of 0, false or none.
    /// </summary>
    private static readonly (string Key, Action<ExcelCell> Store)[] _tuning =
    [
        ("Base Coin Storage", c => CurrencyBaseStorageAmounts.Add(CurrencyID.Emblems, c)),
        ("Base Stone Storage", c => CurrencyBaseStorageAmounts.Add(CurrencyID.Stone, c)),
        ("Base Premium Storage", c => CurrencyBaseStorageAmounts.Add(CurrencyID.Premium, c)),
        ("Base Energy Storage", c => CurrencyBaseStorageAmounts.Add(CurrencyID.Energy, c)),
        ("Base Life Storage", c => CurrencyBaseStorageAmounts.Add(CurrencyID.Life, c)),
        ("Chance of Free Item on Level Recomplete", c => k_chanceToGetFreeItemOnLevelRecomplete = c),
        ("Max Concurrent Monsters Harvesting", c => Monster.s_baseNumConcurrentHarvesters = c),
        ("Speed Bonus Points Multiplier Range", c => Level.s_speedBonusPointsMutliplierRange = c),
        ("Multiplier of Level Good Time to get Default Best Time", c => LevelData.k_goodTimeMultForDefaultBestTime = c),
        ("Dead Tile Revival Points Multiplier On Level Win", c => Level.s_winDeadTileRestorePointsMult = c),
        ("Dead Tile Revival Points Multiplier On Pull Object Off", c => Cell.k_pointMultiplierForHealingDeadTileByPullingObjectFromIt = c),
        ("Tiles Left At Which To Add Level Dying VFX", c => Board.k_tilesLeftAtWhichToAddLevelDyingVFX = c),
        ("Premium Cost per Energy", c => Currencies.k_energyCostInPremium = c),
        ("Energy Every N Minutes", c => Currencies.k_energyEveryNSeconds = c * 60),
        ("DropBonusPoints_InHomeLevels", c => DropBonusPoints_InHomeLevels = c),
        ("DropBonusPoints_InAwayLevels", c => DropBonusPoints_InAwayLevels = c),
        ("DropBonusPoints_MinStars", c => DropBonusPoints_MinStars = c),
        ("Rare Egg Chance in Level Rewards", c => k_rareEggChance = c),
        ("Pick and Choose Rewards: Elite Nest Chance", c => k_pickAndChoose_EliteNestChance = c),
        ("Pick and Choose Rewards: Exalted Nest Chance", c => k_pickAndChoose_ExaltedNestChance = c),
        ("Pick and Choose Rewards: Basic Egg Free Chance", c => k_pickAndChoose_BasicEggIsFreeChance = c),
        ("Pick and Choose Rewards: Basic Egg Free Chance - Victory Chests", c => k_pickAndChoose_BasicEggIsFreeChance_VictoryChest = c),
        ("Pick and Choose Rewards: Chance of Basic Egg if Not Free", c => k_pickAndChoose_ChanceOfBasicEggIfNotFree = c),
        ("Level_Progress_Reward_2", c => LevelData.k_levelProgressReward2 = c),
        ("Level_Progress_Reward_3", c => LevelData.k_levelProgressReward3 = c),
        ("Level_WinsToReward1", c => LevelData.k_baseWinsToReward1 = c),
        ("Level_WinsToReward2", c => LevelData.k_baseWinsToReward2 = c),
        ("Level_WinsToReward3", c => LevelData.k_baseWinsToReward3 = c),
        ("Level_WinsToReward_Inc", c => LevelData.k_winRequirementIncrement = c),
        ("BringHome_CountRangePerNormalFreeItem", c => LevelData.k_countRangePerNormalFreeItem = c),
        ("BringHome_ChanceOfFreeNestChest", c => LevelData.k_chanceOfFreeEggChest = c),
        ("BringHome_ChanceOfFreeVaultInsteadOfChest", c => LevelData.k_chanceOfFreeEggVaultInsteadOfChest = c),
        ("Premium Cost per Life", c => Currencies.k_lifeCostPerEachInPremium = c),
        ("Premium Cost to refill Life", c => Currencies.k_lifeCostToRefill = c),
        ("Life Every N Minutes", c => Currencies.k_lifeEveryNSeconds = c * 60),
        ("Booster_Initial_Value_Shovel", c => Currencies.k_Booster_Initial_Value_Shovel = c),
        ("Booster_Initial_Value_Bomb", c => Currencies.k_Booster_Initial_Value_Bomb = c),
        ("Booster_Initial_Value_Swapper", c => Currencies.k_Booster_Initial_Value_Swapper = c),
        ("Premium Cost per Shovel", c => Currencies.k_PremiumCostShovel = c),
        ("Premium Cost per Bomb", c => Currencies.k_PremiumCostBomb = c),
        ("Premium Cost per Swapper", c => Currencies.k_PremiumCostSwapper = c),
        ("Premium Cost per Many Shovel", c => Currencies.k_PremiumCostBundleShovel = c),
        ("Premium Cost per Many Bomb", c => Currencies.k_PremiumCostBundleBomb = c),
        ("Premium Cost per Many Swapper", c => Currencies.k_PremiumCostBundleSwapper = c),
        ("Shovel Bundle Size", c => Currencies.k_ShovelBundleSize = c),
        ("Bomb Bundle Size", c => Currencies.k_BombBundleSize = c),
        ("Swapper Bundle Size", c => Currencies.k_SwapperBundleSize = c),
    ];

    /// <summary>The cap that each currency starts with and never falls below.</summary>
    public static UberDictionary<CurrencyID, int> CurrencyBaseStorageAmounts => _state.CurrencyBaseStorageAmounts;

    /// <summary>
    /// Must run before anything reads the tuned values, since until then the fields hold only their
    /// defaults.
    /// </summary>
    public static void Init() => LoadGlobalVariables();

    /// <exception cref="KeyNotFoundException">The sheet lacks a value; those before it have been stored.</exception>
    public static void LoadGlobalVariables()
    {
        // Reads the sheet as pairs, with the column "Variable" as key and "Value" as content, so
        // the order of its rows doesn't matter.
        var values = new ExcelTextDatabase(k_DataResourceFileName).GetTwoColumnDictionary("Variable", "Value");
        // The order of the table decides what is stored before a missing value stops the load. In
        // that case the booster caps and the energy interval below aren't reached either.
        foreach (var (key, store) in _tuning)
            store(values[key] ?? throw new KeyNotFoundException($"{k_DataResourceFileName} has no value \"{key}\"."));

        // The boosters' caps go into the same dictionary as those from the sheet, so that readers
        // find all currencies' caps in one place.
        CurrencyBaseStorageAmounts.Add(CurrencyID.Booster_Shovel, BoosterCap);
        CurrencyBaseStorageAmounts.Add(CurrencyID.Booster_Bomb, BoosterCap);
        CurrencyBaseStorageAmounts.Add(CurrencyID.Booster_Swapper, BoosterCap);
        // Has to follow the loop, because it takes the interval in seconds that the sheet has just
        // set and overwrites it with the one that ChaliceTestManager answers.
        Currencies.k_energyEveryNSeconds = ChaliceTestManager.GetChaliceRefreshDurationInSeconds(Currencies.k_energyEveryNSeconds);
    }

    /// <summary>
    /// Clears the static fields, including those in other classes, by storing an empty cell through
    /// every action. The interval rows stay at 0 as well, since 0 * 60 is 0.
    /// </summary>
    private static void ForgetTuning()
    {
        foreach (var (_, store) in _tuning)
            store(new ExcelCell()); // reads as 0, false or none
        // Comes after the loop, which has just stored 0 here. A count of tiles left can't be -1,
        // whereas 0 is a count that a board can reach.
        Board.k_tilesLeftAtWhichToAddLevelDyingVFX = -1;
    }

    private sealed partial class State
    {
        /// <summary>
        /// Belongs to State, unlike the tuned static fields. The actions in the table reach it
        /// through the property each time they run, so the table itself holds on to no particular
        /// dictionary.
        /// </summary>
        public readonly UberDictionary<CurrencyID, int> CurrencyBaseStorageAmounts = new("CurrencyBaseStorageAmounts", nameof(Globals));
    }
}
