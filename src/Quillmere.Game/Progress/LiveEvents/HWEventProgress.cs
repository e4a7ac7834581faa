using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>How far an amount of event currency gets the player.</summary>
[Pending]
public sealed partial class HWEventProgress;
