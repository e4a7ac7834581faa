using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>The live event: a level and its rewards for some days.</summary>
public static partial class HWEventManager
{
    [Pending]
    public static bool ShouldTryLoadEvent => false;

    [Pending]
    public static bool ShouldTryFetchNewEvent => false;

    [Pending]
    public static bool IsEventLoadedWithError => false;

    /// <summary>A saved event level can still be played.</summary>
    [Pending]
    public static bool IsLive(string levelID) => false;

    [Pending]
    public static void Init() { }

    [Pending]
    public static void LoadEvent() { }

    /// <summary>The player's record of the event that is held now, or none.</summary>
    [Pending]
    public static SaveData_Event? GetEventSaveDataForCurrentEvent() => null;
}
