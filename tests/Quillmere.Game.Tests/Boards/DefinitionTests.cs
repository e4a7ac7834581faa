/*
 * Checks how kinds of objects are read from sheet rows and what is worked out from them: sell
 * values, taps, chains, categories, the chance of doubling, and counts within a level. Single
 * cells go through LoadRowBaseData with a row written as text, while whole sheets are put into a
 * ContentFolder and loaded step by step by Load. Definitions and chains are kept in static tables,
 * so a test opens its stage before it fills them. The last two tests create real objects from
 * their kinds on an ObjectStage.
 */
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine.Content;
using Quillmere.Flow;

namespace Quillmere.Tests.Boards;

public class DefinitionTests
{
    /// <summary>
    /// Each case holds the cells of a row, a reader for the property and the value expected. Among
    /// the edges covered: "yes" does not count as true, an empty height means 1, and a sell value
    /// of 0 can be sold while an empty one cannot. 1.5 hours become 5400 seconds, and 0 or
    /// unreadable taps mean endless ones. Halves go to the even number, so 12.5 gives 12 and 13.5
    /// gives 14. Empty spawn charges are endless, but 0 charges are not.
    /// </summary>
    private static readonly TestCaseData[] _cells =
    [
        Case("Off-Grid=TRUE", d => d.RequiresCellPlacement, false),
        Case("Off-Grid=yes", d => d.RequiresCellPlacement, true),
        Case("W=2; H=", d => (d.WidthInTiles, d.HeightInTiles), (2, 1)),
        Case("Sell Value=0", d => (d.GetIsSellable(false), d.GetIsSellable(true), d.GetSellValue(true)), (true, true, 0)),
        Case("Sell Value=", d => (d.GetIsSellable(false), d.GetIsSellable(true)), (false, false)),
        Case("Unlock Hours=1.5", d => d.TimedUnlockSeconds, 5400f),
        Case("On Tap: Num Taps=0", d => d.InfiniteTaps, true),
        Case("On Tap: Num Taps=3,5", d => (d.InfiniteTaps, d.NumTaps.Min, d.NumTaps.Max), (false, 3, 5)),
        Case("On Tap: Num Taps=a lot", d => (d.InfiniteTaps, d.NumTaps.Max), (true, 0)),
        Case("Break: Breaks Into=Stone; Break: Count Range=", d => (d.BreakIntoCountRange.Min, d.BreakIntoCountRange.Max), (2, 2)),
        Case("Level Egg Home Proxy=Chest; Egg Proxy - Min DP=12.5", d => d.LEVEL_EGG_Proxy_MinDragonPower, 12),
        Case("Level Egg Home Proxy=Chest; Egg Proxy - Min DP=13.5", d => d.LEVEL_EGG_Proxy_MinDragonPower, 14),
        Case("Max Concurrent Harvesters=", d => d.MaxConcurrentHarvesters, 0),
        Case("Rarity=Premium", d => d.Rarity, null),
        Case("On Tap: Die=false", d => d.TapBehavior!.DieOnTap, false),
        Case("On Tap: Create=Coin; On Tap: Recharge Every N Seconds=-5", d => d.TapBehavior!.RechargesTaps, false),
        Case("OT: BL2=Coin; On Tap: Die=x", d => d.TapBehavior!.BonusLoot_2_Chance, 1f),
        Case("Loot Spawn Nearby=Coin; Loot Spawn Cycle Charges=", d => d.SpawnDefinition!.HasInfiniteSpawns, true),
        Case("Loot Spawn Nearby=Coin; Loot Spawn Cycle Charges=0", d => d.SpawnDefinition!.HasInfiniteSpawns, false),
    ];

    [TestCaseSource(nameof(_cells))]
    [Expects("a lot", "invalid On Tap Recharge Time")]
    public void AKindIsWhatItsRowSays(string cells, Func<MatchObjectDefinition, object?> read, object? expected)
    {
        using var stage = new GameStage();
        var kind = new MatchObjectDefinition();

        kind.LoadRowBaseData(SheetRow.Of(cells));

        Assert.That(read(kind), Is.EqualTo(expected));
    }

    [Test]
    public void WhatCanBeDraggedCanBeSelected()
    {
        using var stage = new GameStage();
        var kind = new MatchObjectDefinition();

        kind.LoadRowBaseData(SheetRow.Of("Prefab=Owl; Can Drag=x; Can Select="));

        // Dragging needs selecting, so the empty cell is overruled and the contradiction is
        // reported.
        Assert.That(kind.Selectable, Is.True);
        Assert.That(stage.Reported, Has.Some.StartsWith("Object Owl is set to be draggable but not selectable."));
    }

    [Test]
    [Expects("'eggs' was not found")]
    public void OfTwoRowsWithOneNameTheFirstStaysInForce()
    {
        // The first sheet also has a row without a name, which makes no kind. The second sheet
        // repeats Owl with another level and a category in lower case.
        using var stage = StageWith("Prefab,iLvl,Categories\nOwl,1,\"Eggs, Dragons\"\n,7,\n", "Prefab,iLvl,Categories\nOwl,2,eggs\n");

        Load();

        Assert.That(MatchObjectDefinition.Definitions, Has.Count.EqualTo(1));
        var owl = MatchObjectDefinition.Definitions["Owl"]!;
        Assert.That(owl.ItemLevel, Is.EqualTo(1));
        Assert.That(owl.Categories, Is.EqualTo(new[] { CategoryID.Eggs, CategoryID.Dragons }));
        // A category nobody has, such as Owls, adds nothing and does no harm to the search for the
        // others.
        Assert.That(MatchObjectDefinition.GetDefinitionsForCategories(["Owls", "Dragons"]), Is.EqualTo(new[] { owl }));
        // These keys are the texts from the cells, with upper and lower case kept apart. The
        // repeated row leaves its "eggs" here although its definition is not used.
        Assert.That(MatchObjectDefinition.CategoryObjects.Keys, Is.EquivalentTo(new[] { "Eggs", "Dragons", "eggs" }));
        Assert.That(stage.Reported, Does.Contain("ERROR: Found two Match Object Definitions with the same Prefab Name! --> [Owl]"));
    }

    [Test]
    public void AKindNotYetDiscoveredIsDoubledMoreOften()
    {
        using var stage = new GameStage();
        var kind = new MatchObjectDefinition { m_dupeChance = 0.95f, m_eventDupeChance = 0.3f };

        // An undiscovered kind gets 0.1 more, but never above 1: 0.95 becomes 1 and 0.3 becomes
        // 0.4.
        Assert.That((kind.GetDupeChance(false), kind.GetDupeChance(true)), Is.EqualTo((1f, 0.4f)));

        kind.m_discoveryState = DiscoveryItemStateID.Discovered;
        Assert.That((kind.GetDupeChance(false), kind.GetDupeChance(true)), Is.EqualTo((0.95f, 0.3f)));
    }

    [Test]
    public void AChainKeepsTheFirstKindOfEachPlaceAndLeavesOutWhatHasNone()
    {
        using var stage = new GameStage();
        // Position 2 is given twice, position 3 is left out and 19 finds no place in the chain.
        var (first, second, twin, fourth) = (Member(1), Member(2), Member(2), Member(4));
        Member(19);

        var chain = DiscoveryChain.DiscoveryChains["Owls"]!;
        // Positions count from 1 and the array from 0, so the gap at position 3 is a null at index
        // 2. The twin does not displace the kind that came before it.
        Assert.That(chain.Chain[..4], Is.EqualTo(new[] { first, second, null, fourth }));
        Assert.That(chain.GetNextAfter(first), Is.SameAs(second));
        Assert.That(chain.GetNextAfter(fourth), Is.Null);
        // The twin has no place of its own but still leads to its chain, and the index asked for
        // here counts from 1.
        Assert.That(DiscoveryChain.GetChainSiblingAtIndex(twin, 1), Is.SameAs(first));
        Assert.That(stage.Reported, Has.Count.EqualTo(2));

        static MatchObjectDefinition Member(int position)
        {
            var member = new MatchObjectDefinition
            {
                PrefabName = $"Owl_{position}",
                HasChain = true,
                EnglishChainName = "Owls",
                ChainPosition = position,
            };
            DiscoveryChain.AddToChain(member);
            return member;
        }
    }

    [TestCase("3", 3, 1, ExpectedResult = 2)]
    [TestCase("3", 0, 1, ExpectedResult = 0)]
    [TestCase("", 0, 1, ExpectedResult = 0)] // endless
    [TestCase("3", 3, 0, ExpectedResult = 3)] // still locked: the player is asked for gems
    public int ATapUsesUpOneUnlessTheyAreEndlessOrCostGems(string numTaps, int taps, int paid)
    {
        // The camp is needed because a gem price locks nothing in other levels.
        using var stage = new ObjectStage(Globals.k_homeLevelID);
        ObjectStage.Define("Egg", kind =>
            kind.LoadRowBaseData(SheetRow.Of($"Prefab=Egg; Off-Grid=x; On Tap: Die=x; On Tap: Num Taps={numTaps}; On Tap: Gem Cost=5")));
        // Taps and payment are set after creation so that the case decides them, whatever the
        // kind's row would give. With none left the count stays at 0 and does not turn negative.
        var egg = stage.Create("Egg");
        (egg.m_tapsLeft, egg.m_onTapCostPaid) = (taps, paid > 0);

        egg.Definition.TapBehavior!.ActivateTapBehavior(egg);

        return egg.m_tapsLeft;
    }

    [Test]
    [Expects("m_deadLevel is null")]
    public void ALevelKnowsWhatItHolds()
    {
        using var stage = new ObjectStage();
        ObjectStage.Define("Egg", kind => kind.Categories = [CategoryID.Eggs]);
        ObjectStage.Define("Stone");
        var (dead, hidden, living) = (stage.Create("Egg"), stage.Create("Egg"), stage.Create("Egg"));
        // The component alone marks the egg as lying in dead land; no level of death is set on it.
        dead.DeathComponent = dead.SceneObject.Add<Component_FilledWithDeath>();
        hidden.SceneObject.Active = false;

        // True means that dead land is included, not that only dead land counts: the dead and the
        // living egg make 2, the living one alone makes 1. The inactive egg is left out of both
        // counts.
        Assert.That((DrawnObjectCalculator.GetCountInLevel("Egg", inDeadLand: true),
            DrawnObjectCalculator.GetCountInLevel("Egg", inDeadLand: false)), Is.EqualTo((2, 1)));
        // Here the inactive egg is not passed over: it comes before the living one and is returned
        // when dead land is excluded.
        Assert.That(DrawnObjectCalculator.GetDrawnObject("Egg", inDeadLand: true), Is.SameAs(dead));
        Assert.That(DrawnObjectCalculator.GetDrawnObject("Egg", inDeadLand: false), Is.SameAs(hidden));
        // Stone is a known kind without an object and Owl is no kind at all; both simply give
        // false.
        Assert.That((DrawnObjectCalculator.CheckIsInLevel("Egg"), DrawnObjectCalculator.CheckIsInLevel("Stone"),
            DrawnObjectCalculator.CheckIsInLevel("Owl")), Is.EqualTo((true, false, false)));
        Assert.That((DrawnObjectCalculator.CheckCategoryIsInLevel(CategoryID.Eggs),
            DrawnObjectCalculator.CheckCategoryIsInLevel(CategoryID.Coins)), Is.EqualTo((true, false)));

        living.DestroyDrawnObject(DeathReasonID.Sold);
        stage.Step();
        Assert.That(DrawnObjectCalculator.CheckIsInLevel(living), Is.False);
    }

    /// <summary>
    /// The cells also serve as the test's name, so a failure shows the row that caused it.
    /// </summary>
    private static TestCaseData Case(string cells, Func<MatchObjectDefinition, object?> read, object? expected) =>
        new TestCaseData(cells, read, expected).SetName(cells);

    /// <summary>
    /// Both sheets have to be in the folder before the stage is built from it. The first line of
    /// each names the columns.
    /// </summary>
    private static GameStage StageWith(string sheet, string eventSheet)
    {
        var content = new ContentFolder();
        content.Add(ContentKind.Sheets, "_Data_Object Definitions", sheet);
        content.Add(ContentKind.Sheets, "_Data_Object Definitions - Event", eventSheet);
        return new GameStage(content: content);
    }

    private static void Load()
    {
        var (state, percent) = (0, 0f);
        // The loader works in portions and keeps its place in the two variables, so it is called
        // until the state leaves 0. A full percentage then shows that it got to the end.
        while (state == 0)
            MatchObjectDefinition.LoadMatchObjectDefs(ref state, ref percent);
        Assert.That(percent, Is.EqualTo(1));
    }
}
