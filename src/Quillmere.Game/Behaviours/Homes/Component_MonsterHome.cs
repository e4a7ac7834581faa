using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>The house in which dragons sleep.</summary>
public sealed partial class Component_MonsterHome : Component
{
    /// <summary>The home that the player selected last.</summary>
    public static Component_MonsterHome? FocusedHome { get; set; }

    /// <summary>Who is inside to sleep; it is the turn of the first.</summary>
    [Pending]
    public List<Monster> Sleepers { get; } = [];

    [Pending]
    public List<Monster> Relaxers { get; } = [];

    /// <summary>Until homes have rooms, dragons come out as they went in, but rested.</summary>
    [Pending]
    public void EnterHome(Monster monster, HomeEnterReasonID reason, bool loadedFromSave)
    {
        monster.RefreshWorkCapacity(0);
        monster.RestoreLocalScale();
        monster.ExitedHome(setToWander: true, Get<DrawnObject>()!);
    }

    /// <summary>Takes one dragon out at once.</summary>
    [Pending]
    public void ForceDragonOutOfHome(Monster monster, bool spreadOut, bool setToWander) { }

    /// <summary>Wakes the first in the row, with some jobs more than usual, and returns them.</summary>
    [Pending]
    public List<Monster> Wake_N_Sleepers(int count, int bonusWorkCapacity) => [];

    /// <summary>How long who comes now would have to wait.</summary>
    [Pending]
    public float GetSleepSecondsLeftForAllOccupants() => 0;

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

    internal static void Reset() => FocusedHome = null;
}
