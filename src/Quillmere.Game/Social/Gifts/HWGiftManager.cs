using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>A kind of object that friends send each other, and its weight in the draw.</summary>
public sealed record HWGiftVO(string rewardId, float chance);

/// <summary>A gift on its way.</summary>
/// <param name="PlayerId">The other player.</param>
/// <param name="GiftId">A kind of object.</param>
/// <param name="GiftRequestKey">The server's name for a gift that has arrived.</param>
public sealed record HWGiftModel(string? PlayerId, string? GiftId, string? GiftRequestKey);

/// <summary>One answer to several gifts.</summary>
public sealed record GifAndtype(string[] giftKeys, int responseType);

/// <summary>Draws the gift that a friend gets.</summary>
public static class HWGiftManager
{
    /// <summary>The egg that only comes from friends.</summary>
    public const string FriendDragon = "Dragon_Friend_0";

    public static IReadOnlyList<HWGiftVO> GiftData { get; } =
    [
        new(PrefabDB.kPrefabName_LifeFlower3, 0.0033f),
        new(PrefabDB.kPrefabName_LifeFlower2, 0.015f),
        new(PrefabDB.kPrefabName_Currency_Emblems, 0.285f),
        new("Life_Orb_1_Root", 0.285f),
        new("Dreamflower_1", 0.02f),
        new("Green_Tree_1", 0.02f),
        new("Green_Tree_2", 0.0033f),
        new("Green_Tree_1", 0.0033f),
        new("Autumn_Tree_Leaf", 0.02f),
        new("Grass_1", 0),
        new("Unearthed Skeleton", 0),
        new(FriendDragon, 0.03f),
        new("Dragon_Friend_0_Fragment", 0.1f),
    ];

    public static bool IsGift(string? kind) => GiftData.Any(gift => gift.rewardId == kind);

    public static HWGiftVO GetRandomGift()
    {
        var drawn = Chance.Current.Value * GiftData.Sum(static gift => gift.chance);
        var passed = 0f;
        foreach (var gift in GiftData)
            if ((passed += gift.chance) > drawn)
                return gift;
        return GiftData[0];
    }
}
