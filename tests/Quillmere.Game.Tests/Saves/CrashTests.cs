/*
 * Checks that a player's possessions outlive a killed game, damaged files and a full disk. The two
 * long tests share one recorded Evening: the first reopens its moments, the second spoils the
 * files of its last disk one at a time. The other tests play on a ScreenStage and change the real
 * files in the data folder. What counts is mostly what Possessions.Find sees once a game runs on
 * those files, compared with what had been saved.
 */
using System.IO;
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Saves;

namespace Quillmere.Tests.Saves;

public class CrashTests
{
    private const int Kills = 200;

    /// <summary>
    /// The evening is played once, when a test first asks for it. Sharing it is sound because the
    /// tests don't alter it: With returns a new image and Spoil returns new arrays.
    /// </summary>
    private static readonly Lazy<Evening> _evening = new();

    public enum Damage { Cut, Emptied, Zeroed, Noise }

    [Test, Category("Long")]
    public void AGameThatIsKilledLosesNothingThatWasSavedAndCountsNothingTwice()
    {
        var moments = _evening.Value.Moments.ToArray();
        // The fixed seed gives the same choice for the same recording, so a failure can be
        // repeated.
        new Random(1).Shuffle(moments);
        Assert.That(moments, Has.Length.GreaterThan(Kills));

        var faults = new List<string>();
        // False sorts before true, so the moments that end a step come first and are tried before
        // the rest; the sort is stable, so the others fill up the number in shuffled order. For an
        // "after" moment Before and After are equal, which leaves one right answer.
        foreach (var moment in moments.OrderBy(static moment => !moment.When.StartsWith("after", StringComparison.Ordinal)).Take(Kills))
        {
            using var stage = moment.Disk.Open();
            if (Possessions.Find(stage) is var found && found != moment.Before && found != moment.After)
                faults.Add($"Killed {moment.When}: {found} is neither {moment.Before} nor {moment.After}");
        }

        Assert.That(faults, Is.Empty);
    }

    [Test, Category("Long")]
    public void EachDamagedFileGivesWayToItsNewestBackupAndIsKept([Values] Damage damage)
    {
        var (disk, saved) = (_evening.Value.End, _evening.Value.Saved);
        // Backups have _TEMP in their names and are left whole, since they are what the damaged
        // file must be replaced from.
        var saveFiles = disk.Names.Where(static name => !name.Contains("_TEMP", StringComparison.Ordinal)).ToList();
        Assert.That(saveFiles, Is.SupersetOf(HWSaveLoad.essentialFiles.Append("Level_Home").Select(static id => id + ".txt")));

        foreach (var name in saveFiles)
        {
            var (fileId, whole, damaged) = (Path.GetFileNameWithoutExtension(name), disk[name], Spoil(disk[name], damage));
            if (damaged.SequenceEqual(whole))
                continue; // an empty list is a zero

            using var stage = disk.With(name, damaged).Open();
            stage.Expect("Cant Deserialize loaded array=>");
            stage.Expect("EndOfStreamException"); // some records tell of their parts first
            var log = new List<string>();
            Reports.Written += Listen;
            var found = Possessions.Find(stage);
            // Load is generic and the type is known only from the file's ID, hence the reflection.
            // The file is read while Listen is attached, even if finding the possessions had no
            // need of it.
            typeof(HWSaveLoad).GetMethod(nameof(HWSaveLoad.Load))!.MakeGenericMethod(HWSaveLoad.GetDataType(fileId)).Invoke(null, [fileId]);
            Reports.Written -= Listen;

            Assert.That(found, Is.EqualTo(saved), name);
            // Exactly one file is set aside, with the very bytes that were damaged, so nothing is
            // thrown away by the repair.
            Assert.That(Directory.GetFiles(DataFolder.Path, "*.damaged").Select(File.ReadAllBytes), Is.EqualTo(new[] { damaged }), name);
            // Each message may come only once, even if the file is loaded both by Find and by the
            // call above.
            Assert.That(log, Has.One.Contains($"{fileId} is damaged").And.One.Contains($"{fileId} is taken from its backup"));

            void Listen(ReportLevel level, string text, Exception? exception) => log.Add(text);
        }
    }

    [Test]
    [Expects("Cant Deserialize")]
    public void ACampWhoseSecondHalfIsZerosComesFromTheNewestWholeBackup()
    {
        using var stage = new ScreenStage(Place.Camp);
        var camp = Game.Instance!.CurrentLevel!;
        HWSaveLoad.SaveNow();
        // Starting at 1, saves 0 to 3 go to slots 1, 2, 0 and 1, so the last overwrites the first.
        // Slot 1 ends with 103 points, slot 0 with 102 and slot 2 with 101, and the write times
        // are set to the same order.
        Preferences.Current.SetInt("Level_Home_backupCounter", 1);
        for (var save = 0; save <= 3; save++)
        {
            camp.Points = 100 + save;
            HWSaveLoad.SaveNow();
            File.SetLastWriteTimeUtc(Backup((save + 1) % 3), DateTime.UnixEpoch.AddDays(save));
        }

        // Without preferences the backup counter is gone as well, so the newest backup must be
        // found without it.
        Preferences.Current.DeleteAll();
        foreach (var file in new[] { Path.Combine(DataFolder.Path, "Level_Home.txt"), Backup(1) })
        {
            var bytes = File.ReadAllBytes(file);
            // The start stays readable and the damage shows only further in. With the main file
            // and slot 1 spoilt, slot 0 is the newest whole one, hence 102.
            bytes.AsSpan(bytes.Length / 2).Clear();
            File.WriteAllBytes(file, bytes);
        }

        Assert.That(HWSaveLoad.LoadLevelVersion(camp.ID).version, Is.EqualTo(camp.mapVersion));
        Assert.That(HWSaveLoad.LoadLevelData(camp.ID)!.m_currentPoints, Is.EqualTo(102));

        static string Backup(int slot) => Path.Combine(DataFolder.Path, $"Level_Home_BACKUP{slot}_TEMP.txt");
    }

    [Test]
    [Expects("Cant Deserialize")]
    public void ACampThatIsDamagedWithAllItsBackupsStillHasItsDragons()
    {
        using var stage = new ScreenStage(Place.Camp);
        var dragon = stage.Put(Camping.Dragon).GUID;
        stage.Go(Place.Map);
        // Writing must be over before the files are overwritten, or a late save could put a good
        // one back.
        HWSaveLoad.FinishWriting();
        // The pattern takes in the backups too, so the dragon can't come from any file of the
        // camp.
        foreach (var file in Directory.GetFiles(DataFolder.Path, "Level_Home*"))
            File.WriteAllBytes(file, new byte[100]);
        stage.Go(Place.Camp);

        Assert.That(Monster.Monsters.ConvertAll(static found => found.GUID), Is.EqualTo([dragon]));
    }

    [Test]
    public void WhatIsWonInTheCampWaitsForTheNextVisitWhileWhatWasDroppedDoesNot()
    {
        using var stage = new ScreenStage(Place.Level);
        Possessions.BuyReward(gems: 1);
        stage.Go(Place.Camp);
        Possessions.BuyReward(gems: 1);
        // The first reward was dropped on arrival in the camp, so only the one bought there is
        // still waiting.
        Assert.That(Component_View_LevelLootWorldButton.CurrentLevelRewardCount, Is.EqualTo(1));
        stage.Restart();

        // Two purchases of one gem each leave 198 of 200, and both rewards are found, the dropped
        // one and the waiting one.
        Assert.That(Possessions.Find(stage), Is.EqualTo(new Possessions(Gems: 198, Rewards: 2)));
    }

    [Test]
    [Expects("could not be")]
    public void OnAFullDiskThePlayerIsToldOnceAndLosesNothingOnceThereIsRoom()
    {
        using var stage = new ScreenStage(Place.Level);
        HWSaveLoad.SaveNow(); // or the disk fills in the midst of a save
        // The handler is called before a file is changed, so throwing here makes each write fail
        // as a full disk would.
        HWFileHandler.Changing = static _ => throw new IOException("No space left on device");
        Possessions.BuyReward(gems: 10);
        stage.WaitUntil(() => stage.Shows("Book/Title"));
        stage.Settle();
        Assert.That(stage.Read("Book/Title"), Is.EqualTo("The game can't be saved"));

        stage.Tap("Book/Okay");
        Possessions.BuyReward(gems: 10);
        stage.Settle();
        // The second failure opens no new dialog, but the progress must still be marked as
        // unsaved, or it would not be written later.
        Assert.That((PopupManager.ModalDialogs.Count, HWSaveLoad.HasUnsavedProgress), Is.EqualTo((0, true)));

        // Room has to be back before the restart, so that what is pending can still reach the
        // disk: 200 gems less two purchases of 10.
        HWFileHandler.Changing = null;
        stage.Restart();
        Assert.That(Possessions.Find(stage), Is.EqualTo(new Possessions(Gems: 180, Rewards: 2)));
    }

    private static byte[] Spoil(byte[] whole, Damage damage)
    {
        var noise = new byte[whole.Length];
        // Seeding with the length gives a file the same noise on every run.
        new Random(whole.Length).NextBytes(noise);
        // Cut takes a third off the end, rounded down: 100 bytes become 67, and a file of one or
        // two bytes stays whole, which the caller skips.
        return damage switch
        {
            Damage.Cut => whole[..^(whole.Length / 3)],
            Damage.Emptied => [],
            Damage.Zeroed => new byte[whole.Length],
            _ => noise,
        };
    }
}
