/*
 * Tests how save files survive crashes, locks, damage and deletion. Some tests call the
 * HWLocalSaveManager directly and look at the folder; others go through HWSaveLoad, which uses the
 * same manager, with a small Record as the content. OnDisk and PutOnDisk describe the folder as
 * text: "a=4 a_TEMP=" means that a.txt holds the byte 4 and a_TEMP.txt is empty.
 * HWFileHandler.Changing is called with a path before a file is changed, and a test makes that
 * change fail by throwing from it. Assigning HWSaveLoad.localManager again plays the next start of
 * the game.
 */
using System.IO;
using System.Linq;
using System.Threading;
using NUnit.Framework;
using Quillmere.Engine.Storage;
using Quillmere.Saves;

namespace Quillmere.Tests.Saves;

public class SaveFileTests
{
    private const string Folder = "save_1";

    private GameStage _stage = null!;
    /// <summary>
    /// The same object as HWSaveLoad.localManager, so direct calls and calls through HWSaveLoad
    /// meet in one folder.
    /// </summary>
    private HWLocalSaveManager _files = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        _files = HWSaveLoad.localManager = new HWLocalSaveManager(Folder);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void EverySaveGoesToTheMainFileAndToTheNextOfThreeBackups()
    {
        for (byte i = 1; i <= 4; i++)
            Assert.That(_files.SaveBinaryData([i], "a"), Is.True);

        // Saves 1, 2 and 3 fill the backups 0, 1 and 2, and save 4 comes round to 0 and replaces
        // the oldest. The counter names the next slot, so it is 1 now.
        Assert.That(OnDisk(), Is.EqualTo("a=4 a_BACKUP0_TEMP=4 a_BACKUP1_TEMP=2 a_BACKUP2_TEMP=3"));
        Assert.That(Preferences.Current.GetInt("a_backupCounter"), Is.EqualTo(1));
    }

    /// <summary>
    /// The counter names the slot that is written next, so the newest backup is the one before it:
    /// with 0 that is slot 2, with 1 it is slot 0. A temp or backup file that is chosen becomes the
    /// main file and is gone from its old name, while files that were passed over stay.
    /// </summary>
    [TestCase("a=4 a_BACKUP0_TEMP=3", 1, 4, "a=4 a_BACKUP0_TEMP=3", Description = "the main file")]
    [TestCase("a= a_BACKUP1_TEMP=2 a_BACKUP2_TEMP=3", 0, 3, "a=3 a_BACKUP1_TEMP=2",
        Description = "the newest backup for an empty main file")]
    [TestCase("a= a_BACKUP0_TEMP= a_BACKUP2_TEMP=3", 1, 3, "a=3 a_BACKUP0_TEMP=", Description = "an empty backup is passed over")]
    [TestCase("a_TEMP=5 a_BACKUP0_TEMP=4", 1, 5, "a=5 a_BACKUP0_TEMP=4",
        Description = "the temp file of a save that was cut off before its end")]
    [TestCase("a_TEMP= a_BACKUP0_TEMP=4", 1, 4, "a=4 a_TEMP=", Description = "a backup when both are gone")]
    [TestCase("a_TEMP= a_BACKUP0_TEMP=4", null, 4, "a=4 a_TEMP=", Description = "also when the preferences are gone")]
    public void ALoadTakesTheBestFileThatItFinds(string before, int? counter, int? loaded, string after)
    {
        PutOnDisk(before);
        if (counter is { } next)
            Preferences.Current.SetInt("a_backupCounter", next);

        Assert.That(_files.LoadBinaryData("a")?.Single(), Is.EqualTo(loaded));
        Assert.That(OnDisk(), Is.EqualTo(after));
    }

    [Test]
    public void ASaveAfterOneThatWasCutOffKeepsItsTempFileUntilTheNext()
    {
        // The temp file left behind may be the only trace of a cut-off save. The first save writes
        // the main file and leaves it alone, without making a backup; the second clears it away
        // and fills slot 0.
        PutOnDisk("a_TEMP=1");
        _files.SaveBinaryData([2], "a");
        Assert.That(OnDisk(), Is.EqualTo("a=2 a_TEMP=1"));

        _files.SaveBinaryData([3], "a");
        Assert.That(OnDisk(), Is.EqualTo("a=3 a_BACKUP0_TEMP=3"));
    }

    [Test]
    public void AFailedSaveLeavesTheOldFile()
    {
        _files.SaveBinaryData([1], "a");
        // A directory with the name of the temp file keeps the save from writing it. The main file
        // must not have been touched by then.
        Directory.CreateDirectory(Path.Combine(DataFolder.Path, Folder, "a_TEMP.txt"));

        Assert.That(_files.SaveBinaryData([2], "a"), Is.False);
        Assert.That(_files.LoadBinaryData("a"), Is.EqualTo(new byte[] { 1 }));
        Assert.That(_stage.Errors, Does.Contain("[Local Save] Save operation failed for a."));
    }

    /// <summary>
    /// In each row the locked file is the one that Load would choose. It has to throw: going on to
    /// an older file, or reporting no save, would let the next save replace progress that is still
    /// there.
    /// </summary>
    [TestCase("a=1 a_BACKUP0_TEMP=1", "a")]
    [TestCase("a_BACKUP0_TEMP=1 a_TEMP=1", "a_TEMP")]
    [TestCase("a_BACKUP0_TEMP=1", "a_BACKUP0_TEMP")]
    [Expects("could not be read")]
    public void AFileThatCannotBeOpenedIsNotTakenForMissing(string files, string locked)
    {
        PutOnDisk(files);
        using (new FileStream(Path.Combine(DataFolder.Path, Folder, locked + ".txt"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.That(() => HWSaveLoad.Load<Record>("a"), Throws.InstanceOf<IOException>().With.Message.Contains(locked));
        // Nothing was moved or renamed before the exception.
        Assert.That(OnDisk(), Is.EqualTo(files));
    }

    [Test]
    public void AFileThatAnotherProgramHasOpenForAMomentIsReadAllTheSame()
    {
        // SaveNow makes sure that the file exists before the other stream opens it.
        HWSaveLoad.Save(new Record { text = "a" }, "a");
        HWSaveLoad.SaveNow();
        var other = new FileStream(Path.Combine(DataFolder.Path, Folder, "a.txt"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // The lock is let go after 50 milliseconds, while Load is already trying, so Load has to
        // try for longer than that.
        using var closing = new Timer(_ => other.Dispose(), state: null, dueTime: 50, period: Timeout.Infinite);
        Assert.That(HWSaveLoad.Load<Record>("a")?.text, Is.EqualTo("a"));
    }

    /// <summary>It holds a whole save, whose files somebody kept from being written.</summary>
    [Test]
    [Expects("could not be", "operation failed")]
    public void AJournalThatCannotBeOpenedIsNotTakenForMissing()
    {
        // Lets only the journal be written. The save is then whole in the journal, and its own
        // files are missing.
        HWFileHandler.Changing = static path =>
        {
            if (!path.Contains("journal", StringComparison.Ordinal))
                throw new IOException("Somebody keeps it.");
        };
        HWSaveLoad.Save(new Dictionary<string, IBinarySerialization?> { ["a"] = new Record { text = "a" }, ["b"] = new Record() });
        HWFileHandler.Changing = null;

        // With the journal locked, both ways into the saves must throw. Starting without it would
        // mean playing on from the state before that save.
        using (new FileStream(Path.Combine(DataFolder.Path, SaveJournal.FileName), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.That(HWSaveLoad.OpenPreferences, Throws.InstanceOf<IOException>());
            Assert.That(() => HWSaveLoad.localManager = _files, Throws.InstanceOf<IOException>());
        }

        // Once the lock is gone, the same assignment brings the record back out of the journal.
        HWSaveLoad.localManager = _files;
        Assert.That(HWSaveLoad.Load<Record>("a")?.text, Is.EqualTo("a"));
    }

    [Test]
    [Expects("could not be deleted")]
    public void ABackupThatCannotBeDeletedGoesWithTheNextSave()
    {
        // The first save of a name also fills backup 0, the file that can't be deleted below.
        HWSaveLoad.Save(new Record { text = "old" }, "r");
        HWFileHandler.Changing = static path =>
        {
            if (path.Contains("BACKUP0", StringComparison.Ordinal))
                throw new IOException("Somebody keeps it.");
        };
        HWSaveLoad.ClearGameData("r");
        HWFileHandler.Changing = null;
        // The deletion that failed is tried again here, now that nothing stands in its way.
        HWSaveLoad.SaveNow();

        HWSaveLoad.localManager = _files; // the next start
        // Had the backup stayed, Load would have taken it and brought "old" back.
        Assert.That(HWSaveLoad.Load<Record>("r"), Is.Null);
    }

    [Test]
    public void AFileThatIsGoneIsNotDeletedAtEachSave()
    {
        // The first call settles that there is no file. Only the second is watched, and it must
        // not ask for a change again.
        HWSaveLoad.ClearGameData("a");
        var changes = new List<string>();
        HWFileHandler.Changing = changes.Add;
        HWSaveLoad.ClearGameData("a");
        Assert.That(changes, Is.Empty);
    }

    /// <summary>The new bytes lie in the temp file, which nobody could rename. Then the player takes a step back.</summary>
    [TestCase(null)]
    [TestCase("old")]
    [Expects("could not be renamed", "Move operation failed")]
    public void AFileThatWasHalfWrittenIsNotTakenForTheOneBefore(string? before)
    {
        Put(before);
        var temp = Path.Combine(DataFolder.Path, Folder, "r_TEMP.txt");
        // Throws only once the temp file exists, so writing it succeeds and renaming it fails.
        HWFileHandler.Changing = path =>
        {
            if (path == temp && File.Exists(temp))
                throw new IOException("Somebody keeps it.");
        };
        Put("new");
        HWFileHandler.Changing = null;
        // Goes back to the state from before "new", while the temp file may still hold the newer
        // bytes. The next start must not take them for a save that was cut off.
        Put(before);

        HWSaveLoad.localManager = _files; // the next start
        Assert.That(HWSaveLoad.Load<Record>("r")?.text, Is.EqualTo(before));

        // Null stands for no save at all, so it clears the name where a text would save it.
        static void Put(string? text)
        {
            if (text is null)
                HWSaveLoad.ClearGameData("r");
            else
                HWSaveLoad.Save(new Record { text = text }, "r");
        }
    }

    [Test]
    public void TheListHasEveryIdOnce()
    {
        // One id with three files, one with only a temp file, and one with only a main file.
        PutOnDisk("a=1 a_TEMP=2 a_BACKUP0_TEMP=1 b_TEMP=3 c=4");

        // The main file of a wins over its temp file. The id b is known only from its temp file
        // and comes after those with a main file.
        Assert.That(_files.LoadAllBinaryData().Select(f => $"{f.Key}={f.Value.Single()}"), Is.EqualTo(new[] { "a=1", "c=4", "b=3" }));
        Assert.That(_files.LoadAllFilenames(), Is.EqualTo(new[] { "a", "c", "b" }));
        Assert.That(_stage.Reported, Is.EqualTo(new[] { "Found temp file without save file: b_TEMP" }));
        // Counts files and not ids: three for a, one each for b and c.
        Assert.That(_files.GetBinaryFileCount(), Is.EqualTo(5));

        File.WriteAllText(Path.Combine(DataFolder.Path, Folder, "log.json"), "");
        _files.DeleteAllBinaryFiles();
        Assert.That(Directory.GetFiles(Path.Combine(DataFolder.Path, Folder)), Has.Length.EqualTo(1), "only save files go");
    }

    [Test]
    [Expects("no name of a save file")]
    public void NamesFromOutsideStayInTheSaveFolder()
    {
        // Names that would lead out of the folder are refused one by one, and the good one beside
        // them is still saved.
        _files.SaveDictioneryToFiles(new Dictionary<string, byte[]> { ["../evil"] = [1], ["/evil"] = [1], [".."] = [1], ["good"] = [2] });

        Assert.That(OnDisk(), Is.EqualTo("good=2"));
        Assert.That(Directory.GetFiles(DataFolder.Path), Is.Empty);
        Assert.That(_files.SaveBinaryData([1], "../evil"), Is.False);
    }

    [Test]
    public void TheDataDirectoryItselfIsNeverDeleted()
    {
        _files.SaveBinaryData([1], "a");
        // A manager without a folder name points at the data directory itself, so its DeleteFolder
        // has to refuse even when asked to delete recursively.
        Assert.That(new HWLocalSaveManager("").DeleteFolder(recursive: true), Is.False);
        Assert.That(_files.DeleteFolder(recursive: true), Is.True);
        Assert.That(Directory.Exists(DataFolder.Path), Is.True);
    }

    [Test]
    public void ARecordComesBackFromItsBackupWhenItsFileWasCutShort()
    {
        HWSaveLoad.Save(new Record { text = "saved" }, "r");
        var main = Path.Combine(DataFolder.Path, Folder, "r.txt");
        // Cuts off the last byte, so the text is shorter than its length says and Read fails.
        File.WriteAllBytes(main, File.ReadAllBytes(main)[..^1]);

        Assert.That(HWSaveLoad.Load<Record>("r")!.text, Is.EqualTo("saved"));
        Assert.That(_stage.Errors.Single(), Does.StartWith("Cant Deserialize loaded array=>"));
        // The main file has been restored from the backup: the int 1, the length 5 and the five
        // letters.
        Assert.That(Convert.ToHexString(File.ReadAllBytes(main)), Is.EqualTo("01000000" + "057361766564"));
    }

    [Test]
    [Expects("Cant Deserialize")]
    public void AFileThatNobodyCanReadIsPutAside()
    {
        HWSaveLoad.Save(new Record { text = "lost" }, "r");
        // Three bytes are too few even for the int that a Record starts with, so neither the file
        // nor its backup can be read.
        foreach (var file in Directory.GetFiles(Path.Combine(DataFolder.Path, Folder)))
            File.WriteAllBytes(file, [1, 2, 3]);

        Assert.That(HWSaveLoad.Load<Record>("r"), Is.Null);
        HWSaveLoad.Save(new Record { text = "new" }, "r");

        // Both unreadable files are kept under new names, which leaves the name r free for the
        // next save.
        var aside = Directory.GetFiles(Path.Combine(DataFolder.Path, Folder), "r_*.damaged");
        Assert.That(aside.Select(File.ReadAllBytes), Has.Exactly(2).EqualTo(new byte[] { 1, 2, 3 }), "the file and its backup");
        Assert.That(HWSaveLoad.Load<Record>("r")!.text, Is.EqualTo("new"));
    }

    [Test]
    [Expects("Cant Deserialize", "could not be", "Moving operation failed")]
    public void DamagedFilesThatCantBeMovedEndTheSearch()
    {
        // Both backups are too short to be read, and the directory called r.txt keeps them from
        // being moved into the main file's place. Load must give up with null and not come back to
        // the same backup for ever.
        PutOnDisk("r_BACKUP0_TEMP=1 r_BACKUP1_TEMP=2");
        Preferences.Current.SetInt("r_backupCounter", 2);
        Directory.CreateDirectory(Path.Combine(DataFolder.Path, Folder, "r.txt")); // in the way

        Assert.That(HWSaveLoad.Load<Record>("r"), Is.Null);
    }

    [Test]
    public void ARecordThatCantBeWrittenStopsNoOther()
    {
        HWSaveLoad.Save(new Record { text = "old" }, "bad");
        // A null text makes Write fail, which costs only that record: its old file stays and the
        // others are saved. A null record leaves nothing to load.
        HWSaveLoad.Save(new Dictionary<string, IBinarySerialization?>
        {
            ["bad"] = new Record { text = null! },
            ["absent"] = null,
            ["good"] = new Record { text = "new" },
        });

        Assert.That(HWSaveLoad.Load<Record>("bad")!.text, Is.EqualTo("old"));
        Assert.That(HWSaveLoad.Load<Record>("good")!.text, Is.EqualTo("new"));
        Assert.That(_stage.Errors, Is.EqualTo(new[] { "[Save] Failed to serialize bad" }));
        Assert.That(HWSaveLoad.Load<Record>("absent"), Is.Null);
    }

    [Test]
    [Expects("Cant Deserialize", "nobody has a copy")]
    public void WhatIsDeletedWhileTheGameRunsIsWrittenAnewOrMissed()
    {
        // Two files that were there before the start. One is loaded below and can't be read; the
        // other is never asked for.
        PutOnDisk("damaged=1 unread=2");
        HWSaveLoad.localManager = _files; // the next start
        HWSaveLoad.Save(new Record { text = "known" }, "known");
        Assert.That(HWSaveLoad.Load<Record>("damaged"), Is.Null);
        Assert.That((HWSaveLoad.SaveNow(), HWSaveLoad.HasLostFiles), Is.EqualTo((true, false)));

        // Takes the whole data directory away under the running game. The next save writes known
        // again from what the game still holds, but unread was neither loaded nor saved, so its
        // loss has to show in HasLostFiles.
        Directory.Delete(DataFolder.Path, recursive: true);
        HWSaveLoad.SaveNow();

        Assert.That((HWSaveLoad.Load<Record>("known")?.text, HWSaveLoad.HasLostFiles), Is.EqualTo(("known", true)));
    }

    /// <summary>The files with their one byte, or nothing for an empty file.</summary>
    private static string OnDisk() => string.Join(' ', Directory.GetFiles(Path.Combine(DataFolder.Path, Folder), "*.txt")
        .Order(StringComparer.Ordinal)
        .Select(f => $"{Path.GetFileNameWithoutExtension(f)}={string.Concat(File.ReadAllBytes(f))}"));

    /// <summary>
    /// Writes files in the notation of OnDisk: names without extension, separated by single spaces.
    /// The digit becomes the byte of that value, so "a=4" gives the byte 4 and not the character,
    /// and "a=" gives an empty file.
    /// </summary>
    private static void PutOnDisk(string files)
    {
        Directory.CreateDirectory(Path.Combine(DataFolder.Path, Folder));
        foreach (var file in files.Split(' '))
        {
            var (name, content) = (file.Split('=')[0], file.Split('=')[1]);
            File.WriteAllBytes(Path.Combine(DataFolder.Path, Folder, $"{name}.txt"), content.Length == 0 ? [] : [(byte)(content[0] - '0')]);
        }
    }

    /// <summary>
    /// The smallest record that can go wrong in the ways needed here: an int, then a text whose
    /// length is checked on reading. A null text can't be written.
    /// </summary>
    private sealed class Record : IBinarySerialization
    {
        public string text = "";

        public void Write(HWBinaryWriter w)
        {
            w.Write(1);
            w.Write(text);
        }

        /// <summary>
        /// Reads in the order of Write. The int is dropped, but it has to be read to reach the
        /// text.
        /// </summary>
        public void Read(HWBinaryReader r)
        {
            r.Read<int>();
            text = r.Read<string>();
        }
    }
}
