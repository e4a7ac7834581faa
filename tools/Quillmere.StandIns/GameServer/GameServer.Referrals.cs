/*
 * Lets a player enter another's referral code once and pays both. The one who enters it learns of
 * the gems from the answer alone, while the owner gets them as a message in the inbox. Because
 * that answer can get lost, the key sent with the call is kept, and the same key gets the same
 * answer again.
 */
using System.Security.Cryptography;
using Quillmere.Online;
using Quillmere.Social;

namespace Quillmere.StandIns;

public sealed partial class Account
{
    public string ReferralCode { get; set; } = RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ", length: 6);

    /// <summary>How many have entered it.</summary>
    public int Referrals { get; set; }

    public bool WasReferred { get; set; }

    /// <summary>With which the code was entered: whoever asks with it again has missed the answer.</summary>
    public string? ReferralKey { get; set; }
}

// A code pays both sides: whoever enters it once, its owner for ten friends.
public sealed partial class GameServer
{
    private const int ReferralGems = 25;
    private const int MostReferrals = 10;

    [Operation(APIType.GetReferralCode)]
    private static GetReferralCodeModel GetReferralCode(Call call) => new("Here", call.Player.ReferralCode, "200");

    [Operation(APIType.UseReferralCode)]
    private UseReferralCodeModel UseReferralCode(Call call)
    {
        var (player, code) = (call.Player, call["referralcode"].Trim().ToUpperInvariant());
        // A player's own code counts as unknown.
        if (State.Accounts.Find(account => account.ReferralCode == code && account != player) is not { } owner)
            return new("No such code", 0, "404");
        // Has to come before the refusals below, and pays the owner nothing more. A call without a
        // key is never taken for a repeat.
        var key = call.Header(Terminology.AnswerKey);
        if (player.WasReferred && key.Length > 0 && key == player.ReferralKey)
            return new("Welcome", ReferralGems, "200");
        if (player.WasReferred)
            return new("Invited before", 0, "405");
        if (owner.Referrals >= MostReferrals)
            return new("Used up", 0, "403");

        (player.WasReferred, player.ReferralKey) = (true, key);
        owner.Referrals++;
        owner.Messages.Add(new InboxMessage("Refral", player.Name, ReferralGems));
        return new("Welcome", ReferralGems, "200");
    }
}
