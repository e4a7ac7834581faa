/*
 * Sells objects on a staged home level and checks what survives and how many emblems come in. Each
 * test builds its own stage, sells through TrySell with the confirmation turned off, and lets a
 * second pass before it looks at the result.
 */
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Tests.Boards;

public class SellingTests
{
    [Test]
    public void TheLastHouseCannotBeSold()
    {
        using var stage = new BoardStage("""
            . . . . .
            + + . + +
            H + . H +
            """, levelID: "Level_Home");
        // Rows count from the bottom of the drawing, so both houses stand in its last line.
        var (first, last) = (stage[0, 0]!, stage[3, 0]!);

        first.TrySell(disableConfirm: true, ignoreSellable: false);
        stage.Run(seconds: 1);
        last.TrySell(disableConfirm: true, ignoreSellable: false);
        stage.Run(seconds: 1);

        // Two attempts bring one emblem: the refused sale pays nothing.
        Assert.That((first.IsAlive(), last.IsAlive()), Is.EqualTo((false, true)));
        Assert.That(Currencies.GetCurrencyAmount(CurrencyID.Emblems), Is.EqualTo(1));
    }

    [Test]
    public void ABottleOfEnergyThatNobodyNeedsCanBeThrownAway()
    {
        using var stage = new BoardStage(". . .", levelID: "Level_Home");
        // Energy is credited up to its cap, which leaves the bottle nothing to fill.
        Currencies.Credit(CurrencyID.Energy, Currencies.CurrencyCaps[CurrencyID.Energy]);
        var bottle = DrawnObject.CreateInFreeCell("Energy_1", null, false, false)!;
        stage.Step();

        bottle.TrySell(disableConfirm: true, ignoreSellable: false);
        stage.Run(seconds: 1);

        Assert.That((bottle.IsAlive(), Currencies.GetCurrencyAmount(CurrencyID.Emblems)), Is.EqualTo((false, 1)));
    }
}
