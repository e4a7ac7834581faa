/*
 * Follows the two visitors of the camp, the merchant and the parachute, from arrival to what the
 * player gets and pays. Most tests call a visitor through Visiting, tap it, press buttons in its
 * popup and then compare the gems and the contents of the orbs with the values noted before.
 * Coming back after a chosen time shows what survives a reload and how long the merchant stays
 * away. The price bands are tested on their own, without a stage.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Features.MagicMerchant;
using Quillmere.Flow;
using Quillmere.Services.Logging;

namespace Quillmere.Tests.Features;

public class VisitorTests
{
    /// <summary>
    /// Each digit is an item's index, and the bands run from low to high. Ten items with two shares
    /// of a quarter split into 6, 2 and 2. A band that would be empty borrows: with a middle share
    /// of 0 the middle repeats the low band 012, and with two shares of 0.9 each band is the whole
    /// list.
    /// </summary>
    [TestCase(10, 0.25f, 0.25f, "012345 67 89")]
    [TestCase(6, 0.25f, 0.25f, "01 23 45")]
    [TestCase(4, 0.9f, 0.9f, "0123 0123 0123")]
    [TestCase(4, 0, 0.25f, "012 012 3")]
    public void NoPriceBandIsEmpty(int count, float middle, float high, string bands) => Assert.That(
        string.Join(' ', MagicMerchantManager.SplitIntoBands([.. Enumerable.Range(0, count)], middle, high)
            .Select(static b => string.Concat(b))),
        Is.EqualTo(bands));

    [Test, Category("Long")]
    public void TheMerchantGivesOneSellsTwoAndStaysAwayForTwoHours()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.CallMerchant();
        // Gems and offer are noted before anything is bought, as both are compared after the popup
        // has closed.
        var (gems, offer) = (Currencies.Premium, Visiting.Merchant.MerchantItems);
        Visiting.Merchant.Visitor!.Tapped();
        stage.Settle();
        // The second tap on ware 3 must neither charge nor deliver again.
        foreach (var ware in (int[])[1, 2, 3, 3])
            stage.Tap($"Ware{ware}/BuyButton");
        stage.Tap("MagicMerchantPopup/Close");

        Assert.That(Visiting.InOrbs, Is.EquivalentTo(offer.Select(static item => item.PrefabName)));
        // The first ware is free, so only the costs of the second and third are missing. Closing
        // the popup has also sent the visitor away.
        Assert.That((Currencies.Premium, Visiting.Merchant.Visitor),
            Is.EqualTo((gems - offer[1].Cost - offer[2].Cost, (DrawnObject?)null)));
        stage.ComeBackAfter(TimeSpan.FromHours(1));
        // Two hours are 7200 seconds; less one hour that leaves 3600, with 30 seconds allowed for
        // the time the stage itself has run.
        Assert.That(Visiting.Merchant.GetTimeRemind(), Is.InRange(3570, 3600));
        // A clock set back 400 days must not lengthen the wait beyond the two hours.
        stage.ComeBackAfter(TimeSpan.FromDays(-400));
        Assert.That(Visiting.Merchant.GetTimeRemind(), Is.InRange(7170, 7200));

        stage.CallMerchant();
        stage.ComeBackAfter(TimeSpan.Zero);
        // A wait newly begun would read close to 7200, as above.
        Assert.That(Visiting.Merchant.GetTimeRemind(), Is.LessThan(7000), "this time nobody has bought anything");
    }

    [Test, Category("Long")]
    public void WhatIsFreeIsGivenAlsoWhileNothingMayBeBought()
    {
        using var stage = new ScreenStage(Place.Camp);
        Game.NoPurchaseModeOn = true;
        stage.CallMerchant();
        Visiting.Merchant.Visitor!.Tapped();
        stage.Settle();
        stage.Tap("Ware1/BuyButton");
        stage.Tap("MagicMerchantPopup/Close");
        Assert.That(Visiting.InOrbs, Has.Count.EqualTo(1));

        // The parachute needs a dragon of some kind on the board to bring more of. No set has been
        // bought yet, so this one is free.
        stage.Put("Dragon_Paper_0");
        Visiting.Parachute.Visit();
        Visiting.Parachute.Visitor!.Tapped();
        stage.Settle();
        stage.Tap("SetOf3Popup/FreeButton");
        Assert.That(Visiting.InOrbs, Has.Count.EqualTo(2));
    }

    [Test, Category("Long")]
    public void WhoeverLacksGemsComesBackToTheMerchantFromTheirShop()
    {
        using var stage = new ScreenStage(Place.Camp);
        // Charging the whole balance leaves no gems, so the ware cannot be paid for.
        Currencies.Charge(CurrencyID.Premium, Currencies.Premium);
        stage.CallMerchant();
        Visiting.Merchant.Visitor!.Tapped();
        stage.Settle();
        stage.Tap("Ware3/BuyButton");
        stage.Tap("Okay");
        stage.Settle();
        // The shop takes the place of the merchant's popup; closing it must bring the wares back,
        // with nothing delivered.
        Assert.That((Component_View_PremiumCurrencyMenu.IsShowing, stage.Shows("Ware3")), Is.EqualTo((true, false)));
        stage.Tap("PremiumMenu_Menu/Close");
        stage.Settle();
        Assert.That((Component_View_PremiumCurrencyMenu.IsShowing, stage.Shows("Ware3")), Is.EqualTo((false, true)));
        Assert.That(Visiting.InOrbs, Is.Empty);
    }

    [Test, Category("Long")]
    public void VisitorsAreInNoSaveAndALaterParachuteCostsGems()
    {
        using var stage = new ScreenStage(Place.Camp);
        // Counts as one set already bought, which makes the next one cost gems.
        Preferences.Current.SetInt("SetOf3Bought", 1);
        stage.Put("Dragon_Paper_0");
        Visiting.Parachute.Visit();
        stage.CallMerchant();
        // No time passes, but the camp is left and loaded again, which the visitors must not
        // survive.
        stage.ComeBackAfter(TimeSpan.Zero);
        Assert.That(Camping.All("Parachute").Concat(Camping.All("FlyByShop_IAPOffer")), Is.Empty);
        Assert.That(Camping.All("Dragon_Paper_0"), Has.Count.EqualTo(1), "what it carried has gone with it");

        var gems = Currencies.Premium;
        Visiting.Parachute.Visit();
        stage.Run(seconds: 20);
        // The tree is put just below the parachute so that the two overlap where the finger lands.
        stage.Put("LifeTree_5").SetRootPosition(Visiting.Parachute.Visitor!.Position2D - new Vector2(0, 0.9f));
        stage.Touch("Parachute"); // it is drawn over the tall tree, so it must be touched first too
        stage.Tap("SetOf3Popup/BuyButton");
        Assert.That((Currencies.Premium, Visiting.InOrbs.Contains("Dragon_Paper_0")), Is.EqualTo((gems - 12, true)));
    }

    [Test, Category("Long")]
    public void TheFirstParachuteComesByItselfHangsOverItsKindAndIsFree()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.ClearLand(); // so that nothing else happens there in half an hour
        var (egg, gems) = (stage.Put("Dragon_Paper_0"), Currencies.Premium);
        // The limit of 1900 seconds leaves a little room beyond half an hour.
        stage.WaitUntil(static () => Visiting.Parachute.Visitor is not null, seconds: 1900);
        // Gives it time to drift into place; the small tolerance below allows for its swaying.
        stage.Run(seconds: 30);
        Assert.That(Visiting.Parachute.Visitor!.Y - egg.Y, Is.EqualTo(1.5).Within(0.06));

        stage.Touch("Parachute");
        stage.Tap("FreeButton");
        Assert.That(Visiting.InOrbs, Does.Contain("Dragon_Paper_0"));
        Assert.That((Currencies.Premium, Camping.All("Parachute").Count), Is.EqualTo((gems, 0)));
    }
}
