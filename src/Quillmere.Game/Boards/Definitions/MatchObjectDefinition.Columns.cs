/*
 * Copies one row of an object sheet into the fields of a definition. LoadRowBaseData reads the
 * general columns and then hands the row to the Read methods, each with its own group of columns.
 * Where a cell is tested with HasValue, an empty one leaves the field as it was, and several
 * groups are read only when their leading cell is filled. A row also changes shared state: it can
 * join a discovery chain and raise the registry's highest hit points.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Core.Sheets;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Languages;

namespace Quillmere.Boards;

// The columns that all object sheets share, those of dragons and enemies included. row["..."] must be there, row.Optional("...") may be.
public partial class MatchObjectDefinition
{
    /// <summary>
    /// Recipes must be loaded before this runs, as the lookup near the end happens once for the
    /// row. A chain's first kind must have its row read before the rest of the chain, because
    /// ReadTexts adds each kind to its chain at once.
    /// </summary>
    public void LoadRowBaseData(ExcelRow row)
    {
        // Read first, since the reports in the Read methods and the recipe lookup use it.
        PrefabName = row["Prefab"];
        ItemLevel = row["iLvl"];
        VisibleLevel = row["Visible Level"];
        Strength = row["Strength"];
        Saves = row["Saves"];
        CollectionBookSortOrder = row["Sort Order"];
        DragonPower = row["Dragon Power"];
        CreationScore = row["Creation Score"];
        UsesDynamicStrength = row.Optional("Uses Dynamic Strength");
        TrackCreationInHomeLevels = row.Optional("Track Creation in Home Levels");
        // The test is on the column and not on the cell: a sheet without it lets its objects spawn
        // directly, and in a sheet that has it the cell decides.
        CanSpawnDirectly = !row.HasColumn("Can Spawn Directly") || row["Can Spawn Directly"];
        FloatRegister2 = row.Optional("Float Register 2");
        FloatRegister3 = row.Optional("Float Register 3");
        IsEgg = row.Optional("Is Egg");
        IsDeadThing = row.Optional("Is Dead");
        IsUIKindOfObject = row.Optional("UI?");
        if (row.Optional("Categories").StringArray() is { } categories)
            ParseCategories(categories);
        if (row["Rarity"] is { HasValue: true } rarity)
            Rarity = Rarity.Rarities[rarity.Enum<RarityID>()];
        if (row.Optional("Stores Currency Enum") is { HasValue: true } currency)
            CurrencyTypeStored = currency.Enum<CurrencyID>();

        ReadTexts(row);
        ReadInteraction(row);
        ReadPlacement(row);
        ReadTaps(row);
        ReadWorth(row);
        ReadFight(row);
        ReadLifeAndHarvest(row);
        ReadHooks(row);
        // Null is allowed and means that no recipe has this name; it leads to a warning only when
        // the debug switch is on.
        MatchRecipe = MatchRecipe.MatchRecipes[PrefabName];
        if (MatchRecipe is null && DEBUG.PrintNoMatchRecipeWarning)
            Engine.Reports.Warning($"{PrefabName} has no merge recipe.");
    }

    /// <summary>
    /// Turns an empty cell into null, which the callers take as the sign that a feature is absent:
    /// ReadFight skips the columns for breaking on it, and ReadLifeAndHarvest those for harvesting.
    /// </summary>
    private static LootTableRef? Loot(ExcelCell name) => name.HasValue ? new LootTableRef(name) : null;

    private void ReadTexts(ExcelRow row)
    {
        m_locKey_Name = row["Key - Name"];
        m_locKey_NamePlural = row["Key - Name - Plural"];
        EnglishName = LanguageManager.GetEnglish(m_locKey_Name);
        m_locKey_Description = row.Optional("Key - Desc");
        m_locKey_Chain = row.Optional("Key - Chain");
        m_locKey_Action = row.Optional("Key - Action");
        m_locKey_Text2 = row.Optional("Key - Text2");
        OnCreatedDialogID = row.Optional("On Created: Dialog ID");
        DiscoveryRewardLevel = row["Disc Reward Level"];

        // The chain key decides about the whole group. Its columns are required once a key is
        // there, while a sheet whose rows have none can do without them.
        HasChain = m_locKey_Chain.Length > 0;
        if (!HasChain)
            return;

        EnglishChainName = LanguageManager.GetEnglish(m_locKey_Chain);
        ChainPosition = row["Chain Order"];
        // HasChain, EnglishChainName and ChainPosition must be set by now: AddToChain gives up
        // without the first, finds the chain by the second and the place by the third. The result
        // is null when the chain's first kind has not been read yet.
        ChainObj = DiscoveryChain.AddToChain(this);
        _isPrediscovered = row["Prediscovered?"];
        ForgetDiscovery();
    }

    private void ReadInteraction(ExcelRow row)
    {
        Draggable = row["Can Drag"];
        Selectable = row["Can Select"];
        Selected_GameTip = row["On Selected: Game Tip"];
        HideInfoAndHighlight = row["Hide Selection Info and Highlight"];
        // Only a row that can be dragged but not selected goes on from here, to be reported and
        // then made selectable.
        if (!Draggable || Selectable)
            return;

        ErrorSink.Report($"Object {PrefabName} is set to be draggable but not selectable. This makes no sense. "
            + "Temporarily letting it be selectable. Please fix the definition.");
        Selectable = true;
    }

    private void ReadPlacement(ExcelRow row)
    {
        if (row.Optional("W") is { HasValue: true } width)
            WidthInTiles = width;
        if (row.Optional("H") is { HasValue: true } height)
            HeightInTiles = height;
        ZPush = row.Optional("ZPush");
        // The sheet states the opposite of the field, so a true "Off-Grid" gives false. It must be
        // set before the test at the end of the method, which reads it.
        RequiresCellPlacement = !row.Optional("Off-Grid").Bool();
        KeepAtBirthPoint = row.Optional("On Creation: Keep At Birth Point");
        SpawnAtSpawnersRoot = row.Optional("On Created by Other Object: Spawn at Root");
        ImmuneToDeathComponent = row.Optional("Immune to Death Component");
        CanDropFarOutOfBounds = row.Optional("Allow Drop Far Out Of Bounds");
        // Reported only: both values stay as the sheet gave them, unlike in ReadInteraction, where
        // the contradiction is also resolved.
        if (CanDropFarOutOfBounds && RequiresCellPlacement)
            ErrorSink.Report($"Object {PrefabName} has CanDropFarOutOfBounds set true, but it isn't an off-grid object.");
    }

    private void ReadTaps(ExcelRow row)
    {
        TapBehavior = OnTapBehaviorDefinition.CreateIfHasBehaviors(row);
        ConfirmOnTap = row.Optional("Tap Confirm?");
        ShowTapArrowBeforeFirstTap = row.Optional("Tap Arrow?");
        // When RangeI gives null, the number of taps the definition already had stays.
        NumTaps = row["On Tap: Num Taps"].RangeI() ?? NumTaps;
        // Has to follow NumTaps, from which it is derived: a maximum of 0 or less means no limit,
        // so 0 to 0 is infinite and 1 to 3 is not.
        InfiniteTaps = NumTaps.Max < 1;
        OnTapGemCost = row.Optional("On Tap: Gem Cost");
        // The sheet counts in hours and the field in seconds: 1.5 becomes 5400.
        if (row.Optional("Unlock Hours") is { HasValue: true } hours)
            TimedUnlockSeconds = hours.Float() * 3600;
    }

    private void ReadWorth(ExcelRow row)
    {
        if (row.Optional("Bring Home Cost") is { HasValue: true } takeHomeCost)
        {
            TakeHomeCost = takeHomeCost;
            // A negative cost bars the object from being taken home, while 0 still allows it. When
            // the cell is empty, CanTakeHome is not touched at all.
            CanTakeHome = TakeHomeCost >= 0;
            ForceIntoTakeHomeList = row["Force Home?"];
        }

        // A filled sell value makes the columns for confirming and for the last of a category
        // required; the value for events stays optional.
        if (row.Optional("Sell Value") is { HasValue: true } sellValue)
        {
            m_baseSellValue = sellValue;
            m_eventBaseSellValue = row.Optional("Event Sell Value");
            ConfirmSell = row["Confirm Sell?"];
            if (row["Stop Sell if Last of Category"] is { HasValue: true } category)
                PreventSellIfLastInThisCategory = category.Enum<CategoryID>();
        }

        // A filled chance makes its cost column required, so the two are set as a pair. The pair
        // for events is judged on its own.
        if (row.Optional("Dupe Chance") is { HasValue: true } dupeChance)
            (m_dupeChance, m_dupeCostGems) = (dupeChance, row["Dupe Cost"]);
        if (row.Optional("Event Dupe Chance") is { HasValue: true } eventDupeChance)
            (m_eventDupeChance, m_eventDupeCostGems) = (eventDupeChance, row["Event Dupe Cost"]);

        // Tested by column, so in a sheet that has it each row sets all three fields, even from
        // empty cells.
        if (row.HasColumn("Level Egg Home Proxy"))
        {
            LEVEL_EGG_HomeProxy = row["Level Egg Home Proxy"];
            LEVEL_EGG_HomeProxy_Tier2 = row["LEHP_T2"];
            // Scaled by the config and rounded to a whole number, with an exact half going to the
            // even neighbour: at a multiplier of 1.5, 25 gives 37.5 and becomes 38, while 27 gives
            // 40.5 and becomes 40.
            LEVEL_EGG_Proxy_MinDragonPower =
                (int)MathF.Round(row["Egg Proxy - Min DP"].Float() * EmberfoldAppConfig.LOCKED_CHEST_APPEARANCE_MULTIPLIER);
        }

        DisallowAsPrefabLoot = row.Optional("DAPL");
        if (row.Optional("Win Proxy") is { HasValue: true } winProxy)
            _winProxyPrefabRef = new PrefabRef(winProxy);
    }

    private void ReadFight(ExcelRow row)
    {
        if (row["HP"] is { HasValue: true } hitPoints)
        {
            StartingHP = hitPoints;
            // A running maximum over the rows read so far: once it is 200, a row with 120 leaves
            // it there.
            _registry.MaxStartingHP = Math.Max(_registry.MaxStartingHP, StartingHP);
        }

        // The name of the effect is kept even when the report below says that there are no hit
        // points.
        DieVFXPrefabName = row.Optional("Destroyed VFX");
        if (DieVFXPrefabName.Length > 0 && !HasHP)
            ErrorSink.Report($"Object Definition for {PrefabName} has value for Destroyed VFX, but has no HP defined.");
        if (row["Destroyed SFX"] is { HasValue: true } sound)
            _sfxDestroyedRef = new AudioClipBundleRef(sound);

        // This one cell switches the group on; who may break the object and the count range are
        // read only with it.
        _breaksIntoRef = Loot(row.Optional("Break: Breaks Into"));
        if (_breaksIntoRef is not null)
        {
            EnemyBreakable = row["Enemy Breakable"];
            DragonBreakable = row["Dragon Breakable"];
            BreakIntoCountRange = row["Break: Count Range"].RangeI() ?? BreakIntoCountRange;
        }

        Stealable = row.Optional("Can Steal");
        ProjectileDef_BasicAttack = ProjectileDefinition.TryGetDef(row.Optional("Projectile ID: Basic Attack"));
        AttackInitiationRange = row.Optional("Attack Initiation Range");
        AttackDistanceRange = row.Optional("Attack Distance Range");
        _onDefeated_Loot1Ref = Loot(row.Optional("Defeated: Loot 1"));
        _onDefeated_Loot2Ref = Loot(row.Optional("Defeated: Loot 2"));
        // Only the second loot has a count range here, and its column is required only when that
        // loot is named.
        if (_onDefeated_Loot2Ref is not null)
            OnDefeated_Loot2CountRange = row["Defeated: Loot 2 Drop Count Range"].RangeI() ?? OnDefeated_Loot2CountRange;
    }

    private void ReadLifeAndHarvest(ExcelRow row)
    {
        LifetimeRange = row.Optional("Lifetime Range");
        InstaDeathOnDie = row.Optional("Insta-Death on Die");
        _deathLootTableRef = Loot(row.Optional("Lifetime / Tap / Harvest: On Die"));
        _transformOnLevelWinLootTableRef = Loot(row.Optional("Level End Loot Swap"));
        BuildTime_NonCatalog = row.Optional("Non Catalog Build Seconds");
        // The whole row goes to the constructor, which is called only when this cell is filled;
        // otherwise SpawnDefinition is left alone.
        if (row.Optional("Loot Spawn Nearby").HasValue)
            SpawnDefinition = new SpawnBehaviorDefinition(row);

        // Read before the harvest loot is tested, so it also applies to objects that have none. A
        // sheet without the column keeps the earlier number.
        if (row.HasColumn("Max Concurrent Harvesters"))
            MaxConcurrentHarvesters = row["Max Concurrent Harvesters"];
        // Without harvest loot the method ends below, so a column that matters to other objects
        // too must be read above this line.
        _harvestLootRef = Loot(row.Optional("Harvest Loot"));
        if (_harvestLootRef is null)
            return;

        HarvestSeconds = row["Harvest Seconds"];
        HarvestCharges = row["Harvest Charges"];
        HarvestTimeoutSeconds = row["Harvest Timeout Seconds"];
        HarvestRequiresDeadLand = row["Harvest Requires Dead Land"];
        PreventHomeAutonomyHarvest = row["Stop Home Harvest?"];
        ShrinkWithHarvest = row.Optional("On Harvest: Shrink");
    }

    private void ReadHooks(ExcelRow row)
    {
        if (row["SFX Unique Appear"] is { HasValue: true } appears)
            _sfxUniqueAppearByMatchingRef = new AudioClipRef(appears);
        // A name that leads to no function is not reported here. DefinitionCheck asks the same
        // Find methods and complains when they give null.
        if (row["On Created: Custom Function"] is { HasValue: true } created)
            Event_CreatedFunction = CustomCalls.FindCreated(created);
        if (row["On Destroyed: Custom Function"] is { HasValue: true } destroyed)
            Event_DestroyedFunction = CustomCalls.FindDestroyed(destroyed);
        if (row.Optional("Adjacent Tile Restored Callback") is { HasValue: true } restored)
            Event_AdjacentTileRestored = CustomCalls.FindAdjacentTileRestored(restored);
        _chainBonusLootTableRef = Loot(row.Optional("Chain Bonus Loot Drop"));
    }
}
