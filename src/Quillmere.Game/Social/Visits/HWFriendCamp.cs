using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>What was downloaded of a friend's camp.</summary>
[Pending]
public sealed partial class HWFriendCamp;
