using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>A breed in the dragon book.</summary>
[Pending]
public sealed partial class DragonBreed;
