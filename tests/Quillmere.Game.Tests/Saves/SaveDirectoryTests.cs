/*
 * Follows the save folder from a stored preference through a change to a new folder and back to
 * none. The steps build on each other, so their order matters.
 */
using System.IO;
using NUnit.Framework;
using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Tests.Saves;

public class SaveDirectoryTests
{
    [Test]
    public void TheSaveFolderIsKnownByNameOnly()
    {
        using var stage = new GameStage();
        Assert.That(HWSaveLoad.localManager, Is.Null);
        var db = new PersistencyService([new PlayerPrefsAdapter(onlyUseStrings: false, prefix: "")]);
        ServiceLocator.Instance.BootService(typeof(IPersistencyService), db);
        Assert.That(HWSaveDirectory.current, Is.Empty);

        // An old absolute path is stored, and only its last part, save_1, is used.
        db.SetString("hw_save_folder_path", "/old/home/save_1/", flush: false);
        Assert.That(HWSaveLoad.localManager!.saveDirectory, Is.EqualTo("save_1"));
        Assert.That(HWSaveDirectory.current, Is.EqualTo("save_1"));

        // Fixes the new name: its number is this moment as a Windows file time, in steps of 100
        // nanoseconds since 1601.
        stage.Clock.SetUtcNow(new DateTime(2026, 6, 1, 0, 0, 0, DateTimeKind.Utc));
        HWSaveDirectory.Change(HWSaveDirectory.GetFullPath(HWSaveDirectory.GetNewName()));
        Assert.That(HWSaveDirectory.current, Is.EqualTo("save_134247456000000000"));
        Assert.That(HWSaveDirectory.previous, Is.EqualTo(Path.Combine(DataFolder.Path, "save_1")));

        HWSaveDirectory.DeletePrevious();
        Assert.That(HWSaveDirectory.previous, Is.Null);
        HWSaveDirectory.Clear();
        Assert.That(HWSaveDirectory.current, Is.Empty);
    }
}
