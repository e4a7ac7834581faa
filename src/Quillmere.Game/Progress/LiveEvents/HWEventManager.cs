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
    public static (string? Main, string? Data) GetVariantInfo() => default;

    [Pending]
    public static void Init() { }

    [Pending]
    public static void LoadEvent() { }

    /// <summary>None while no event is held.</summary>
    [Pending]
    public static HWEventDefinition? eventDefinition => null;

    /// <summary>Gives event currency, and the rewards that it brings.</summary>
    /// <param name="amount">How much.</param>
    /// <param name="x">Where in the camp rewards appear.</param>
    /// <param name="y">The same.</param>
    [Pending]
    public static void RecieveEventCurrency(int amount, float x, float y) { }

    /// <summary>The player's record of the event that is held now, or none.</summary>
    [Pending]
    public static SaveData_Event? GetEventSaveDataForCurrentEvent() => null;

    [Pending]
    public static IEnumerator<Wait> WaitAndFetchEventData()
    {
        yield break;
    }

    [Pending]
    public static void OnSave(SaveData_PlayerData data) { }

    [Pending]
    public static void OnLoad(SaveData_PlayerData data) { }

    [Pending]
    public static bool AreAnyEventsUnderway() => false;

    /// <summary>The first event that the player has entered and that is not over.</summary>
    [Pending]
    public static SaveData_Event? GetEventUnderWay() => null;

    [Pending]
    public static bool ShouldShowEventTeaser() => false;

    [Pending]
    public static bool ShouldShowEventPromo() => false;
}
