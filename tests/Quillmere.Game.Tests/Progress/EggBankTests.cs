/*
 * Checks the egg bank from the first collected egg to the bought casket, and the random draws
 * behind its contents. FillBank sets the eggs, the stage taps through Modal_EggBank, and
 * HWEggBankManager tells what is stored. The drop tests replace entries of the static tables in
 * HWEggBankItemDropManager and count 4000 draws, so their limits are statistical.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Progress;
using static Quillmere.Progress.HWEggBankItemDefinition;
using static Quillmere.Tests.Collecting;

namespace Quillmere.Tests.Progress;

public class EggBankTests
{
    private const string Cherry = "Dragon_Crimson_0";

    private static int Gems => Currencies.GetCurrencyAmount(CurrencyID.Premium);

    [Test]
    public void TheBankTakesSixEggsFromTheBoardAndTurnsTheSeventhAway()
    {
        using var stage = new ScreenStage(Place.Camp);
        Assert.That((HWEggBankManager.IsFeatureActive(), stage.Shows("Egg_Bank")), Is.EqualTo((false, false)));
        stage.ClearLand();
        // One short of the six that fit, so the next tap fills the bank and the one after is
        // refused.
        FillBank([.. Enumerable.Repeat(InitialEgg, 5)]);
        Assert.That(stage.Read("StatusLabel"), Is.EqualTo("5/6"));

        Tap(stage.Put(InitialEgg));
        stage.WaitUntil(() => stage.Shows("Modal_EggBank"));
        stage.Settle();
        // The sixth egg opens the dialog by itself; it is closed so that the seventh can be tried
        // on the board.
        stage.Tap("Modal_EggBank/Close");
        Tap(stage.Put(InitialEgg));
        stage.WaitUntil(() => stage.Read("StatusLabel") == "Full");
        // Full is shown for a moment after the refused egg; once the 3.1 seconds are over the
        // label is Ready again and the count is still 6.
        stage.Run(seconds: 3.1f);

        Assert.That((stage.Read("StatusLabel"), HWEggBankManager.GetCollectedEggsCount()), Is.EqualTo(("Ready", 6)));
    }

    [Test]
    public void AnEggIsOpenedAndDecidedBeforeItCanBeBought()
    {
        using var stage = new ScreenStage(Place.Camp);
        FillBank(InitialEgg);
        // Fixes what an unopened egg turns into, so that the first tap surely gives an egg that
        // needs a decision.
        HWEggBankItemDropManager.EggContent[EggContentSlot.Unopened] = [new(DecisionEgg, SpecialSelector.None, 1)];
        stage.Tap("Egg_Bank");
        var buy = stage.Find<Modal_EggBank>()!.openBankButton;

        stage.Tap("EggList/TapLabel");
        Assert.That((HWEggBankManager.HasDecisionEggs(), buy.IsUsable), Is.EqualTo((true, false)));
        // The second tap opens the choices. Until one is picked there is no OkayButton and Submit
        // returns false.
        stage.Tap("EggList/TapLabel");
        Assert.That((stage.Shows("OkayButton"), HWDecisionEggManager.Submit()), Is.EqualTo((false, false)));
        stage.Tap("Choice3");
        stage.Tap("OkayButton");

        Assert.That((HWEggBankManager.GetEggAt(0)!.Name, buy.IsUsable, buy.IsLive), Is.EqualTo(("Dragon_Pomegranate_0", true, true)));
    }

    /// <summary>
    /// Each egg costs 2 gems, so 5 cost 10 and 6 cost 12; the full bank adds one mystery egg on top
    /// of the six without raising the price.
    /// </summary>
    [TestCase(5, 0)]
    [TestCase(6, 1)]
    public void TheBankIsBoughtAsOneCasketWithAMysteryEggIfItWasFull(int eggs, int mysteries)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.ClearLand();
        FillBank([.. Enumerable.Repeat(Cherry, eggs)]);
        var before = Gems;
        stage.Tap("Egg_Bank");
        stage.Tap("OpenBankButton");
        stage.Tap("Confirm");
        // The casket is looked for after a return to camp, so the purchase must have been saved.
        stage.ComeBackAfter(TimeSpan.FromMinutes(1));

        var loot = Camping.All("EggBank").Single().CustomLootBundle.InstanceLoot;
        Assert.That((before - Gems, HWEggBankManager.GetCollectedEggsCount()), Is.EqualTo((2 * eggs, 0)));
        Assert.That(loot.Count(static egg => egg.m_prefabName == Cherry), Is.EqualTo(eggs));
        // The mystery egg is told from the others by the list of possible loot it carries.
        Assert.That(loot.Count(static egg => egg.m_customLootData?.m_lootPrefabNames?.Count > 0), Is.EqualTo(mysteries));
    }

    [Test]
    public void WithoutGemsTheEggsStayInTheBank()
    {
        using var stage = new ScreenStage(Place.Camp);
        FillBank(Cherry);
        // Leaves exactly 1 gem, less than the 2 one egg costs.
        Currencies.Charge(CurrencyID.Premium, Gems - 1);
        stage.Tap("Egg_Bank");

        // Called on the dialog directly, without the button and the confirmation, so the purchase
        // itself has to refuse.
        stage.Find<Modal_EggBank>()!.CompletePurchase();

        Assert.That((Gems, HWEggBankManager.GetCollectedEggsCount()), Is.EqualTo((1, 1)));
    }

    [Test]
    public void WhatTheChancesLeaveIsTheChanceOfNoEgg()
    {
        using var stage = new ScreenStage();
        // Half the draws give one egg and a quarter give two; the missing quarter means none. Of
        // 4000 that is 1000, 2000 and 1000.
        HWEggBankItemDropManager.DropChances[HWEggBankItemDropEvent.Rivu] = [new(0.5f, Count: 1), new(0.25f, Count: 2)];

        var counts = Tally(static () => HWEggBankItemDropManager.GetSpawnedEggCount(HWEggBankItemDropEvent.Rivu));

        Assert.That((int[])[counts[0], counts[1], counts[2]], Is.EqualTo([1000, 2000, 1000]).Within(120));
    }

    /// <summary>
    /// With 3 cherries and 1 grass egg bought, Purchased picks evenly between the two, 2000 each,
    /// and PurchasedWeighted follows the numbers: 3 of 4, or 3000.
    /// </summary>
    [TestCase(SpecialSelector.Purchased, 2000)]
    [TestCase(SpecialSelector.PurchasedWeighted, 3000)]
    public void AChoiceFollowsWhatThePlayerHasBought(SpecialSelector selector, int cherries)
    {
        using var stage = new ScreenStage();
        HWEggBankItemDropManager.EggContent[EggContentSlot.Decision1] = [new("Eggs", selector, 1)];
        // Before anything is bought the choice must stay wide, which shows that the later
        // narrowing to two kinds comes from the purchases.
        Assert.That(Tally(Draw), Has.Count.GreaterThan(5));
        PurchaseHistoryManager.SetPurchaseCount(MatchObjectDefinition.Definitions[Cherry]!.Name, 3);
        PurchaseHistoryManager.SetPurchaseCount(MatchObjectDefinition.Definitions["Dragon_Grass_0"]!.Name, 1);

        var counts = Tally(Draw);

        Assert.That(counts, Has.Count.EqualTo(2));
        // The margin of 120 is nearly four standard deviations for 4000 even draws, so chance
        // alone rarely fails it.
        Assert.That(counts[Cherry], Is.EqualTo(cherries).Within(120));

        static string Draw() => HWDecisionEggManager.GetEggNameForSlot(EggContentSlot.Decision1)!;
    }

    /// <summary>
    /// A result that was not drawn has no key, so reading its count throws instead of giving 0.
    /// </summary>
    private static Dictionary<T, int> Tally<T>(Func<T> draw) where T : notnull =>
        Enumerable.Range(0, 4000).CountBy(_ => draw()).ToDictionary();

    private static void Tap(DrawnObject thing) => thing.Definition.TapBehavior!.ActivateTapBehavior(thing);
}
