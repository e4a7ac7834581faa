using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>A bar over an object.</summary>
public sealed partial class Component_ProgressMeter : Component;
