using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>A text over a board object.</summary>
public sealed partial class Component_ObjectLabel : Component;
