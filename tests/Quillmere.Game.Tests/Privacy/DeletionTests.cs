/*
 * Deletes a player's data through the settings dialog and checks that a kill before any file
 * change leaves either the whole game or none of it. One run on a ScreenStage buys, saves, plants
 * extra files, confirms the deletion and restarts, while HWFileHandler.Changing collects copies of
 * the disk. Once that stage is disposed, the copies are reopened in the order they were taken, and
 * the last one is checked for what must survive the deletion.
 */
using System.IO;
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Storage;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Market.Receipts;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.StandIns;
using Quillmere.Tests.Saves;

namespace Quillmere.Tests.Privacy;

public class DeletionTests
{
    /// <summary>The disk is copied before each change of a file; each copy is a killed game.</summary>
    [Test]
    public void WhoDeletesTheirDataBeginsAnewAndWhoIsKilledMeanwhileHasAllOrNothing()
    {
        var kills = new List<DiskImage>();
        using (var stage = new ScreenStage(place: null))
        {
            using var world = new OutsideWorld(folder: null, new DataPolicyServer());
            Directory.CreateDirectory(DataFolder.Path);
            Preferences.Current = HWSaveLoad.OpenPreferences();
            world.Connect(stage);
            stage.Begin();
            Game.TutorialOn = false;
            stage.Go(Place.Camp);
            Possessions.BuyReward(gems: 50);
            SeasonManager.Instance.ActivateSeasonPass(setPanelPos: false);
            HandoutNotes.Add("a payment that the store is still to hear of");
            HWSaveLoad.SaveNow();
            LoginManager.SaveListPurshase();
            foreach (var file in (string[])["EggBank_7.damaged", "1234", "1234_7.damaged"])
                File.WriteAllText(Path.Combine(DataFolder.Path, file), "the store 1234 knows of payments");

            HWServices.GetGDPRService().ShowPrivacyPolicySettings();
            stage.Settle();
            foreach (var button in (string[])["DeleteMyData", "Yes"])
                stage.Tap(button);
            // Set just before the last Yes, so the first copy still holds everything, and kept
            // through Restart() so that file changes made while starting anew are copied too.
            HWFileHandler.Changing = _ => kills.Add(DiskImage.Take());
            stage.Tap("Yes");
            stage.WaitUntil(() => SaveLoad.DISABLE_SAVE_FOR_SAVE_DELETION, seconds: 20);
            // This save and the read below come after the flag went up, and must not leave a
            // half-deleted disk behind.
            HWSaveLoad.Save(new SaveData_Settings(), "ofTheGameThatStillLives");
            _ = HWSaveLoad.ReadAllFiles(saveEssentials: true); // an upload was being packed
            stage.WaitUntil(() => stage.WantsToEnd, seconds: 20);
            stage.Restart();
            HWFileHandler.Changing = null;
            kills.Add(DiskImage.Take());
            Assert.That(Directory.GetDirectories(DataFolder.Path).Select(Path.GetFileName), Has.None.StartsWith("File"));
        }

        Assert.That(kills[^1].Names, Has.Member("1234_7.damaged").And.No.Member("EggBank_7.damaged"));

        var left = kills.ConvertAll(static disk =>
        {
            using var stage = disk.Open();
            // Both statics are replaced for each disk, or the answers would come from the copy
            // opened before.
            Preferences.Current = HWSaveLoad.OpenPreferences();
            HWSaveLoad.localManager = new HWLocalSaveManager("");
            return (HasSaves: HWSaveLoad.localManager.GetBinaryFileCount() > 0, HasSeason: Preferences.Current.Has(nameof(PlayerSeasonData)));
        });
        // Distinct keeps the order of first appearance, so a single copy with saves but no season
        // would add (true, false) and fail the test.
        Assert.That(left.Distinct(), Is.EqualTo(new[] { (true, true), (false, false) }));

        using var again = kills[^1].Open();
        Preferences.Current = HWSaveLoad.OpenPreferences();
        Assert.That(HandoutNotes.Has("a payment that the store is still to hear of"));
        Assert.That(Possessions.Find(again), Is.EqualTo(new Possessions()));
    }
}
