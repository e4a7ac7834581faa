/*
 * Checks saved records at their limits: damaged text, features without data, and many saves in one
 * frame. The first test plants the bad text before the game begins, then grows the camp and opens
 * four features through Visiting. The last swaps Preferences.Current for one with a folder on the
 * disk and reads the result back through a second Preferences.
 */
using System.IO;
using System.Threading;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Features;
using Quillmere.Features.DailyRewards;
using Quillmere.Features.MagicMerchant;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Services.Logging;

namespace Quillmere.Tests.Features;

public class RecordTests
{
    /// <summary>
    /// The texts range from JSON cut short and an array in place of an object to single fields of
    /// the wrong type or far out of range, such as a CurrentDay of 40.
    /// </summary>
    [Category("Long")]
    [TestCase("{\"Step\":")]
    [TestCase("[1,2]")]
    [TestCase("""
        {"SeasonID":"late_post","ActiveSeasonStep":-4,"IsRewardCollected":null,"IsRoyalRewardCollected":[true],"PortalStep":99,
         "ActivePortalQuest":99,"LastQuestAmount":7,"CurrentCycle":0,"CurrentWeek":9,"CurrentDay":40,
         "CampAndChillId":"long_picnic","Step":500,"UnpaidSteps":500,"Points":-1}
        """)]
    [TestCase("""{"ActivePortalQuest":2,"LastQuestAmount":[],"ActiveSeasonStep":99}""")]
    public void DamagedRecordsStopNoFeature(string text)
    {
        using var stage = new ScreenStage(place: null);
        foreach (var key in
            (string[])["PlayerSeasonData", "PlayerPortalData", "PlayerActivityData", "PlayerCampAndChillData", "LastMerchantTime"])
            Preferences.Current.SetText(key, text);
        // The texts must be stored before this, so that the features meet them when they start.
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Camp);
        stage.GrowUp();
        Assert.That(Visiting.InOrbs, Is.Empty);

        foreach (var open in (Action[])
            [stage.Find<UISeason>()!.OpenSeason, Visiting.Portal.OpenPortal, UIDailyReward.OnTap!, Visiting.Picnic.OpenCampAndChill])
        {
            open();
            stage.Settle();
            Assert.That(Visiting.OnTop, Is.Not.EqualTo(PopupType.None));
            // With 0 seconds this runs only while a popup is on top, so the next feature opens on
            // a clear screen.
            stage.CloseAllFor(seconds: 0);
        }
    }

    [Test]
    public void WithoutTheirDataTheFeaturesAreAbsent()
    {
        using var stage = new GameStage(content: new ContentFolder());
        Visiting.Season.UpdateActiveQuest(GameActionTypeID.HealLandCell);
        Visiting.Portal.UpdateActiveQuest(GameActionTypeID.HealLandCell);
        // Nothing is asserted about this merchant; it is enough that neither call throws.
        var merchant = new MagicMerchantManager();
        merchant.InitForNewLevel();
        merchant.Update();
        Assert.That((bool[])[Visiting.Season.IsSeasonUnlocked(), Visiting.Portal.IsPortalUnlocked(), Visiting.Picnic.IsOn()], Is.All.False);
    }

    [Test]
    public void ARecordReachesTheDiskAfterItsFrame()
    {
        using var stage = new GameStage();
        var folder = Directory.CreateDirectory(DataFolder.Path).FullName;
        Preferences.Current = new Preferences(folder);
        for (var step = 1; step <= 50; step++)
            new DataService_PlayerPrefs<PlayerPortalData>().Save("Portal", new PlayerPortalData { PortalStep = step });
        Assert.That(Directory.GetFiles(folder), Is.Empty);

        stage.Step();
        // The file need not exist yet when Step returns, hence the wait.
        Assert.That(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, "preferences.json")), TimeSpan.FromSeconds(30)));
        Assert.That(Directory.GetFiles(folder), Has.Length.EqualTo(1), "a second write would have left the first as a backup");
        // A new Preferences can know the record only from the disk, where the last of the fifty
        // saves must have won.
        Assert.That(new Preferences(folder).GetText("Portal"),
            Is.EqualTo("""{"PortalStep":50,"UpgradeItemAmount":0,"ActivePortalQuest":0,"LastQuestAmount":null}"""));
    }
}
