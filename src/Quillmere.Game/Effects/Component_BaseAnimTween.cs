using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>The idle animation of a board object.</summary>
public sealed partial class Component_BaseAnimTween : Component;
