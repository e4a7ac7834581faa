/*
 * Fills the server with twelve ready-made accounts and introduces them to each new player. Seed
 * turns every row of _neighbours into an account with a profile, a referral code and a packed
 * camp. Welcomed later runs through the same rows, once for each player, and makes the
 * friendships, the block, the invitations and the gifts that the row asks for. The two meet by
 * name: Welcomed looks up the accounts that Seed has added.
 */
using System.Linq;
using Quillmere.Engine;
using Quillmere.Social;

namespace Quillmere.StandIns;

// The twelve who were here first, and how each of them meets a newcomer.
public sealed partial class GameServer
{
    /// <summary>
    /// A neighbour's score is its power times this, so grandnap with 260 leads with 104,000.
    /// </summary>
    private const int ScoreForPower = 400;

    /// <summary>
    /// The order matters, since a row's index picks its referral code and its picture: a row put in
    /// the middle changes both for all that follow. BuiltIn must have a picture for every row. In
    /// the camp of fivesonly, the conditions on X and Y make blocks of two by two with a gap of one
    /// between them, and each block holds one kind.
    /// </summary>
    private static readonly Neighbour[] _neighbours =
    [
        new("slowkettle", "Second Breakfast", 4, 9, new("A", ["Crimson_2"], static s => s.Turn switch
        {
            0 => "MonsterHouse_1",
            3 => "Dreamflower_4",
            _ => null,
        })) { IsFriend = true },
        new("ninepebbles", "Rock Choir", 9, 14, new("ABC", ["Sumac_2", "Sumac_1", "Crimson_2"],
            static s => s.Y % 2 == 0 && s.Distance < 6 ? $"LivingStone_{s.Y / 2 % 5 + 1}" : null)) { IsFriend = true, Gifts = 1 },
        new("golabkhatun", "باغ بی‌عجله", 14, 20, new("ABC", ["Butterfly_3", "Butterfly_2", "Butterfly_1", "Grass_2"],
            static s => s.Turn == 0 ? "LifeTree_6" : s.Distance is > 1.9f and < 3 ? "Dreamflower_5" : null)) { IsFriend = true, Gifts = 3 },
        new("oddsock", "Where Was I", 7, 11, new("AB", ["Quince_1", "Quince_1", "Grass_2", "Grass_2"],
            static s => s.Turn < 24 ? Jumble(s.Turn / 2) : null)) { Asks = true },
        new("fivesonly", "Five Or Nothing", 36, 33, new("ABCD", ["Saffron_3", "Saffron_3", "Saffron_3", "Saffron_3"],
            static s => s.X % 3 < 2 && s.Y % 3 < 2 ? Jumble(s.X / 3 + 5 * (s.Y / 3)) : null)) { Asks = true },
        new("chaidaghi", "قوری‌آباد", 22, 27, new("ABCD", ["Pomegranate_3", "Pomegranate_2", "Crimson_3", "Crimson_1"],
            static s => s.Turn < 42 && s.Turn % 7 == 0 ? "MonsterHouse_3" : s.Turn % 5 == 0 ? "Dreamflower_3" : null))
            { Temper = Temper.Accepts },
        new("mossboots", "Do Not Mow", 18, 24, new("ABCD", ["Grass_3", "Grass_3", "Pistachio_2"],
            static s => $"DragonGrass_{(s.X * s.Y + s.X) % 4 + 1}_Root")),
        new("paperboat", "The Margins", 58, 36, new("ABCD", ["Paper_4", "Paper_3", "Paper_3", "Paper_2", "Paper_2", "Paper_1"],
            static s => s.Turn % 4 == 0 ? $"Carpet_{s.Turn / 4 % 4 + 1}" : null)) { Temper = Temper.Accepts },
        new("badbadak", "پشت‌بام", 75, 36, new("ABCDEP", ["Kite_4", "Kite_4", "Kite_3", "Kite_2", "Kite_1"],
            static s => s.Turn % 3 == 0 ? Jumble(s.Turn / 3) : null)) { Temper = Temper.Declines },
        new("grandnap", "Sixteen Letters!", 260, 36, new("ABCDEFPQ", ["Crimson_4", "Grass_4", "Butterfly_4", "Mulberry_4"],
            static s => s.Turn switch { 0 => "Dreamflower_8", 40 => "Monument_8", < 9 => null, _ => Jumble(s.X / 2 + 7 * (s.Y / 2)) })),
        new("justarrived", "", 0, 3, Camp: null),
        new("inkblot", "Mine Mine Mine", 5, 8, new("AB", ["Mulberry_2"],
            static s => s.Turn % 3 > 0 ? $"Magic_Coin_{s.Turn % 4 + 3}_Root" : null) { IsGrey = true }) { IsBlocked = true },
    ];

    /// <summary>
    /// Goes round the twelve kinds, so 14 gives the third, "LivingStone_3". The number mustn't be
    /// negative, as the remainder would then be negative too and no valid index.
    /// </summary>
    private static string Jumble(int number)
    {
        string[] kinds =
        [
            "Dreamflower_5", "LifeTree_4", "LivingStone_3", "DragonGrass_3_Root", "Magic_Coin_3_Root", "Dreamflower_3", "Stone_2_Root",
            "LifeTree_3", "Treasure_Chest_2", "Dreamflower_6", "Fallen_Star_2", "Dragon_Butterfly_0",
        ];
        return kinds[number % kinds.Length];
    }

    partial void Seed(Stage stage)
    {
        // Read once and used for all the camps.
        var map = SeededCamp.ReadMap();
        foreach (var (i, neighbour) in _neighbours.Index())
        {
            var account = AddAccount(neighbour.Name);
            (account.Temper, account.ReferralCode) = (neighbour.Temper, "CAMP" + new string((char)('A' + i), 2));
            // Cut into the same size of packet that SendPack allows. A neighbour without a camp
            // gets no packets, so a visitor is told of 0.
            account.CampPackets = [.. neighbour.Camp?.Pack(map).Chunk(PackSize).Select(static packet => new string(packet)) ?? []];
            account.Profile = new HWUserModel
            {
                CampName = neighbour.CampName,
                ProfilePicUrl = Component_View_CampProfilePic.BuiltIn[i],
                DragonPower = neighbour.Power,
                StarCount = neighbour.Stars,
                Score = neighbour.Power * ScoreForPower,
            };
        }
    }

    /// <summary>They greet a player who first looks for company.</summary>
    private Account Welcomed(Account player)
    {
        // Someone already welcomed gets an empty round, so calling this before every list is cheap
        // and repeats no gift. A neighbour whose account isn't found is skipped.
        foreach (var neighbour in player.IsWelcomed ? [] : _neighbours)
        {
            if (AccountNamed(neighbour.Name) is not { } account)
                continue;

            if (neighbour.IsFriend)
                Befriend(player, account);
            if (neighbour.IsBlocked)
                Block(player, account);
            // Posted directly, since SendGift and FriendShip act for a caller and apply rules that
            // a greeting doesn't need.
            if (neighbour.Asks)
                Post(account, player, giftId: "");
            for (var i = 0; i < neighbour.Gifts; i++)
                Post(account, player, "Dreamflower_2");
        }

        player.IsWelcomed = true;
        return player;
    }

    /// <summary>
    /// A row of the table. Power and Stars go into the profile only, and a null Camp means there is
    /// nothing to visit.
    /// </summary>
    private sealed record Neighbour(string Name, string CampName, int Power, int Stars, SeededCamp? Camp)
    {
        /// <summary>
        /// Unless a row says otherwise, an invitation to a neighbour simply waits, until
        /// GetFriendShipList clears it after a day.
        /// </summary>
        public Temper Temper { get; init; } = Temper.Ignores;

        public bool IsFriend { get; init; }

        public bool IsBlocked { get; init; }

        /// <summary>Invites every newcomer.</summary>
        public bool Asks { get; init; }

        public int Gifts { get; init; }
    }
}
