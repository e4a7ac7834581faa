/*
 * Builds the bundles that BundleService keeps by id. Create makes new BundleData and new item
 * lists at each call and reads the starter pack switch then, so a changed switch shows only after
 * a rebuild. Starter, Chest and Manual each describe one kind of bundle; the last two go through
 * ByRule, which derives the id from the name. Things spreads counted pairs into single items, and
 * ByHand gives the rule of a bundle that no star count brings on.
 */
using System.Linq;
using Quillmere.Backend.RemoteConfig;

namespace Quillmere.Economy;

/// <summary>All bundles: what is in them, what they cost, and for how long they are on offer.</summary>
internal static class BundleCatalogue
{
    /// <summary>How many goals of the camp have been reached.</summary>
    public const string CampStars = "hometotalstar";

    /// <summary>
    /// Used twice: the starter pack names it as its successor, and the free bundle below has it as
    /// its id. Both must stay the same, or the successor can't be found.
    /// </summary>
    private const string ExpiredStarterPack = "starter_pack_expired_bundle";

    /// <summary>
    /// One instance serves both free bundles. Its properties can't be set after construction, so
    /// neither bundle can change it for the other.
    /// </summary>
    private static readonly BundleConfig _free = new(BundlePurchaseType.FREE, 0, null, null, ExpireSeconds: -1);

    /// <summary>
    /// The order matters: the service keeps it, so bundles that answer to the same count are
    /// handled in this order.
    /// </summary>
    public static BundleData[] Create() =>
    [
        Starter(
            BundleService.StarterPack, new(BundlePurchaseType.IAP, 0, "starter_pack", null, ExpireSeconds: 600, ExpiredStarterPack),
            [
                .. Things(("Dragon_Crimson_Nest", 2), ("GoldStorage_5", 1), ("Dragon_Pegasus_Nest", 3)),
                new("Premium_2_Root", BundleItemType.GEM, 250),
            ]),
        Starter(ExpiredStarterPack, _free, Things(("Bones 1", 4), ("NullSkull1", 1), ("NullSkull2", 1))),
        Starter("starter_pack_goldchest_bundle", _free, Things(
            ("Magic_Coin_4_Root", 1), ("Dragon_Pegasus_0", 1), ("Dragon_Grass_Chest", 1),
            ("Gold_Vault_1", EmberfoldAppConfig.STARTER_PACK_ENABLED ? 1 : 0))),

        Chest(1, gems: 100, seconds: 1200, stars: 10,
            ("Dreamflower_5", 1), ("Dragon_Grass_Nest", 4), ("Dragon_Butterfly_1_Root", 1), ("MonsterHouse_4", 1)),
        Chest(2, gems: 250, seconds: 3600, stars: 25,
            ("Green_Tree_4", 1), ("Dragon_Green_Nest", 6), ("Dragon_Pegasus_1_Root", 1), ("ChestOfStones_1", 1)),
        Chest(3, gems: 150, seconds: 900, stars: 40,
            ("PileOfRiches_2", 1), ("Dragon_Crimson_Nest", 4), ("Dragon_Butterfly_1_Root", 1), ("GoldStorage_5", 1)),
        Chest(4, gems: 150, seconds: 540, stars: 62,
            ("Dragon_Moon_0", 3), ("Dragon_Rock_Nest", 4), ("Dragon_Pegasus_1_Root", 1), ("StoneStorage_5", 1)),
        Chest(5, gems: 250, seconds: 2700, stars: 95,
            ("Dragon_Skeleton_0", 3), ("Dragon_Spotted_Nest", 4), ("Dragon_Butterfly_2_Root", 1), ("CloudyMountain_1", 1)),
        Chest(6, gems: 150, seconds: 7200, stars: 130,
            ("Dragon_Wood_0", 3), ("Dragon_Sharp_Nest", 4), ("Dragon_Pegasus_1_Root", 1), ("Idol_Kattryx", 4)),
        Chest(7, gems: 300, seconds: 660, stars: 148,
            ("Dragon_Nature_0", 5), ("Dragon_Tribal_Nest", 4), ("Dragon_MidasDuck_2_Root", 1), ("Idol_Gromblin", 4)),
        Chest(8, gems: 250, seconds: 1500, stars: 176,
            ("Dragon_Sun_0", 3), ("Dragon_Cosmos_Nest", 5), ("Dragon_MidasDuck_2_Root", 1), ("Mystery_Egg_1_Nest", 3)),
        Chest(9, gems: 400, seconds: 12000, stars: 201,
            ("Dragon_Ice_0", 3), ("Dragon_Sentinal_Nest", 1), ("Dragon_Life_2_Root", 1), ("Fallen_Star_4", 1)),

        Manual("remotetimedbundle_test", BundlePurchaseType.GEM, gems: 150, seconds: 120000,
            ("Dragon_Ice_0", 3), ("Dragon_Sentinal_Nest", 1), ("Dragon_Life_2_Root", 1), ("Fallen_Star_4", 1)),
        Manual(BundleService.BabyDragons, BundlePurchaseType.IAP, gems: 0, seconds: 259200,
            ("Dragon_Terra_1_Root", 1), ("Dragon_Blaze_1_Root", 1), ("Dragon_Zephyr_1_Root", 1), ("Dragon_River_1_Root", 1),
            ("Dragon_Jungle_1_Root", 1), ("Dragon_Terra_Nest", 1), ("Dragon_Blaze_Nest", 1), ("Dragon_Zephyr_Nest", 1),
            ("Dragon_River_Nest", 1), ("Dragon_Jungle_Nest", 1)),
    ];

    /// <summary>
    /// Takes the id as it is, so it must be given in lower case: the service lowers the id it is
    /// asked for, but not the one it stores.
    /// </summary>
    private static BundleData Starter(string id, BundleConfig config, List<BundleItem> items) =>
        new(id, null, null, BundleType.STARTER_BUNDLE, config, ByHand(statKey: null, statValue: null)) { BundleItems = items };

    /// <summary>
    /// Chest 1 becomes the template "TimedBundleChest_1" with the id "timedbundlechest_1"; it costs
    /// 100 gems, falls at 10 stars and lasts 1200 seconds, which is 20 minutes.
    /// </summary>
    private static BundleData Chest(int number, int gems, int seconds, int stars, params (string, int)[] things) => ByRule(
        $"TimedBundleChest_{number}", BundlePurchaseType.GEM, gems, seconds,
        new(BundleEnableAction.FALL_FROM_SKY, BundleEnableRuleType.CAMP_STARS, CampStars, stars), things);

    /// <summary>
    /// The action of its rule is not FALL_FROM_SKY, so no chest drops for it; other code has to
    /// start its timer.
    /// </summary>
    private static BundleData Manual(string id, BundlePurchaseType purchase, int gems, int seconds, params (string, int)[] things) =>
        ByRule(id, purchase, gems, seconds, ByHand(statKey: "", statValue: 0), things);

    private static BundleData ByRule(
        string name, BundlePurchaseType purchase, int gems, int seconds, BundleEnableConfig rule, (string, int)[] things)
    {
        // Invariant, so that the id comes out the same in each language of the device.
        var id = name.ToLowerInvariant();
        // The id serves as the premium pack's id, too, while the name keeps its capitals, for it
        // is the template that DropChest creates.
        return new(id, "", null, BundleType.ENABLE_BY_RULE, new(purchase, gems, id, name, seconds), rule) { BundleItems = Things(things) };
    }

    private static BundleEnableConfig ByHand(string? statKey, int? statValue) =>
        new(BundleEnableAction.STATIC_ON_MAP, BundleEnableRuleType.MANUALLY_TRIGGERED, statKey, statValue);

    /// <summary>
    /// ("Bones 1", 4) becomes four items in a row, each with Amount 0, because a chest's loot is
    /// added one object at a time. A count of 0 yields no item, which is how the gold vault drops
    /// out when its switch is off; a negative count throws.
    /// </summary>
    private static List<BundleItem> Things(params (string Kind, int Count)[] things) =>
        [.. things.SelectMany(static thing => Enumerable.Repeat(thing.Kind, thing.Count)).Select(static kind => new BundleItem(kind))];
}
