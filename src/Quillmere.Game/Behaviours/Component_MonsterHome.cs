using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>The house in which dragons sleep.</summary>
public sealed partial class Component_MonsterHome : Component
{
    /// <summary>The home that the player selected last.</summary>
    public static Component_MonsterHome? FocusedHome { get; set; }

    /// <summary>Lets one out that only rests.</summary>
    [Pending]
    public void Tapped() { }

    /// <summary>Returns how many were inside.</summary>
    [Pending]
    public int EjectAllMonstersWithoutRest() => 0;

    [Pending]
    public SaveData_MonsterHome GetSaveDataObject() => new();

    [Pending]
    public void InitFromSaveData(SaveData_MonsterHome data) { }

    /// <summary>The game goes on after a pause, in which dragons have slept too.</summary>
    [Pending]
    public static void Application_UnSuspended() { }
}
