/*
 * Checks the market's fixed rules without making a purchase: shop prices against the market data,
 * access by IP range, the choice of ad units for a device, and the order in which ad listeners
 * hear an event. Each test opens its own GameStage and disposes it at the end. Prices come from
 * the loaded MarketData; addresses, ad units and listeners are set up by hand.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Economy;
using Quillmere.Engine.Network;
using Quillmere.Market;
using Quillmere.Market.Advertising;
using Quillmere.Market.Gateway;
using Quillmere.Market.Stores;

namespace Quillmere.Tests.Market;

public class MarketTests
{
    [Test]
    public void EveryPackCostsTheSameWhereItIsShownAndWhereItIsCharged()
    {
        using var stage = new GameStage();
        Billing.Initialize();
        var (build, data) = (ShopsManager.BuildSettings, stage.Content.Asset<MarketData>(nameof(MarketData))!);
        var charged = data.DefaultProducts!.ToDictionary(static product => product.SaveID, static product => (float)product.Price);

        Assert.That(data.Type, Is.EqualTo(build.MarketType));
        Assert.That(PremiumCurrencyPackDefinition.Definitions.Select(static pack => pack.SaveID), Is.SubsetOf(charged.Keys));
        foreach (var list in build.IapClasses)
        {
            // The comparison runs both ways, so a pack missing from a list, an extra one or a
            // different price fails. A SaveId listed twice makes ToDictionary throw.
            Assert.That(list.listPacks.ToDictionary(static pack => pack.SaveId, static pack => pack.ZaribCost), Is.EquivalentTo(charged));
            Assert.That(list.listPacks.Select(static pack => pack.SaveId),
                Is.EqualTo(build.IapClasses[0].listPacks.Select(static pack => pack.SaveId)));
        }
    }

    [TestCase("5.160.17.3", true)]
    [TestCase("\"5.160.17.3:8080\"", true)]
    [TestCase("5.161.0.1", false)]
    [TestCase("10.0.200.1", false)]
    [TestCase("85.192.168.7", false)]
    [TestCase("192.168.1.4", true)] // the second service is asked
    [TestCase("2001:db8::1", false)]
    public void TheFirstPublicAddressDecidesOnAccess(string echo, bool mayShop)
    {
        using var stage = new GameStage();
        stage.Http.Answer = request =>
            new HttpAnswer(200, System.Text.Encoding.UTF8.GetBytes(request.Address == "one" ? echo : "10.1.5.5"));
        var region = stage.AddObject().Add<IpManager>();
        region.RequestIPAddressURL = ["one", "two"];
        region._list = [new() { ip1 = "5.160.0.0", ip2 = "5.160.255.255" }, new() { ip1 = "10.0.0.0", ip2 = "10.1.127.255" }];

        stage.Run(4.5f);

        Assert.That(region.canAccessShop, Is.EqualTo(mayShop));
    }

    [Test]
    public void ATabletWithoutRoomGetsThePhonesBanner()
    {
        using var stage = new GameStage();
        var store = AdUnitIDStoreBackendFactory.Create(testMode: false);
        store.adUnitIdStack.Add(new(AdDeviceType.MOBILE, "top", "small", AdType.BANNER));
        store.adUnitIdStack.Add(new(AdDeviceType.TABLET, "top", "large", AdType.BANNER));
        store.adUnitIdStack.Add(new(AdDeviceType.TABLET, "film", "video", AdType.REWARDED_VIDEO));
        // Without room, "large" is passed over and the phone's unit for the same place steps in;
        // the tablet's video is unaffected.
        store.screenHasEnoughSpaceToShowBanner = false;

        Assert.That(store.GetAdUnitIdInfo(AdDeviceType.TABLET, "top", out _)!.adUnitId, Is.EqualTo("small"));
        Assert.That(store.GetAllAdInfo(AdDeviceType.TABLET).Select(static unit => unit.adUnitId), Is.EqualTo(["video", "small"]));
    }

    [Test]
    public void AListenerForOneRewardHearsOnlyTheFirst()
    {
        using var stage = new GameStage();
        var (ads, heard) = (new DummyAdAdapter(), "");
        ads.AddListener(AdEvent.REWARDED_REWARD_RECEIVED, (_, _) => heard += "always ", singleFire: false);
        ads.AddListener(AdEvent.REWARDED_REWARD_RECEIVED, (_, _) => heard += "once ", singleFire: true);

        // The lasting listener was added first, yet "once" is expected before it: single listeners
        // are called ahead of lasting ones.
        ads.ShowRewardedVideo("", reloadAfterDismissal: true);
        ads.ShowRewardedVideo("", reloadAfterDismissal: true);

        Assert.That(heard, Is.EqualTo("once always always "));
    }
}
