using NUnit.Framework;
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
        var (first, last) = (stage[0, 0]!, stage[3, 0]!);

        first.TrySell(disableConfirm: true, ignoreSellable: false);
        stage.Run(seconds: 1);
        last.TrySell(disableConfirm: true, ignoreSellable: false);
        stage.Run(seconds: 1);

        Assert.That((first.IsAlive(), last.IsAlive()), Is.EqualTo((false, true)));
        Assert.That(Currencies.GetCurrencyAmount(CurrencyID.Emblems), Is.EqualTo(1));
    }
}
