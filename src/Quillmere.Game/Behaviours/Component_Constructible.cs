using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>A site that dragons build.</summary>
public sealed partial class Component_Constructible : Component;
