/*
 * Checks that Preferences brings its values back from a folder, copes with damaged or briefly
 * locked files, and that DataFolder gives its folder to one holder at a time. Each test gets a
 * fresh temporary folder, deleted afterwards, and plays the next run of the game by building
 * another Preferences over it. LockAway and CloseSoon act as another program that holds a file,
 * and SaveRuns builds up a chain of saves. DataFolder.Path is static, so the tests that set it put
 * the former value back in a finally block.
 */
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using NUnit.Framework;
using Quillmere.Engine.Storage;

namespace Quillmere.Engine.Tests.Storage;

public class PreferencesTests
{
    private string _folder = null!;

    private string File1 => Path.Combine(_folder, "preferences.json");

    [SetUp]
    public void MakeFolder() => _folder = Directory.CreateTempSubdirectory("quillmere-").FullName;

    [TearDown]
    public void RemoveFolder() => Directory.Delete(_folder, recursive: true);

    [Test]
    public void ValuesComeBackInTheNextRun()
    {
        var first = new Preferences(_folder);
        first.SetInt("int", -5);
        first.SetFloat("float", 0.1f);
        first.SetText("text", "\"بله\"\n");
        first.SetText("gone", "x");
        // Setting null removes the name, so Has must answer false in the next run too.
        first.SetText("gone", null);
        first.Save();

        var next = new Preferences(_folder);
        Assert.That((next.GetInt("int"), next.GetFloat("float"), next.GetText("text"), next.Has("gone")),
            Is.EqualTo((-5, 0.1f, "\"بله\"\n", false)));
        Assert.That(Directory.GetFiles(_folder, "*.txt"), Is.Empty, "every .txt in this folder is a save file");
    }

    [Test]
    public void TwoThreadsMayWriteAtOnce()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("int", 1);
        // The changes are taken once and the same ones written 200 times, so threads collide on
        // the files and not on the values.
        var changes = preferences.TakeChanges()!;
        Parallel.For(0, 200, _ => Assert.That(preferences.TryWrite(changes)));
        Assert.That(new Preferences(_folder).GetInt("int"), Is.EqualTo(1));
    }

    [Test]
    public void AFileThatAnotherProgramHasOpenForAMomentIsWrittenAllTheSame()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("int", 1);
        // LockAway opens only a file that exists, so the file has to be there before it can be
        // locked.
        File.WriteAllText(File1 + ".new", "");
        using var closing = CloseSoon(LockAway(File1 + ".new"));
        preferences.Save();

        Assert.That(new Preferences(_folder).GetInt("int"), Is.EqualTo(1));
    }

    /// <summary>The game is started again at once, while a scanner still looks at what it wrote last.</summary>
    [Test]
    public void AFileThatAnotherProgramHasOpenForAMomentIsReadAllTheSame()
    {
        SaveRuns(upTo: 1);
        var before = DataFolder.Path;
        DataFolder.Path = _folder;
        try
        {
            // The lock lasts about 50 ms, so Claim has to wait it out and not fail at the first
            // attempt.
            using (CloseSoon(LockAway(File1)))
            using (var claim = DataFolder.Claim())
                Assert.That(claim, Is.Not.Null);
            using (CloseSoon(LockAway(File1)))
                Assert.That(new Preferences(_folder).GetInt("run"), Is.EqualTo(1));
        }
        finally
        {
            DataFolder.Path = before;
        }
    }

    [TestCase("")]
    [TestCase("{\"run\":\"3")]
    [TestCase("\0\0\0\0")]
    public void AFileCutShortGivesWayToTheSaveBeforeItAndNeverHarmsThat(string rest)
    {
        SaveRuns(upTo: 3);
        // After three runs the newest file holds 3 and the one before it 2, so spoiling the newest
        // must give 2.
        File.WriteAllText(File1, rest);

        var next = new Preferences(_folder);
        Assert.That(next.GetInt("run"), Is.EqualTo(2));

        // This save happens while the newest file is spoilt. Had it moved that file over the older
        // save, spoiling the newest again would leave no 2 to find.
        next.SetInt("other", 1);
        next.Save();
        File.WriteAllText(File1, rest);
        Assert.That(new Preferences(_folder).GetInt("run"), Is.EqualTo(2));
    }

    [Test]
    public void WhenTheLastTwoSavesAreLostTheStateAtTheLastStartRemains()
    {
        SaveRuns(upTo: 3);
        // The third run loaded 2 before it saved 3. With both files emptied, 2 can only come from
        // what was kept of that start.
        File.WriteAllText(File1, "");
        File.WriteAllText(File1 + ".old", "");

        Assert.That(new Preferences(_folder).GetInt("run"), Is.EqualTo(2));
    }

    [Test]
    public void WhatCannotBeOpenedIsNotTakenForMissing()
    {
        SaveRuns(upTo: 1);
        // This lock outlasts the constructor, which must throw: empty preferences would look like
        // a first run, and a later save could replace good values.
        using (LockAway(File1))
            Assert.That(() => new Preferences(_folder), Throws.InstanceOf<IOException>());
        Assert.That(new Preferences(_folder).GetInt("run"), Is.EqualTo(1));
    }

    [Test]
    public void OneCopyOfTheGameAndOneUserOfTheComputerGetTheDataFolder()
    {
        var before = DataFolder.Path;
        DataFolder.Path = Path.Combine(_folder, "new");
        try
        {
            // The mask takes away the owner's three bits; what remains are the rights of group and
            // others, which must be none.
            if (!OperatingSystem.IsWindows())
                Assert.That(File.GetUnixFileMode(DataFolder.Path) & ~(UnixFileMode)0b111_000_000, Is.EqualTo(UnixFileMode.None));

            using (DataFolder.Claim())
                Assert.That(DataFolder.Claim(), Is.Null);
            using (var next = DataFolder.Claim())
                Assert.That(next, Is.Not.Null);

            File.WriteAllText(Path.Combine(DataFolder.Path, Preferences.FileName), "{}");
            // Null means that somebody else holds the folder; a file that can't be opened is a
            // different case and throws, naming the file.
            using (LockAway(Path.Combine(DataFolder.Path, Preferences.FileName)))
                Assert.That(DataFolder.Claim, Throws.InstanceOf<IOException>().With.Message.Contains(Preferences.FileName));
        }
        finally
        {
            DataFolder.Path = before;
        }
    }

    [Test]
    public void TheDataFolderMayBeSpeltInAnyWayAndHoldLinks()
    {
        var (before, saves) = (DataFolder.Path, Path.Combine(_folder, "saves"));
        Directory.CreateDirectory(saves);
        Directory.CreateSymbolicLink(Path.Combine(_folder, "link"), saves);
        // This link leads back to the parent and makes a circle, and the next one points at
        // nothing. Claim must get past both.
        Directory.CreateSymbolicLink(Path.Combine(saves, "folder"), _folder);
        File.CreateSymbolicLink(Path.Combine(saves, "nowhere"), Path.Combine(_folder, "gone", "file"));
        string[] spellings =
        [
            saves, Path.GetRelativePath(Environment.CurrentDirectory, saves), $"{saves}/", $"{_folder}//saves", $"{_folder}/other/../saves",
            $"{_folder}/link",
        ];
        try
        {
            foreach (var spelling in spellings)
            {
                DataFolder.Path = spelling;
                // Disposed at the end of each pass, or the next spelling could not claim the same
                // folder.
                using var claim = DataFolder.Claim();
                Assert.That(claim, Is.Not.Null, spelling);
                foreach (var other in spellings)
                {
                    DataFolder.Path = other;
                    Assert.That(DataFolder.Claim(), Is.Null, $"{other} after {spelling}");
                }
            }
        }
        finally
        {
            DataFolder.Path = before;
        }
    }

    /// <summary>As for somebody without the right to read it, which a test that runs as root has.</summary>
    private static FileStream LockAway(string file) => new(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

    /// <summary>
    /// Fires once, after 50 ms. Callers keep the timer in a using, as one that nothing refers to
    /// may be collected before it fires.
    /// </summary>
    private static Timer CloseSoon(FileStream file) => new(_ => file.Dispose(), state: null, dueTime: 50, period: Timeout.Infinite);

    /// <summary>Each run of the game saves its number.</summary>
    private void SaveRuns(int upTo)
    {
        // Each pass loads anew, so every run starts from what the one before it saved.
        for (var run = 1; run <= upTo; run++)
        {
            var preferences = new Preferences(_folder);
            preferences.SetInt("run", run);
            preferences.Save();
        }
    }
}
