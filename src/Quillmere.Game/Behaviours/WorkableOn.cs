using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Something that dragons work on.</summary>
public sealed partial class WorkableOn : Component;
