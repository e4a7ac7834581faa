using NUnit.Framework;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Flow;

namespace Quillmere.Tests.Economy;

public class IsletTests
{
    [Test]
    public void AnIsletThatALetterCalledAsAStoreDoesComesAfterAll()
    {
        using var stage = new ScreenStage(place: null);
        Preferences.Current.SetText(Game.PremiumLandsKey, """["premium_land_2a_a"]"""); // as an earlier version noted it
        stage.Begin();
        stage.Go(Place.Camp);

        Assert.That((ShopSaveManager.DidPurchasePremiumLand2, Game.Instance!.PremiumLandsToOpen!.Count), Is.EqualTo((true, 0)));
    }
}
