using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>The house in which dragons sleep.</summary>
public sealed partial class Component_MonsterHome : Component
{
    /// <summary>The home that the player selected last.</summary>
    public static Component_MonsterHome? FocusedHome { get; set; }

    /// <summary>The game goes on after a pause, in which dragons have slept too.</summary>
    [Pending]
    public static void Application_UnSuspended() { }
}
