using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>The house in which dragons sleep.</summary>
public sealed partial class Component_MonsterHome : Component;
