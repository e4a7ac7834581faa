using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Market;
using Quillmere.Social;

namespace Quillmere.Tests.Economy;

public class IsletTests
{
    /// <summary>
    /// One comes at each visit: bought, by a letter, handed out on the map. The game ends a second later, and what the player finds then is
    /// written with a number for an islet that lies open and a dot for one under fog. The third is only there with the first or as a gift.
    /// </summary>
    [TestCase("123", "1.. 12. 123")]
    [TestCase("132", "1.. 1.3 123")]
    [TestCase("213", ".2 12. 123")]
    [TestCase("231", ".2 .23 123")]
    [TestCase("312", "..3 1.3 123")]
    [TestCase("321", "..3 .23 123")]
    public void InWhateverOrderIsletsComeOnlyTheirOwnFogGoesAndItStaysAway(string order, string visits)
    {
        using var stage = new ScreenStage(Place.Camp);
        var found = new List<string>();
        foreach (var (visit, islet) in order.Select(static number => Islet.All[number - '1']).Index())
        {
            if (visit > 0)
                stage.Go(Place.Map);
            if (visit == 0)
                Billing.postProcessPurchase(islet.Pack!);
            else if (visit == 1)
                Game.Instance!.SetPremiumLandsToOpen(islet.Packs[0]);
            else
                islet.Give();
            stage.Go(Place.Camp);
            stage.Run(seconds: 1);
            Assert.That(visit != 1 || Look(islet) == "?", "the fog of a letter's islet lifts at the next visit");
            stage.ComeBackAfter(TimeSpan.Zero);
            found.Add(string.Concat(Islet.All.Select(Look)));
        }

        Assert.That(string.Join(' ', found), Is.EqualTo(visits));
    }

    [Test]
    public void AnIsletThatALetterCalledAsAStoreDoesComesAfterAll()
    {
        using var stage = new ScreenStage(place: null);
        Preferences.Current.SetText(Game.PremiumLandsKey, """["premium_land_2a_a"]"""); // as an earlier version noted it
        stage.Begin();
        stage.Go(Place.Camp);

        Assert.That((ShopSaveManager.DidPurchasePremiumLand2, Game.Instance!.PremiumLandsToOpen!.Count), Is.EqualTo((true, 0)));
    }

    [Test]
    public void WhoVisitsAFriendSeesLandBelowTheFogOfTheThirdIslet()
    {
        using var stage = new ScreenStage(Place.Camp);
        Assert.That(new HWFriendCamp(DrawnObject.CurrentLevel!.GetSaveDataObject(), new()).HasItemOverPremiumLand3(), Is.False);

        Islet.All[0].Give();
        stage.ComeBackAfter(TimeSpan.Zero);

        Assert.That(new HWFriendCamp(DrawnObject.CurrentLevel.GetSaveDataObject(), new()).HasItemOverPremiumLand3());
    }

    private static string Look(Islet islet)
    {
        var (board, fog) = (Board.Instance, DrawnObject.CurrentLevel!.FogGoals.Single(fog => fog.Value.GoalType == islet.Goal).Key);
        var land = board.m_mapData.Fog.SelectMany(static (column, x) => column.Select((tile, y) => (X: x, Y: y, tile?.FogGroup)))
            .Where(cell => cell.FogGroup == fog && board.m_mapData.Ground[cell.X][cell.Y] is not null).ToList();
        return land.Count == 0 ? ""
            : land.TrueForAll(cell => board.GetCell(cell.X, cell.Y) is not null) && board.m_fogMap.FogAreas[fog] is null ? $"{islet.Number}"
            : land.TrueForAll(cell => board.m_fogMap.FoggedAt(cell.X, cell.Y)) ? "."
            : "?";
    }
}
