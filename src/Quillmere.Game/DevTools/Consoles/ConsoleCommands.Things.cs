/*
 * Holds commands that edit the table of kinds, create and destroy things, heal or kill land, and
 * steer enemies. Most spawning ends in Spawn, which takes a test for the wanted kinds and a count;
 * SpawnFromList creates things by name itself. Destruction goes through Kill, and the enemy
 * commands go through WithEnemies, which looks for a scenario first. Removed kinds are kept in
 * _state so that they can be put back, and some commands set DEBUG flags that last until another
 * command changes them.
 */
using System.Globalization;
using System.Linq;
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Services;

namespace Quillmere.DevTools;

// Kinds, things, land and creatures.
public static partial class ConsoleCommands
{
    private const string FirstFlower = "Dreamflower_1";

    public static void RemoveMatchObjectData(string name)
    {
        if (!MatchObjectDefinition.Definitions.TryGetValue(name, out var kind))
            return;

        // Kept before it leaves the table, since ReAddMatchObjectData can restore only what is
        // found here. TryAdd leaves an entry from an earlier removal as it is.
        _state.Removed.TryAdd(name, kind);
        MatchObjectDefinition.Definitions.Remove(name);
    }

    public static void ReAddMatchObjectData(string name)
    {
        // Brings back only kinds that were removed by command, and skips a name that is in the
        // table again, so Add doesn't meet a duplicate key.
        if (_state.Removed.TryGetValue(name, out var kind) && !MatchObjectDefinition.Definitions.ContainsKey(name))
            MatchObjectDefinition.Definitions.Add(name, kind);
    }

    public static void RemoveDreamflowerData() => RemoveMatchObjectData(FirstFlower);

    public static void ReAddDreamflowerData() => ReAddMatchObjectData(FirstFlower);

    public static void DiscoverAll()
    {
        foreach (var kind in MatchObjectDefinition.Definitions.Values)
            kind.m_discoveryState = DiscoveryItemStateID.Discovered;
    }

    /// <summary>
    /// "All" still means the kinds that can be spawned directly, because Spawn filters the rest
    /// out.
    /// </summary>
    public static void SpawnAllObjects() => AskToSpawn("Spawn All?", "Do you really want to spawn ALL OBJECTS?", static _ => true);

    public static void SpawnAllDragons() => AskToSpawn("Spawn All Dragons?", "Do you really want to spawn ALL DRAGONS?",
        static kind => kind.Type == MatchObjectDefinitionTypeID.Monster || kind.IsEgg);

    public static void SpawnObjectType(string name) => SpawnObjectType(name, 1);

    /// <summary>A name that is no kind's counts as a part of names.</summary>
    public static void SpawnObjectType(string name, int count)
    {
        // An exact name wins over a partial one. A bundled kind is spawned only when its prefab
        // has arrived; if the callback gets null, the test matches no kind and nothing appears.
        if (!MatchObjectDefinition.Definitions.TryGetValue(name, out var wanted))
            SpawnMass(name, count);
        else if (HWServices.GetAssetBundleService().IsAssetBundled(name))
            PrefabDB.GetPrefabAsync<Template>(name, template => Spawn(kind => template is not null && kind == wanted, count));
        else
            Spawn(kind => kind == wanted, count);
    }

    public static void SpawnMass(string text) => SpawnMass(text, 1);

    /// <summary>
    /// Upper and lower case matter. The count applies to each matching kind: with 2, three matching
    /// kinds give six things.
    /// </summary>
    public static void SpawnMass(string text, int count) => Spawn(kind => kind.PrefabName.Contains(text, StringComparison.Ordinal), count);

    /// <summary>Both are lists with commas.</summary>
    public static void SpawnFromList(string ids, string counts)
    {
        // "A,B" with "2,1" makes two of A and one of B. A count that is no number throws here,
        // before anything is created.
        var (names, numbers) =
            (ids.Split(','), Array.ConvertAll(counts.Split(','), static count => int.Parse(count, CultureInfo.InvariantCulture)));
        // Without this check, Zip would silently leave out the surplus of the longer list.
        if (names.Length != numbers.Length)
        {
            ErrorSink.Report("Expected 2 arrays: string array of IDs, and int array of counts. They need to match in length. "
                + "Lengths were not matching.");
            return;
        }

        // Names go straight to creation, without the test for CanSpawnDirectly and without a
        // change to bundles or partial names.
        foreach (var (name, count) in names.Zip(numbers))
            for (var i = 0; i < count; i++)
                DrawnObject.CreateAtPointAndSwoopToFreeCell(name, Vector2.Zero);
    }

    public static void SpawnFlowers()
    {
        string[] names = ["Dreamflower_5", "LifeTree_7", "Elder_Tree_9", "Elder_Tree_10", "Sp_Elder_Tree_7", "Green_Treen_9",
            "Green_Treen_4", "Green_Treen_5"];
        Array.ForEach(names, static name => SpawnObjectType(name, 3));
    }

    /// <summary>
    /// Icons are left alone.
    /// </summary>
    public static void DestroyAllObjects() => Kill(DrawnObject.GetAllDrawnObjects().Where(static thing => !thing.IsIcon));

    public static void SetDragonPower(int power) => DrawnObject.CheatDragonPowerTo(power);

    /// <summary>
    /// The huge number simply means all, as Take stops at the last dead cell.
    /// </summary>
    public static void HealAllLand() => HealTiles(int.MaxValue);

    public static void HealTiles(int numToHeal)
    {
        // The cells are copied into a list first, so that healing may change DeadCells while the
        // loop runs. A number of 0 or less heals none.
        if (Game.InLevelOrHome)
            Board.Instance.DeadCells.Take(numToHeal).ToList().ForEach(static cell => cell.TryInstantHeal());
    }

    public static void KillTiles(int numToKill)
    {
        // Copied first for the same reason as in HealTiles.
        if (Game.InLevelOrHome)
            Board.Instance.LivingCells.Take(numToKill).ToList().ForEach(static cell => cell.MakeDead(deadLevel: 1));
    }

    public static void UnfogAll()
    {
        if (Game.InLevelOrHome)
            Board.Instance.m_fogMap.FogAreas.Values.ToList().ForEach(static area => area.DEBUG_UnfogInstantly());
    }

    public static void SpawnNextEnemy() => WithEnemies(static director => director.Cheat_SpawnNextEnemy());

    public static void NextOnslaught() => WithEnemies(static director => director.ForceNextOnslaught());

    public static void ForceAnEnemy() => WithEnemies(static director => director.ForceAnEnemy());

    public static void EnemiesOff() => WithEnemies(static _ =>
    {
        // The flag is set before the present enemies are killed. EnemiesOn only clears it and
        // brings none of them back.
        DEBUG.EnemiesOff = true;
        Globals.LogEngineMessage("Enemies are OFF.");
        Kill(Enemy.Enemies);
    });

    public static void EnemiesOn() => WithEnemies(static _ =>
    {
        DEBUG.EnemiesOff = false;
        Globals.LogEngineMessage("Enemies are back ON again.");
    });

    public static void RelaxAll(bool relax) => DEBUG.ForceAllMonstersToRelax = relax;

    public static void SleepAll(bool sleep) => DEBUG.ForceAllMonstersToSleep = sleep;

    public static void WakeAll()
    {
        // Both flags are cleared before the houses are emptied, so the dragons don't come out
        // under an order to sleep or relax.
        DEBUG.ForceAllMonstersToRelax = DEBUG.ForceAllMonstersToSleep = false;
        // A category without a list counts as having no houses.
        foreach (var house in DrawnObject.CategoryObjects[CategoryID.MonsterHouse] ?? [])
        {
            house.Get<Component_MonsterHome>()?.SpedUp_WakeAllDragons();
            house.Get<Component_MonsterHome>()?.EjectAllMonstersWithoutRest();
        }
    }

    private static void AskToSpawn(string header, string body, Func<MatchObjectDefinition, bool> wanted)
    {
        // Nothing is spawned until the button is pressed, and Spawn then checks again that a level
        // or home is open, since that may have changed meanwhile.
        if (Game.InLevelOrHome)
            PopupManager.Show(
                ModalGeneric2ButtonDefinition.Presets.Simple2Button(header, body, "Do it!", obscureScreen: true,
                    () => Spawn(wanted, count: 1)),
                PopupAdditionMode.STACK);
    }

    private static void Spawn(Func<MatchObjectDefinition, bool> wanted, int count)
    {
        if (!Game.InLevelOrHome)
            return;

        // The list is complete before the first thing is created, so creation can't disturb the
        // walk through the table. Things start at the centre of the board and move to a free cell.
        foreach (var kind in MatchObjectDefinition.Definitions.Values.Where(kind => kind.CanSpawnDirectly && wanted(kind)).ToList())
            for (var i = 0; i < count; i++)
                DrawnObject.CreateAtPointAndSwoopToFreeCell(kind.PrefabName, new Vector2(Board.Instance.CenterX, Board.Instance.CenterY));
    }

    /// <summary>
    /// Works on a copy, because dying things may leave the collection they came from, such as
    /// Enemy.Enemies.
    /// </summary>
    private static void Kill(IEnumerable<DrawnObject> things) =>
        things.ToList().ForEach(static thing => thing.TrySetToSetToDying(DeathReasonID.CheatUsed));

    private static void WithEnemies(Action<EnemyDirector> command)
    {
        // Runs the command only in a level with an enemy scenario. In another level or at home it
        // logs a message, and elsewhere it does nothing.
        if (Game.Instance?.CurrentLevel is { Data.HasEnemyScenario: true })
            command(EnemyDirector.Instance);
        else if (Game.InLevelOrHome)
            Globals.LogEngineMessage("This level has no Enemy Scenario Director!");
    }
}
