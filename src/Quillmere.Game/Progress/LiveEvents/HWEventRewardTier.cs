using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>A step of the live event, with its reward.</summary>
[Pending]
public sealed partial class HWEventRewardTier;
