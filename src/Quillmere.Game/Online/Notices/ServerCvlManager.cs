using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Levels;

namespace Quillmere.Online;

/// <summary>Fetches the messages of the server.</summary>
[Pending]
public sealed partial class ServerCvlManager : Component
{
    /// <summary>The place on the world map of the level that was opened last.</summary>
    public static int indexLevel { get; set; }

    internal static void Reset() => indexLevel = 0;

    public static void LevelClicked(WorldMapLocation level)
    {
        const string Furthest = "indexLevelGame";
        if (WorldMapManager.Instance.worldMapLocations.IndexOf(level) is >= 0 and var index)
            indexLevel = index;
        if (Preferences.Current.GetInt(Furthest, -1) < indexLevel)
            Preferences.Current.SetInt(Furthest, indexLevel);
    }

    /// <summary>Opens the page on which the player writes to support.</summary>
    [Pending]
    public static void ShowDialogSupport() { }
}
