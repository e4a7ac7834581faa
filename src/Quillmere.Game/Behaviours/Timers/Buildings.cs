using Quillmere.Boards;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>The building sites of the level, as dragons see them.</summary>
public static class Buildings
{
    public static bool BuildingAvailableForWork() => DrawnObject.Buildables.Exists(static site => site.Build_IsAvailable());

    /// <summary>Sends the dragon to a random site that it can have.</summary>
    public static bool TryReserveABuildTarget(Monster monster, AutonomyLevelID autonomyLevel)
    {
        foreach (var site in Globals.RandomizedListCopy(DrawnObject.Buildables))
        {
            if (!site.TryReserveForBuild(monster))
                continue;

            monster.InitiateBuildOnReservedObject(site, autonomyLevel);
            return true;
        }

        return false;
    }
}
