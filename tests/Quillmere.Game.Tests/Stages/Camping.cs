/*
 * Puts a running stage into a given state for camp tests: a thing placed, a house full of
 * sleepers, a remote setting switched, or time passed while the game was closed. Most are
 * extensions of ScreenStage that also run its clock, so the game has reacted by the time they
 * return.
 */
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Flow;
using Quillmere.Services;
using Quillmere.Services.Contexts;

namespace Quillmere.Tests;

/// <summary>Short cuts through life in the camp.</summary>
internal static class Camping
{
    public const string Dragon = "Dragon_Crimson_1_Root";

    /// <summary>Sets a remote switch.</summary>
    public static void Switch(string key, object value) =>
        ContextBuilder.Create().BeginContext(EFConsts.SETTINGS__CONTEXT_KEY).PutData(key, value, true);

    /// <summary>
    /// Gives a new list, empty when nothing of the kind exists, so a caller may remove things while
    /// going through it.
    /// </summary>
    public static List<DrawnObject> All(string kind) => [.. DrawnObject.DrawnObjectLists[MatchObjectDefinition.Definitions[kind]!] ?? []];

    public static DrawnObject Put(this ScreenStage stage, string kind)
    {
        // Throws when no cell is free, so a full board shows up here and not later in the test.
        var thing = DrawnObject.CreateInFreeCell(kind, particlesPrefab: null, shakeCameraVerticalImpact: false, allowLootOrb: false)
            ?? throw new InvalidOperationException($"There is no room for {kind}.");
        stage.Run(seconds: 0.1f);
        return thing;
    }

    /// <summary>A house with so many tired dragons in it.</summary>
    public static Component_MonsterHome PutSleepers(this ScreenStage stage, int count)
    {
        var home = stage.Put("MonsterHouse_1").Home!;
        for (var i = 0; i < count; i++)
        {
            var dragon = stage.Put(Dragon).AsMonster!;
            // Strength is taken away before the dragon is sent to sleep.
            dragon.m_workCapacityLeft = 0;
            dragon.ForceSleep();
        }

        // Dragons take time to get home, so this waits until all are inside and the house has
        // chosen its current sleeper.
        stage.WaitUntil(() => home.Sleepers.Count == count && home.currentSleeper is not null);
        return home;
    }

    /// <summary>Closes the game, and opens the camp again when that time has passed.</summary>
    public static void ComeBackAfter(this ScreenStage stage, TimeSpan away)
    {
        // The clock is moved between the end of one run and the start of the next, so the game
        // finds the time gone when it begins. The tutorial is switched off before the camp is
        // entered.
        stage.Restart();
        stage.Clock.SetUtcNow(stage.Clock.UtcNow + away);
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Camp);
    }
}
