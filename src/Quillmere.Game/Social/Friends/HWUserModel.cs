using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>Another player, as the server knows them.</summary>
[Pending]
public sealed partial class HWUserModel;
