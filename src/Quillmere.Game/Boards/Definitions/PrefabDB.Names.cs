/*
 * Supplies the template names that code asks for, while the rest of PrefabDB does the looking up.
 * A constant goes from its caller to GetPrefab, which searches the current stage's templates for
 * that text and, if nothing is found, reports the name and returns null. PrefabRef takes the same
 * kind of name but puts the search off until the template is first needed. The text on the right
 * is thus the key and has to change together with the template's own name. As constants, the
 * values are compiled into the code that uses them, so a dependent assembly must be rebuilt after
 * a change.
 */
namespace Quillmere.Boards;

// Templates that code names. Everything else is named by the sheets. The content check wants a template for each name that is used.
public static partial class PrefabDB
{
    // Frames around cells.
    public const string kPrefabName_HighlightBlue_1x1 = "Highlight_Blue1x1";
    /// <summary>
    /// 1x2 and 2x1 are two different templates, so the order of the numbers matters. Blue, brown
    /// and yellow share the same six sizes; 3x2 is among them but 2x3 is not, so a frame turned
    /// that way has no constant to pick.
    /// </summary>
    public const string kPrefabName_HighlightBlue_1x2 = "Highlight_Blue1x2";
    public const string kPrefabName_HighlightBlue_2x1 = "Highlight_Blue2x1";
    public const string kPrefabName_HighlightBlue_2x2 = "Highlight_Blue2x2";
    public const string kPrefabName_HighlightBlue_3x2 = "Highlight_Blue3x2";
    public const string kPrefabName_HighlightBlue_3x3 = "Highlight_Blue3x3";
    /// <summary>
    /// The colour word is the sole difference from the blue set, and no underscore parts it from
    /// the size: Highlight_, Brown and 2x2 give Highlight_Brown2x2. A size added to one colour
    /// needs its counterpart in the other two if callers are to swap colours for the same cells.
    /// </summary>
    public const string kPrefabName_HighlightBrown_1x1 = "Highlight_Brown1x1";
    public const string kPrefabName_HighlightBrown_1x2 = "Highlight_Brown1x2";
    public const string kPrefabName_HighlightBrown_2x1 = "Highlight_Brown2x1";
    public const string kPrefabName_HighlightBrown_2x2 = "Highlight_Brown2x2";
    public const string kPrefabName_HighlightBrown_3x2 = "Highlight_Brown3x2";
    public const string kPrefabName_HighlightBrown_3x3 = "Highlight_Brown3x3";
    public const string kPrefabName_HighlightYellow_1x1 = "Highlight_Yellow1x1";
    public const string kPrefabName_HighlightYellow_1x2 = "Highlight_Yellow1x2";
    public const string kPrefabName_HighlightYellow_2x1 = "Highlight_Yellow2x1";
    public const string kPrefabName_HighlightYellow_2x2 = "Highlight_Yellow2x2";
    public const string kPrefabName_HighlightYellow_3x2 = "Highlight_Yellow3x2";
    public const string kPrefabName_HighlightYellow_3x3 = "Highlight_Yellow3x3";
    /// <summary>
    /// The round frames have a space after Highlight and put the underscore before the colour, so
    /// replacing a word in a square frame's name does not lead to them. They come in 1x1 alone, so
    /// larger areas have to use the square ones.
    /// </summary>
    public const string kPrefabName_HighlightBlueCircle_1x1 = "Highlight Circle_Blue1x1";
    public const string kPrefabName_HighlightBrownCircle_1x1 = "Highlight Circle_Brown1x1";
    public const string kPrefabName_HighlightYellowCircle_1x1 = "Highlight Circle_Yellow1x1";
    /// <summary>
    /// The _Iso ending belongs to the identifier and is not part of the template's name, as in the
    /// two constants below. Neither is the colour here: search the content for the text on the
    /// right.
    /// </summary>
    public const string kPrefabName_GreenHighlight_Iso = "Highlight_SelectedObject";
    /// <summary>
    /// A complete name in its own right, although the coloured circles begin with the same words.
    /// Adding _Blue1x1 to it gives the blue circle, which is a different template.
    /// </summary>
    public const string kPrefabName_HighlightCircle_Iso = "Highlight Circle";
    /// <summary>
    /// Follows the pattern of the sized frames, but red is listed in this one size, so it can't
    /// stand in for blue, brown or yellow on a larger area.
    /// </summary>
    public const string kPrefabName_HighlightRed_Iso = "Highlight_Red1x1";

    // Glass cases with a second copy of a merged object.
    public const string kPrefabName_ProgressionDupeCase = "ProgressionDupe_Case";
    /// <summary>
    /// The sized cases are the plain case's name with an underscore and a size:
    /// ProgressionDupe_Case and _2x1 give ProgressionDupe_Case_2x1. The frames above have no
    /// underscore before the size, so one rule for building names does not serve both. The sizes
    /// are the same six.
    /// </summary>
    public const string kPrefabName_ProgressionDupeCase_1x1 = "ProgressionDupe_Case_1x1";
    public const string kPrefabName_ProgressionDupeCase_1x2 = "ProgressionDupe_Case_1x2";
    public const string kPrefabName_ProgressionDupeCase_2x1 = "ProgressionDupe_Case_2x1";
    public const string kPrefabName_ProgressionDupeCase_2x2 = "ProgressionDupe_Case_2x2";
    public const string kPrefabName_ProgressionDupeCase_3x2 = "ProgressionDupe_Case_3x2";
    public const string kPrefabName_ProgressionDupeCase_3x3 = "ProgressionDupe_Case_3x3";

    // Meters over objects.
    public const string kPrefabName_ProgressBar_InWorldHarvest = "View_InWorld_ProgressMeter_Harvest";
    /// <summary>
    /// The meters share the beginning View_InWorld_ProgressMeter_ and differ in the last part. The
    /// identifiers say ProgressBar instead, so a search for that word won't find the templates.
    /// </summary>
    public const string kPrefabName_ProgressBar_InWorldBuild = "View_InWorld_ProgressMeter_Build";
    public const string kPrefabName_ProgressBar_InWorld_HP_Normal = "View_InWorld_ProgressMeter_HP_Normal";
    public const string kPrefabName_ProgressBar_InWorld_DeadeningTile = "View_InWorld_ProgressMeter_DeadeningTile";
    public const string kPrefabName_ProgressBar_InWorld_HealLand = "View_InWorld_ProgressMeter_HealLand";
    public const string kPrefabName_ProgressBar_InWorldSleep = "View_InWorld_ProgressMeter_Sleep";
    public const string kPrefabName_ProgressBar_InWorldEmit = "View_InWorld_ProgressMeter_Emit";
    /// <summary>
    /// The meter that belongs with the Alarm_Bonus templates further down. It is one template,
    /// whereas those are numbered, so the number of the clock plays no part in choosing it.
    /// </summary>
    public const string kPrefabName_ProgressBar_AlarmBonus = "View_InWorld_ProgressMeter_AlarmBonus";
    public const string kPrefabName_ProgressBar_Fog = "View_InWorld_ProgressMeter_Fog";

    // Leaderboards, stamps and trophies.
    public const string kPrefabName_Leaderboard_PlayerItem = "HWLeaderboard_PlayerItem";
    /// <summary>
    /// Five reward rows, from diamond down to bronze, each with a template of its own. They differ
    /// in one word, so a new tier needs both a constant here and a template whose name has the
    /// matching word.
    /// </summary>
    public const string kPrefabName_Leaderboard_RewardDiamondItem = "HWLeaderboard_RewardDiamondItem";
    public const string kPrefabName_Leaderboard_RewardPlatinumItem = "HWLeaderboard_RewardPlatinumItem";
    public const string kPrefabName_Leaderboard_RewardGoldItem = "HWLeaderboard_RewardGoldItem";
    public const string kPrefabName_Leaderboard_RewardSilverItem = "HWLeaderboard_RewardSilverItem";
    public const string kPrefabName_Leaderboard_RewardBronzeItem = "HWLeaderboard_RewardBronzeItem";
    /// <summary>
    /// The spaces and hyphens are part of the name. Tidying them into underscores, as in the names
    /// around them, would make the look-up miss.
    /// </summary>
    public const string kPrefabName_Win_QualityStamp_Good = "View Container - Quality Stamp - Good";
    public const string kPrefabName_Win_QualityStamp_Great = "View Container - Quality Stamp - Great";
    public const string kPrefabName_Win_QualityStamp_Epic = "View Container - Quality Stamp - Epic";
    /// <summary>
    /// The number is the count of wins from 0 to 2, but the mastered trophy ends in Complete. A
    /// name built from the count would therefore go wrong at the last step: 3 would give
    /// ChallengeTrophy_3, which is not the constant below.
    /// </summary>
    public const string kPrefabName_ChallengeTrophy_NoWins = "ChallengeTrophy_0";
    public const string kPrefabName_ChallengeTrophy_1_Win = "ChallengeTrophy_1";
    public const string kPrefabName_ChallengeTrophy_2_Wins = "ChallengeTrophy_2";
    public const string kPrefabName_ChallengeTrophy_ChallengeMastered = "ChallengeTrophy_Complete";
    /// <summary>
    /// The second world map has its own set with the same four states. Here the mastered state does
    /// end in a number, 3, so the two sets can't be turned into each other by swapping the
    /// beginning; choose the constant by state.
    /// </summary>
    public const string kPrefabName_Worldv2_ChallengeTrophy_NoWins = "World v2 Challenge Node - 0";
    public const string kPrefabName_Worldv2_ChallengeTrophy_1_Win = "World v2 Challenge Node - 1";
    public const string kPrefabName_Worldv2_ChallengeTrophy_2_Wins = "World v2 Challenge Node - 2";
    public const string kPrefabName_Worldv2_ChallengeTrophy_ChallengeMastered = "World v2 Challenge Node - 3";

    // Alarm clocks and enemies.
    public const string kPrefabName_AlarmBonus_0 = "Alarm_Bonus_0";
    /// <summary>
    /// These are counted from 0, so the third and last one is Alarm_Bonus_2.
    /// </summary>
    public const string kPrefabName_AlarmBonus_1 = "Alarm_Bonus_1";
    public const string kPrefabName_AlarmBonus_2 = "Alarm_Bonus_2";
    /// <summary>
    /// Unlike the alarm clocks, these are counted from 1, and the number stands before _Root. An
    /// index from 0 needs 1 added: index 3 belongs to Rivedir_4_Root.
    /// </summary>
    public const string kPrefabName_Enemy_Rivedir_1_Root = "Rivedir_1_Root";
    public const string kPrefabName_Enemy_Rivedir_2_Root = "Rivedir_2_Root";
    public const string kPrefabName_Enemy_Rivedir_3_Root = "Rivedir_3_Root";
    public const string kPrefabName_Enemy_Rivedir_4_Root = "Rivedir_4_Root";
    /// <summary>
    /// The number is part of the name although there is one nexus in this list, and it starts at 0
    /// where the enemies above start at 1.
    /// </summary>
    public const string kPrefabName_EnemyNexus0 = "Enemy_Spawn_Nexus_0_Root";

    // Effects.
    public const string kPrefabName_Particles_HitByLifeParticle = "ParticleRoot_LifeParticleHit";
    /// <summary>
    /// Effects for a currency that reaches its counter are not in this block. They are in
    /// s_currencyHitUIParticles, keyed by CurrencyID, so a new currency effect belongs there.
    /// </summary>
    public const string kPrefabName_Particles_TileRestored = "ParticleRoot_TileRestored";
    public const string kPrefabName_Particles_MatchLow = "ParticleRoot_MatchLow";
    public const string kPrefabName_Particles_GoalCompleteUI = "ParticleRoot_GoalCompleteUI";
    public const string kPrefabName_Particles_GoalProgressUI = "ParticleRoot_GoalProgressUI";
    public const string kPrefabName_Particles_HarvestActivity = "ParticleRoot_HarvestActivity";
    public const string kPrefabName_Particles_LevelCompleteHeadline = "ParticleRoot_LevelCompleteHeadline";
    /// <summary>
    /// Begins with Particles_ where its neighbours begin with ParticleRoot_, so the beginning can't
    /// be added by rule; the whole name has to be kept.
    /// </summary>
    public const string kPrefabName_ParticlesDeadLevel = "Particles_DeadLevel";
    public const string kPrefabName_ParticlesLevelNewlyCompleted = "ParticleRoot_MapLoc_Unlocked";
    /// <summary>
    /// A separate template for the second map, not a setting of the one above. A change to the look
    /// of a newly completed level has to be made in both.
    /// </summary>
    public const string kPrefabName_ParticlesLevelNewlyCompleted_Mapv2 = "ParticleRoot_MapLoc_Unlocked_JustBurst";
    public const string kPrefabName_ParticlesUnSummon = "ParticleRoot_UnSummon";
    /// <summary>
    /// Here and in the two smashing effects below, the name both begins with ParticleRoot_ and ends
    /// in _Root. Most effects lack that ending, and a look-up without it asks for another name.
    /// </summary>
    public const string kPrefabName_ParticlesObjectBeingSmashedLooping = "ParticleRoot_ObjectBeingSmashed_Root";
    public const string kPrefabName_ParticlesSmashedWood = "ParticleRoot_Smashed_Wood_Root";
    public const string kPrefabName_ParticlesSmashedRock = "ParticleRoot_Smashed_RockGray_Root";
    public const string kPrefabName_ParticlesTileDeadeningInProgress = "ParticleRoot_TileDeadeningInProgress";
    public const string kPrefabName_ParticlesTileDeadened = "ParticleRoot_TileDeadened";
    public const string kPrefabName_ParticlesLevelDying = "ParticleRoot_LevelIsDying";
    public const string kPrefabName_Particles_HitEnemyWithLifeParticle = "ParticleRoot_LifeParticleHitEnemy";
    public const string kPrefabName_Particles_FogCleared = "ParticleRoot_FogCleared";
    /// <summary>
    /// Clearing fog has three effects: the usual one, this one for the cloud dungeon and one for
    /// premium land. The dungeon's is the usual name with an ending, while the premium one has its
    /// extra word in the middle.
    /// </summary>
    public const string kPrefabName_Particles_FogCleared_CloudDungeon = "ParticleRoot_FogCleared_CloudDungeon";
    public const string kPrefabName_Particles_PremiumFogCleared = "ParticleRoot_PremiumFogCleared";
    public const string kPrefabName_Particles_SpeedUp = "ParticleRoot_SpeedUp";
    public const string kPrefabName_Particles_SellOrTrash = "ParticleRoot_SellOrTrash";
    public const string kPrefabName_Particles_EarthImpact = "ParticleRoot_EarthImpact";
    public const string kPrefabName_Particles_Zzz = "ParticleRoot_Zzz";
    public const string kPrefabName_Particles_ChimneySmoke = "ParticleRoot_ChimneySmoke";
    /// <summary>
    /// The next in this numbering, ParticleRoot_OpenChest2, is listed further down as LightPillars.
    /// Look at both constants before changing or removing either chest effect.
    /// </summary>
    public const string kPrefabName_Particles_OpenChest1 = "ParticleRoot_OpenChest1";
    public const string kPrefabName_Particles_UserDirectedMonster = "ParticleRoot_UserDirectedAction";
    public const string kPrefabName_Particles_ChestUnlock = "ParticleRoot_ChestUnlock";
    public const string kPrefabName_Particles_NeighborHealBurst = "ParticleRoot_NeighborHealPulse";
    public const string kPrefabName_Particles_WinObjectParticles = "ParticleRoot_WinObject";
    public const string kPrefabName_Particles_LevelLootOrb = "ParticleRoot_LevelLootOrb";
    public const string kPrefabName_Particles_UIStarSlam = "ParticleRoot_StarSlam";
    public const string kPrefabName_Particles_BuildActivity = "ParticleRoot_BuildActivity";
    public const string kPrefabName_Particles_SpawnLife = "ParticleRoot_SpawnLife";
    public const string kPrefabName_Particles_ShopBuyImpact = "ParticleRoot_ShopBuyImpact";
    /// <summary>
    /// The identifier tells of an explosion but the template is named after the purchase, and the
    /// same goes for the chalice below. Search the content for GemPurchase and ChalicePurchase.
    /// </summary>
    public const string kPrefabName_Particles_GemExplosion = "ParticleRoot_GemPurchase";
    public const string kPrefabName_Particles_ChaliceExplosion = "ParticleRoot_ChalicePurchase";
    public const string kPrefabName_Particles_AdRewardImpact = "ParticleRoot_AdRewardImpact";
    public const string kPrefabName_Particles_KeyholeUnlock = "ParticleRoot_KeyholeUnlock_CloudDungeon";
    public const string kPrefabName_Particles_KeyholdPendingUnlock = "ParticleRoot_KeyholePendingMatch";
    /// <summary>
    /// Named for its look, though the template is the second of the chest effects. A change made
    /// for opened chests also shows wherever this constant is used.
    /// </summary>
    public const string kPrefabName_Particles_LightPillars = "ParticleRoot_OpenChest2";
    /// <summary>
    /// Has neither the beginning nor the ending of the other effects, so a search for ParticleRoot_
    /// passes it by.
    /// </summary>
    public const string kPrefabName_Particles_TempleUpgrade = "TempleFX";

    // Screens and their parts.
    public const string kPrefabName_Modal_1Button = "ModalDialogGeneric1Button";
    /// <summary>
    /// The scrollable dialog's template does not mention its button, so its name can't be had by
    /// adding an ending to the one-button dialog's.
    /// </summary>
    public const string kPrefabName_Modal_1Button_Scrollable = "ModalDialogGenericScrollableText";
    public const string kPrefabName_Modal_1ButtonFocalObject = "ModalDialogGeneric1ButtonFocalObj";
    public const string kPrefabName_Modal_2Button = "ModalDialogGeneric2Button";
    public const string kPrefabName_Modal_ConfirmPurchase = "ModalDialogConfirmPurchase";
    public const string kPrefabName_Modal_ConfirmStarterPackPurchase = "ModalDialogConfirmStarterPackPurchase";
    /// <summary>
    /// The rows of the scrolling menus follow no single spelling: View_BuildMenu_Scroll_Item,
    /// View_CRM_Shop_Menu_Scroll_Item and View_DragonBook_ScrollItem place their underscores
    /// differently. Take the constant rather than build the name from the menu's.
    /// </summary>
    public const string kPrefabName_View_BuildMenu_Scroll_Item = "View_BuildMenu_Scroll_Item";
    public const string kPrefabName_View_CRM_Offer_Menu_Item = "View_CRM_Offer_Menu_Item";
    public const string kPrefabName_View_CRMShopMenuScrollItem = "View_CRM_Shop_Menu_Scroll_Item";
    public const string kPrefabName_View_ShopMenu_Scroll_Item = "View_ShopMenu_Scroll_Item";
    public const string kPrefabName_View_TimedShopMenu_Scroll_Item = "View_TimedShopMenu_Scroll_Item";
    public const string kPrefabName_View_TimedShopMenu_Mystery_Item = "View_TimedShopMenu_Mystery_Item";
    public const string kPrefabName_View_BringHomeMenuItem = "View_BringHomeMenu_Scroll_Item";
    /// <summary>
    /// The menu says PremiumCurrency while its rows, in the next constant, say PremiumMenu. The two
    /// are separate templates and are looked up separately.
    /// </summary>
    public const string kPrefabName_View_PremiumMenu = "View_PremiumCurrency_Menu";
    public const string kPrefabName_View_PremiumMenuScrollItem = "View_PremiumMenu_Scroll_Item";
    public const string kPrefabName_View_PremiumCauldron = "PremiumPack_Large";
    /// <summary>
    /// The same template as kPrefabName_Currency_Premium below and as the first entry of
    /// kPrefabNames_Gems, where Numbered("Premium_", 3) starts with Premium_1_Root. Renaming it
    /// means changing all three places, and a new look shows in each use.
    /// </summary>
    public const string kPrefabName_View_PremiumDrawnIconGem = "Premium_1_Root";
    public const string kPrefabName_View_PremiumLandDrawnIcon = "PremLand1_DialogImg_Root";
    public const string kPrefabName_View_Bundle_StarterPackDrawnIcon = "Bundle_StarterPack_UI_Icon";
    public const string kPrefabName_View_DiscoveryScrollItem = "View_ItemDiscovered_Scroll_Item";
    public const string kPrefabName_View_DragonBookScrollItem = "View_DragonBook_ScrollItem";
    public const string kPrefabName_View_RewardScrollItem = "View_RewardMenu_Scroll_Item";
    public const string kPrefabName_LanguageSelectionItem = "LanguageSelectorItem";
    public const string kPrefabName_TomeTipWindow = "TomeTipContainer";
    public const string kPrefabName_InWorld_Confirmation = "View_InWorld_Confirmation";
    public const string kPrefabName_TNS = "View_TNS";
    public const string kPrefabName_DragonSleepControl = "View_DragonSleepControl";

    // Currencies and floating texts.
    public const string kPrefabName_Currency_Emblems = "Magic_Coin_1_Root";
    public const string kPrefabName_Currency_Stone = "Stone_1_Root";
    /// <summary>
    /// Shares its text with the icon constant in the block above, so both lead to one template and
    /// can't be given different looks without a second one.
    /// </summary>
    public const string kPrefabName_Currency_Premium = "Premium_1_Root";
    /// <summary>
    /// Has no _Root ending, unlike the emblems, stone and premium templates, so code that adds or
    /// strips that ending by rule would miss it.
    /// </summary>
    public const string kPrefabName_Currency_Energy = "Energy_1";
    public const string kPrefabName_Currency_StoneOverflow = "Stone_Overflow";
    public const string kPrefabName_Currency_CoinsOverflow = "Magic_Coin_Overflow";
    public const string kPrefabName_Currency_Life = "Icon_Currency_Life";
    /// <summary>
    /// This and the two constants below name floating texts, not the fog itself. The fog's own
    /// templates are Fog_Purple, Fog_Gold and Fog_Cloud_Dungeon, further down.
    /// </summary>
    public const string kPrefabName_FogArea = "FloatingTextPro_Fog_Goal";
    public const string kPrefabName_FogArea_CloudDungeon = "FloatingTextPro_CloudDungeon_Fog_Goal";
    public const string kPrefabName_PremiumLand_FogArea = "FloatingTextPro_PremiumLand_Fog_Goal";
    public const string kPrefabName_ObjectLabel1 = "FloatingTextPro_ObjectLabel1";
    /// <summary>
    /// A stem that ends in an underscore: an ending has to be added before it is looked up.
    /// GetPrefab takes names as they are and completes nothing.
    /// </summary>
    public const string kPrefabName_TextInfoNormal_Base = "FloatingTextPro_InfoNormal_";
    public const string kPrefabName_TextDragonPowerUp = "FloatingTextPro_DragonPower_Up";
    public const string kPrefabName_TextEngagementEventCurrency = "FloatingTextPro_EngagementEventCurrency";

    // Eggs and the egg bank.
    public const string kPrefabName_CategoryMysteryEggs = "Category_MysteryEggs_Root";
    public const string kPrefabName_EggBank = "EggBank";
    public const string kPrefabName_EggBankMystery = "EggBankMystery";
    /// <summary>
    /// The egg and its reveal effect turn their words round: JeweledEggDecision here, but
    /// DecisionEgg_RevealFX below. Neither name can be derived from the other, and
    /// JeweledEgg_RevealFX is a third template.
    /// </summary>
    public const string kPrefabName_DecisionEgg = "JeweledEggDecision";
    public const string kPrefabName_JeweledEgg_RevealFX = "JeweledEgg_RevealFX";
    public const string kPrefabName_DecisionEgg_RevealFX = "DecisionEgg_RevealFX";
    /// <summary>
    /// The mystery bank has its own effects beside those of the plain bank. Both have one for
    /// idling in camp, EggBankMysteryCampIdleFX and EggBankCampIdleFX, so a change to that effect
    /// may be wanted twice.
    /// </summary>
    public const string kPrefabName_EggBankMysteryActive_InBankFX = "EggBankMysteryActive_InBankFX";
    public const string kPrefabName_EggBankMysteryCampIdleFX = "EggBankMysteryCampIdleFX";
    public const string kPrefabName_JeweledEggHudHitFX = "JeweledEggHudHitFX";
    public const string kPrefabName_EggBankCampIdleFX = "EggBankCampIdleFX";
    public const string kPrefabName_EggBankHudBounceFX = "EggBankHudBounceFX";
    public const string kPrefabName_JeweledEggCampIdleFX = "JeweledEggCampIdleFX";

    // On boards and maps.
    public const string kPrefabName_Tutorial_GoalStar = "Tutorial_GoalStar";
    public const string kPrefabName_GoToCampIcon = "Tutorial_GoToCamp";
    public const string kPrefabName_TapArrow = "TapArrow_Root";
    public const string kPrefabName_DoubleTapArrow = "DoubleTapArrow_Root";
    public const string kPrefabName_SpeechBubbleWithDragon = "Icon_SpeechWithDragon";
    public const string kPrefabName_ScreenshotSetCapture = "ScreenshotSetCapture";
    public const string kPrefabName_ImmuneLand = "View_InWorld_ImmuneLand";
    public const string kPrefabName_ImmuneLand_Popup = "View_InWorld_ImmuneLand_Popup";
    public const string kPrefabName_KeyObject_Popup = "View_InWorld_KeyObject_Popup";
    public const string kPrefabName_DailyQuest_Ship = "Rivu_Ship";
    public const string kPrefabName_DailyQuest_ProgressOverlay = "View_InWorld_DailyQuest_Progress";
    public const string kPrefabName_DailyQuest_Rucksack = "QuestGiver_Rucksack";
    /// <summary>
    /// The plain rucksack's name with _Bonus added, yet a template of its own: a change to the
    /// plain one has to be checked here as well.
    /// </summary>
    public const string kPrefabName_DailyQuest_Rucksack_Bonus = "QuestGiver_Rucksack_Bonus";
    public const string kPrefabName_DailyQuest_ItemTrail_FX = "ItemTrailFX";
    public const string kPrefabName_DailyQuest_ItemHit_FX = "ItemHitFX";
    /// <summary>
    /// The identifier says LifeFlower and the template Dreamflower; the number is the same in both,
    /// so 2 leads to Dreamflower_2 and 3 to Dreamflower_3.
    /// </summary>
    public const string kPrefabName_LifeFlower2 = "Dreamflower_2";
    public const string kPrefabName_LifeFlower3 = "Dreamflower_3";
    public const string kPrefabName_RivuIdle = "Rivu_Idle";
    public const string kPrefabName_DragonCrimson1 = "Dragon_Crimson_1_Root";
    public const string kPrefabName_DropTargetInfo = "DropTarget_Root";
    public const string kPrefabName_CloudDungeon_Key = "Key_Cloud_Dungeon";
    /// <summary>
    /// The lock and the hint below begin with MysticCloud, while the key and the fog have
    /// Cloud_Dungeon in their names. A search for one of these words finds just part of what the
    /// cloud dungeon uses.
    /// </summary>
    public const string kPrefabName_CloudDungeon_LockAndClouds = "MysticCloud_LockAndCloudsImage";
    public const string kPrefabName_CloudDungeon_HowToUnlock = "MysticCloud_HowToUnlock";
    public const string kPrefabName_FogPurple = "Fog_Purple";
    public const string kPrefabName_FogGold = "Fog_Gold";
    public const string kPrefabName_Fog_CloudDungeon = "Fog_Cloud_Dungeon";
    public const string kPrefabName_BlueUseArrow = "BlueUseArrow_Root";
    public const string kPrefabName_GreenArrowDown = "GreenDownArrow_Root";
    /// <summary>
    /// Also the first entry of kPrefabNames_LootOrbs, which Numbered builds as Loot_Orb_1_Root to
    /// Loot_Orb_6_Root. Renaming the template breaks that list as well as this constant.
    /// </summary>
    public const string kPrefabName_LootOrb1 = "Loot_Orb_1_Root";
    public const string kPrefabName_GroundGrid = "SkewedGrid";
    /// <summary>
    /// A full template name, not the _Root ending that many others carry.
    /// </summary>
    public const string kPrefabName_Root = "Root";
    public const string kPrefabName_LifeEssence = "Life_Essence_Root";
    public const string kPrefabName_CellSide_BrownRock = "CellSide_BrownRock";
    public const string kPrefabName_Lock = "Lock";
    public const string kPrefabName_RewardChest_Free = "Reward_Chest_Free";
    public const string kPrefabName_RewardChest_Elite = "Reward_Chest_Elite";
    public const string kPrefabName_RewardChest_Exalted = "Reward_Chest_Exalted";
    public const string kPrefabName_PurpleStar = "Purple_Star_1";
    public const string kPrefabName_WorldMap_StarSet = "MapLevel_StarSet";
    public const string kPrefabName_WorldMap_StarPair = "MapLevel_StarPair";
    /// <summary>
    /// The second map has its own star pair, marked by the ending _worldv2. The effects for a newly
    /// completed level are split between the maps in the same way.
    /// </summary>
    public const string kPrefabName_WorldMap_StarPair_v2 = "MapLevel_StarPair_worldv2";
    public const string kPrefabName_HomeInfo_HealLand = "HomeInfo_HealLand";
    public const string kPrefabName_WorldMap_LevelInProgressText = "WorldMapText-InProgress";
    public const string kPrefabName_v2Node_NextNodeFX_Normal = "NextLevel_Normal_Indicator";
    public const string kPrefabName_v2Node_NextNodeFX_Challenge = "NextLevel_Callenge_Indicator";
    public const string kPrefabName_v2Node_NextNodeFX_Rivedir = "NextLevel_Rivedir_Indicator";
    /// <summary>
    /// Nothing in the template's name tells of points, so look at uses of this constant before
    /// changing that object for another purpose.
    /// </summary>
    public const string kPrefabName_Points = "TriPhase_6_Root";
    public const string kPrefabName_DragonPower = "LevelInfo_DragonPowerIcon";
    public const string kPrefabName_Time = "LevelInfo_Time";
    public const string kPrefabName_BundleTimeDownMeter = "View_InWorld_TimedownMeter";
    /// <summary>
    /// The ordinary meter's name with _Dupe added. The two are looked up separately, so a change to
    /// one leaves the other as it was.
    /// </summary>
    public const string kPrefabName_BundleTimeDownMeter_Dupe = "View_InWorld_TimedownMeter_Dupe";
    public const string kPrefabName_GameObject_RedTarget = "RedTarget";
}
