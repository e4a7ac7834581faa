using Quillmere.Backend.RemoteConfig;

namespace Quillmere.Social;

/// <summary>A player, as the server knows them. The fields are the members of its JSON, so any text may be missing.</summary>
public class HWUserModel
{
    public string? UserId;
    public string? Tag;
    public string? UserName;
    public string? CampName;
    public string? NimbrelId;

    /// <summary>The name of a built-in portrait, or a web address.</summary>
    public string? ProfilePicUrl;

    public int DragonPower;
    public int DragonsDiscovered;
    public int Score;
    public int StarCount;
    public string? BestLevelId;
    public bool Disabled;

    // What the local player has done about this one.
    public bool Block;
    public bool Hide;

    public override string ToString() => $"Id: {UserId}, Tag: {Tag}, Name: {UserName}";

    /// <summary>Whether a list shows the record.</summary>
    public virtual bool ShouldAppear(bool editMode) => true;

    internal string CampOrUserName() => (string.IsNullOrEmpty(CampName) ? UserName : CampName) ?? "";

    internal void TakeProfileOf(HWUserModel other)
    {
        (UserId, ProfilePicUrl, UserName, CampName) = (other.UserId, other.ProfilePicUrl, other.UserName, other.CampName);
        (DragonPower, DragonsDiscovered, Score, StarCount) = (other.DragonPower, other.DragonsDiscovered, other.Score, other.StarCount);
        Disabled = other.Disabled;
    }

    /// <summary>The game's server never sends this kind.</summary>
    public sealed class Friend : HWUserModel
    {
        public int ProfileType;
        public string? Source;
        public int Status;

        public Friend() { }

        public Friend(HWUserModel user) => TakeProfileOf(user);

        internal bool IsNpc => ProfileType == EFSocialGBSModuleConsts.PlayerProfileType.NPC;

        public override bool ShouldAppear(bool editMode) =>
            !Disabled && (editMode ? (Block || !EmberfoldAppConfig.FRIEND_REPORTING_ENABLED) && !IsNpc : !Hide && !Block);
    }

    /// <summary>The local player.</summary>
    public sealed class Player : HWUserModel
    {
        public int RewardsClaimed;
        public int InvitesSent;
        public long InviteResetTimestamp;
        public long GiftResetTimestamp;
        public List<string> GiftRecipients = [];

        public int GiftsSent => GiftRecipients.Count;

        public bool IsCreated() => !string.IsNullOrEmpty(Tag);

        public override bool ShouldAppear(bool editMode) => !editMode;
    }
}
