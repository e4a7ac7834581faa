/*
 * Runs LocalDB and FileHandler against real files in DataFolder, with a fresh GameStage for each
 * test. Changes to a store stay in memory until Save writes the collection, and Refresh fills the
 * collection from the file. The tests look at both sides: the text on disk and what a later read
 * returns.
 */
using System.IO;
using System.Linq;
using System.Text;
using NUnit.Framework;
using Quillmere.Core;
using Quillmere.Engine.Storage;
using Quillmere.Saves.Stores;
using Quillmere.Saves.Stores.Generic;

namespace Quillmere.Tests.Saves;

public class StoreTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void RecordsLieAsPlainJsonUnderAHashedNameOnceTheyAreSaved()
    {
        var store = Purchases();
        store.InsertMany([new(1, "a"), new(1, "b"), new(2, "c")]);
        // Purchase hashes by Id, so the delete matches Id 1 in spite of the empty name; it takes
        // out the first match, "a", and leaves "b". UpdateMany counts 1 because no record has Id
        // 3, and it adds none.
        Assert.That((store.DeleteWithHashCode(new(1, "")), store.UpdateMany([new(2, "d"), new(3, "e")])), Is.EqualTo((true, 1)));
        store.Save();
        store.Insert(new(4, "unsaved"));

        var file = Path.Combine(DataFolder.Path, $"{FastHash.CalculateHash(Encoding.UTF8.GetBytes("Purchases"), 0)}");
        Assert.That(File.ReadAllText(file), Is.EqualTo("""[{"Id":1,"Name":"b"},{"Id":2,"Name":"d"}]"""));
        // Refresh drops the unsaved record 4 and refills the same collection object, so references
        // to it stay valid.
        Assert.That(store.Refresh(), Is.SameAs(store.Collection).And.EqualTo(new Purchase[] { new(1, "b"), new(2, "d") }));
    }

    [Test]
    public void AStoreThatIsNotUnderstoodIsKeptBeforeItIsWrittenOver()
    {
        var store = Purchases();
        Assert.That(store.Refresh(), Is.Empty);
        File.WriteAllText(store.FilePath, """[{"Id":1,""");

        // The tuple is evaluated from left to right, so the failed read comes before the Save that
        // writes over the file.
        Assert.That((store.Refresh().Count, store.Save(), _stage.Errors.Count), Is.EqualTo((0, true, 1)));
        Assert.That(File.ReadAllText(Directory.GetFiles(DataFolder.Path, "*.damaged").Single()), Is.EqualTo("""[{"Id":1,"""));
    }

    [Test]
    [Expects("can't be used")]
    public void AStoreThatCannotBeOpenedIsNotWrittenOver()
    {
        var store = Purchases();
        store.Insert(new(1, "paid"));
        store.Save();
        using (new FileStream(store.FilePath, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.That(store.Refresh(), Is.Empty);
        // The file is free again here, but Save still refuses after the failed read; the Refresh
        // that follows finds the paid record.
        Assert.That((store.Save(), store.Refresh().Count), Is.EqualTo((false, 1)));
    }

    [Test]
    public void ALogGrowsByOneQuotedLineForEachText()
    {
        var log = new FileHandler<string>(static options =>
        {
            options.FileName = "MarketLogs";
            options.Append();
        });
        // A text is written as a JSON string, so its line break is escaped and doesn't split the
        // log line.
        log.Save("one\n", writeLine: true);
        var saving = log.SaveAsync("two", writeLine: true);
        while (!saving.IsCompleted)
            _stage.Step();

        Assert.That(File.ReadAllLines(Path.Combine(DataFolder.Path, "MarketLogs")), Is.EqualTo(new[] { "\"one\\n\"", "\"two\"" }));
    }

    [Test]
    public void AnEncipheredTextComesBackAndAFailedSaveLeavesIt()
    {
        var file = new FileHandler("secret", static options => options.UseSecurity());
        // A missing file gives null. The empty text is refused with an error, so the Load below
        // still returns the first text.
        Assert.That((file.Load(), file.Save("plain"), file.Save("")), Is.EqualTo(((string?)null, true, false)));

        Assert.That((file.Load(), _stage.Errors.Count), Is.EqualTo(("plain", 1)));
        Assert.That(File.ReadAllText(file.FilePath), Does.Not.Contain("plain"));
    }

    private static LocalDB<Purchase> Purchases() => new(static options =>
    {
        options.DBName = "Purchases";
        options.UseSecurity();
        options.HashFileName();
    });

    private sealed record Purchase(int Id, string Name)
    {
        public override int GetHashCode() => Id;
    }
}
